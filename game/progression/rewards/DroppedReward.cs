using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.Progression;

/// <summary>
/// Pieces that jump out of a place in the world, whirl round it, and fly to their counter on the screen.
/// The whole amount is paid when the first of them arrives; how much that is has been settled when they set off.
/// </summary>
public abstract class DroppedReward(string model)
{
    private const float JumpTime = 0.5f, WhirlTime = 0.55f, FlyTime = 0.5f, Between = 0.12f, LongestQueue = 1.2f;
    private const float Gravity = 11, JumpSpeed = 3.3f;
    private const float FinalDepth = 1.6f, CounterSize = 0.05f;

    private struct Piece
    {
        public ModelInstance Look;
        public float Direction, Speed, Start, Spin;
        public bool Arrived;
    }

    private readonly List<Piece> _pieces = [];
    private Vector3 _origin, _lastEye;
    private float _time, _spread;
    private uint _owed;
    private int _arrived, _count;
    private bool _staysInPlace;

    public bool IsPlaying { get; private set; }

    /// <summary>Where on the screen the pieces belong; the upper corner if the display has no place for them.</summary>
    protected abstract Widget? Counter { get; }
    protected abstract Clip Chime(int arrived);
    protected abstract void Pay(uint amount);
    /// <summary>What he gets if he earns so much now.</summary>
    protected virtual uint Boosted(uint amount) => amount;

    /// <param name="staysInPlace">The pieces do not follow a player who runs on.</param>
    /// <param name="isPresent">He has done nothing for it: boosters leave it as it is.</param>
    public void Play(Vector3 spawnPosition, int spawnCount, uint amount, bool staysInPlace = false, bool isPresent = false)
    {
        Owe(amount, isPresent);
        (_origin, _staysInPlace) = (spawnPosition, staysInPlace);
        (_time, _arrived, _lastEye) = (0, 0, Cameras.View.Position);
        _count = Math.Max(1, spawnCount);
        _spread = MathF.Min(Between, LongestQueue / _count);
        while (_pieces.Count < _count) _pieces.Add(new Piece { Look = new ModelInstance(Models.Get(model)) { CastsShadow = false, Gloss = 0.6f } });
        for (var i = 0; i < _count; i++)
        {
            var piece = _pieces[i];
            // Turned by the golden angle, so that any number of them makes a full crown.
            piece.Direction = i * 2.4f;
            piece.Speed = 1.5f + 1.4f * MathF.Sqrt((i + 0.5f) / _count);
            piece.Start = i * _spread;
            piece.Spin = 7 + i % 5 * 1.7f;
            piece.Arrived = false;
            piece.Look.Pose = Matrix4x4.CreateScale(0) * Matrix4x4.CreateTranslation(spawnPosition);
            RenderWorld.Main.Add(piece.Look);
            _pieces[i] = piece;
        }
        IsPlaying = true;
    }

    /// <summary>A booster that begins or ends while they fly changes nothing any more.</summary>
    internal void Owe(uint amount, bool isPresent)
    {
        PayOut();
        _owed = isPresent ? amount : Boosted(amount);
    }

    internal void Advance(float seconds)
    {
        _time += seconds;
        var eye = Cameras.View.Position;
        // A cut to another place is no walk.
        if (!_staysInPlace && Vector3.Distance(eye, _lastEye) < 3) _origin += eye - _lastEye;
        _lastEye = eye;
        for (var i = 0; i < _count; i++)
        {
            if (_pieces[i].Arrived) continue;
            var piece = _pieces[i];
            var home = (_time - JumpTime - WhirlTime - piece.Start) / FlyTime;
            if (home >= 1) Arrive(ref piece);
            else Pose(piece, MathF.Max(0, home));
            _pieces[i] = piece;
        }
        if (_arrived == _count) IsPlaying = false;
    }

    /// <summary>Credits what is still in the air.</summary>
    internal void PayOut()
    {
        var owed = _owed;
        _owed = 0;
        if (owed == 0) return;
        Pay(owed);
        SaveDataManager.Instance.SaveSoon();
    }

    internal void Clear()
    {
        IsPlaying = false;
        foreach (var piece in _pieces) RenderWorld.Main.Remove(piece.Look);
    }

    private void Arrive(ref Piece piece)
    {
        piece.Arrived = true;
        RenderWorld.Main.Remove(piece.Look);
        PayOut();
        Counter?.Punch(0.4f, 0.25f);
        Mixer.Main.PlayOnce(Chime(_arrived), 0.5f, 1 + 0.03f * Math.Min(_arrived, 12));
        _arrived++;
    }

    private void Pose(in Piece piece, float home)
    {
        var jumped = MathF.Min(_time, JumpTime);
        var whirled = MathF.Max(0, _time - JumpTime);
        // Out and up, then a slow whirl that draws them together again.
        var angle = piece.Direction + Eases.InQuad(MathF.Min(1, whirled / WhirlTime)) * 2.2f + whirled * 1.5f;
        var radius = piece.Speed * jumped * (1 - 0.35f * MathF.Min(1, whirled / WhirlTime));
        var height = JumpSpeed * jumped - Gravity * jumped * jumped / 2 + 0.12f * MathF.Sin(whirled * 7 + piece.Direction);
        var (sin, cos) = MathF.SinCos(angle);
        var position = _origin + new Vector3(cos * radius, height + 0.25f, sin * radius);
        var size = Eases.OutBack(MathF.Min(1, _time / 0.3f)) * 0.55f;
        if (home > 0)
        {
            var (target, small) = CounterInWorld();
            var t = Eases.InQuad(home);
            position = Vector3.Lerp(position, target, t);
            size = float.Lerp(size, small, MathF.Sqrt(t));
        }
        piece.Look.Pose = Matrix4x4.CreateTranslation(0, -0.34f, 0) * Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(_time * piece.Spin)
            * Matrix4x4.CreateTranslation(position);
    }

    /// <summary>The point just before the camera that hides behind the counter's icon, and how large a piece looks right there.</summary>
    private (Vector3 Point, float Size) CounterInWorld()
    {
        var view = Cameras.View;
        var screen = new Vector2(GameWindow.Width, GameWindow.Height);
        var pixel = Counter is { } counter ? counter.CentreOnCanvas * GameWindow.Canvas.PixelsPerUnit : screen with { Y = 0 };
        var ray = view.ScreenRay(pixel, screen);
        return (view.Position + ray * (FinalDepth / Vector3.Dot(ray, view.Forward)), CounterSize * 2 * FinalDepth * MathF.Tan(view.FieldOfView / 2));
    }
}

public sealed class DroppedCoin() : DroppedReward("goods/coin")
{
    protected override Widget? Counter => GameHud.Instance?.Coins.Target;
    protected override Clip Chime(int arrived) => Sounds.Coin.Next();
    protected override void Pay(uint amount) => EconomySystem.AddCoinsNoModifiers(amount);
    protected override uint Boosted(uint amount) => EconomySystem.Boosted(amount);
}

public sealed class DroppedGem() : DroppedReward("goods/gem")
{
    protected override Widget? Counter => GameHud.Instance?.Gems.Target;
    protected override Clip Chime(int arrived) => Sounds.Gem;
    protected override void Pay(uint amount) => EconomySystem.AddGems(amount);
}

/// <summary>Only for show: the component that lets it fly adds the experience itself.</summary>
public sealed class DroppedExperience() : DroppedReward("goods/xp_star")
{
    protected override Widget? Counter => GameHud.Instance?.Level;
    protected override Clip Chime(int arrived) => Sounds.Xp;
    protected override void Pay(uint amount) { }
}

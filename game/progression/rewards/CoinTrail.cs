using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Coins in a line along a street or through a bend: each sounds a note higher than the one before, and whoever takes
/// them all gets as many again. They come back once he has gone elsewhere.
/// </summary>
public sealed class CoinTrail : Component
{
    private const float Apart = 4, Hover = 0.45f, SeenWithin = 140;
    private const float ReachOnFoot = 1.3f, ReachInCar = 2.2f;

    private readonly Coin[] _coins;
    private ParticleEmitter _sparkle = null!;
    private int _taken;
    private double _lastTaken;

    private sealed record Coin(Vector3 Position, ModelInstance Look)
    {
        public bool IsTaken { get; set; }
    }

    /// <param name="ground">Where they lie.</param>
    public CoinTrail(IEnumerable<Vector3> ground)
    {
        var model = Models.Get("goods/coin");
        _coins = [.. ground.Select(at => new Coin(at + Vector3.UnitY * Hover, new ModelInstance(model) { Gloss = 0.6f, VisibleTo = SeenWithin }))];
    }

    /// <summary>In coins, each.</summary>
    public uint Worth { get; init; } = 2;
    /// <summary>They are back after so many seconds, when he is so many metres away.</summary>
    public (float Seconds, float Metres) ComeBack { get; init; } = (90, 160);

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.All(PlaceKind.CoinLine)) new SceneObject(place.Name).At(place.Position, place.Yaw).Add(new CoinTrail(Along(place)));

        IEnumerable<Vector3> Along(Place place)
        {
            var count = Math.Max(2, (int)(place.Size / Apart) + 1);
            for (var i = 0; i < count; i++)
            {
                var at = place.Position + place.Forward * ((i - (count - 1) / 2f) * Apart);
                yield return plan.OnGround(at.X, at.Z);
            }
        }
    }

    protected override void OnCreated() => _sparkle = Object.Add(new ParticleEmitter(ParticleStyles.PickUp));

    protected override void OnActivated()
    {
        foreach (var coin in _coins)
            if (!coin.IsTaken) RenderWorld.Main.Add(coin.Look);
    }

    protected override void OnDeactivated()
    {
        foreach (var coin in _coins) RenderWorld.Main.Remove(coin.Look);
    }

    /// <summary>In steps: a fast car is metres further in the next slow frame.</summary>
    protected override void OnStep()
    {
        if (IsFar) return;
        var (taker, reach) = RaceCarPhysics.PlayerCar is { } car ? (car.Transform, ReachInCar) : (PlayerController.Instance?.Transform, ReachOnFoot);
        if (taker is null) return;
        foreach (var coin in _coins)
            if (!coin.IsTaken && Vector3.DistanceSquared(taker.Position, coin.Position) < reach * reach) Take(coin);
    }

    protected override void OnFrame()
    {
        if (_taken > 0 && Away > ComeBack.Metres && Clock.Now - _lastTaken > ComeBack.Seconds) PutBack();
        if (IsFar) return;
        for (var i = 0; i < _coins.Length; i++)
        {
            // A wave runs along the line and points the way.
            var turn = Clock.Phase * 2.4f - i * 0.35f;
            // The hero can't take one during a film, and before its camera it would be as large as a car.
            _coins[i].Look.Visible = !GameHud.Hidden.Any;
            _coins[i].Look.Pose = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(_coins[i].Position + Vector3.UnitY * (0.12f * MathF.Sin(turn)));
        }
    }

    private float Away => Vector3.Distance(Transform.Position, Cameras.View.Position);
    private bool IsFar => Away > SeenWithin + Apart * _coins.Length;

    private void Take(Coin coin)
    {
        coin.IsTaken = true;
        RenderWorld.Main.Remove(coin.Look);
        _sparkle.Emit(8, coin.Position, Vector3.Zero);
        Mixer.Main.PlayOnce(Sounds.Combo.All[Math.Min(_taken, Sounds.Combo.All.Count - 1)], 0.6f, 1);
        EconomySystem.AddCoins(Worth);
        _lastTaken = Clock.Now;
        if (++_taken < _coins.Length) return;
        CoinDropPool.Pour(coin.Position, _coins.Length, Worth * _coins.Length);
    }

    private void PutBack()
    {
        _taken = 0;
        foreach (var coin in _coins)
        {
            if (coin.IsTaken) RenderWorld.Main.Add(coin.Look);
            coin.IsTaken = false;
        }
    }
}

using Engine.Rendering;
using Game.Avatar;

namespace Game.Progression;

/// <summary>
/// The hero stands before it, sees himself in what he picks, and turns: by himself for each new piece, and as far as
/// the player drags him. In the end he wears what is his.
/// </summary>
public sealed class Mirror : Component
{
    private const float FlightTime = 1.3f, WayBack = 1;
    private const float Distance = 2.7f, Height = 0.98f, Aside = 0.8f;
    private const float RoundTime = 1.5f, RadiansAPixel = 0.008f;

    private VirtualCamera _camera = null!;
    private Cutscene? _visit;
    private Tween? _round;
    private Action? _left;
    /// <summary>The mirror hangs a little aside.</summary>
    private float _turn, _facing;

    private static PlayerSkinController? Skin => PlayerController.Instance?.Get<PlayerSkinController>();

    /// <param name="sells">Whether he may also try on and buy what is not his.</param>
    /// <returns>False while another scene is directed.</returns>
    public bool Open(bool sells, Action? left = null)
    {
        if (PlayerController.Instance is not { } hero || (_visit = Cutscene.Begin(this)) is null) return false;
        _left = left;
        hero.Motor.SetPose(Transform.Position with { Y = hero.Transform.Position.Y }, Transform.Rotation);
        Aim();
        Turn(0);
        _visit.FlyTo(_camera, FlightTime, () => ClothingPanel.Open(sells, TryOn, Leave));
        return true;
    }

    /// <summary>He stands beside the list, on whichever side that is.</summary>
    private void Aim()
    {
        if (PlayerController.Instance is not { } hero) return;
        var side = GameWindow.Canvas.RightToLeft ? -Aside : Aside;
        var middle = hero.Transform.Position + Vector3.UnitY * Height + Vector3.Transform(-Vector3.UnitX, Transform.Rotation) * side;
        var view = CameraView.Looking(middle + Vector3.Transform(-Vector3.UnitZ, Transform.Rotation) * Distance, middle);
        _camera.Transform.Place(view.Position, view.Rotation);
        // Before his own door there may stand a car.
        _camera.Subject = middle;
        _facing = MathF.Atan2(side, Distance);
    }

    protected override void OnCreated() =>
        _camera = new SceneObject("Mirror", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0 });

    protected override void OnActivated() => LocalizationResource.OnLanguageChanged += Follow;

    protected override void OnFrame()
    {
        var look = GameWindow.Input.Look.X;
        if (_visit.Alive() is null || look == 0) return;
        _round?.Kill();
        Turn(_turn + look * RadiansAPixel);
    }

    private void Follow(LanguageData language)
    {
        if (_visit.Alive() is null) return;
        Aim();
        Turn(_turn);
    }

    private void TryOn(CharacterClothPrefabDataAsset? item)
    {
        Skin?.Dress(item is null ? Wardrobe.Worn : Wardrobe.With(item));
        if (item is null) return;
        // Once round, so that he sees the back as well.
        _round?.Kill();
        var front = MathF.Round(_turn / MathF.Tau) * MathF.Tau;
        _round = Tween.To(_turn, front + MathF.Tau, RoundTime, Turn).With(Eases.InOutSine).For(this);
    }

    private void Turn(float angle)
    {
        _turn = angle;
        PlayerController.Instance?.MeshRoot.LocalRotation = Rotations.Yaw(angle + _facing);
    }

    private void Leave()
    {
        TryOn(null);
        _round?.Kill();
        _facing = 0;
        Turn(0);
        _left?.Invoke();
        _visit.Alive()?.End(WayBack);
    }
}

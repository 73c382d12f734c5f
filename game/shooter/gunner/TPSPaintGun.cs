/*
 * Keeps a gun model in the hand of the player's current skin. Hold runs in the late frame: it lets
 * the recoil fade, places the gun at the bone grip_r, and then works out where the other hand
 * belongs. Muzzle and FrontGrip are read by others between frames and build on what the last Hold
 * has left.
 */
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Content;

namespace Game.Shooter;

/// <summary>The gun in his right hand. It points where he aims, and jumps back with each shot.</summary>
public sealed class TPSPaintGun : Component
{
    private const float KickBack = 0.11f, KickUp = 0.16f, Settles = 16;

    private static readonly Vector3 FrontInGun = new(0, 0.02f, -0.28f);

    private SceneObject _gun = null!;
    private Vector3 _muzzleInGun, _frontInFigure;
    private float _recoil;
    private int _hand;

    public required TPSCharacter Player { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }
    public string Colour { get; init; } = "ui_xp";
    public float Size { get; init; } = 0.85f;

    public Vector3 Muzzle => _gun.Transform.ToWorld(_muzzleInGun);
    /// <summary>Where the other hand holds it.</summary>
    public Vector3 FrontGrip => Vector3.Transform(_frontInFigure, Player.Transform.DrawnMatrix);

    /// <summary>
    /// Sets the kick to full whatever is left of the last one, so quick shots don't add up. Hold
    /// turns it into movement.
    /// </summary>
    public void Recoil()
    {
        _recoil = 1;
        DebrisClouds.Instance?.Burst(ParticleStyles.GunPuff, 3, Muzzle, Player.ViewDirection * 3);
    }

    protected override void OnCreated()
    {
        _gun = new SceneObject("Paint gun");
        _gun.Transform.LocalScale = new(Size);
        var look = _gun.Add(new ModelRenderer("goods/paintball_gun")).Look;
        look.Paint = Colours.Linear(Colour);
        _muzzleInGun = look.Model.File.Nodes[look.Model.File.FindNode("muzzle")].Position;
    }

    protected override void OnLateFrame() => Hold();
    protected override void OnDeactivated() => _gun.Active = false;
    protected override void OnDestroyed() => _gun.Destroy();

    private void Hold()
    {
        if (PlayerSkin.CurrentSkin is not { } body) return;
        _hand = body.Set.Skeleton.Find("grip_r");
        // Fades alike at any frame rate: after 0.1 s about 0.2 is left, which holds the gun 0.11 *
        // 0.2 = 0.022 back.
        _recoil *= MathF.Exp(-Settles * Clock.FrameTime);
        _gun.Active = Player.CurrentState.HasGun;
        var grip = body.Bone(_hand);
        if (Player.CurrentState.Movement is null)
        {
            var way = Player.AimPoint - grip.Translation;
            // Towards a point beside or behind the hand the gun would turn away from the view, so
            // it needs one more than 1 ahead.
            var aim = Vector3.Dot(way, Player.ViewDirection) > 1 ? Rotations.Looking(way) : Rotations.Looking(Player.ViewDirection);
            aim *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, _recoil * KickUp);
            _gun.Transform.Place(grip.Translation + Vector3.Transform(Vector3.UnitZ, aim) * (_recoil * KickBack), aim);
        }
        // While he does something else with his whole body, it turns with his hand.
        else if (Matrix4x4.Decompose(grip, out _, out var turn, out var at)) _gun.Transform.Place(at, turn);
        // Must follow the placing of the gun. In the figure's space the grip still moves along
        // with him until the next Hold.
        Matrix4x4.Invert(Player.Transform.DrawnMatrix, out var toFigure);
        _frontInFigure = Vector3.Transform(_gun.Transform.ToWorld(FrontInGun), toFigure);
    }
}

/*
 * Drives the animator of whichever skin the player wears. OrderedAwake subscribes to the skin,
 * state, jump and reload events; TakeOver stores a new body with its arm layer and left-hand
 * reach, and until then OrderedUpdate does nothing. Each update passes on the motor's velocity and
 * blends the gun pose in or out, by whether the current state has a whole-body movement.
 */
using Engine.Animation;
using Game.Avatar;

namespace Game.Shooter;

/// <summary>Tells the body how it walks, and keeps the gun up in both hands while the legs go their own way.</summary>
public sealed class TPSPlayerAnimatorController : OrderableComponent
{
    private const float Raises = 6, FarAhead = 12;

    private Animator? _body;
    private LimbReach? _frontHand;
    private int _arms;
    private float _gunUp;

    public required TPSCharacter Player { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }
    public required TPSPaintGun Gun { get; init; }
    public required TPSShootingController Shooting { get; init; }

    public override void OrderedAwake()
    {
        PlayerSkin.OnSkinChanged += TakeOver;
        Player.OnPlayerStateChanged += ShowNewState;
        Player.OnPlayerJump += ShowJump;
        Shooting.Reloads += ShowReload;
    }

    public override void OrderedOnDestroy()
    {
        PlayerSkin.OnSkinChanged -= TakeOver;
        Player.OnPlayerStateChanged -= ShowNewState;
        Player.OnPlayerJump -= ShowJump;
        Shooting.Reloads -= ShowReload;
    }

    public override void OrderedUpdate()
    {
        if (_body is null) return;
        var velocity = Player.Transform.DirectionToLocal(Player.Motor.Velocity);
        // Ahead is -Z in his own space, so a walk forward at 4 gives FWD 4.
        _body.Parameters["FWD"] = -velocity.Z;
        _body.Parameters["RIGHT"] = velocity.X;
        _body.Parameters["Speed"] = new Vector2(velocity.X, velocity.Z).Length();
        _body.Parameters.Set("Grounded", Player.Motor.IsOnStableGround);

        var holdsGun = Player.CurrentState.Movement is null;
        // Goes from one end to the other in 1/6 s: at 60 frames a second, 0.1 a frame.
        _gunUp = Math.Clamp(_gunUp + (holdsGun ? Raises : -Raises) * Clock.FrameTime, 0, 1);
        _body.SetLayerWeight(_arms, _gunUp);
        _body.Aim.Target = holdsGun ? Gun.Muzzle with { Y = Player.CameraFollowPoint.DrawnPosition.Y } + Player.ViewDirection * FarAhead : null;
        _frontHand!.Position = Gun.FrontGrip;
        // The left hand lets go of the gun during a reload, so that the animation on the arms
        // layer can move it.
        _frontHand.Weight = holdsGun && !Shooting.Reloading ? _gunUp : 0;
    }

    /// <summary>
    /// Layer and reach belong to one body, so they change with it. A movement that is under way is
    /// started again on the new one.
    /// </summary>
    private void TakeOver(Animator body)
    {
        _body = body;
        _arms = body.Layer("Arms");
        _frontHand = body.Reach("hand_l");
        body.AlwaysPosed = true;
        if (Player.CurrentState is { } state) ShowNewState(null, state);
    }

    /// <summary>
    /// Between two states without a movement nothing is played, as the parameters show the walk.
    /// Idle is played only to end a whole-body movement.
    /// </summary>
    private void ShowNewState(TPSStateBase? from, TPSStateBase to)
    {
        if (to.Movement is { } movement) _body?.Play(movement, fade: 0.3f);
        else if (from?.Movement is not null) _body?.Play("Idle", fade: 0.25f);
    }

    private void ShowJump() => _body?.Parameters.Trigger("Jump");
    private void ShowReload() => _body?.Play("Reload", _arms);
}

/*
 * Feeds the animator from the hero's motor and state. Lasting conditions are rewritten as
 * parameters in each frame, while one-time moves are triggered or played when the state changes;
 * on top of that the figure itself is tilted by code. Nothing happens until PlayerSkinController
 * hands over a body, so this part must subscribe in OrderedAwake before that one loads its first
 * skin.
 */
using Engine.Animation;

namespace Game.Avatar;

/// <summary>Tells the body what the hero is doing.</summary>
public sealed class PlayerAnimatorController : OrderableComponent
{
    private const float Standing = 0.01f;
    private const float FastestWalk = 3;

    /// <summary>Seconds off the ground that are no fall yet: a kerb, or the sill of a car.</summary>
    private const float Hop = 0.1f;

    /// <summary>Radians of leaning for each metre a second by which his speed has just changed, and at most.</summary>
    private const float LeanEach = 0.11f, MostLean = 0.16f;
    /// <summary>How quickly a change of speed is forgotten, and how quickly he leans.</summary>
    private const float Forgetting = 9, LeanSharpness = 14;

    private Animator? _animator;
    /// <summary>
    /// Ground velocity that trails behind the real one; the difference between the two is the
    /// recent change that makes him lean.
    /// </summary>
    private Vector3 _velocity;
    private Vector2 _lean;
    private float _inAir;

    public required PlayerController Player { get; init; }
    public required PlayerSkinController PlayerSkin { get; init; }

    public Animator? GetAnimator() => _animator;

    public override void OrderedAwake()
    {
        Player.OnPlayerStateChanged += ShowNewState;
        PlayerSkin.OnSkinChanged += TakeOver;
    }

    public override void OrderedOnDestroy()
    {
        Player.OnPlayerStateChanged -= ShowNewState;
        PlayerSkin.OnSkinChanged -= TakeOver;
    }

    public override void OrderedUpdate()
    {
        if (_animator is null) return;
        var state = Player.CurrentState;
        var speed = Player.Motor.Velocity.Length();
        var body = _animator.Parameters;
        body["Speed"] = speed;
        body["Rising"] = Player.Motor.Velocity.Y;
        body["RemappedSpeedNormalized"] = speed / Player.SharedSettings.MaxStableMoveSpeed;
        body["RemappedLateralSpeedNormalized"] = Player.MoveInputVector.X;
        body["RemappedForwardSpeedNormalized"] = Player.MoveInputVector.Z;
        body.Set("Idle", speed < Standing);
        // At 2 m/s both Walking and Running are set, above 3 only Running.
        body.Set("Walking", speed is > Standing and <= FastestWalk);
        body.Set("Running", speed > Standing);
        body.Set("IsKnockedOut", state == Player.States.KnockedOut);
        body.Set("GettingUp", state == Player.States.GettingUp);
        body.Set("Falling", state == Player.States.Eject);
        body.Set("PullingSlingshot", Player.SlingshotCurrentPower > 0);
        // Must run before Lean, which reads _inAir. The time in a car counts as grounded, whatever
        // the motor reports.
        _inAir = Player.Motor.IsOnStableGround || state == Player.States.InCar ? 0 : _inAir + Clock.FrameTime;
        body.Set("Grounded", _inAir < Hop);
        body.Set("IsInWalkZone", Player.InsideSlowWalkZone);
        body.Set("FallFlat", state == Player.States.Fallflat);
        Lean(_animator.Transform, Clock.FrameTime);
    }

    /// <summary>Into bends and into a start, back to brake: no runner stays upright while his feet are pulled aside.</summary>
    private void Lean(Transform figure, float time)
    {
        if (time <= 0 || Player.CurrentState == Player.States.Tumbling) return;
        var velocity = Player.Motor.Velocity with { Y = 0 };
        // The exponential keeps the easing alike at different frame rates; at 60 frames a second
        // the share is 0.14. A sudden 5 m/s from rest leaves 4.3 of difference, times 0.11 is
        // 0.47, capped to 0.16.
        _velocity = Vector3.Lerp(_velocity, velocity, 1 - MathF.Exp(-Forgetting * time));
        // Off the ground or in another state the pull is zero, and he eases upright instead of
        // snapping.
        var pull = Player.CurrentState == Player.States.Moving && _inAir == 0 ? Player.Transform.DirectionToLocal(velocity - _velocity) * LeanEach : default;
        var wanted = Vector2.Clamp(new(pull.Z, -pull.X), new(-MostLean), new(MostLean));
        _lean = Vector2.Lerp(_lean, wanted, 1 - MathF.Exp(-LeanSharpness * time));
        figure.LocalRotation = Quaternion.CreateFromYawPitchRoll(0, _lean.X, _lean.Y);
    }

    private void TakeOver(Animator animator)
    {
        _animator = animator;
        // A body swapped at the wheel gets no state change to seat it, so it is seated here.
        if (Player.CurrentState == Player.States.InCar) animator.Play("In Car");
    }

    private void ShowNewState(PlayerStateBase? from, PlayerStateBase to)
    {
        if (_animator is null) return;
        var states = Player.States;
        // The state entered is tested before the state left: from Tumbling into Dash he dashes,
        // without getting up first.
        if (to == states.Dash) _animator.Parameters.Trigger("Dash");
        else if (to == states.Jump || to == states.EnterTank) _animator.Parameters.Trigger("Jump");
        else if (to == states.Leap) _animator.Parameters.Trigger("Leap");
        else if (to == states.PullingSlingshot) _animator.Parameters.Trigger("SlingshotStartTrigger");
        else if (to == states.EatPizza) _animator.Play("ConsumeFood");
        else if (to == states.InCar) _animator.Play("In Car");
        else if (from == states.Tumbling) _animator.Play(states.Tumbling.LiesOnBack ? "Get Up Back" : "Get Up", fade: 0);
        else if (from == states.InCar) _animator.Play("Idle");
    }
}

using Engine.Animation;

namespace Game.Avatar;

/// <summary>Tells the body what the hero is doing.</summary>
public sealed class PlayerAnimatorController : OrderableComponent
{
    private const float Standing = 0.01f;
    private const float FastestWalk = 3;

    /// <summary>Seconds off the ground that nobody would call a fall: a kerb, or the sill of a car.</summary>
    private const float Hop = 0.1f;

    private Animator? _animator;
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
        body["RemappedSpeedNormalized"] = speed / Player.SharedSettings.MaxStableMoveSpeed;
        body["RemappedLateralSpeedNormalized"] = Player.MoveInputVector.X;
        body["RemappedForwardSpeedNormalized"] = Player.MoveInputVector.Z;
        body.Set("Idle", speed < Standing);
        body.Set("Walking", speed is > Standing and <= FastestWalk);
        body.Set("Running", speed > Standing);
        body.Set("IsKnockedOut", state == Player.States.KnockedOut);
        body.Set("GettingUp", state == Player.States.GettingUp);
        body.Set("Falling", state == Player.States.Eject);
        body.Set("PullingSlingshot", Player.SlingshotCurrentPower > 0);
        _inAir = Player.Motor.IsOnStableGround || state == Player.States.InCar ? 0 : _inAir + Clock.FrameTime;
        body.Set("Grounded", _inAir < Hop);
        body.Set("IsInWalkZone", Player.InsideSlowWalkZone);
        body.Set("FallFlat", state == Player.States.Fallflat);
    }

    private void TakeOver(Animator animator)
    {
        _animator = animator;
        if (Player.CurrentState == Player.States.InCar) animator.Play("In Car");
    }

    private void ShowNewState(PlayerStateBase? from, PlayerStateBase to)
    {
        if (_animator is null) return;
        var states = Player.States;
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

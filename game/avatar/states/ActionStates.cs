namespace Game.Avatar;

public sealed class PlayerState_Dash(PlayerController ctx) : TimedPlayerState(ctx)
{
    private const float TurnSharpness = 20;

    protected override float Duration => S.DashDuration;

    /// <summary>Towards the end the next movement shows through, so that the dash runs into it.</summary>
    private float NextStateShare => Math.Clamp(S.DashCurveInterpolationToNextState.Evaluate(Progress), 0, 1);

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime)
    {
        var next = rotation;
        GetNextState().UpdateRotation(ref next, deltaTime);
        rotation = Quaternion.Slerp(Towards(rotation, _ctx.DashVector, deltaTime * TurnSharpness), next, NextStateShare);
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        var next = velocity;
        GetNextState().UpdateVelocity(ref next, deltaTime);
        var speed = S.DashCurve.Evaluate(Progress) * GameModifiers.playerSpeedModifier;
        velocity = new Vector3(_ctx.DashVector.X * speed, velocity.Y, _ctx.DashVector.Z * speed);
        ApplyGravity(ref velocity, deltaTime);
        ApplyDrag(ref velocity, deltaTime);
        ApplyPush(ref velocity);
        velocity = Vector3.Lerp(velocity, next, NextStateShare);
    }

    protected override PlayerStateBase GetNextState() => MoveOrIdle();
}

public sealed class PlayerState_Jump(PlayerController ctx) : TimedPlayerState(ctx)
{
    private bool _didJumpOnce;

    protected override float Duration => S.JumpDuration;

    public override void EnterState()
    {
        base.EnterState();
        _didJumpOnce = false;
    }

    /// <summary>The push off is the whole jump: its arc belongs to moving through the air.</summary>
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        if (_didJumpOnce) return;
        _didJumpOnce = true;
        velocity.Y = S.JumpForce * GameModifiers.playerSpeedModifier;
        _ctx.Motor.ForceUnground(0.1f);
        _ctx.TransitionToState(_ctx.States.Moving);
    }

    protected override PlayerStateBase GetNextState() => MoveOrIdle();
}

/// <summary>Dives to a point, as after a chicken.</summary>
public sealed class PlayerState_Leap(PlayerController ctx) : TimedPlayerState(ctx)
{
    /// <summary>Share of the time after which he touches the ground and slows down.</summary>
    private const float Lands = 0.78f;

    private Vector3 _leapStartPosition;

    protected override float Duration => S.LeapDuration;

    /// <summary>How much of the way is done: evenly through the air, then sliding to a halt.</summary>
    private float WayDone
    {
        get
        {
            var left = 1 - Math.Clamp(Progress, 0, 1);
            return left > 1 - Lands ? (1 - left) * 2 / (1 + Lands) : 1 - left * left / (1 - Lands * Lands);
        }
    }

    public override void EnterState()
    {
        base.EnterState();
        _leapStartPosition = _ctx.Transform.Position;
    }

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime)
    {
        var way = _ctx.LeapTargetPosition - _leapStartPosition;
        rotation = Towards(rotation, new Vector3(way.X, 0, way.Z), 1);
    }

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        velocity = Vector3.Zero;
        var place = Vector3.Lerp(_leapStartPosition, _ctx.LeapTargetPosition, WayDone);
        _ctx.Motor.MoveCharacter(place + Vector3.UnitY * S.LeapHeightCruve.Evaluate(Progress));
    }

    protected override PlayerStateBase GetNextState() => _ctx.States.GettingUp;
}

/// <summary>Shot out of something; ends flat on the ground.</summary>
public sealed class PlayerState_Eject(PlayerController ctx) : TimedPlayerState(ctx)
{
    protected override float Duration => S.EjectDuration;

    public override void EnterState()
    {
        base.EnterState();
        _ctx.Motor.ForceUnground(0.1f);
        _ctx.OnPlayerMovementHit += Land;
    }

    public override void ExitState() => _ctx.OnPlayerMovementHit -= Land;

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime) =>
        rotation = Towards(rotation, new Vector3(_ctx.EjectDirection.X, 0, _ctx.EjectDirection.Z), 1);

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        if (_ctx.Motor.IsOnStableGround) return;
        Fly(ref velocity, _ctx.EjectDirection, S, Elapsed, deltaTime);
    }

    /// <summary>One step of the flight; the arc that is shown beforehand asks here too.</summary>
    public static void Fly(ref Vector3 velocity, Vector3 direction, PlayerSharedSettings settings, float elapsed, float deltaTime)
    {
        var progress = elapsed / settings.EjectDuration;
        if (progress < 1) velocity = direction * settings.EjectForce * settings.EjectCurve.Evaluate(progress);
        velocity += settings.Gravity * deltaTime;
        velocity *= 1 / (1 + settings.Drag * deltaTime);
    }

    public override void CheckSwitchState()
    {
        if (_ctx.Motor.IsOnStableGround) Land();
    }

    protected override PlayerStateBase GetNextState() => _ctx.States.Fallflat;

    private void Land()
    {
        // A hit in the very first moments is the muzzle itself.
        if (Elapsed > 0.15f && _ctx.CurrentState == this) _ctx.TransitionToState(GetNextState());
    }
}

/// <summary>Aims and waits for the slingshot to be let go.</summary>
public sealed class PlayerState_PullingSlingshot(PlayerController ctx) : PlayerStateBase(ctx)
{
    /// <summary>He turns with the player's aim for as long as he draws.</summary>
    public override void UpdateRotation(ref Quaternion rotation, float deltaTime) =>
        rotation = Towards(rotation, _ctx.SlingshotTargetDirection with { Y = 0 }, deltaTime * 20);

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = S.Gravity * deltaTime;

    public override void CheckSwitchState()
    {
        // Wishes made meanwhile wait for the first step on foot.
        if (_ctx.SlingshotCurrentPower <= 0) _ctx.TransitionToState(MoveOrIdle());
    }
}

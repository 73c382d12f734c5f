namespace Game.Avatar;

/// <summary>One way of the hero to be: how he turns and moves, and what ends it.</summary>
public abstract class PlayerStateBase(PlayerController ctx)
{
    protected readonly PlayerController _ctx = ctx;

    protected PlayerSharedSettings S => _ctx.SharedSettings;
    protected bool HasMoveInput => _ctx.MoveInputVector.LengthSquared() > 0;

    public abstract void UpdateVelocity(ref Vector3 velocity, float deltaTime);
    public virtual void UpdateRotation(ref Quaternion rotation, float deltaTime) { }
    public virtual void CheckSwitchState() { }
    /// <summary>Each frame, for states in which something else than his legs moves him.</summary>
    public virtual void Follow() { }
    public virtual void EnterState() { }
    public virtual void ExitState() { }

    protected PlayerStateBase MoveOrIdle() => HasMoveInput ? _ctx.States.Moving : _ctx.States.Idle;

    /// <summary>Does what the player asked for, if only one step too early or in the air.</summary>
    protected void TakeUpWishes(Vector3 jumpDirection)
    {
        if (_ctx.DashDown)
        {
            _ctx.DashDown = false;
            _ctx.Dash(HasMoveInput ? SeenFromCamera(_ctx.MoveInputVector) : _ctx.Transform.Forward);
        }
        if (_ctx.JumpDown)
        {
            _ctx.JumpDown = false;
            _ctx.Jump(jumpDirection);
        }
        if (_ctx.FallflatDown)
        {
            _ctx.FallflatDown = false;
            _ctx.TransitionToState(_ctx.States.Fallflat);
        }
    }

    protected void ApplyGravity(ref Vector3 velocity, float deltaTime) => velocity += S.Gravity * deltaTime;
    protected void ApplyDrag(ref Vector3 velocity, float deltaTime) => velocity *= 1 / (1 + S.Drag * deltaTime);

    protected void ApplyPush(ref Vector3 velocity)
    {
        velocity += _ctx.InternalVelocityAdd;
        _ctx.InternalVelocityAdd = Vector3.Zero;
    }

    /// <summary>An input direction as a unit vector in the world, seen from the camera that follows the hero.</summary>
    protected static Vector3 SeenFromCamera(Vector3 input)
    {
        if (input.Length() <= 1e-5f) return Vector3.Zero;
        var yaw = CameraControllerBase.Instance?.Transform.Yaw ?? 0;
        return Vector3.Transform(Vector3.Normalize(new Vector3(input.X, 0, -input.Z)), Rotations.Yaw(yaw));
    }

    protected static Quaternion Towards(Quaternion rotation, Vector3 direction, float share) => direction.LengthSquared() < 1e-8f
        ? rotation
        : Quaternion.Normalize(Quaternion.Lerp(rotation, Rotations.Looking(direction), Math.Clamp(share, 0, 1)));
}

/// <summary>A state that lasts a given time.</summary>
public abstract class TimedPlayerState(PlayerController ctx) : PlayerStateBase(ctx)
{
    private double _startTime;

    protected abstract float Duration { get; }
    protected float Elapsed => (float)(Clock.Now - _startTime);
    protected float Progress => Duration > 0 ? Elapsed / Duration : 1;

    public override void EnterState() => _startTime = Clock.Now;

    public override void CheckSwitchState()
    {
        if (Elapsed > Duration) _ctx.TransitionToState(GetNextState());
    }

    protected abstract PlayerStateBase GetNextState();
}

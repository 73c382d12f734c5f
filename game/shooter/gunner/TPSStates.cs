using Game.Avatar;

namespace Game.Shooter;

/// <summary>One way for a person with a paint gun to be.</summary>
public abstract class TPSStateBase(TPSCharacter ctx)
{
    protected TPSCharacter Ctx { get; } = ctx;
    protected PlayerSharedSettings S => Ctx.SharedSettings;
    protected bool HasMoveInput => Ctx.MoveInputVector.LengthSquared() > 0;

    public virtual bool MayLook => true;
    /// <summary>A movement that takes the whole body, in place of walking with the gun up.</summary>
    public virtual string? Movement => null;
    public virtual bool HasGun => Movement is null;
    /// <summary>The camera leaves him and rises.</summary>
    public virtual bool IsSeenFromAbove => false;

    /// <summary>Stands, unless the state knows better.</summary>
    public virtual void UpdateVelocity(ref Vector3 velocity, float deltaTime) =>
        velocity = new Vector3(0, velocity.Y + S.Gravity.Y * deltaTime, 0) / (1 + S.Drag * deltaTime);

    public virtual void CheckSwitchState() { }
    public virtual void EnterState() { }
    public virtual void ExitState() { }

    protected void TakeUpJump()
    {
        if (!Ctx.JumpDown) return;
        Ctx.JumpDown = false;
        Ctx.Jump();
    }
}

public sealed class TPSState_Idle(TPSCharacter ctx) : TPSStateBase(ctx)
{
    public override void CheckSwitchState()
    {
        if (HasMoveInput) Ctx.TransitionToState(Ctx.States.Moving);
        TakeUpJump();
    }
}

/// <summary>Walks at once as fast as he can, so that he can dodge; and flies after a jump or a push.</summary>
public sealed class TPSState_Moving(TPSCharacter ctx) : TPSStateBase(ctx)
{
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        var input = Ctx.MoveInputVector;
        var direction = input.Length() < 1e-5f ? Vector3.Zero : Vector3.Transform(Vector3.Normalize(new Vector3(input.X, 0, -input.Z)), Rotations.Yaw(Ctx.ViewYaw));
        if (Ctx.Motor.IsOnStableGround)
        {
            direction = OutOfDeepWater(direction);
            velocity = direction == Vector3.Zero
                ? Vector3.Zero
                : Ctx.Motor.TangentTo(Ctx.Motor.GroundNormal, direction) * (S.TPSMaxStableMoveSpeed * GameModifiers.playerSpeedModifier);
            return;
        }
        var added = direction * (S.TPSAirAccelerationSpeed * deltaTime);
        var planar = velocity with { Y = 0 };
        // In the air he can turn his way, but not gain on it.
        if (Vector3.Dot(planar, added) > 0 && planar.Length() >= S.TPSMaxStableMoveSpeed)
            added -= planar * (Vector3.Dot(planar, added) / planar.LengthSquared());
        // Nor climb what is too steep to stand on.
        if (Ctx.Motor.IsOnAnyGround && Ctx.Motor.GroundNormal is { Y: < 0.999f } slope && Vector3.Dot(velocity + added, added) > 0)
        {
            var wall = Vector3.Normalize(slope with { Y = 0 });
            added -= wall * Vector3.Dot(wall, added);
        }
        velocity += added + S.Gravity * deltaTime;
    }

    /// <summary>A player can't shoot with his gun under water: to his hips he wades in, and no further down.</summary>
    private Vector3 OutOfDeepWater(Vector3 direction)
    {
        const float hips = -0.75f;
        if (Ctx.Transform.Position.Y > hips || Ctx.Motor.GroundNormal is not { Y: < 0.9999f } slope) return direction;
        var down = Vector3.Normalize(slope with { Y = 0 });
        return direction - down * MathF.Max(0, Vector3.Dot(direction, down));
    }

    public override void CheckSwitchState()
    {
        if (!HasMoveInput && Ctx.Motor.Velocity == Vector3.Zero) Ctx.TransitionToState(Ctx.States.Idle);
        TakeUpJump();
    }
}

public sealed class TPSState_Jumping(TPSCharacter ctx) : TPSStateBase(ctx)
{
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        velocity.Y = S.TPSJumpForce * GameModifiers.playerSpeedModifier;
        Ctx.Motor.ForceUnground();
        Ctx.TransitionToState(Ctx.States.Moving);
    }
}

/// <summary>One object of each state that all shooters share, so that they can be compared.</summary>
public sealed class TPSStatesFactory(TPSCharacter ctx)
{
    public TPSStateBase Idle => field ??= new TPSState_Idle(ctx);
    public TPSStateBase Moving => field ??= new TPSState_Moving(ctx);
    public TPSStateBase Jumping => field ??= new TPSState_Jumping(ctx);
}

/*
 * Keeps the hero out of play, lets him stand, or carries him over the ground and through the air
 * by the player's stick. Idle and Moving hand over to each other on movement input, and both take
 * up the dash, jump and fall wishes waiting on the shared controller; Moving starts leaps too.
 * Idle borrows Moving's turning, and the dash blends in the updates of both, so these must work
 * while another state is current.
 */
namespace Game.Avatar;

/// <summary>Waits to be placed, or while another hero stands in for this one.</summary>
public sealed class PlayerState_InActive(PlayerController ctx) : PlayerStateBase(ctx)
{
    /// <summary>
    /// Not even gravity is added, and no check here ends the state: the transition out has to come
    /// from elsewhere.
    /// </summary>
    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime) => velocity = Vector3.Zero;
}

public sealed class PlayerState_Idle(PlayerController ctx) : PlayerStateBase(ctx)
{
    public override void UpdateRotation(ref Quaternion rotation, float deltaTime) =>
        _ctx.States.Moving.UpdateRotation(ref rotation, deltaTime);

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        // Sideways speed is dropped at once, so a push added below moves him for one step unless
        // it is renewed.
        velocity = new Vector3(0, velocity.Y + S.Gravity.Y * deltaTime, 0);
        ApplyDrag(ref velocity, deltaTime);
        ApplyPush(ref velocity);
    }

    public override void CheckSwitchState()
    {
        if (HasMoveInput) _ctx.TransitionToState(_ctx.States.Moving);
        // Runs even after the change to Moving, so a wish need not wait another step. Without
        // input the jump direction is zero.
        TakeUpWishes(jumpDirection: _ctx.MoveInputVector);
    }
}

/// <summary>Walks, runs, and flies through the air after a jump.</summary>
public sealed class PlayerState_Moving(PlayerController ctx) : PlayerStateBase(ctx)
{
    private const float TurnSharpness = 10;
    private const float StandingStill = 0.3f;

    /// <summary>A dive that came to nothing is not made up for at another place.</summary>
    public override void EnterState() => _ctx.LeapDown = false;

    public override void UpdateRotation(ref Quaternion rotation, float deltaTime) =>
        rotation = Towards(rotation, SeenFromCamera(_ctx.MoveInputVector), deltaTime * TurnSharpness);

    public override void UpdateVelocity(ref Vector3 velocity, float deltaTime)
    {
        var direction = SeenFromCamera(_ctx.MoveInputVector);
        if (_ctx.Motor.IsOnStableGround) Walk(ref velocity, direction, deltaTime);
        else Fly(ref velocity, direction, deltaTime);
        ApplyPush(ref velocity);
    }

    public override void CheckSwitchState()
    {
        // Speed can be exactly zero because Walk cuts off what is below StandingStill.
        if (!HasMoveInput && _ctx.Motor.Velocity == Vector3.Zero) _ctx.TransitionToState(_ctx.States.Idle);
        TakeUpWishes(jumpDirection: HasMoveInput ? _ctx.MoveInputVector : _ctx.Transform.Forward);
        if (_ctx.LeapDown)
        {
            _ctx.LeapDown = false;
            _ctx.TransitionToState(_ctx.States.Leap);
        }
    }

    /// <summary>The share of his pace that the water leaves him: a third where it reaches his chest.</summary>
    private float Wading => float.Lerp(1, 0.35f, Math.Clamp(-_ctx.Transform.Position.Y / 1.1f, 0, 1));

    private void Walk(ref Vector3 velocity, Vector3 direction, float deltaTime)
    {
        var normal = _ctx.Motor.GroundNormal;
        velocity = _ctx.Motor.TangentTo(normal, velocity) * velocity.Length();
        // In the slow zone neither the speed modifier nor the water counts.
        var speed = _ctx.InsideSlowWalkZone ? S.SlowWalkZoneMoveSpeed : S.MaxStableMoveSpeed * GameModifiers.playerSpeedModifier * Wading;
        var wanted = direction == Vector3.Zero ? Vector3.Zero : _ctx.Motor.TangentTo(normal, direction) * speed;
        // Closes a share of the gap that does not depend on the step length: 39 percent once
        // sharpness times time reaches 0.5.
        velocity += (wanted - velocity) * (1 - MathF.Exp(-S.StableMovementSharpness * deltaTime));
        // What is left of a stop would keep him from ever standing.
        if (wanted == Vector3.Zero && velocity.Length() < StandingStill) velocity = Vector3.Zero;
    }

    private void Fly(ref Vector3 velocity, Vector3 direction, float deltaTime)
    {
        if (direction != Vector3.Zero)
        {
            var added = direction * S.AirAccelerationSpeed * deltaTime;
            var planar = new Vector3(velocity.X, 0, velocity.Z);
            // Below the limit the sum is capped; from there on a push forward loses its part along
            // the flight, so steering turns or brakes him but adds no speed. With a limit of 5,
            // 0.3 more ahead takes 4.9 to 5 and leaves 8 at 8.
            if (planar.Length() < S.MaxAirMoveSpeed)
            {
                var sum = planar + added;
                if (sum.Length() > S.MaxAirMoveSpeed) sum = Vector3.Normalize(sum) * S.MaxAirMoveSpeed;
                added = sum - planar;
            }
            else if (Vector3.Dot(planar, added) > 0) added = Without(added, Vector3.Normalize(planar));

            // Steering in the air must not climb what is too steep to stand on.
            if (_ctx.Motor.IsOnAnyGround && Vector3.Dot(velocity + added, added) > 0 &&
                _ctx.Motor.GroundNormal is { Y: < 0.999f } slope)
                added = Without(added, Vector3.Normalize(new Vector3(slope.X, 0, slope.Z)));
            velocity += added;
        }
        ApplyGravity(ref velocity, deltaTime);
        ApplyDrag(ref velocity, deltaTime);
    }

    /// <summary>
    /// Needs a unit direction: (3, 0, 4) without (1, 0, 0) leaves (0, 0, 4).
    /// </summary>
    private static Vector3 Without(Vector3 vector, Vector3 direction) => vector - direction * Vector3.Dot(vector, direction);
}

/*
 * Works out the force between one wheel and the ground and applies it to the car's motion and to
 * the wheel's spin. Of gathers what stays fixed for the step: directions, points of attack, grip,
 * drag and how easily the car yields there. Work then reads the current motion, finds one force
 * from slip and another that would stop the slip at once, blends them by speed and pushes. A
 * contact without grip only lets its wheel spin.
 */
namespace Engine.Physics;

/// <summary>
/// One tyre on the ground for the length of a step. At speed its slip decides the force; slower than a
/// walk it holds its spot like a shoe, because slip means nothing there.
/// </summary>
internal struct TyreContact
{
    private const float HoldsSpot = 0.6f;
    private const float Rolls = 3f;

    private Wheel _wheel;
    private Vector3 _point, _forward, _right, _forwardPush, _sidewaysPush, _groundVelocity;
    private float _grip, _drag, _forwardYield, _sidewaysYield;

    public static TyreContact Of(Wheel wheel, in BodyMotion motion)
    {
        var contact = new TyreContact { _wheel = wheel };
        // Returning early leaves the grip at 0, which sends Work to the freely spinning wheel.
        if (!wheel.IsGrounded || wheel.Load <= 0) return contact;

        var ground = wheel.Ground;
        var normal = ground.Normal;
        var heading = Vector3.Transform(-Vector3.UnitZ, wheel.Transform.Rotation * Rotations.Yaw(wheel.SteerAngle));
        var forward = heading - normal * Vector3.Dot(heading, normal);
        // The wheel heads almost straight along the normal, so it has no direction on the ground.
        if (forward.LengthSquared() < 1e-4f) return contact;
        contact._forward = Vector3.Normalize(forward);
        contact._right = Vector3.Cross(contact._forward, normal);
        contact._point = ground.Point;
        contact._groundVelocity = ground.Rigidbody?.VelocityAt(ground.Point) ?? default;

        // Pushing nearer to the height of the centre of mass is what keeps a fast car on its wheels.
        var height = Vector3.Dot(motion.Center - ground.Point, normal);
        // A resistance of 0 pushes at the ground, and 1 pushes level with the centre of mass,
        // where the force has no lever to pitch the car.
        contact._forwardPush = ground.Point + normal * (height * wheel.PitchResistance);
        contact._sidewaysPush = ground.Point + normal * (height * wheel.TipResistance);
        contact._forwardYield = motion.Yield(contact._forward, contact._forwardPush, ground.Point);
        contact._sidewaysYield = motion.Yield(contact._right, contact._sidewaysPush, ground.Point);

        // At twice the rest load the overload is 1, and a sensitivity of 0.08 leaves 0.92 of the
        // grip per unit of load.
        var overload = wheel.Load / wheel.RestLoad - 1;
        var tiring = Math.Clamp(1 - wheel.Tyre.LoadSensitivity * overload, 0.6f, 1.1f);
        contact._grip = wheel.Tyre.Grip * ground.Surface.TyreGrip * wheel.Load * tiring;
        contact._drag = ground.Surface.RollingDrag * wheel.Load * wheel.Radius;
        return contact;
    }

    public readonly void Work(ref BodyMotion motion, float time)
    {
        if (_grip <= 0)
        {
            SpinFreely(time);
            return;
        }
        var wheel = _wheel;
        var tyre = wheel.Tyre;
        var radius = wheel.Radius;
        var velocity = motion.At(_point) - _groundVelocity;
        float along = Vector3.Dot(velocity, _forward), across = Vector3.Dot(velocity, _right);
        var speed = MathF.Sqrt(along * along + across * across);
        var rim = wheel.Spin * radius;

        // Car at 10 and rim at 12 give 0.2; a locked wheel at 10 gives -1. The divisor is at least
        // 1, so slip stays finite at a standstill.
        var slip = (rim - along) / MathF.Max(MathF.Max(MathF.Abs(along), MathF.Abs(rim) * 0.5f), 1);
        var angle = MathF.Atan2(across, MathF.Max(MathF.Abs(along), 1));
        (wheel.ForwardSlip, wheel.SidewaysSlip) = (slip, angle);

        // No tyre pulls harder than it takes to end the slip.
        var brake = wheel.BrakeTorque + _drag;
        // The yield is speed gained per impulse, so this force ends the sideways slip in exactly
        // one step.
        var endSideways = -across / (_sidewaysYield * time);
        // A forward force speeds up the car and slows the rim, so both yields add up in closing
        // the gap.
        var endForward = (rim - along) / ((radius * radius / wheel.Inertia + _forwardYield) * time);
        // Brake sets the spin to exactly 0, so this comparison does find a stopped wheel.
        if (wheel.Spin == 0 && brake > MathF.Abs(wheel.MotorTorque))
        {
            // A wheel that its brake holds does not give way, so it can stop the car itself.
            var held = Math.Clamp(-along / (_forwardYield * time), (wheel.MotorTorque - brake) / radius, (wheel.MotorTorque + brake) / radius);
            if (MathF.Abs(held) > MathF.Abs(endForward)) endForward = held;
        }

        float x = slip / tyre.ForwardPeak, y = angle / tyre.SidewaysPeak;
        var total = MathF.Sqrt(x * x + y * y);
        // Both directions share one grip: slips of 0.6 and 0.8 peaks make a total of 1, and get
        // 0.6 and 0.8 of it.
        var hold = total > 1e-6f ? _grip * tyre.Hold(total) / total : 0;
        var curveForward = Within(x * hold * wheel.ForwardGrip, endForward);
        var curveSideways = Within(-y * hold * wheel.SidewaysGrip, endSideways);

        var wanted = MathF.Sqrt(endForward * endForward + endSideways * endSideways);
        // Shortens the holding force to the grip but keeps its direction.
        var spot = wanted > _grip ? _grip / wanted : 1;

        // Up to 0.6 the tyre purely holds, from 3 on the slip curve rules alone, and at 1.8 each
        // counts half.
        var rolling = Math.Clamp((speed - HoldsSpot) / (Rolls - HoldsSpot), 0, 1);
        var forwardForce = float.Lerp(endForward * spot, curveForward, rolling);
        var sidewaysForce = float.Lerp(endSideways * spot, curveSideways, rolling);

        motion.Push(_forward * (forwardForce * time), _forwardPush);
        motion.Push(_right * (sidewaysForce * time), _sidewaysPush);
        // What the ground takes from the tyre turns the wheel back; the rest of the motor's torque
        // speeds it up.
        wheel.Spin += (wheel.MotorTorque - forwardForce * radius) / wheel.Inertia * time;
        Brake(brake, time);
    }

    private readonly void SpinFreely(float time)
    {
        _wheel.Spin += _wheel.MotorTorque / _wheel.Inertia * time;
        // The added 2 slows even a wheel that is not braked.
        Brake(_wheel.BrakeTorque + 2, time);
        (_wheel.ForwardSlip, _wheel.SidewaysSlip) = (0, 0);
    }

    private readonly void Brake(float torque, float time)
    {
        var slower = torque / _wheel.Inertia * time;
        // Stops at zero instead of turning the wheel backwards: a spin of 0.3 slowed by 0.5
        // becomes 0.
        _wheel.Spin = MathF.Abs(_wheel.Spin) <= slower ? 0 : _wheel.Spin - MathF.CopySign(slower, _wheel.Spin);
    }

    /// <summary>
    /// Keeps the force between zero and the limit; one that points against the limit becomes 0.
    /// </summary>
    private static float Within(float force, float limit) =>
        limit >= 0 ? Math.Clamp(force, 0, limit) : Math.Clamp(force, limit, 0);
}

using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// Lets the body of this object turn about one axis only, against another body or, without one, the world:
/// doors, barriers, swings, signs. The pose in which the hinge first works counts as angle 0.
/// </summary>
public sealed class Hinge : Component, IStepPart
{
    private HingeJoint? _joint;
    private Rigidbody? _body;
    private Quaternion? _closed;

    public Rigidbody? Other { get; init; }

    /// <summary>A point on the axis, in the object's own space.</summary>
    public Vector3 Anchor { get; init; }
    public Vector3 Axis { get; init; } = Vector3.UnitY;

    /// <summary>Radians; the same value for both ends means no limits.</summary>
    public float From { get; init; }
    public float To { get; init; }

    /// <summary>Radians per second that a motor of <see cref="MotorTorque"/> newton metres strives for.</summary>
    public float MotorSpeed { get; set; }
    public float MotorTorque { get; set; }

    /// <summary>Radians.</summary>
    public float Angle
    {
        get
        {
            if (_closed is not { } closed) return 0;
            var turn = Quaternion.Conjugate(closed) * Relative();
            return Rotations.Wrap(2 * MathF.Atan2(Vector3.Dot(new(turn.X, turn.Y, turn.Z), Vector3.Normalize(Axis)), turn.W));
        }
    }

    protected override void OnActivated() => PhysicsWorld.AddPushing(this);

    protected override void OnDeactivated()
    {
        PhysicsWorld.RemovePushing(this);
        if (_joint is { BallSocket.IsValid: true }) _joint.Remove();
        _joint = null;
    }

    void IStepPart.Step(float time)
    {
        _body ??= Object.Get<Rigidbody>();
        if (_body is not { IsRunning: true } || Other is { IsRunning: false }) return;
        // A body that was hidden for a while has come back as a new one.
        if (_joint is not { BallSocket.IsValid: true }) Join(_body);
        if (_joint!.Motor is not { } motor) return;
        motor.MaximumTorque = MotorTorque;
        motor.TargetVelocity = MotorSpeed;
        if (MotorTorque > 0 && MotorSpeed != 0) _body.Wake();
    }

    private void Join(Rigidbody body)
    {
        _closed ??= Relative();
        var angle = Angle;
        var limit = From == To ? AngularLimit.Full : new AngularLimit(JAngle.FromRadian(From - angle), JAngle.FromRadian(To - angle));
        var axis = Transform.DirectionToWorld(Vector3.Normalize(Axis));
        _joint = new HingeJoint(PhysicsWorld.Jitter, Other?.Jitter ?? PhysicsWorld.Jitter.NullBody, body.Jitter!,
            Transform.ToWorld(Anchor).ToJitter(), axis.ToJitter(), limit, JointDrive.Motor);
        // A door that is kicked open stops at its stop.
        (_joint.HingeAngle.LimitSoftness, _joint.HingeAngle.LimitBias) = (0, 0.4f);
        if (Other is not null) PhysicsWorld.Ignore(body, Other);
    }

    private Quaternion Relative() =>
        Other is null ? Transform.Rotation : Quaternion.Normalize(Quaternion.Conjugate(Other.Transform.Rotation) * Transform.Rotation);
}

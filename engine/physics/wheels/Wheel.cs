namespace Engine.Physics;

/// <summary>
/// A sprung wheel of the <see cref="Rigidbody"/> above it. Its object stands where the wheel's centre is
/// when the car rests on level ground: springs are tuned to the car's own weight, so a car sits as it was
/// modelled, whatever its mass. Set torques and steering in OnStep; the results are there in the next one.
/// </summary>
public sealed class Wheel : Component
{
    private float _turned;

    public float Radius { get; set; } = 0.34f;

    /// <summary>How far the wheel can move up and down from its place at rest.</summary>
    public float TravelUp { get; set; } = 0.14f;
    public float TravelDown { get; set; } = 0.14f;

    /// <summary>Swings a second of the body on this spring: 1 is a soft saloon, 2.5 a hard sports car.</summary>
    public float Frequency { get; set; } = 1.5f;

    /// <summary>1 stops a swing without overshoot.</summary>
    public float Damping { get; set; } = 0.45f;

    /// <summary>Share of the spring's force that works against leaning in curves, together with the wheel across.</summary>
    public float AntiRoll { get; set; } = 0.3f;

    /// <summary>0 lets curve forces tip the car over its wheels as in life, 1 not at all.</summary>
    public float TipResistance { get; set; } = 0.4f;

    /// <summary>1 keeps the nose level on the brakes and on the throttle; below 0 the car dives and squats more than in life.</summary>
    public float PitchResistance { get; set; } = 0.4f;

    /// <summary>Kilograms times square metres; a light wheel spins up and locks at once.</summary>
    public float Inertia { get; set; } = 1.4f;

    public Tyre Tyre { get; set; } = Tyre.Road;

    /// <summary>Factors on the tyre's grip: lower the sideways one at the rear and the car drifts.</summary>
    public float ForwardGrip { get; set; } = 1;
    public float SidewaysGrip { get; set; } = 1;

    /// <summary>Newton metres; positive drives forward.</summary>
    public float MotorTorque { get; set; }

    /// <summary>Newton metres against the wheel's turning, never negative.</summary>
    public float BrakeTorque { get; set; }

    /// <summary>Radians, positive to the left.</summary>
    public float SteerAngle { get; set; }

    /// <summary>The drawn wheel, if it is to be moved, turned and spun by this one. A sibling, or a child.</summary>
    public Transform? Model { get; set; }

    public bool IsGrounded { get; internal set; }

    /// <summary>Where the tyre touches, and what; from the last step on the ground.</summary>
    public Hit Ground { get; internal set; }

    /// <summary>Radians per second, positive when rolling forward.</summary>
    public float Spin { get; set; }

    public float Rpm => Spin * (60 / MathF.Tau);

    /// <summary>How much faster (or slower) the tyre turns than the ground passes, as a share of the speed.</summary>
    public float ForwardSlip { get; internal set; }

    /// <summary>Angle between where the wheel points and where it goes, in radians; positive when it slides to its right.</summary>
    public float SidewaysSlip { get; internal set; }

    /// <summary>Newtons on the ground.</summary>
    public float Load { get; internal set; }

    /// <summary>Metres above (or below) the place at rest.</summary>
    public float Lift { get; internal set; }

    public Rigidbody? Body { get; private set; }

    internal Wheel? Across { get; set; }
    internal float RestLoad { get; set; }

    protected override void OnActivated()
    {
        Body = Object.GetInParents<Rigidbody>();
        if (Body is null) Log.Warn($"{this} has no body to carry.");
        else WheelSet.Of(Body).Add(this);
    }

    protected override void OnDeactivated()
    {
        if (Body is not null) WheelSet.Of(Body).Remove(this);
        (IsGrounded, Spin, MotorTorque, Load) = (false, 0, 0, 0);
    }

    /// <summary>Where the drawn wheel belongs in the space of the car's object, for wheels that are nodes of the car's model.</summary>
    public Matrix4x4 PoseInBody
    {
        get
        {
            var pose = Matrix4x4.CreateFromQuaternion(Transform.LocalRotation * Turn);
            pose.Translation = Transform.LocalPosition + new Vector3(0, Lift, 0);
            return pose;
        }
    }

    private Quaternion Turn => Rotations.Yaw(SteerAngle) * Quaternion.CreateFromAxisAngle(-Vector3.UnitX, _turned);

    internal void TurnModel(float time)
    {
        _turned = (_turned + Spin * time) % MathF.Tau;
        if (Model is null) return;
        var isChild = Model.Parent == Transform;
        Model.LocalPosition = new Vector3(0, Lift, 0) + (isChild ? default : Transform.LocalPosition);
        Model.LocalRotation = isChild ? Turn : Transform.LocalRotation * Turn;
    }
}

using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>A body's velocities taken out for a while, for work that pushes it many times in one step.</summary>
internal struct BodyMotion
{
    public Vector3 Velocity;
    public Vector3 Spin;
    public Vector3 Center;
    private float _lightness;
    private JSymmetricMatrix _inverseInertia;

    public void Take(Rigidbody body)
    {
        (Velocity, Spin, Center, _lightness) = (body.Velocity, body.AngularVelocity, body.WorldCenterOfMass, 1 / body.Mass);
        _inverseInertia = body.Jitter!.Data.InverseInertiaWorld;
    }

    /// <summary>Written past the body's own setters, which would keep a resting body awake.</summary>
    public readonly void Give(Rigidbody body)
    {
        ref var data = ref body.Jitter!.Data;
        (data.Velocity, data.AngularVelocity) = (Velocity.ToJitter(), Spin.ToJitter());
    }

    public readonly Vector3 At(Vector3 point) => Velocity + Vector3.Cross(Spin, point - Center);

    public void Push(Vector3 impulse, Vector3 point)
    {
        Velocity += impulse * _lightness;
        Spin += Turned(Vector3.Cross(point - Center, impulse));
    }

    /// <summary>Speed gained at one point, along a direction, by a push of 1 in that direction at another.</summary>
    public readonly float Yield(Vector3 direction, Vector3 pushed, Vector3 felt)
    {
        var spin = Turned(Vector3.Cross(pushed - Center, direction));
        return MathF.Max(_lightness + Vector3.Dot(Vector3.Cross(spin, felt - Center), direction), _lightness * 0.5f);
    }

    private readonly Vector3 Turned(Vector3 v) => JVector.Transform(v.ToJitter(), _inverseInertia).ToNumerics();
}

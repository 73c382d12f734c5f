using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// What lies under a car. The world is searched once for the whole car; each wheel then feels along its
/// tread with a few rays, which find a kerb before the hub is over it.
/// </summary>
internal sealed class GroundBelow
{
    /// <summary>Places along the tread, in radii.</summary>
    private static readonly float[] Tread = [0, 0.45f, -0.45f, 0.85f, -0.85f];

    private readonly List<IDynamicTreeProxy> _near = [];
    private readonly List<(RigidBodyShape Shape, Collider Collider)> _shapes = [];

    public void Look(Rigidbody body, List<Wheel> wheels)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var wheel in wheels)
        {
            var (center, up) = (wheel.Transform.Position, wheel.Transform.Up);
            var (top, bottom) = (center + up * wheel.TravelUp, center - up * wheel.TravelDown);
            var reach = new Vector3(wheel.Radius);
            low = Vector3.Min(low, Vector3.Min(top, bottom) - reach);
            high = Vector3.Max(high, Vector3.Max(top, bottom) + reach);
        }
        _near.Clear();
        _shapes.Clear();
        PhysicsWorld.Jitter.DynamicTree.Query(_near, new JBoundingBox(low.ToJitter(), high.ToJitter()));
        var looking = new Looking(PhysicsWorld.Layers.Of(body.Object.Layer), Ignore: body);
        foreach (var proxy in _near)
            if (proxy is RigidBodyShape shape && PhysicsWorld.Sees(proxy, looking)) _shapes.Add((shape, PhysicsWorld.ColliderOf(shape)!));
    }

    /// <param name="lift">How far the ground holds the wheel above its place at rest.</param>
    public bool Find(Wheel wheel, float lightest, out Hit ground, out float lift)
    {
        ground = default;
        lift = -wheel.TravelDown;
        if (_shapes.Count == 0) return false;
        var up = wheel.Transform.Up;
        var forward = Vector3.Transform(-Vector3.UnitZ, wheel.Transform.Rotation * Rotations.Yaw(wheel.SteerAngle));
        var top = wheel.Transform.Position + up * wheel.TravelUp;
        var found = false;
        foreach (var place in Tread)
        {
            var arc = MathF.Sqrt(1 - place * place) * wheel.Radius;
            var origin = top + forward * (place * wheel.Radius);
            var reach = wheel.TravelUp - lift + arc;
            foreach (var (shape, collider) in _shapes)
            {
                if (collider.Rigidbody is { IsKinematic: false } body && body.Mass < lightest) continue;
                if (!MayCross(shape.WorldBoundingBox, origin, origin - up * reach)) continue;
                if (!shape.RayCast(origin.ToJitter(), (-up).ToJitter(), out var normal, out var distance)
                    || normal == JVector.Zero || distance >= reach) continue;
                // A wall that the tread brushes is for the car's body, not for the spring.
                var facing = normal.ToNumerics();
                if (Vector3.Dot(facing, up) < 0.3f) continue;
                reach = distance;
                lift = wheel.TravelUp - (distance - arc);
                ground = new Hit(collider, origin - up * distance, facing, distance);
                found = true;
            }
        }
        lift = MathF.Min(lift, wheel.TravelUp);
        // Forces act below the hub: a touch that wanders along the tread would rock the car.
        if (found) ground = ground with { Point = wheel.Transform.Position + up * (lift - wheel.Radius) };
        return found;
    }

    private static bool MayCross(in JBoundingBox box, Vector3 a, Vector3 b)
    {
        var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
        return box.Min.X <= max.X && box.Max.X >= min.X && box.Min.Z <= max.Z && box.Max.Z >= min.Z && box.Min.Y <= max.Y && box.Max.Y >= min.Y;
    }
}

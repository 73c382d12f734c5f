using Jitter2.Collision.Shapes;

namespace Engine.Physics;

/// <summary>Where a collider's shape sits within the body that carries it.</summary>
internal readonly record struct ShapeFrame(Vector3 Offset, Quaternion Rotation, Vector3 Scale)
{
    public static ShapeFrame Origin { get; } = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public bool IsOrigin => this == Origin;

    public ShapeFrame Shifted(Vector3 by) => this with { Offset = Offset + by };

    public RigidBodyShape Place(RigidBodyShape shape)
    {
        var turned = MathF.Abs(Rotation.W) < 0.9999999f;
        if (!turned && Offset.LengthSquared() < 1e-12f) return shape;
        return turned
            ? new TransformedShape(shape, Offset.ToJitter(), Rotation.ToJitterRotation())
            : new TransformedShape(shape, Offset.ToJitter());
    }

    /// <summary>A point of the unscaled model, in the body's space.</summary>
    public Vector3 Place(Vector3 point) => Vector3.Transform(point * Scale, Rotation) + Offset;
}

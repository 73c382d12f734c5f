/*
 * Turns sizes, radii, points and lists of boxes into solver shapes. Each setter stores its value
 * and calls Rebuild; BuildShapes then reads the stored values, applies the frame's scale and adds
 * the result to the list. Changing an element inside an array goes past the setter, so the array
 * has to be assigned again to take effect.
 */
using Jitter2.Collision.Shapes;

namespace Engine.Physics;

public sealed class BoxCollider : Collider
{
    private Vector3 _size = Vector3.One;

    public Vector3 Size { get => _size; set { _size = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        // Abs undoes a mirrored scale, and the floor keeps a flat box from having no thickness:
        // size (2, 0, 1) at scale (-1, 1, 1) becomes (2, 0.001, 1).
        var size = Vector3.Max(Vector3.Abs(_size * frame.Scale), new Vector3(0.001f));
        shapes.Add(frame.Place(new BoxShape(size.ToJitter())));
    }
}

public sealed class SphereCollider : Collider
{
    private float _radius = 0.5f;

    public float Radius { get => _radius; set { _radius = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        var scale = Vector3.Abs(frame.Scale);
        // A sphere cannot be stretched, so the largest axis decides: radius 0.5 at scale (1, 3, 2)
        // gives 1.5.
        shapes.Add(frame.Place(new SphereShape(_radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)))));
    }
}

/// <summary>Upright; <see cref="Height"/> counts from end to end.</summary>
public sealed class CapsuleCollider : Collider
{
    private float _radius = 0.3f;
    private float _height = 1.8f;

    public float Radius { get => _radius; set { _radius = value; Rebuild(); } }
    public float Height { get => _height; set { _height = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        var scale = Vector3.Abs(frame.Scale);
        var radius = _radius * MathF.Max(scale.X, scale.Z);
        // The solver's length leaves out the round caps, so both radii come off: 1.8 high with
        // radius 0.3 leaves 1.2. A height below the diameter leaves 0, which is a sphere.
        shapes.Add(frame.Place(new CapsuleShape(radius, MathF.Max(0, _height * scale.Y - 2 * radius))));
    }
}

/// <summary>The hull around some points: car bodies, rocks, ramps.</summary>
public sealed class ConvexCollider : Collider
{
    private Vector3[] _points = [];

    public Vector3[] Points { get => _points; set { _points = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        if (_points.Length < 4) throw new InvalidOperationException($"{this}: a hull needs at least four points.");
        var placed = new Jitter2.LinearMath.JVector[_points.Length];
        // Scale, turn and offset go into the points themselves, so the finished hull is added
        // without another Place.
        for (var i = 0; i < placed.Length; i++) placed[i] = frame.Place(_points[i]).ToJitter();
        shapes.Add(new PointCloudShape(placed));
    }
}

/// <summary>Many boxes as one thing on one object: the walls of a block of houses, a fence, a kerb line.</summary>
public sealed class BoxesCollider : Collider
{
    public readonly record struct Box(Vector3 Center, Vector3 Size, float Yaw = 0);

    private Box[] _boxes = [];

    public Box[] Boxes { get => _boxes; set { _boxes = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        foreach (var box in _boxes)
        {
            // The centre goes through the whole frame: (2, 0, 0) at scale 3 and offset (1, 0, 0),
            // unturned, lands at (7, 0, 0). The box's own yaw acts first, then the frame's
            // rotation.
            var place = new ShapeFrame(frame.Place(box.Center), Quaternion.Normalize(frame.Rotation * Rotations.Yaw(box.Yaw)), Vector3.One);
            shapes.Add(place.Place(new BoxShape((box.Size * Vector3.Abs(frame.Scale)).ToJitter())));
        }
    }
}

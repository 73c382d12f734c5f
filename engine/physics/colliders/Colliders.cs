using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine.Physics;

public sealed class BoxCollider : Collider
{
    private Vector3 _size = Vector3.One;

    public Vector3 Size { get => _size; set { _size = value; Rebuild(); } }

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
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
        float radius = _radius * MathF.Max(scale.X, scale.Z);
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
        for (var i = 0; i < placed.Length; i++) placed[i] = frame.Place(_points[i]).ToJitter();
        shapes.Add(new PointCloudShape(placed));
    }
}

/// <summary>
/// Triangles for ground and buildings, solid from their front (counter-clockwise) side.
/// For things that stand still or are moved by hand; pushed about, use boxes or a hull.
/// </summary>
public sealed class MeshCollider : Collider
{
    private Vector3[] _vertices = [];
    private int[] _indices = [];
    private TriangleMesh? _prepared;

    public MeshCollider() { }

    public MeshCollider(Vector3[] vertices, int[] indices) => (_vertices, _indices) = (vertices, indices);

    /// <summary>
    /// Ground from a grid of heights: row by row towards +Z, <paramref name="columns"/> to a row,
    /// <paramref name="cell"/> metres apart, from the object's position on.
    /// </summary>
    public static MeshCollider FromHeights(ReadOnlySpan<float> heights, int columns, float cell)
    {
        int rows = heights.Length / columns;
        var vertices = new Vector3[columns * rows];
        for (var i = 0; i < vertices.Length; i++) vertices[i] = new(i % columns * cell, heights[i], i / columns * cell);
        var indices = new int[(columns - 1) * (rows - 1) * 6];
        var at = 0;
        for (var row = 0; row < rows - 1; row++)
        {
            for (var column = 0; column < columns - 1; column++)
            {
                int near = row * columns + column, far = near + columns;
                foreach (int corner in (ReadOnlySpan<int>)[near, far, near + 1, near + 1, far, far + 1]) indices[at++] = corner;
            }
        }
        return new MeshCollider(vertices, indices);
    }

    public void Set(Vector3[] vertices, int[] indices)
    {
        (_vertices, _indices) = (vertices, indices);
        Rebuild();
    }

    /// <summary>
    /// Does the long part of the work beforehand, on any thread. It serves a collider that then stands at the origin,
    /// as the ground does.
    /// </summary>
    public void Prepare() => _prepared = Join(new ShapeFrame(Vector3.Zero, Quaternion.Identity, Vector3.One));

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        if (IsTrigger) throw new InvalidOperationException($"{this}: a trigger must be a convex shape.");
        if (_indices.Length == 0) return;
        var isAtOrigin = frame is { Offset: { X: 0, Y: 0, Z: 0 }, Rotation.IsIdentity: true, Scale: { X: 1, Y: 1, Z: 1 } };
        var mesh = isAtOrigin && _prepared is not null ? _prepared : Join(frame);
        _prepared = null;
        for (var i = 0; i < mesh.Indices.Length; i++) shapes.Add(new GroundTriangle(mesh, i));
    }

    private TriangleMesh Join(in ShapeFrame frame)
    {
        var placed = new Jitter2.LinearMath.JVector[_vertices.Length];
        for (var i = 0; i < placed.Length; i++) placed[i] = frame.Place(_vertices[i]).ToJitter();
        return new TriangleMesh(placed, _indices, ignoreDegenerated: true);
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
            var place = new ShapeFrame(frame.Place(box.Center), Quaternion.Normalize(frame.Rotation * Rotations.Yaw(box.Yaw)), Vector3.One);
            shapes.Add(place.Place(new BoxShape((box.Size * Vector3.Abs(frame.Scale)).ToJitter())));
        }
    }
}

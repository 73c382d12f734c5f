using Jitter2;
using Jitter2.Collision.Shapes;

namespace Engine.Physics;

/// <summary>
/// Triangles for ground and buildings, solid from their front (counter-clockwise) side.
/// For things that stand still or are moved by hand; pushed about, use boxes or a hull.
/// </summary>
public sealed class MeshCollider : Collider
{
    private readonly Vector3[] _vertices;
    private readonly int[] _indices;
    private TriangleMesh? _prepared;

    public MeshCollider(Vector3[] vertices, int[] indices) => (_vertices, _indices) = (vertices, indices);

    /// <summary>
    /// Ground from a grid of heights: row by row towards +Z, <paramref name="columns"/> to a row,
    /// <paramref name="cell"/> metres apart, from the object's position on.
    /// </summary>
    public static MeshCollider FromHeights(ReadOnlySpan<float> heights, int columns, float cell)
    {
        var rows = heights.Length / columns;
        var vertices = new Vector3[columns * rows];
        for (var i = 0; i < vertices.Length; i++) vertices[i] = new(i % columns * cell, heights[i], i / columns * cell);
        var indices = new int[(columns - 1) * (rows - 1) * 6];
        var at = 0;
        for (var row = 0; row < rows - 1; row++)
        {
            for (var column = 0; column < columns - 1; column++)
            {
                int near = row * columns + column, far = near + columns;
                foreach (var corner in (ReadOnlySpan<int>)[near, far, near + 1, near + 1, far, far + 1]) indices[at++] = corner;
            }
        }
        return new MeshCollider(vertices, indices);
    }

    /// <summary>
    /// Does the long part of the work beforehand, on any thread. It serves a collider that then stands at the origin,
    /// as the ground does.
    /// </summary>
    public void Prepare() => _prepared = Join(ShapeFrame.Origin);

    /// <summary>Takes its place in a world before it is part of a scene.</summary>
    internal void StandIn(World world) => Stand(world.CreateRigidBody(), world, Vector3.Zero, Quaternion.Identity, ShapeFrame.Origin);

    internal override void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes)
    {
        if (IsTrigger) throw new InvalidOperationException($"{this}: a trigger must be a convex shape.");
        if (_indices.Length == 0) return;
        var mesh = frame.IsOrigin && _prepared is not null ? _prepared : Join(frame);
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

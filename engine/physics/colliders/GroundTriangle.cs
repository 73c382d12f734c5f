using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// A triangle that is also hit on its very edges. The package's own leaves them out, and a ray straight
/// down at a round coordinate, where edges like to be, would fall through the ground.
/// </summary>
internal sealed class GroundTriangle(TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    private const float Edge = -1e-5f;

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        (normal, lambda) = (JVector.Zero, 0);
        var triangle = Mesh.Indices[Index];
        var vertices = Mesh.Vertices;
        var a = vertices[triangle.IndexA];
        var (ab, ac) = (vertices[triangle.IndexB] - a, vertices[triangle.IndexC] - a);

        var across = JVector.Cross(direction, ac);
        var facing = JVector.Dot(ab, across);
        if (facing <= 1e-12f) return false; // seen from behind, or from the side
        var from = origin - a;
        var u = JVector.Dot(from, across) / facing;
        if (u < Edge || u > 1 - Edge) return false;
        var over = JVector.Cross(from, ab);
        var v = JVector.Dot(direction, over) / facing;
        if (v < Edge || u + v > 1 - Edge) return false;
        lambda = JVector.Dot(ac, over) / facing;
        if (lambda < 0) return false;
        normal = JVector.Normalize(JVector.Cross(ab, ac));
        return true;
    }
}

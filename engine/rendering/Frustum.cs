/*
 * Takes six planes from a view-projection matrix and tests spheres and boxes against them. The
 * planes face inwards with normals of length one, so a dot product gives the distance to the inner
 * side. A thing is refused once it lies wholly behind one plane; near a corner of the view,
 * something unseen may still pass.
 */
namespace Engine.Rendering;

/// <summary>The six planes around what a camera, or the sun's shadow box, sees.</summary>
public readonly struct Frustum
{
    private readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public Frustum(in Matrix4x4 m)
    {
        // Points multiply from the left, so the columns give clip x, y, z and w. Inside, x is at
        // least -w, hence w + x for the left plane.
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (_left, _right, _bottom, _top, _near, _far) = (Unit(w + x), Unit(w - x), Unit(w + y), Unit(w - y), Unit(w + z), Unit(w - z));
    }

    private static Vector4 Unit(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();

    public bool Sees(Vector3 centre, float radius)
    {
        var point = new Vector4(centre, 1);
        return Vector4.Dot(_left, point) > -radius && Vector4.Dot(_right, point) > -radius
            && Vector4.Dot(_bottom, point) > -radius && Vector4.Dot(_top, point) > -radius
            && Vector4.Dot(_near, point) > -radius && Vector4.Dot(_far, point) > -radius;
    }

    public bool Sees(in Bounds box)
    {
        var (centre, half) = (new Vector4(box.Centre, 1), box.Size * 0.5f);
        return Reaches(_left, centre, half) && Reaches(_right, centre, half) && Reaches(_bottom, centre, half)
            && Reaches(_top, centre, half) && Reaches(_near, centre, half) && Reaches(_far, centre, half);
    }

    /// <summary>
    /// The box reaches this far along the normal: half sizes (2, 1, 3) and normal (0.6, 0, 0.8)
    /// give 1.2 + 2.4 = 3.6.
    /// </summary>
    private static bool Reaches(Vector4 plane, Vector4 centre, Vector3 half) =>
        Vector4.Dot(plane, centre) > -(MathF.Abs(plane.X) * half.X + MathF.Abs(plane.Y) * half.Y + MathF.Abs(plane.Z) * half.Z);
}

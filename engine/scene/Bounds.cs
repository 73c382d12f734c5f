/*
 * Holds an axis-aligned box as two corners and derives centre, size and radius from them on each
 * call. Joining, moving and growing return new boxes, and Meets tests a line segment against the
 * box.
 */
namespace Engine;

/// <summary>A box along the axes, with the ball around it.</summary>
public readonly record struct Bounds(Vector3 Low, Vector3 High)
{
    public Vector3 Centre => (Low + High) * 0.5f;
    public Vector3 Size => High - Low;
    public float Radius => Size.Length() * 0.5f;

    public Bounds And(Bounds other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public Bounds Transformed(in Matrix4x4 pose)
    {
        var centre = Vector3.Transform(Centre, pose);
        var half = Size * 0.5f;
        // Absolute values add up the reach of all three half sides, so the result encloses the
        // turned box: half sides (2, 1, 1) turned 90 degrees about Y give (1, 1, 2).
        var reach = new Vector3(
            MathF.Abs(pose.M11) * half.X + MathF.Abs(pose.M21) * half.Y + MathF.Abs(pose.M31) * half.Z,
            MathF.Abs(pose.M12) * half.X + MathF.Abs(pose.M22) * half.Y + MathF.Abs(pose.M32) * half.Z,
            MathF.Abs(pose.M13) * half.X + MathF.Abs(pose.M23) * half.Y + MathF.Abs(pose.M33) * half.Z);
        return new Bounds(centre - reach, centre + reach);
    }

    public Bounds Grown(float metres) => new(Low - new Vector3(metres), High + new Vector3(metres));

    /// <summary>Whether the straight way between two points leads through it.</summary>
    public bool Meets(Vector3 from, Vector3 to)
    {
        var (first, last, way) = (0f, 1f, to - from);
        for (var axis = 0; axis < 3; axis++)
        {
            // Nearly parallel to these two faces: dividing would blow up, so the start alone
            // decides.
            if (MathF.Abs(way[axis]) < 1e-6f)
            {
                if (from[axis] < Low[axis] || from[axis] > High[axis]) return false;
                continue;
            }
            // Shares of the way at which it crosses the two faces: from 0 to 10 through 2 to 4
            // gives 0.2 and 0.4. An axis entered only at 0.5 leaves first above last, a miss.
            var (a, b) = ((Low[axis] - from[axis]) / way[axis], (High[axis] - from[axis]) / way[axis]);
            (first, last) = (MathF.Max(first, MathF.Min(a, b)), MathF.Min(last, MathF.Max(a, b)));
        }
        return first <= last;
    }
}

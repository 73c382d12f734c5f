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
        var reach = new Vector3(
            MathF.Abs(pose.M11) * half.X + MathF.Abs(pose.M21) * half.Y + MathF.Abs(pose.M31) * half.Z,
            MathF.Abs(pose.M12) * half.X + MathF.Abs(pose.M22) * half.Y + MathF.Abs(pose.M32) * half.Z,
            MathF.Abs(pose.M13) * half.X + MathF.Abs(pose.M23) * half.Y + MathF.Abs(pose.M33) * half.Z);
        return new Bounds(centre - reach, centre + reach);
    }
}

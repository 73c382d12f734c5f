namespace Engine.Rendering;

/// <summary>A large thing that nobody can look through, such as a house: what it hides is not drawn.</summary>
public sealed record Occluder(Vector3 Centre, Vector3 Size, float Yaw)
{
    internal float Radius { get; } = Size.Length() / 2;

    /// <summary>The eight corners; bit 0 is right, bit 1 up, bit 2 back.</summary>
    internal Vector3[] Corners { get; } = [.. Enumerable.Range(0, 8).Select(i => Centre + Vector3.Transform(
        Size * new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2 & 1) - 0.5f), Rotations.Yaw(Yaw)))];
}

/// <summary>
/// A small picture of nothing but the occluders, holding how near they are. Most streets hide most of the city,
/// and asking here costs far less than drawing it.
/// </summary>
public sealed class Occlusion
{
    private const int Width = 256, Height = 144;
    private const float Reach = 320;

    /// <summary>The corners of each face, counter-clockwise as seen from outside.</summary>
    private static readonly int[][] Faces = [[0, 4, 6, 2], [1, 3, 7, 5], [2, 6, 7, 3], [0, 2, 3, 1], [4, 5, 7, 6]];

    private readonly float[] _nearness = new float[Width * Height]; // one over the distance, 0 in the open
    private readonly Vector3[] _polygon = new Vector3[8];
    private Matrix4x4 _viewProjection;

    public void Draw(List<Occluder> occluders, in CameraView view, in Matrix4x4 viewProjection, in Frustum frustum)
    {
        _viewProjection = viewProjection;
        Array.Clear(_nearness);
        foreach (var occluder in occluders)
        {
            if (Vector3.DistanceSquared(occluder.Centre, view.Position) > Reach * Reach || !frustum.Sees(occluder.Centre, occluder.Radius))
                continue;
            foreach (var face in Faces)
            {
                var (a, b, c) = (occluder.Corners[face[0]], occluder.Corners[face[1]], occluder.Corners[face[2]]);
                if (Vector3.Dot(Vector3.Cross(b - a, c - a), view.Position - a) > 0)
                    Fill(Project(occluder.Corners, face));
            }
        }
    }

    /// <summary>True when occluders cover the whole box.</summary>
    public bool Hides(in Bounds box)
    {
        var (low, high, nearest) = (new Vector2(float.MaxValue), new Vector2(float.MinValue), 0f);
        for (var i = 0; i < 8; i++)
        {
            var clip = Vector4.Transform(new Vector4((i & 1) == 0 ? box.Low.X : box.High.X, (i & 2) == 0 ? box.Low.Y : box.High.Y,
                (i & 4) == 0 ? box.Low.Z : box.High.Z, 1), _viewProjection);
            if (clip.W < 0.2f)
                return false;
            var seen = ToPicture(clip);
            (low, high, nearest) = (Vector2.Min(low, new(seen.X, seen.Y)), Vector2.Max(high, new(seen.X, seen.Y)), MathF.Max(nearest, seen.Z));
        }
        nearest *= 1.02f; // a house must not hide its own front
        var (left, right) = (Math.Max(0, (int)MathF.Floor(low.X)), Math.Min(Width - 1, (int)MathF.Floor(high.X)));
        var (top, bottom) = (Math.Max(0, (int)MathF.Floor(low.Y)), Math.Min(Height - 1, (int)MathF.Floor(high.Y)));
        for (var y = top; y <= bottom; y++)
            foreach (var nearness in _nearness.AsSpan(y * Width + left, Math.Max(0, right - left + 1)))
                if (nearness <= nearest)
                    return false;
        return true;
    }

    private static Vector3 ToPicture(Vector4 clip) =>
        new((clip.X / clip.W * 0.5f + 0.5f) * Width, (0.5f - clip.Y / clip.W * 0.5f) * Height, 1 / clip.W);

    /// <summary>A face in the picture, cut off where it passes the eye.</summary>
    private ReadOnlySpan<Vector3> Project(Vector3[] corners, int[] face)
    {
        const float near = 0.2f;
        var count = 0;
        var before = Vector4.Transform(new Vector4(corners[face[^1]], 1), _viewProjection);
        foreach (var corner in face)
        {
            var clip = Vector4.Transform(new Vector4(corners[corner], 1), _viewProjection);
            if (clip.W < near != before.W < near)
                _polygon[count++] = ToPicture(Vector4.Lerp(before, clip, (near - before.W) / (clip.W - before.W)));
            if (clip.W >= near)
                _polygon[count++] = ToPicture(clip);
            before = clip;
        }
        return _polygon.AsSpan(0, count);
    }

    private void Fill(ReadOnlySpan<Vector3> polygon)
    {
        if (polygon.Length < 3 || !TryPlane(polygon, out var plane))
            return;
        var (top, bottom) = (float.MaxValue, float.MinValue);
        foreach (var corner in polygon)
            (top, bottom) = (MathF.Min(top, corner.Y), MathF.Max(bottom, corner.Y));
        for (var row = (int)Math.Clamp(MathF.Ceiling(top - 0.5f), 0, Height); row < Height && row + 0.5f < bottom; row++)
        {
            var (left, right) = SpanAt(polygon, row + 0.5f);
            var first = (int)Math.Clamp(MathF.Ceiling(left - 0.5f), 0, Width);
            var last = (int)Math.Clamp(MathF.Ceiling(right - 0.5f), 0, Width);
            var nearness = plane.X * (first + 0.5f) + plane.Y * (row + 0.5f) + plane.Z;
            foreach (ref var pixel in _nearness.AsSpan(row * Width + first, Math.Max(0, last - first)))
            {
                pixel = MathF.Max(pixel, nearness);
                nearness += plane.X;
            }
        }
    }

    private static (float Left, float Right) SpanAt(ReadOnlySpan<Vector3> polygon, float y)
    {
        var (left, right) = (float.MaxValue, float.MinValue);
        var a = polygon[^1];
        foreach (var b in polygon)
        {
            if (a.Y <= y != b.Y <= y)
            {
                var x = a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
                (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
            }
            a = b;
        }
        return (left, right);
    }

    /// <summary>How nearness changes across the face: x, y, and its value in the corner of the picture.</summary>
    private static bool TryPlane(ReadOnlySpan<Vector3> polygon, out Vector3 plane)
    {
        // The widest corner of the polygon gives the steadiest answer.
        var normal = Vector3.Zero;
        for (var i = 1; i + 1 < polygon.Length; i++)
        {
            var cross = Vector3.Cross(polygon[i] - polygon[0], polygon[i + 1] - polygon[0]);
            if (MathF.Abs(cross.Z) > MathF.Abs(normal.Z))
                normal = cross;
        }
        plane = MathF.Abs(normal.Z) < 1e-3f ? default : new Vector3(-normal.X / normal.Z, -normal.Y / normal.Z, Vector3.Dot(normal, polygon[0]) / normal.Z);
        return plane != default;
    }
}

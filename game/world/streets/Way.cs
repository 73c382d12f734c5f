namespace Game.World;

/// <summary>A line on the ground that a driver or walker follows, measured in metres from its start.</summary>
public class Way
{
    private const float SamePlace = 0.001f;

    private readonly float[] _distances;

    /// <summary>Points on the same place count once: between them there is no direction.</summary>
    public Way(Vector3[] points)
    {
        Points = [.. points.Where((point, i) => i == 0 || Vector3.Distance(point, points[i - 1]) > SamePlace)];
        if (Points.Length < 2) throw new ArgumentException("A way needs two places.", nameof(points));
        _distances = Measure(Points);
    }

    public Vector3[] Points { get; }
    public float Length => _distances[^1];

    /// <summary>The point so many metres from its start, and the way that the line goes there.</summary>
    public (Vector3 Position, Vector3 Direction) At(float along)
    {
        var next = Array.BinarySearch(_distances, along);
        next = Math.Clamp(next < 0 ? ~next : next, 1, Points.Length - 1);
        var piece = Points[next] - Points[next - 1];
        var length = _distances[next] - _distances[next - 1];
        return (Points[next - 1] + piece * ((along - _distances[next - 1]) / length), piece / length);
    }

    /// <summary>How far along it comes nearest to a point.</summary>
    public float Nearest(Vector3 point)
    {
        var (best, at) = (float.PositiveInfinity, 0f);
        for (var i = 1; i < Points.Length; i++)
        {
            var piece = Points[i] - Points[i - 1];
            var share = Math.Clamp(Vector3.Dot(point - Points[i - 1], piece) / piece.LengthSquared(), 0, 1);
            var away = Vector3.DistanceSquared(point, Points[i - 1] + piece * share);
            if (away < best)
                (best, at) = (away, float.Lerp(_distances[i - 1], _distances[i], share));
        }
        return at;
    }

    private static float[] Measure(Vector3[] points)
    {
        var distances = new float[points.Length];
        for (var i = 1; i < points.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        return distances;
    }
}

/*
 * Turns points into a smooth curve that can be walked at an even pace. The constructor samples the
 * curve once through AtWaypoint and stores the running length at each sample; nothing changes
 * after that. At and Project work on the straight pieces between samples, and Find turns a length
 * into such a piece. AtWaypoint evaluates the curve itself.
 */
namespace Engine;

/// <summary>A smooth path through points. Fractions run from 0 to exactly 1 along its length.</summary>
public sealed class Spline
{
    private const int StepsEach = 16;

    private readonly Vector3[] _points;
    private readonly Vector3[] _samples;
    private readonly float[] _distances;

    public Spline(ReadOnlySpan<Vector3> points, bool closed = false)
    {
        if (points.Length < 2)
            throw new ArgumentException("A path needs at least two points.");
        (_points, IsClosed) = (points.ToArray(), closed);
        var segments = closed ? points.Length : points.Length - 1;
        // Four points make 3 segments when open and 4 when closed, so 49 or 65 samples; the extra
        // one is the end.
        _samples = new Vector3[segments * StepsEach + 1];
        _distances = new float[_samples.Length];
        for (var i = 0; i < _samples.Length; i++)
        {
            _samples[i] = AtWaypoint(i / (float)StepsEach);
            _distances[i] = i == 0 ? 0 : _distances[i - 1] + Vector3.Distance(_samples[i - 1], _samples[i]);
        }
    }

    public bool IsClosed { get; }
    public float Length => _distances[^1];

    public Vector3 At(float fraction)
    {
        var (sample, between) = Find(fraction * Length);
        return Vector3.Lerp(_samples[sample], _samples[sample + 1], between);
    }

    /// <summary>A place measured in points passed: 1.5 lies half way between the second and the third.</summary>
    public Vector3 AtWaypoint(float waypoint)
    {
        var segments = IsClosed ? _points.Length : _points.Length - 1;
        waypoint = Math.Clamp(waypoint, 0, segments);
        // The very end belongs to the last segment with t = 1, not to a segment after it.
        var segment = Math.Min((int)waypoint, segments - 1);
        var t = waypoint - segment;
        var (a, b, c, d) = (Point(segment - 1), Point(segment), Point(segment + 1), Point(segment + 2));
        // Catmull-Rom: the curve is at b for t = 0 and at c for t = 1; a and d only bend it.
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }

    /// <summary>The fraction of the place on the path that is nearest to a point.</summary>
    public float Project(Vector3 point)
    {
        var (best, nearest) = (0f, float.MaxValue);
        for (var i = 0; i + 1 < _samples.Length; i++)
        {
            var way = _samples[i + 1] - _samples[i];
            // The lower bound avoids a division by zero where two samples coincide.
            var t = Math.Clamp(Vector3.Dot(point - _samples[i], way) / Math.Max(way.LengthSquared(), 1e-12f), 0, 1);
            var away = Vector3.DistanceSquared(point, _samples[i] + way * t);
            if (away < nearest)
                (nearest, best) = (away, _distances[i] + (_distances[i + 1] - _distances[i]) * t);
        }
        return Length > 0 ? Math.Min(1, best / Length) : 0;
    }

    private Vector3 Point(int index) => IsClosed
        ? _points[(index % _points.Length + _points.Length) % _points.Length]
        // Beyond the ends the path goes on straight.
        : index < 0 ? 2 * _points[0] - _points[1]
        : index >= _points.Length ? 2 * _points[^1] - _points[^2]
        : _points[index];

    private (int Sample, float Between) Find(float distance)
    {
        // A closed path wraps: fraction -0.25 lands at 0.75. The full length itself stays, so
        // fraction 1 gives the last sample.
        if (IsClosed && Length > 0)
            distance -= distance == Length ? 0 : MathF.Floor(distance / Length) * Length;
        distance = Math.Clamp(distance, 0, Length);
        var at = Array.BinarySearch(_distances, distance);
        // A miss yields the complement of the next larger entry, so the piece starts one before
        // it; the cap keeps at + 1 inside the array.
        at = Math.Min(at < 0 ? ~at - 1 : at, _samples.Length - 2);
        var step = _distances[at + 1] - _distances[at];
        return (at, step > 0 ? (distance - _distances[at]) / step : 0);
    }
}

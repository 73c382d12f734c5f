/*
 * Turns a few knots into a line of short straight pieces of nearly equal length, with the distance
 * walked up to each point kept beside it. Through is the way in: it samples a spline finely, then
 * picks evenly spaced points from it. At finds the piece for a distance by binary search, and
 * Beside and Part build on At; Nearest goes the other way, from a point to a distance.
 */
namespace Game.World;

/// <summary>A smooth line on the map, measured in metres from its start.</summary>
public sealed class Curve
{
    /// <summary>
    /// A target only: Through and Part round to a whole number of pieces, so the real spacing
    /// differs a little.
    /// </summary>
    private const float Spacing = 3f;

    /// <summary>
    /// Metres from the start to the point of the same index, rising from 0 to Length. Worked out
    /// once, so changing Points later would make them disagree.
    /// </summary>
    private readonly float[] _distances;

    public Vector2[] Points { get; }
    public bool Closed { get; }
    public float Length { get; }

    private Curve(List<Vector2> points, bool closed)
    {
        Closed = closed;
        Points = [.. points];
        _distances = new float[Points.Length];
        for (var i = 1; i < Points.Length; i++)
            _distances[i] = _distances[i - 1] + Vector2.Distance(Points[i - 1], Points[i]);
        Length = _distances[^1];
    }

    /// <summary>Passes through all the points. A closed curve ends where it begins.</summary>
    public static Curve Through(IReadOnlyList<Vector2> knots, bool closed)
    {
        var dense = new List<Vector2>();
        // A closed curve has one span more, from the last knot back to the first.
        var last = closed ? knots.Count : knots.Count - 1;
        for (var i = 0; i < last; i++)
        {
            var from = Knot(i);
            var to = Knot(i + 1);
            // About one sample per half metre of straight distance, at least one: knots 10 metres
            // apart give 20. A span leaves out its own end, which the next span adds as its start.
            var steps = Math.Max(1, (int)(Vector2.Distance(from, to) / 0.5f));
            for (var step = 0; step < steps; step++)
                dense.Add(Between(Knot(i - 1), from, to, Knot(i + 2), (float)step / steps));
        }
        // No span follows to add the final knot; on a closed curve this is the first one again.
        dense.Add(Knot(last));

        // Even spacing makes everything that walks along the curve simple.
        var total = 0f;
        for (var i = 1; i < dense.Count; i++)
            total += Vector2.Distance(dense[i - 1], dense[i]);
        // 100 metres give 33 pieces of about 3.03 metres.
        var count = Math.Max(2, (int)MathF.Round(total / Spacing));
        var even = new List<Vector2> { dense[0] };
        float walked = 0;
        var next = 1;
        for (var i = 1; i < dense.Count && next < count; i++)
        {
            var length = Vector2.Distance(dense[i - 1], dense[i]);
            // The next point falls within this sample piece. With 2.8 metres walked, a piece of
            // 0.5 and a target of 3.03, it lies 0.46 of the way along. A long piece may hold
            // several targets, hence the loop.
            while (next < count && walked + length >= total * next / count)
            {
                even.Add(Vector2.Lerp(dense[i - 1], dense[i], (total * next / count - walked) / length));
                next++;
            }
            walked += length;
        }
        // Added as it is, so rounding can't shift the end; a closed curve thus holds its start
        // twice.
        even.Add(dense[^1]);
        return new Curve(even, closed);

        // The spline needs a neighbour beyond either end. Closed curves wrap around; open ones
        // mirror the second knot through the first, and likewise at the end, so they need at least
        // two knots.
        Vector2 Knot(int index)
        {
            if (closed)
                return knots[(index + knots.Count) % knots.Count];
            if (index < 0)
                return 2 * knots[0] - knots[1];
            return index >= knots.Count ? 2 * knots[^1] - knots[^2] : knots[index];
        }
    }

    /// <summary>Curved through four points without overshooting, even where they are unevenly spaced.</summary>
    private static Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        // Parameters grow by the square root of the distance: gaps of 4, 9 and 4 metres give 2, 5
        // and 7. The minimum in Gap keeps coinciding points from causing a division by zero.
        float t1 = Gap(a, b), t2 = t1 + Gap(b, c), t3 = t2 + Gap(c, d);
        var at = float.Lerp(t1, t2, t);
        var ab = Mix(a, b, 0, t1);
        var bc = Mix(b, c, t1, t2);
        var cd = Mix(c, d, t2, t3);
        return Mix(Mix(ab, bc, 0, t2), Mix(bc, cd, t1, t3), t1, t2);

        Vector2 Mix(Vector2 from, Vector2 to, float start, float end) => from + (to - from) * ((at - start) / (end - start));
        static float Gap(Vector2 from, Vector2 to) => MathF.Max(0.01f, MathF.Sqrt(Vector2.Distance(from, to)));
    }

    public float DistanceOf(int point) => _distances[point];

    public (Vector2 Position, Vector2 Direction) At(float distance)
    {
        // On a closed curve of 100 metres, -5 becomes 95 and 100 becomes 0; an open curve stops at
        // its ends.
        distance = Closed ? (distance % Length + Length) % Length : Math.Clamp(distance, 0, Length);
        var index = Array.BinarySearch(_distances, distance);
        // Without an exact hit, the complement is the first point beyond the distance, so index
        // marks the end of the piece. The clamp below gives distance 0 the first piece.
        if (index < 0)
            index = ~index;
        index = Math.Clamp(index, 1, Points.Length - 1);
        Vector2 a = Points[index - 1], b = Points[index];
        var gap = _distances[index] - _distances[index - 1];
        var position = Vector2.Lerp(a, b, (distance - _distances[index - 1]) / gap);
        // Dividing by the piece's length makes the direction a unit vector; it is constant within
        // a piece and changes at the points.
        return (position, (b - a) / gap);
    }

    /// <summary>The point so far along and aside; right of the direction is positive.</summary>
    public Vector2 Beside(float distance, float aside)
    {
        var (position, direction) = At(distance);
        return position + RightOf(direction) * aside;
    }

    /// <summary>
    /// Tries every piece, comparing squared distances. Away has no sign, so it doesn't tell the
    /// side; of equally near pieces the earliest wins.
    /// </summary>
    public (float Along, float Away) Nearest(Vector2 point)
    {
        float best = float.MaxValue, along = 0;
        for (var i = 1; i < Points.Length; i++)
        {
            Vector2 a = Points[i - 1], ab = Points[i] - a;
            var t = Math.Clamp(Vector2.Dot(point - a, ab) / ab.LengthSquared(), 0, 1);
            var away = Vector2.DistanceSquared(point, a + ab * t);
            if (away < best)
                (best, along) = (away, _distances[i - 1] + t * ab.Length());
        }
        return (along, MathF.Sqrt(best));
    }

    /// <summary>The points from one distance to another, forward; on a closed curve it may run past the start.</summary>
    public List<Vector2> Part(float from, float to)
    {
        // From 90 to 10 on a closed curve of 100 metres becomes 90 to 110, and At wraps the rest.
        // Equal distances mean a full round.
        if (Closed && to <= from)
            to += Length;
        var count = Math.Max(1, (int)MathF.Round((to - from) / Spacing));
        var part = new List<Vector2>(count + 1);
        for (var i = 0; i <= count; i++)
            part.Add(At(from + (to - from) * i / count).Position);
        return part;
    }

    /// <summary>On a map whose second axis points south, right is a turn from east to south.</summary>
    public static Vector2 RightOf(Vector2 direction) => new(-direction.Y, direction.X);
}

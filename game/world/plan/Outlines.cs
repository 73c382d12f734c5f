using Clipper2Lib;

namespace Game.World;

/// <summary>Areas on the map as sets of outlines, and what can be done with them.</summary>
public static class Outlines
{
    private const int Digits = 3;

    public static PathsD Of(IEnumerable<Vector2> outline)
    {
        var path = new PathD();
        foreach (var point in outline)
            path.Add(new PointD(point.X, point.Y));
        if (!Clipper.IsPositive(path))
            path.Reverse();
        return [path];
    }

    public static PathsD Rectangle(float west, float north, float east, float south) =>
        Of([new(west, north), new(east, north), new(east, south), new(west, south)]);

    /// <summary>A rectangle around a middle, `ahead` being its depth direction.</summary>
    public static Vector2[] Turned(Vector2 middle, Vector2 ahead, float width, float depth)
    {
        var side = new Vector2(-ahead.Y, ahead.X) * width / 2;
        var front = ahead * depth / 2;
        return [middle - side - front, middle + side - front, middle + side + front, middle - side + front];
    }

    /// <summary>The strip that a pen of the given width leaves along a line.</summary>
    public static PathsD Strip(IReadOnlyList<Vector2> line, float width, bool closed, bool roundEnds = false)
    {
        var path = new PathD(line.Count);
        foreach (var point in line)
            path.Add(new PointD(point.X, point.Y));
        var end = closed ? EndType.Joined : roundEnds ? EndType.Round : EndType.Butt;
        return Clipper.InflatePaths([path], width / 2, JoinType.Round, end, 2, Digits, 0.02);
    }

    public static PathsD Grow(PathsD shape, double by, JoinType join = JoinType.Round) =>
        shape.Count == 0 ? shape : Clipper.InflatePaths(shape, by, join, EndType.Polygon, 2, Digits, 0.02);

    /// <summary>Rounds the inner corners, such as kerbs where two streets meet.</summary>
    public static PathsD RoundInnerCorners(PathsD shape, double radius) => Grow(Grow(shape, radius), -radius);

    public static PathsD Union(params IEnumerable<PathsD> shapes)
    {
        var all = new PathsD();
        foreach (var shape in shapes)
            all.AddRange(shape);
        return all.Count == 0 ? all : Clipper.Union(all, new PathsD(), FillRule.NonZero, Digits);
    }

    public static PathsD Without(PathsD shape, PathsD cut) =>
        shape.Count == 0 || cut.Count == 0 ? shape : Clipper.Difference(shape, cut, FillRule.NonZero, Digits);

    public static PathsD Common(PathsD a, PathsD b) =>
        a.Count == 0 || b.Count == 0 ? [] : Clipper.Intersect(a, b, FillRule.NonZero, Digits);

    public static PathsD Simplify(PathsD shape, double tolerance) =>
        shape.Count == 0 ? shape : Clipper.SimplifyPaths(shape, tolerance);

    /// <summary>The part within an upright rectangle.</summary>
    public static PathsD Window(PathsD shape, float west, float north, float east, float south)
    {
        if (shape.Count == 0)
            return shape;
        var part = Clipper.RectClip(new RectD(west, north, east, south), shape, Digits);
        // Where a hole meets the rectangle's edge, it comes out as a piece of its own.
        return part.Count > 1 && part.Exists(path => !Clipper.IsPositive(path)) ? Union(part) : part;
    }

    public static bool Contains(IReadOnlyList<Vector2> outline, Vector2 point)
    {
        var inside = false;
        for (int i = 0, j = outline.Count - 1; i < outline.Count; j = i++)
        {
            Vector2 a = outline[i], b = outline[j];
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }
}

using Clipper2Lib;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.UI;

/// <summary>Writes on things of the world: letters as flat triangles, in every script that the screens know.</summary>
public static class Lettering
{
    /// <summary>Letters are laid out at this size and then made smaller.</summary>
    private const float Size = 100;
    private const int StepsInABend = 4;

    /// <summary>A line of text that faces +Z, its middle at height 0, and its beginning, middle or end at x = 0.</summary>
    /// <param name="size">Of the letters, in metres.</param>
    /// <param name="colour">In linear light.</param>
    public static MeshData Write(string text, float size, Vector4 colour, TextAlign align = TextAlign.Centre, int weight = 700)
    {
        var layout = new TextLayout(text, new TextStyle { Size = Size, Weight = weight }, float.PositiveInfinity, TextAlign.Start, rightToLeft: false);
        using var shape = layout.Shape();
        var letters = Clipper.Union(Outlines(shape), FillRule.NonZero);
        if (letters.Count == 0 || Clipper.Triangulate(letters, 2, out var triangles) != TriangulateResult.success) return new("unlit", [], [], [], []);
        var (box, scale) = (shape.Bounds, size / Size);
        var begin = align switch { TextAlign.Start => box.Left, TextAlign.End => box.Right, _ => box.MidX };
        var middle = layout.Size.Y / 2;
        var positions = new List<Vector3>(triangles.Count * 3);
        foreach (var triangle in triangles)
        {
            var corners = triangle.ConvertAll(point => new Vector3((float)point.x - begin, middle - (float)point.y, 0) * scale);
            if (Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Z < 0) corners.Reverse();
            positions.AddRange(corners);
        }
        return new("unlit", [.. positions], [.. positions.Select(static _ => Vector3.UnitZ)], [.. positions.Select(_ => colour)], [.. Enumerable.Range(0, positions.Count)]);
    }

    private static PathsD Outlines(SKPath shape)
    {
        var outlines = new PathsD();
        var points = new SKPoint[4];
        using var pen = shape.CreateRawIterator();
        while (pen.Next(points) is var verb && verb != SKPathVerb.Done)
        {
            if (verb == SKPathVerb.Move) outlines.Add([Corner(points[0])]);
            else if (verb == SKPathVerb.Line) outlines[^1].Add(Corner(points[1]));
            else if (verb is SKPathVerb.Quad or SKPathVerb.Cubic)
                for (var step = 1; step <= StepsInABend; step++) outlines[^1].Add(Corner(Bend(points, verb == SKPathVerb.Cubic, step / (float)StepsInABend)));
        }
        return outlines;
    }

    private static PointD Corner(SKPoint point) => new(point.X, point.Y);

    private static SKPoint Bend(SKPoint[] p, bool isCubic, float t)
    {
        var (a, b) = (Between(p[0], p[1], t), Between(p[1], p[2], t));
        var first = Between(a, b, t);
        return isCubic ? Between(first, Between(b, Between(p[2], p[3], t), t), t) : first;
    }

    private static SKPoint Between(SKPoint a, SKPoint b, float t) => new(float.Lerp(a.X, b.X, t), float.Lerp(a.Y, b.Y, t));
}

using Clipper2Lib;

namespace Game.World;

/// <summary>Lays flat shapes onto the land: cuts them along the height field's triangles, so that they fit without gaps.</summary>
static class GroundMesher
{
    /// <summary>Takes a convex piece, counter-clockwise as seen from above, that lies flat on the land.</summary>
    public delegate void Piece(ReadOnlySpan<Vector2> corners);

    /// <param name="flat">Says whether a square may stay whole; its size is a multiple of the field's cell.</param>
    public static void Drape(PathsD shape, float west, float north, float size, Func<float, float, float, bool> flat, Piece emit)
    {
        if (shape.Count == 0)
            return;
        var whole = size <= HeightField.Cell || flat(west, north, size);
        if (whole && IsFull(shape, west, north, size))
        {
            Vector2 a = new(west, north), b = new(west + size, north), c = new(west, north + size), d = new(west + size, north + size);
            emit([a, c, d]);
            emit([a, d, b]);
            return;
        }
        if (whole)
        {
            Split(shape, west, north, emit);
            return;
        }
        var half = size / 2;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            float x = west + quarter % 2 * half, z = north + quarter / 2 * half;
            Drape(Outlines.Window(shape, x, z, x + half, z + half), x, z, half, flat, emit);
        }
    }

    private static bool IsFull(PathsD shape, float west, float north, float size)
    {
        if (shape.Count != 1 || shape[0].Count != 4)
            return false;
        foreach (var point in shape[0])
            if (Math.Min(Math.Abs(point.x - west), Math.Abs(point.x - west - size)) > 0.002
                || Math.Min(Math.Abs(point.y - north), Math.Abs(point.y - north - size)) > 0.002)
                return false;
        return Math.Abs(Clipper.Area(shape[0])) > size * size * 0.999;
    }

    private static void Split(PathsD shape, float west, float north, Piece emit)
    {
        Span<Vector2> triangle = stackalloc Vector2[3];
        if (shape.Count == 1 && shape[0].Count == 3)
            Halve(shape[0], triangle);
        else if (Clipper.Triangulate(shape, 3, out var triangles, false) == TriangulateResult.success)
            foreach (var path in triangles)
                Halve(path, triangle);

        void Halve(PathD path, Span<Vector2> corners)
        {
            for (var i = 0; i < 3; i++)
                corners[i] = new Vector2((float)path[i].x, (float)path[i].y);
            var area = Cross(corners[1] - corners[0], corners[2] - corners[0]);
            if (MathF.Abs(area) < 0.0005f)
                return;
            // On a map whose second axis points south, counter-clockwise from above has a negative cross product.
            if (area > 0)
                (corners[1], corners[2]) = (corners[2], corners[1]);
            Span<Vector2> part = stackalloc Vector2[5];
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                var count = Keep(corners, part, west, north, side);
                if (count >= 3)
                    emit(part[..count]);
            }
        }
    }

    /// <summary>The part of a triangle on one side of the cell's diagonal.</summary>
    private static int Keep(ReadOnlySpan<Vector2> corners, Span<Vector2> part, float west, float north, float side)
    {
        const float touch = 0.0005f;
        var count = 0;
        var beyond = false;
        for (var i = 0; i < 3; i++)
        {
            Vector2 a = corners[i], b = corners[(i + 1) % 3];
            float from = Away(a), to = Away(b);
            if (from >= -touch)
                part[count++] = a;
            beyond |= from > touch;
            if (from > touch && to < -touch || from < -touch && to > touch)
                part[count++] = a + (b - a) * (from / (from - to));
        }
        return beyond ? count : 0;

        float Away(Vector2 point) => side * (point.X - west - (point.Y - north));
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}

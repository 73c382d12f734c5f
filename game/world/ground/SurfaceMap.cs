using Clipper2Lib;

namespace Game.World;

/// <summary>What lies where, metre by metre: for steps, tyres, dust and the walkable surface. The map picture wants it finer.</summary>
public sealed class SurfaceMap
{
    private readonly byte[] _kinds;
    private readonly float _cell;

    public float West { get; }
    public float North { get; }
    public int Width { get; }
    public int Height { get; }

    public SurfaceMap(float west, float north, float east, float south, float cell = 1)
    {
        (West, North, _cell) = (west, north, cell);
        (Width, Height) = ((int)((east - west) / cell), (int)((south - north) / cell));
        _kinds = new byte[Width * Height];
    }

    public GroundKind At(float x, float z)
    {
        int column = (int)((x - West) / _cell), row = (int)((z - North) / _cell);
        return x < West || z < North || column >= Width || row >= Height ? GroundKind.Water : (GroundKind)_kinds[row * Width + column];
    }

    /// <summary>Paints every cell whose middle lies in the shape.</summary>
    public void Fill(PathsD shape, GroundKind kind) =>
        Scanlines.Fill(shape, West, North, _cell, Width, Height, (row, from, to) => _kinds.AsSpan(row * Width + from, to - from).Fill((byte)kind));
}

/// <summary>Fills shapes on a raster, row by row.</summary>
public static class Scanlines
{
    public delegate void Span(int row, int from, int to);

    /// <summary>Calls `paint` for each run of cells whose middles lie in the shape; several rows at a time.</summary>
    public static void Fill(PathsD shape, float west, float north, float cell, int width, int height, Span paint, bool parallel = true)
    {
        var crossings = new List<float>?[height];
        foreach (var path in shape)
            for (int i = 0, j = path.Count - 1; i < path.Count; j = i++)
            {
                double ax = (path[j].x - west) / cell - 0.5, ay = (path[j].y - north) / cell - 0.5;
                double bx = (path[i].x - west) / cell - 0.5, by = (path[i].y - north) / cell - 0.5;
                if (ay > by)
                    (ax, ay, bx, by) = (bx, by, ax, ay);
                var last = Math.Min(height - 1, (int)Math.Ceiling(by) - 1);
                for (var row = Math.Max(0, (int)Math.Ceiling(ay)); row <= last; row++)
                    (crossings[row] ??= []).Add((float)(ax + (bx - ax) * (row - ay) / (by - ay)));
            }
        if (parallel)
            Parallel.For(0, height, Fill);
        else
            for (var row = 0; row < height; row++)
                Fill(row);

        void Fill(int row)
        {
            if (crossings[row] is not { } xs)
                return;
            xs.Sort();
            for (var i = 1; i < xs.Count; i += 2)
            {
                int from = Math.Max(0, (int)MathF.Ceiling(xs[i - 1])), to = Math.Min(width, (int)MathF.Ceiling(xs[i]));
                if (from < to)
                    paint(row, from, to);
            }
        }
    }
}

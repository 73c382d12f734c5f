/*
 * Makes the water as flat meshes whose colour and W tell how far the shore is. Meshes first has
 * DistanceToShore measure the whole grid, then yields the fine water block by block as the caller
 * iterates, and last the coarse sheet from OpenSea that frames it. Both use the same corners and
 * the same colour scale, so the fine water passes into the open sea along the edge of the grid.
 */
using Engine.Rendering;

namespace Game.World;

/// <summary>The water's surface at height 0: fine near the shore, where it foams, and wide open beyond.</summary>
static class Sea
{
    private const float Cell = 10, Shallow = 26, Horizon = 2600;

    public static IEnumerable<MeshData> Meshes(CityPlan plan)
    {
        var land = plan.Heights;
        // Water cells are twice as wide as those of the land, and a leftover half cell is dropped.
        // OpenSea starts from the last corner of this grid, not from the land's edge, so no gap
        // opens.
        int columns = (int)((land.East - land.West) / Cell), rows = (int)((land.South - land.North) / Cell);
        var away = DistanceToShore(plan, columns, rows);
        Vector4 shallow = new(Colours.Linear("turquoise"), 0), deep = new(Colours.Linear("sea"), 0), open = new(Colours.Linear("sea_deep"), 1);
        const int block = 16;
        for (var top = 0; top < rows; top += block)
            for (var left = 0; left < columns; left += block)
            {
                // Each block of 16 by 16 cells, 160 m a side, is a mesh of its own. A block with
                // land alone stays empty, and ToMesh answers null.
                var soup = new Soup("water");
                for (var row = top; row < Math.Min(rows, top + block); row++)
                    for (var column = left; column < Math.Min(columns, left + block); column++)
                        if (Wet(column, row) || Wet(column + 1, row) || Wet(column, row + 1) || Wet(column + 1, row + 1))
                            soup.Fan([Corner(column, row), Corner(column, row + 1), Corner(column + 1, row + 1), Corner(column + 1, row)], _ => 0, _ => Vector3.UnitY, Tone);
                if (soup.ToMesh() is { } mesh)
                    yield return mesh;
            }
        yield return OpenSea(Corner(0, 0), Corner(columns, rows), Lerp(1));

        bool Wet(int column, int row) => away[row * (columns + 1) + column] > 0;
        Vector2 Corner(int column, int row) => new(land.West + column * Cell, land.North + row * Cell);
        // Finds the grid corner again from its position. This works because Fan asks for the
        // colour at just the corners it was given.
        Vector4 Tone(Vector2 at) =>
            Lerp(away[(int)MathF.Round((at.Y - land.North) / Cell) * (columns + 1) + (int)MathF.Round((at.X - land.West) / Cell)] / Shallow);
        Vector4 Lerp(float t)
        {
            t = Math.Clamp(t, 0, 1);
            // Blends from shallow to deep over the first half and on to open over the second. At
            // 10 m from land t is 0.38: 77 % of the way to deep, with W 0.38. From 26 m on it is
            // all open.
            var tone = t < 0.5f ? Vector4.Lerp(shallow, deep, t * 2) : Vector4.Lerp(deep, open, t * 2 - 1);
            return tone with { W = t };
        }
    }

    /// <summary>From the end of the fine water to the horizon.</summary>
    private static MeshData OpenSea(Vector2 northWest, Vector2 southEast, Vector4 colour)
    {
        var soup = new Soup("water");
        float[] xs = Steps(northWest.X, southEast.X), zs = Steps(northWest.Y, southEast.Y);
        for (var i = 1; i < xs.Length; i++)
            for (var j = 1; j < zs.Length; j++)
            {
                // Skips what the fine water covers. The exact comparisons hold because Steps puts
                // both borders in unchanged.
                var inside = xs[i - 1] >= northWest.X && xs[i] <= southEast.X && zs[j - 1] >= northWest.Y && zs[j] <= southEast.Y;
                if (!inside)
                    soup.Fan([new(xs[i - 1], zs[j - 1]), new(xs[i - 1], zs[j]), new(xs[i], zs[j]), new(xs[i], zs[j - 1])], _ => 0, _ => Vector3.UnitY, _ => colour);
            }
        return soup.ToMesh()!;

        static float[] Steps(float from, float to)
        {
            var steps = new List<float>();
            // Strips widen with distance, where less detail shows: the offsets are 2600, 1430, 787
            // and so on down to 72.
            for (var far = Horizon; far > 40; far *= 0.55f)
                steps.Add(from - far);
            steps.Add(from);
            // Cuts the stretch beside the fine water every 60 m, stopping 30 m early so that no
            // sliver is left before the far border.
            for (var at = from + 60; at < to - 30; at += 60)
                steps.Add(at);
            steps.Add(to);
            for (var far = 40f; far < Horizon; far /= 0.55f)
                steps.Add(to + far);
            return [.. steps];
        }
    }

    /// <summary>For each corner of the water's grid, metres to the nearest land; 0 on land.</summary>
    private static float[] DistanceToShore(CityPlan plan, int columns, int rows)
    {
        var land = plan.Heights;
        var width = columns + 1;
        var away = new float[width * (rows + 1)];
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                float x = land.West + column * Cell, z = land.North + row * Cell;
                // Corners under a bridge count as water, so a bridge makes no shore. The 1000
                // stands for not yet measured and remains if the grid holds no land.
                away[row * width + column] = plan.SurfaceAt(Math.Min(x, land.East - 1), Math.Min(z, land.South - 1)) == GroundKind.Water || land.At(x, z) < 0 || plan.IsOnBridge(x, z) ? 1000 : 0;
            }
        // Two sweeps in opposite directions carry distances across the grid. Each looks at
        // neighbours it has already passed, so the order of the loops matters and rows cannot run
        // in parallel.
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
                Spread(column, row, -1);
        for (var row = rows; row >= 0; row--)
            for (var column = columns; column >= 0; column--)
                Spread(column, row, 1);
        return away;

        void Spread(int column, int row, int side)
        {
            ref var here = ref away[row * width + column];
            // Straight steps cost 10 m and diagonal ones 14.14, a close estimate: two cells across
            // and one down give 24.14 where the true distance is 22.36.
            foreach (var (x, y, step) in (ReadOnlySpan<(int, int, float)>)[(side, 0, 1), (0, side, 1), (side, side, 1.414f), (-side, side, 1.414f)])
                if (column + x >= 0 && column + x <= columns && row + y >= 0 && row + y <= rows)
                    here = MathF.Min(here, away[(row + y) * width + column + x] + step * Cell);
        }
    }
}

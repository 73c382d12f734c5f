namespace Engine.Navigation;

/// <summary>
/// Where one can walk, on a grid of squares: 0 is closed, 1 the best ground, and higher numbers are
/// ground that people avoid if the way round is not much longer.
/// </summary>
public sealed class WalkGrid(float west, float north, float cell, int columns, int rows)
{
    private readonly byte[] _costs = new byte[columns * rows];

    public float West { get; } = west;
    public float North { get; } = north;
    public float Cell { get; } = cell;
    public int Columns { get; } = columns;
    public int Rows { get; } = rows;

    /// <summary>The ground's height, for points of paths and for agents.</summary>
    public Func<float, float, float> Height { get; init; } = static (_, _) => 0;

    public byte this[int column, int row]
    {
        get => column < 0 || row < 0 || column >= Columns || row >= Rows ? (byte)0 : _costs[row * Columns + column];
        set => _costs[row * Columns + column] = value;
    }

    internal byte this[int index] => _costs[index];

    public bool IsOpen(Vector3 position)
    {
        var (column, row) = CellOf(position);
        return this[column, row] > 0;
    }

    public (int Column, int Row) CellOf(Vector3 position) =>
        ((int)MathF.Floor((position.X - West) / Cell), (int)MathF.Floor((position.Z - North) / Cell));

    public Vector3 MiddleOf(int column, int row)
    {
        float x = West + (column + 0.5f) * Cell, z = North + (row + 0.5f) * Cell;
        return new Vector3(x, Height(x, z), z);
    }

    /// <summary>The open square nearest to a position, or none within the reach in metres.</summary>
    public (int Column, int Row)? Nearest(Vector3 position, float reach = 12)
    {
        var (column, row) = CellOf(position);
        if (this[column, row] > 0)
            return (column, row);
        (int, int)? best = null;
        var nearest = float.MaxValue;
        // Measured from himself, not from his square: behind a thin wall there may be one as many squares away.
        float east = (position.X - West) / Cell - column - 0.5f, south = (position.Z - North) / Cell - row - 0.5f;
        var last = (int)MathF.Ceiling(reach / Cell);
        for (var ring = 1; ring <= last && (best is null || (ring - 0.5f) * (ring - 0.5f) <= nearest); ring++)
            for (var y = -ring; y <= ring; y++)
                for (var x = -ring; x <= ring; x += Math.Abs(y) == ring ? 1 : 2 * ring)
                    if (this[column + x, row + y] > 0 && (x - east) * (x - east) + (y - south) * (y - south) is var away && away < nearest)
                        (best, nearest) = ((column + x, row + y), away);
        return best;
    }

    /// <summary>Closes all squares to which no way leads from there: nobody shall look for one all over the map.</summary>
    public void CloseUnreachable(Vector3 from)
    {
        var reached = new bool[_costs.Length];
        var open = new Stack<(int Column, int Row)>();
        Reach(Nearest(from)!.Value);
        while (open.TryPop(out var at))
            for (var side = -1; side <= 1; side += 2)
            {
                Reach((at.Column + side, at.Row));
                Reach((at.Column, at.Row + side));
            }
        for (var i = 0; i < reached.Length; i++)
            if (!reached[i]) _costs[i] = 0;

        void Reach((int Column, int Row) at)
        {
            if (this[at.Column, at.Row] == 0 || reached[at.Row * Columns + at.Column]) return;
            reached[at.Row * Columns + at.Column] = true;
            open.Push(at);
        }
    }

    /// <summary>What walking straight from one point to another costs, or none if something is in the way.</summary>
    public float? StraightCost(Vector3 from, Vector3 to)
    {
        // Visits every square that the line touches.
        float x = (from.X - West) / Cell, y = (from.Z - North) / Cell;
        float wayX = (to.X - from.X) / Cell, wayY = (to.Z - from.Z) / Cell, length = MathF.Sqrt(wayX * wayX + wayY * wayY);
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y), stepX = wayX < 0 ? -1 : 1, stepY = wayY < 0 ? -1 : 1;
        float gapX = wayX == 0 ? float.MaxValue : MathF.Abs(1 / wayX), gapY = wayY == 0 ? float.MaxValue : MathF.Abs(1 / wayY);
        var nextX = wayX == 0 ? float.MaxValue : (wayX < 0 ? x - column : column + 1 - x) * gapX;
        var nextY = wayY == 0 ? float.MaxValue : (wayY < 0 ? y - row : row + 1 - y) * gapY;
        float done = 0, total = 0;
        while (true)
        {
            var cost = this[column, row];
            if (cost == 0)
                return null;
            var next = MathF.Min(1, MathF.Min(nextX, nextY));
            total += (next - done) * length * Cell * cost;
            if (next >= 1)
                return total;
            done = next;
            // Through a corner, both neighbours must be open too.
            if (MathF.Abs(nextX - nextY) < 1e-6f && (this[column + stepX, row] == 0 || this[column, row + stepY] == 0))
                return null;
            if (nextX <= nextY)
                (column, nextX) = (column + stepX, nextX + gapX);
            else
                (row, nextY) = (row + stepY, nextY + gapY);
        }
    }
}

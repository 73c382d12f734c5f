using System.Numerics;

namespace Engine.Navigation;

/// <summary>Finds ways over a walk grid, at once. Not for several threads at a time.</summary>
public sealed class PathFinder
{
    const float Diagonal = 1.41421356f;

    static readonly (int X, int Y, float Length)[] Steps =
        [(1, 0, 1), (-1, 0, 1), (0, 1, 1), (0, -1, 1), (1, 1, Diagonal), (-1, 1, Diagonal), (1, -1, Diagonal), (-1, -1, Diagonal)];

    readonly float[] known;
    readonly int[] cameFrom, visited;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> cells = [];
    int search;

    public WalkGrid Grid { get; }

    public PathFinder(WalkGrid grid)
    {
        Grid = grid;
        var count = grid.Columns * grid.Rows;
        (known, cameFrom, visited) = (new float[count], new int[count], new int[count]);
    }

    /// <summary>
    /// Fills `corners` with the way's corners, the start and the destination included. If the destination
    /// cannot be reached, the way leads as near to it as one can get, and the answer is false.
    /// </summary>
    public bool Find(Vector3 start, Vector3 destination, List<Vector3> corners)
    {
        corners.Clear();
        if (Grid.Nearest(start) is not { } from || Grid.Nearest(destination) is not { } to)
            return false;
        var first = from.Row * Grid.Columns + from.Column;
        var last = Search(first, to);
        cells.Clear();
        for (var cell = last; cell != first; cell = cameFrom[cell])
            cells.Add(cell);
        cells.Add(first);
        cells.Reverse();
        var reached = last == to.Row * Grid.Columns + to.Column;
        var begin = Grid.IsOpen(start) ? start : Middle(first);
        var end = reached && Grid.IsOpen(destination) ? destination : Middle(last);
        Pull(begin, end, corners);
        return reached;
    }

    public static float LengthOf(IReadOnlyList<Vector3> corners)
    {
        var length = 0f;
        for (var i = 1; i < corners.Count; i++)
            length += Vector3.Distance(corners[i - 1], corners[i]);
        return length;
    }

    int Search(int first, (int Column, int Row) goal)
    {
        search++;
        open.Clear();
        (known[first], visited[first]) = (0, search);
        var target = goal.Row * Grid.Columns + goal.Column;
        var (nearest, closest) = (first, Guess(first));
        open.Enqueue(first, closest);
        while (open.TryDequeue(out var cell, out var promise))
        {
            if (cell == target)
                return cell;
            var rest = Guess(cell);
            if (promise > known[cell] + rest + 0.001f)
                continue; // a shorter way here was found since
            if (rest < closest)
                (nearest, closest) = (cell, rest);
            int column = cell % Grid.Columns, row = cell / Grid.Columns;
            foreach (var (x, y, length) in Steps)
            {
                var cost = Grid[column + x, row + y];
                if (cost == 0 || x != 0 && y != 0 && (Grid[column + x, row] == 0 || Grid[column, row + y] == 0))
                    continue;
                var next = cell + y * Grid.Columns + x;
                var total = known[cell] + length * (cost + Grid[cell]) / 2;
                if (visited[next] == search && known[next] <= total)
                    continue;
                (known[next], cameFrom[next], visited[next]) = (total, cell, search);
                open.Enqueue(next, total + Guess(next));
            }
        }
        return nearest;

        float Guess(int cell)
        {
            int x = Math.Abs(cell % Grid.Columns - goal.Column), y = Math.Abs(cell / Grid.Columns - goal.Row);
            return Math.Max(x, y) + (Diagonal - 1) * Math.Min(x, y);
        }
    }

    /// <summary>Pulls the string of squares tight, unless the short cut is worse walking.</summary>
    void Pull(Vector3 start, Vector3 end, List<Vector3> corners)
    {
        corners.Add(start);
        var at = start;
        var anchor = 0;
        while (anchor < cells.Count - 1)
        {
            var furthest = anchor + 1;
            // Long straight stretches are found by leaps that halve when they fail.
            for (var leap = cells.Count - 1 - anchor; leap >= 1; leap /= 2)
                while (furthest + leap <= cells.Count - 1 && IsBetterStraight(at, anchor, furthest + leap, end))
                    furthest += leap;
            anchor = furthest;
            at = anchor == cells.Count - 1 ? end : Middle(cells[anchor]);
            corners.Add(at);
        }
        if (cells.Count == 1)
            corners.Add(end);
    }

    bool IsBetterStraight(Vector3 from, int anchor, int index, Vector3 end)
    {
        var to = index == cells.Count - 1 ? end : Middle(cells[index]);
        var along = (known[cells[index]] - known[cells[anchor]]) * Grid.Cell;
        return Grid.StraightCost(from, to) is { } straight && straight <= along * 1.02f + Grid.Cell * 2;
    }

    Vector3 Middle(int cell) => Grid.MiddleOf(cell % Grid.Columns, cell / Grid.Columns);
}

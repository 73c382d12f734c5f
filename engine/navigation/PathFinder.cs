namespace Engine.Navigation;

/// <summary>Finds ways over a walk grid, at once. Not for several threads at a time.</summary>
public sealed class PathFinder
{
    private const float Diagonal = 1.41421356f;

    private static readonly (int X, int Y, float Length)[] Steps =
        [(1, 0, 1), (-1, 0, 1), (0, 1, 1), (0, -1, 1), (1, 1, Diagonal), (-1, 1, Diagonal), (1, -1, Diagonal), (-1, -1, Diagonal)];

    private readonly float[] _known;
    private readonly int[] _cameFrom, _visited;
    private readonly Promises _open = new();
    private readonly List<int> _cells = [];
    private readonly List<Vector3> _onGround = [], _up = [];
    private int _search;

    public WalkGrid Grid { get; }

    /// <summary>For those who climb.</summary>
    public IReadOnlyList<Stairway> Stairways { get; init; } = [];

    public PathFinder(WalkGrid grid)
    {
        Grid = grid;
        var count = grid.Columns * grid.Rows;
        (_known, _cameFrom, _visited) = (new float[count], new int[count], new int[count]);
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
        _cells.Clear();
        for (var cell = last; cell != first; cell = _cameFrom[cell])
            _cells.Add(cell);
        _cells.Add(first);
        _cells.Reverse();
        var reached = last == to.Row * Grid.Columns + to.Column;
        var begin = Grid.IsOpen(start) ? start : Middle(first);
        var end = reached && Grid.IsOpen(destination) ? destination : Middle(last);
        Pull(begin, end, corners);
        return reached;
    }

    /// <summary>Whether stairs are needed between two points.</summary>
    public bool LeadsOverStairs(Vector3 start, Vector3 destination) => StairwayAt(start) is not null || StairwayAt(destination) is not null;

    /// <summary>The same for somebody who climbs stairs: up to the destination, down from the start, or both.</summary>
    public bool FindOverStairs(Vector3 start, Vector3 destination, List<Vector3> corners)
    {
        var (from, to) = (StairwayAt(start), StairwayAt(destination));
        // On the first steps he need not begin anew.
        if (to is not null && to.Holds(start)) from = to;
        corners.Clear();
        corners.Add(start);
        from?.Lead(start, destination, corners);
        var reaches = true;
        if (from != to)
        {
            _up.Clear();
            to?.Lead(corners[^1], destination, _up);
            reaches = Find(corners[^1], to is null ? destination : _up[0], _onGround);
            corners.AddRange(_onGround);
            // It ends at the foot of the stairs, which is not to be there twice.
            if (_up.Count > 0 && corners[^1] == _up[0]) corners.RemoveAt(corners.Count - 1);
            corners.AddRange(_up);
        }
        if (to is not null) corners.Add(destination);
        return reaches;
    }

    public static float LengthOf(IReadOnlyList<Vector3> corners)
    {
        var length = 0f;
        for (var i = 1; i < corners.Count; i++)
            length += Vector3.Distance(corners[i - 1], corners[i]);
        return length;
    }

    private Stairway? StairwayAt(Vector3 position)
    {
        const float firstSteps = 0.3f;
        if (position.Y - Grid.Height(position.X, position.Z) < firstSteps) return null;
        foreach (var stairway in Stairways)
            if (stairway.Holds(position)) return stairway;
        return null;
    }

    private int Search(int first, (int Column, int Row) goal)
    {
        _search++;
        (_known[first], _visited[first]) = (0, _search);
        var target = goal.Row * Grid.Columns + goal.Column;
        var (nearest, closest) = (first, Guess(first));
        _open.Begin(closest);
        _open.Add(first, 0, closest);
        while (_open.TryTake(out var cell, out var known))
        {
            if (cell == target)
                return cell;
            if (known > _known[cell])
                continue; // a shorter way here was found since
            var rest = Guess(cell);
            if (rest < closest)
                (nearest, closest) = (cell, rest);
            int column = cell % Grid.Columns, row = cell / Grid.Columns;
            foreach (var (x, y, length) in Steps)
            {
                var cost = Grid[column + x, row + y];
                if (cost == 0 || x != 0 && y != 0 && (Grid[column + x, row] == 0 || Grid[column, row + y] == 0))
                    continue;
                var next = cell + y * Grid.Columns + x;
                var total = known + length * (cost + Grid[cell]) / 2;
                if (_visited[next] == _search && _known[next] <= total)
                    continue;
                (_known[next], _cameFrom[next], _visited[next]) = (total, cell, _search);
                _open.Add(next, total, total + Guess(next));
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
    private void Pull(Vector3 start, Vector3 end, List<Vector3> corners)
    {
        corners.Add(start);
        var at = start;
        var anchor = 0;
        while (anchor < _cells.Count - 1)
        {
            var furthest = anchor + 1;
            // Long straight stretches are found by leaps that halve when they fail.
            for (var leap = _cells.Count - 1 - anchor; leap >= 1; leap /= 2)
                while (furthest + leap <= _cells.Count - 1 && IsBetterStraight(at, anchor, furthest + leap, end))
                    furthest += leap;
            anchor = furthest;
            at = anchor == _cells.Count - 1 ? end : Middle(_cells[anchor]);
            corners.Add(at);
        }
        if (_cells.Count == 1)
            corners.Add(end);
    }

    private bool IsBetterStraight(Vector3 from, int anchor, int index, Vector3 end)
    {
        var to = index == _cells.Count - 1 ? end : Middle(_cells[index]);
        var along = (_known[_cells[index]] - _known[_cells[anchor]]) * Grid.Cell;
        return Grid.StraightCost(from, to) is { } straight && straight <= along * 1.02f + Grid.Cell * 2;
    }

    private Vector3 Middle(int cell) => Grid.MiddleOf(cell % Grid.Columns, cell / Grid.Columns);

    /// <summary>
    /// The squares to look at next, those with the shortest promise first. No step promises less than the one before it, nor so much
    /// more that it would go all the way round: a ring of shelves does, one for each quarter of a square's length.
    /// </summary>
    private sealed class Promises
    {
        private const int Shelves = 2048;
        private const float Fine = 4;

        private readonly List<(int Cell, float Known)>[] _shelves = [.. Enumerable.Range(0, Shelves).Select(static _ => new List<(int, float)>())];
        private int _at, _count;

        public void Begin(float promise)
        {
            if (_count > 0)
                foreach (var shelf in _shelves) shelf.Clear();
            (_at, _count) = ((int)(promise * Fine), 0);
        }

        public void Add(int cell, float known, float promise)
        {
            _shelves[Math.Max(_at, (int)(promise * Fine)) % Shelves].Add((cell, known));
            _count++;
        }

        public bool TryTake(out int cell, out float known)
        {
            (cell, known) = (0, 0);
            if (_count == 0) return false;
            while (_shelves[_at % Shelves].Count == 0) _at++;
            var shelf = _shelves[_at % Shelves];
            (cell, known) = shelf[^1];
            shelf.RemoveAt(shelf.Count - 1);
            _count--;
            return true;
        }
    }
}

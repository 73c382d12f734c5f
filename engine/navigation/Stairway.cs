namespace Engine.Navigation;

/// <summary>
/// Stairs and the floor that they lead to, which no walk grid shows: turns, joined by legs. Who climbs goes from turn to
/// turn; on a floor he may also stand beside a leg.
/// </summary>
public sealed class Stairway
{
    /// <summary>Metres beside a leg at which one is still on it.</summary>
    private const float BesideSteps = 1.3f, BesideFloor = 6.5f;
    /// <summary>Metres by which one may be under or over it: a flight isn't quite straight, and people jump.</summary>
    private const float Under = 0.7f, Over = 2.6f;
    /// <summary>No floor is as level as a flight is steep.</summary>
    private const float Storey = 1.5f;

    private readonly Vector3[] _turns;
    private readonly List<int[]> _legs = [];
    private readonly int[] _feet;
    private readonly float[,] _lengths;
    /// <summary>By which turn the way from one to another goes on.</summary>
    private readonly int[,] _next;

    /// <param name="turns">In a row, the lowest ones on the ground.</param>
    /// <param name="joined">Turns that are joined besides.</param>
    public Stairway(Vector3[] turns, params ReadOnlySpan<(int, int)> joined)
    {
        var count = turns.Length;
        _turns = turns;
        for (var i = 1; i < count; i++) _legs.Add([i - 1, i]);
        foreach (var (from, to) in joined) _legs.Add([from, to]);
        _feet = [.. Enumerable.Range(0, count).Where(i => turns[i].Y < turns.Min(static turn => turn.Y) + Storey)];
        (_lengths, _next) = (new float[count, count], new int[count, count]);
        for (var from = 0; from < count; from++)
            for (var to = 0; to < count; to++) (_lengths[from, to], _next[from, to]) = (from == to ? 0 : float.PositiveInfinity, to);
        foreach (var leg in _legs) _lengths[leg[0], leg[1]] = _lengths[leg[1], leg[0]] = Vector3.Distance(turns[leg[0]], turns[leg[1]]);
        for (var by = 0; by < count; by++)
            for (var from = 0; from < count; from++)
                for (var to = 0; to < count; to++)
                    if (_lengths[from, by] + _lengths[by, to] is var length && length < _lengths[from, to])
                        (_lengths[from, to], _next[from, to]) = (length, _next[from, by]);
    }

    /// <summary>Where one steps onto it from the ground.</summary>
    public IEnumerable<Vector3> Feet => _feet.Select(foot => _turns[foot]);

    public bool Holds(Vector3 position) => LegOf(position) is not null;

    /// <summary>Adds the turns between two points. One of them may be elsewhere: then the way begins or ends on the ground.</summary>
    public void Lead(Vector3 start, Vector3 destination, List<Vector3> corners)
    {
        var (begin, end) = (LegOf(start), LegOf(destination));
        if (begin == end) return;
        var (turn, last, shortest) = (0, 0, float.PositiveInfinity);
        foreach (var from in begin ?? _feet)
            foreach (var to in end ?? _feet)
                if (Vector3.Distance(start, _turns[from]) + _lengths[from, to] + Vector3.Distance(_turns[to], destination) is var length && length < shortest)
                    (turn, last, shortest) = (from, to, length);
        for (; turn != last; turn = _next[turn, last]) corners.Add(_turns[turn]);
        corners.Add(_turns[last]);
    }

    private int[]? LegOf(Vector3 position)
    {
        int[]? found = null;
        var nearest = float.PositiveInfinity;
        foreach (var leg in _legs)
        {
            var (start, way) = (_turns[leg[0]], _turns[leg[1]] - _turns[leg[0]]);
            var level = way with { Y = 0 };
            var at = start + way * Math.Clamp(Vector3.Dot(position - start, level) / level.LengthSquared(), 0, 1);
            var away = ((position - at) with { Y = 0 }).Length();
            var reach = MathF.Abs(way.Y) < Storey ? BesideFloor : BesideSteps;
            if (away < MathF.Min(reach, nearest) && position.Y - at.Y is > -Under and < Over) (found, nearest) = (leg, away);
        }
        return found;
    }
}

using System.Runtime.InteropServices;
using Game.Avatar;
using Game.World;

namespace Game.Navigation;

/// <summary>
/// The way by road from one thing to another. It answers as soon as it is asked, also while the game rests, and
/// then keeps up with both ends. There may be several: the player's own, one for each race.
/// </summary>
public sealed class MiniMapRoute : Component
{
    /// <summary>Who is so much farther from the line than he was already has left it. At first he may have to get there.</summary>
    private const float LostAway = 12;
    /// <summary>A new way is only looked for after so many metres, so that a driver in open country does not ask in each frame.</summary>
    private const float LostMoved = 15;
    private const float DestinationMoved = 5;
    /// <summary>A bend closer than this counts as passed.</summary>
    private const float CornerPassed = 3;
    private const int PointsBehind = 10, PointsAhead = 25;

    private static readonly List<MiniMapRoute> All = [];

    private readonly List<Vector3> _line = [];
    private readonly List<float> _metres = [];
    private readonly List<int> _corners = [];
    private readonly List<Vector3> _positions = [];
    private Transform? _traveller;
    private Vector3 _calculatedFrom, _calculatedTo;
    private int _next;
    private float _nearest;

    /// <summary>Those that the maps draw now.</summary>
    public static IReadOnlyList<MiniMapRoute> Shown => All;

    /// <summary>Given to find ways in another place than the city.</summary>
    public RoadRoutes Roads { get => field ?? CityScene.Plan.Routes; init; }

    public Transform? StartingPoint { get => Alive(field); set; }
    public Transform? Destination { get => Alive(field); set; }

    /// <summary>Followed in place of the shortest way: the course of a race.</summary>
    public RoadRoute? Course { get; set; }

    public bool IsShowing { get; private set; }

    /// <summary>Followed in place of any road, as long as it is set: the run-up to a ramp, and on over it.</summary>
    public IReadOnlyList<Vector3>? Runway
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsShowing) Calculate();
        }
    }

    /// <summary>Where the traveller is, the bends that are still before him, and the destination.</summary>
    public IReadOnlyList<Vector3> Positions => _positions;

    /// <summary>What is left of the way, point by point on the road, for those who draw it.</summary>
    public ReadOnlySpan<Vector3> Ahead => CollectionsMarshal.AsSpan(_line)[_next..];

    /// <summary>The point of the way that is nearest to the traveller, and how many metres from its beginning it lies.</summary>
    public Vector3 Here { get; private set; }
    public float Travelled { get; private set; }

    /// <summary>Which way it leads on from there; nowhere at its end.</summary>
    public Vector3 Onwards
    {
        get
        {
            const float FarEnough = 4;
            foreach (var point in Ahead)
                if (Flat(point, Here) > FarEnough) return Vector3.Normalize((point - Here) with { Y = 0 });
            return default;
        }
    }

    /// <summary>Metres still to go.</summary>
    public float Remaining { get; private set; }

    /// <summary>The way is another one, or there is none any more.</summary>
    public event Action? Redrawn;

    public void CalculateAndShow()
    {
        if (StartingPoint is null || (Destination is null && Course is null)) return;
        if (!IsShowing) All.Add(this);
        IsShowing = true;
        Calculate();
    }

    public void StopAndHide()
    {
        if (!IsShowing) return;
        IsShowing = false;
        All.Remove(this);
        _line.Clear();
        _positions.Clear();
        (_next, Remaining) = (0, 0);
        Redrawn?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!IsShowing) return;
        if (StartingPoint is null || (Destination is null && Course is null))
        {
            StopAndHide();
            return;
        }
        var start = StartingPoint.Position;
        var away = KeepUp(start);
        _nearest = MathF.Min(_nearest, away);
        // Whoever gets into a car, or out of it, may have another way.
        var lost = StartingPoint != _traveller || away > _nearest + LostAway && Vector3.Distance(start, _calculatedFrom) > LostMoved;
        if (Course is null && Runway is null && (lost || Vector3.Distance(Destination!.Position, _calculatedTo) > DestinationMoved)) Calculate();
    }

    protected override void OnDeactivated() => StopAndHide();

    private void Calculate()
    {
        _traveller = StartingPoint!;
        _calculatedFrom = _traveller.Position;
        _line.Clear();
        if ((Runway ?? Course?.Points) is { } given) _line.AddRange(given);
        else
        {
            _calculatedTo = Destination!.Position;
            _line.AddRange(Roads.Find(_calculatedFrom, _calculatedTo, onFoot: _traveller == PlayerController.Instance?.Transform).Points);
            // The last steps lead off the road.
            if (_line.Count == 0 || Flat(_line[^1], _calculatedTo) > 1) _line.Add(_calculatedTo);
        }
        Measure();
        _corners.Clear();
        FindCorners(0, _line.Count - 1);
        _corners.Add(_line.Count - 1);
        _next = 0;
        _nearest = KeepUp(_calculatedFrom);
        Redrawn?.Invoke();
    }

    private void Measure()
    {
        _metres.Clear();
        _metres.Add(0);
        for (var i = 1; i < _line.Count; i++) _metres.Add(_metres[^1] + Flat(_line[i - 1], _line[i]));
    }

    /// <summary>Notes the bends between two points: what strays from the straight line between them.</summary>
    private void FindCorners(int from, int to)
    {
        const float Straight = 1.5f;
        var (farthest, corner) = (Straight, -1);
        for (var i = from + 1; i < to; i++)
        {
            var away = Away(_line[i], _line[from], _line[to], out _);
            if (away > farthest) (farthest, corner) = (away, i);
        }
        if (corner < 0) return;
        FindCorners(from, corner);
        _corners.Add(corner);
        FindCorners(corner, to);
    }

    /// <summary>Moves on along the line to where the traveller is, and answers how far he is off it.</summary>
    private float KeepUp(Vector3 start)
    {
        var (best, next, along) = (float.MaxValue, _next, 0f);
        for (var i = Math.Max(1, _next - PointsBehind); i < Math.Min(_line.Count, _next + PointsAhead); i++)
        {
            var away = Away(start, _line[i - 1], _line[i], out var part);
            if (away >= best) continue;
            (best, next) = (away, part <= 0 && i == 1 ? 0 : i);
            along = float.Lerp(_metres[i - 1], _metres[i], part);
        }
        if (_line.Count == 1) best = Flat(start, _line[0]);
        (_next, Travelled) = (next, along);
        Here = next == 0 ? _line[0] : Vector3.Lerp(_line[next - 1], _line[next], (along - _metres[next - 1]) / MathF.Max(_metres[next] - _metres[next - 1], 0.01f));
        Remaining = _metres[^1] - along + MathF.Min(best, Flat(start, _line[^1]));
        _positions.Clear();
        _positions.Add(start);
        foreach (var corner in _corners)
            if (corner == _line.Count - 1 || _metres[corner] > along + CornerPassed) _positions.Add(_line[corner]);
        return best;
    }

    private static float Flat(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();

    private static float Away(Vector3 point, Vector3 from, Vector3 to, out float part)
    {
        var way = new Vector2(to.X - from.X, to.Z - from.Z);
        var offset = new Vector2(point.X - from.X, point.Z - from.Z);
        part = Math.Clamp(Vector2.Dot(offset, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
        return (offset - way * part).Length();
    }

    private static Transform? Alive(Transform? transform) => transform is { Object.IsDestroyed: false } ? transform : null;
}

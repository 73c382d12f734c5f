using Game.World;

namespace Game.City;

/// <summary>
/// Lets cars into a junction only while no car in it crosses their way. A driver who has waited long for a gap in the stream is
/// given one.
/// </summary>
public sealed class RightOfWay
{
    private const float RoomBetween = 2.6f, Patience = 9;
    /// <summary>Who has not asked for so many seconds no longer wants to.</summary>
    private const float StillWants = 0.5f;

    private static readonly Dictionary<(Lane, Lane), bool> Crossing = [];
    private readonly List<LaneDriver> _inside = [];
    private LaneDriver? _longestWaiting;
    private Lane? _wantedWay;
    private bool _wantsAllOfIt;
    private double _asked;

    /// <summary>A driver who got in once stays in until he leaves.</summary>
    /// <param name="isLetOut">Stands in the middle already: he comes before all who wait outside.</param>
    public bool TryEnter(LaneDriver driver, Lane way, bool isLetOut = false)
    {
        if (_inside.Contains(driver)) return true;
        if (!isLetOut && _longestWaiting is { } first && first != driver && Clock.Now - _asked < StillWants && (_wantsAllOfIt || Disturb(driver, way, first, _wantedWay!))) return false;
        foreach (var other in _inside)
            if (other.CrossingNow is { } taken && Disturb(driver, way, other, taken))
            {
                Remember(driver, way);
                return false;
            }
        if (_longestWaiting == driver) _longestWaiting = null;
        Count(driver, way);
        return true;
    }

    /// <summary>He is in there already, and asks no more.</summary>
    public void Count(LaneDriver driver, Lane way)
    {
        driver.CrossingNow = way;
        _inside.Add(driver);
    }

    public void Leave(LaneDriver driver)
    {
        if (_inside.Remove(driver)) driver.CrossingNow = null;
    }

    private void Remember(LaneDriver driver, Lane way)
    {
        if (driver.StandingFor < Patience || (_longestWaiting != driver && _longestWaiting is not null && Clock.Now - _asked < StillWants)) return;
        (_longestWaiting, _wantedWay, _wantsAllOfIt, _asked) = (driver, way, driver.IsGoingRound, Clock.Now);
    }

    /// <summary>Who goes round something needs the junction for himself.</summary>
    private static bool Disturb(LaneDriver one, Lane way, LaneDriver other, Lane otherWay) => one.IsGoingRound || other.IsGoingRound || Cross(way, otherWay);

    private static bool Cross(Lane a, Lane b)
    {
        // From the same lane one simply drives behind the other.
        if (a == b || a.Points[0] == b.Points[0]) return false;
        if (a.Index > b.Index) (a, b) = (b, a);
        if (Crossing.TryGetValue((a, b), out var known)) return known;
        foreach (var point in a.Points)
            foreach (var other in b.Points)
                if (Vector3.DistanceSquared(point, other) < RoomBetween * RoomBetween) return Crossing[(a, b)] = true;
        return Crossing[(a, b)] = false;
    }
}

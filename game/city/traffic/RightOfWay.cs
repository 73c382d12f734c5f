using System.Numerics;
using Game.World;

namespace Game.City;

/// <summary>Lets cars into a junction only while nobody in it crosses their way.</summary>
public sealed class RightOfWay
{
    private const float RoomBetween = 2.6f;

    private static readonly Dictionary<(Lane, Lane), bool> Crossing = [];
    private readonly List<LaneDriver> _inside = [];

    /// <summary>Whoever got in once stays in until he leaves.</summary>
    public bool TryEnter(LaneDriver driver, Lane way)
    {
        if (_inside.Contains(driver)) return true;
        foreach (var other in _inside)
            if (other.CrossingNow is { } taken && Cross(way, taken)) return false;
        driver.CrossingNow = way;
        _inside.Add(driver);
        return true;
    }

    public void Leave(LaneDriver driver)
    {
        if (_inside.Remove(driver)) driver.CrossingNow = null;
    }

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

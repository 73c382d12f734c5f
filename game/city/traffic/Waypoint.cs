using Game.World;

namespace Game.City;

/// <summary>The end of a lane: here a driver waits for his light, and chooses how to go on.</summary>
public sealed class Waypoint(Lane lane)
{
    public Lane Lane { get; } = lane;

    /// <summary>At least one.</summary>
    public List<Waypoint> nextWaypoint { get; } = [];
    public bool isTrafficRed { get; set; }

    /// <summary>On no map: a driver who found no other way out made it up.</summary>
    public bool IsImprovised { get; init; }

    /// <summary>On the road.</summary>
    public Vector3 raycastedPosition => Lane.Points[^1];

    public Waypoint GetNextWaypoint() => nextWaypoint[Chance.Rules.Next(nextWaypoint.Count)];
    public bool CanMoveToNext() => !isTrafficRed;

    /// <summary>All lanes that are wide enough for traffic, joined up.</summary>
    public static List<Waypoint> GraphOf(RoadNetwork roads)
    {
        var byLane = roads.Lanes.Where(IsForTraffic).ToDictionary(static lane => lane, static lane => new Waypoint(lane));
        foreach (var (lane, waypoint) in byLane)
        {
            var choices = lane.Next.Where(next => byLane.ContainsKey(next) && (next.Across is null || next.Next.TrueForAll(byLane.ContainsKey))).ToList();
            if (lane.Across is null) KeepToOwnSide(lane, choices, roads);
            waypoint.nextWaypoint.AddRange(choices.Select(next => byLane[next]));
        }
        // A lane that leads nowhere, or only into such ones, is none.
        for (var removed = 1; removed > 0;)
        {
            foreach (var waypoint in byLane.Values) waypoint.nextWaypoint.RemoveAll(next => !byLane.ContainsKey(next.Lane));
            var ends = byLane.Where(static pair => pair.Value.nextWaypoint.Count == 0).Select(static pair => pair.Key).ToList();
            removed = ends.Count(byLane.Remove);
        }
        // Nor is a way across a junction that no driver takes.
        var taken = byLane.Values.SelectMany(static waypoint => waypoint.nextWaypoint).ToHashSet();
        return [.. byLane.Values.Where(waypoint => waypoint.Lane.Across is null || taken.Contains(waypoint))];
    }

    private static bool IsForTraffic(Lane lane) => lane.Section.Road.Kind is RoadKind.Ring or RoadKind.Avenue or RoadKind.Street;

    /// <summary>On wide roads one turns left from the inner lane and right from the outer one.</summary>
    private static void KeepToOwnSide(Lane lane, List<Lane> choices, RoadNetwork roads)
    {
        if (lane.Section.Road.LanesEachWay < 2) return;
        var isInner = !roads.Lanes.Exists(other => other.EntersBy == lane.EntersBy && other.Index < lane.Index);
        var fitting = choices.FindAll(next => isInner ? TurnOf(next) > -0.5f : TurnOf(next) < 0.5f);
        if (fitting.Count == 0) return;
        choices.Clear();
        choices.AddRange(fitting);
    }

    /// <summary>Sine of the angle by which a lane turns, positive to the left.</summary>
    public static float TurnOf(Lane lane)
    {
        Vector3 start = lane.At(0).Direction, end = lane.At(lane.Length).Direction;
        return start.Z * end.X - start.X * end.Z;
    }
}

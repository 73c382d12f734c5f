using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>The lanes that lie before him.</summary>
public sealed partial class LaneDriver
{
    /// <summary>The lane that he is on, and the next two.</summary>
    private readonly Waypoint[] _route = new Waypoint[3];

    private bool IsInside => _route[0].Lane.Across is not null;
    private float LeftOfLane => _route[0].Lane.Length - _along;

    /// <summary>To try another way in thought, and come back to this one.</summary>
    private (Waypoint Now, Waypoint Next, Waypoint AfterThat, float Along, float Aside, float Swing, float JoinsAt) Course
    {
        get => (_route[0], _route[1], _route[2], _along, _aside, _swing, _joinsAt);
        set => (_route[0], _route[1], _route[2], _along, _aside, _swing, _joinsAt) = value;
    }

    /// <summary>Left is positive, 0 is straight on: where he will turn at the junction ahead or is turning now.</summary>
    public float NextTurn
    {
        get
        {
            if (IsInside) return Waypoint.TurnOf(_route[0].Lane);
            return LeftOfLane > 35 ? 0 : Waypoint.TurnOf(_route[1].Lane);
        }
    }

    private Vector3 PointAhead(float distance, float aside)
    {
        var (point, way) = LaneAhead(distance);
        return point + RightOf(way) * aside;
    }

    private (Vector3 Position, Vector3 Direction) LaneAhead(float distance)
    {
        var along = _along + distance;
        if (along < 0)
        {
            var (start, way) = _route[0].Lane.At(0);
            return (start + way * along, way);
        }
        foreach (var waypoint in _route)
        {
            if (along <= waypoint.Lane.Length) return waypoint.Lane.At(along);
            along -= waypoint.Lane.Length;
            if (waypoint == _route[0]) along += _joinsAt;
        }
        return _route[^1].Lane.At(_route[^1].Lane.Length);
    }

    private void Choose(Waypoint waypoint)
    {
        (_route[0], _joinsAt) = (waypoint, 0);
        _route[1] = Onward(waypoint);
        _route[2] = Onward(_route[1]);
    }

    /// <summary>Somewhere at random, but with a bus not into narrow streets.</summary>
    private Waypoint Onward(Waypoint from)
    {
        var next = from.GetNextWaypoint();
        if (!NeedsRoom(shape) || from.Lane.Across is not null) return next;
        for (var tries = 0; tries < 8 && IsNarrow(next.nextWaypoint[0].Lane); tries++) next = from.GetNextWaypoint();
        return next;
    }

    public static bool NeedsRoom(VehicleShape shape) => shape.Size.Z > 6;
    public static bool IsNarrow(Lane lane) => lane.Section.Road.LanesEachWay < 2;
}

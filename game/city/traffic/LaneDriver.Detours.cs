using Game.World;

namespace Game.City;

/// <summary>
/// What a driver does when waiting leads nowhere: he keeps out of a queue that does not move, and at the very last he
/// leaves the junction by whatever road he can reach in one sweep, be it back to where he came from.
/// </summary>
public sealed partial class LaneDriver
{
    private const float PatienceOnLane = 15, PatienceAsFirst = 3, PatienceInQueueInside = 12, FullLock = 0.68f, LookAhead = 4.5f;

    /// <summary>Longer than at any red light.</summary>
    private const float TooLongForALight = 20;

    /// <summary>Seconds that he has stood since he came onto this lane.</summary>
    private float _waited;
    private int _exitsTried;

    /// <summary>Where his own way meets the lane that it leads to.</summary>
    private float _joinsAt;

    private bool IsOnOwnWay => _route[0].IsImprovised;

    /// <summary>Stands in a junction and gets no further.</summary>
    private bool IsStranded => IsInside && _waited > PatienceOnLane;

    private bool IsAtDeadQueue
    {
        get
        {
            // Who has leave for a junction has it for the way that he said.
            var mayChange = !IsInside && _junction is null && LeftOfLane > 20 && _gap > 6 && _aside == 0 && _wantedAside == 0;
            if (!mayChange) return false;
            var last = this;
            for (var i = 0; i < 12 && last.hittingObject is AIVehicle { Driver: var next } && next.targetWaypoint == targetWaypoint; i++, last = next)
                if (next.StandingFor > TooLongForALight) return true;
            return false;
        }
    }

    private bool HasWaitedEnough
    {
        get
        {
            if (_waited <= PatienceOnLane || !_route[0].CanMoveToNext() || !IsInside && LeftOfLane >= 6) return false;
            // Just before he would back up once more.
            var stands = StandingFor > PatienceAsFirst || _blocked > PatienceBehindObstacles - 0.2f;
            var isBehindObstacle = hittingObject is not null and not AIVehicle { IsQueuing: true, Driver.IsStranded: false };
            return stands && (IsHeld || isBehindObstacle || IsInside && StandingFor > PatienceInQueueInside);
        }
    }

    private void ChangeLane()
    {
        var lane = _route[0].Lane;
        if (Traffic.waypoints.Find(other => other.Lane != lane && other.Lane.EntersBy == lane.EntersBy && other.Lane.Across is null) is not { } beside) return;
        var before = Course;
        Choose(beside);
        FindPlaceOnLane(_front);
        var isFree = Scan(0, -_wheelbase - 4, 14).Who is null && FirstTouch(0, 0, 0.1f) is not { Ahead: < 20 } && !IsInSomebodysWay(0);
        if (!isFree) Course = before;
    }

    private void LeaveByAnotherRoad()
    {
        var junction = (_route[0].Lane.Across ?? _route[1].Lane.Across)!;
        var exits = Traffic.waypoints.Where(waypoint => waypoint.Lane.Across == junction).Select(static waypoint => waypoint.nextWaypoint[0]).Distinct().ToList();
        // One at a time: to think a way through takes a moment.
        var exit = exits[_exitsTried % exits.Count];
        if (NeedsRoom(shape) && IsNarrow(exit.Lane) || SweepTo(exit, junction) is not var (way, joinsAt))
        {
            _exitsTried++;
            return;
        }
        LeaveJunction();
        var (before, wasInside) = (Course, IsInside);
        Choose(way);
        (_along, _aside, _swing, _joinsAt) = (0, 0, 0, joinsAt);
        var (_, speed, who) = Scan(0, 1, way.Lane.Length + 4);
        var isClosed = who is not null && speed <= 1;
        var rights = Traffic.RightOfWayAt(junction);
        if (isClosed || !rights.TryEnter(this, way.Lane, isLetOut: wasInside))
        {
            // Those who cross his way will be gone in a moment; who stands in it may stay.
            if (isClosed) _exitsTried++;
            Course = before;
            return;
        }
        (_junction, _isCrossing) = (rights, true);
        (_wantedAside, _asideBeyond, _backUp, _waited, _blocked, StandingFor) = (0, null, 0, 0, 0, 0);
    }

    /// <summary>A line to a lane that the car can follow past all that stands about, and where it gets there.</summary>
    private (Waypoint Way, float JoinsAt)? SweepTo(Waypoint exit, Junction junction)
    {
        const float step = 0.4f, longest = 36.1f, farthestJoin = 16;
        var (start, way) = exit.Lane.At(0);
        var (rear, axis) = (_rear, Vector3.Normalize(_axis with { Y = 0 }));
        var now = BodyAt(_front, _axis);
        var line = new List<Vector3> { _front };
        while (line.Count * step < longest)
        {
            var front = rear + axis * _wheelbase;
            var (along, aside) = (Vector3.Dot(front - start, way), Vector3.Dot(front - start, RightOf(way)));
            if (along > farthestJoin) return null;
            if (along > 0 && MathF.Abs(aside) < 0.25f && Vector3.Dot(axis, way) > 0.97f)
            {
                if (line.Count < 4) return null;
                var joinsAt = exit.Lane.Nearest(front);
                line[^1] = exit.Lane.At(joinsAt).Position;
                return (new Waypoint(new Lane(-1, [.. line], exit.Lane.Section, junction, null)) { IsImprovised = true, nextWaypoint = { exit } }, joinsAt);
            }
            var steering = SteeringTowards(start + way * (along + LookAhead) - rear, axis);
            rear += axis * step;
            axis = Vector3.Transform(axis, Rotations.Yaw(step * MathF.Tan(steering) / _wheelbase));
            front = rear + axis * _wheelbase;
            line.Add(front with { Y = Traffic.HeightAt(front) });
            if (!HasRoomAt(front, axis, now)) return null;
        }
        return null;
    }

    private float SteeringTowards(Vector3 aim, Vector3 axis)
    {
        const float farRound = 1.3f;
        var angle = MathF.Atan2(-Vector3.Dot(aim, RightOf(axis)), Vector3.Dot(aim, axis));
        if (MathF.Abs(angle) > farRound) return MathF.CopySign(FullLock, angle);
        return Math.Clamp(MathF.Atan(2 * _wheelbase * MathF.Sin(angle) / LookAhead), -FullLock, FullLock);
    }

    /// <summary>Whether he would be on the road there, and as far from all that stands as is decent, or as far as he is now.</summary>
    private bool HasRoomAt(Vector3 front, Vector3 axis, Footprint now)
    {
        const float decent = 0.3f, nearby = 12;
        var body = BodyAt(front, axis);
        foreach (var (place, who) in Traffic.Users.AllStanding)
            if (who != Car && Vector2.DistanceSquared(place.Middle, body.Middle) < nearby * nearby && body.GapTo(place) < MathF.Min(decent, now.GapTo(place) - 0.03f)) return false;
        var (nose, side) = (front + axis * _nose, RightOf(axis) * _halfWidth);
        return Traffic.IsRoad(nose + side) && Traffic.IsRoad(nose - side);
    }
}

using Game.World;

namespace Game.City;

/// <summary>How he gets past what stands in his way: by the other lane, round it in a junction, or out by another road.</summary>
public sealed partial class LaneDriver
{
    private const float SidewaysPerMetre = 0.5f, SidewaysAtSpeed = 0.3f, SpeedAround = 4, RoomToSteer = 3.5f, PatienceInside = 6, StaysAsideBeyond = 16;

    /// <summary>Metres to the right at which a blocked driver looks for a way past.</summary>
    private static readonly float[] WaysAround = [-1, -1.8f, -2.6f, -3.4f, -4.2f, 1];

    /// <summary>Where there is a whole junction to go round in, on either side.</summary>
    private static readonly float[] WaysAcross = [0, -1, 1, -1.8f, 1.8f, -2.6f, 2.6f, -3.4f, 3.4f, -4.2f, 4.2f, -5, 5];

    private readonly List<(Footprint Place, float Room, object Who)> _standing = [];

    private void FindWayPast()
    {
        if (GivesWay()) return;
        var isStuckInJunction = IsInside && _blocked > PatienceBehindObstacles;
        var isStuckBeforeJunction = !IsInside && StandingFor > PatienceBehindObstacles && LeftOfLane < 12 && IsJunctionBlocked;
        if (isStuckInJunction || isStuckBeforeJunction) FindWayAcross();
        else if (!IsInside && _blocked > PatienceBehindObstacles) GoRound();
        else if (_wantedAside != 0 && MayComeBack()) (_wantedAside, _asideBeyond) = (0, null);
        if (IsAtDeadQueue) ChangeLane();
        if (HasWaitedEnough) LeaveByAnotherRoad();
    }

    private bool MayComeBack()
    {
        var isAcross = _asideBeyond is not null;
        return Scan(0, -_wheelbase - 3, isAcross ? WayThrough() : 18, spare: 0.2f).Who is null && (!isAcross || FirstTouch(0, 0, 0.35f) is null) && !IsInSomebodysWay(0);
    }

    /// <summary>Gives himself room to steer, as far as nobody stands behind him.</summary>
    private void BackUp(float time)
    {
        const float speed = 1.2f, room = 0.9f;
        var tail = _rear - _axis * (shape.BodyMax.Z - shape.Wheels["wheel_rl"].Z + room - _halfWidth);
        // Those behind him need a moment to make room.
        var isFree = Traffic.Users.IsFree(tail, _halfWidth, Car);
        _backUp = _along < 0.2f ? 0 : _backUp - speed * time;
        Speed = isFree && _backUp > 0 ? -speed : 0;
        if (Speed == 0) return;
        // Straight back, wherever his lane leads.
        _rear -= _axis * (speed * time);
        FindPlaceOnLane(_front - _axis * (speed * time));
    }

    private void FindPlaceOnLane(Vector3 front)
    {
        var lane = _route[0].Lane;
        _along = lane.Nearest(front);
        // Outside a corner of his lane, that corner is the nearest for a while: he would never get past it.
        var way = WayBeside;
        _along = Math.Clamp(_along + Vector3.Dot(front - lane.At(_along).Position, way), 0, lane.Length);
        _aside = Vector3.Dot(front - lane.At(_along).Position, RightOf(WayBeside)) - _swing;
    }

    private void GoRound()
    {
        if (LeftOfLane < 12) return;
        // He touches it already: without some room he can't steer past.
        if (IsHeld) _backUp = RoomToSteer;
        foreach (var way in WaysAround)
        {
            if (-way >= RoomToMiddle() && !MayPassAmongOncoming()) continue;
            var isFree = Scan(way, -2, 26, spare: 0.5f).Who is null && Traffic.IsRoad(PointAhead(6, way)) && Traffic.IsRoad(PointAhead(14, way));
            if (!isFree || IsInSomebodysWay(way)) continue;
            (_wantedAside, _blocked) = (way, 0);
            return;
        }
    }

    /// <summary>Not past a whole queue, and only with a place to come back to before the next junction.</summary>
    private bool MayPassAmongOncoming() =>
        LeftOfLane > 45 && hittingObject is not AIVehicle { IsLoose: false, m_IsDisabled: false } && Scan(0, 16, 34).Who is null;

    /// <summary>Past what stands in the junction: round it, or out by another road.</summary>
    private void FindWayAcross()
    {
        var isInside = IsInside;
        if (isInside && IsHeld)
        {
            (_backUp, _blocked) = (RoomToSteer, 0);
            return;
        }
        if (IsOnOwnWay) return;
        var before = Course;
        var from = isInside ? Traffic.waypoints.Find(waypoint => waypoint.nextWaypoint.Contains(before.Now))! : before.Now;
        foreach (var shift in WaysAcross)
            foreach (var way in from.nextWaypoint)
            {
                if (NeedsRoom(shape) && IsNarrow(way.Lane) && way != before.Now && way != before.Next) continue;
                if (isInside) MoveOnto(way);
                else (_route[1], _route[2]) = (way, way.nextWaypoint[0]);
                if (Vector3.Dot(LaneAhead(0).Direction, _axis) < 0.7f) continue;
                foreach (var beyond in (ReadOnlySpan<float>)[-MathF.Abs(shift) / SidewaysPerMetre, 0, StaysAsideBeyond])
                {
                    // Who leaves the junction among the oncoming would meet them face to face.
                    var meetsOncoming = beyond >= 0 && (shift == 0 || -shift > RoomToMiddle(ToEndOfCrossing() + 2));
                    if (meetsOncoming || !IsFreeAcross(shift, beyond)) continue;
                    // In the junction he lets those beside him pass. Whoever waited beside the queue before it would block those who come out.
                    if (isInside ? IsInSomebodysWay(shift) : !MayGoAround(shift, beyond))
                    {
                        Course = before;
                        return;
                    }
                    (_wantedAside, _asideBeyond, _blocked) = (shift, beyond, 0);
                    if (_junction is not null && isInside) CrossingNow = way.Lane;
                    return;
                }
            }
        Course = before;
        if (isInside) (_backUp, _blocked) = (RoomToSteer, 0);

        void MoveOnto(Waypoint way)
        {
            if (way == before.Now)
            {
                Course = before;
                return;
            }
            Choose(way);
            FindPlaceOnLane(_front);
        }
    }

    /// <summary>Asks for the junction with what stands in it already behind him in thought.</summary>
    private bool MayGoAround(float aside, float beyond)
    {
        var before = (_wantedAside, _asideBeyond, _gap, hittingObject);
        (_wantedAside, _asideBeyond, _gap, hittingObject) = (aside, beyond, 100, null);
        if (MayCross()) return true;
        (_wantedAside, _asideBeyond, _gap, hittingObject) = before;
        return false;
    }

    private bool IsFreeAcross(float aside, float beyond)
    {
        for (var ahead = 0f; aside != 0 && ahead < ToEndOfCrossing() + 4; ahead++)
        {
            var shift = AsideAt(ahead, aside, beyond);
            if (MathF.Abs(shift) > MathF.Max(0.5f, MathF.Abs(_aside)) && !Traffic.IsRoad(PointAhead(ahead, shift + MathF.Sign(shift) * _halfWidth))) return false;
        }
        return FirstTouch(aside, beyond, spare: 0.35f) is null;
    }

    /// <summary>
    /// Drives across the junction in thought, nose and tail included, and says after how many metres he would touch
    /// something that stands. With room to spare, queues that go the same way don't count: they will have moved on.
    /// </summary>
    private (float Ahead, object Who)? FirstTouch(float aside, float beyond, float spare, bool carsToo = true)
    {
        var end = ToEndOfCrossing() + MathF.Max(beyond, _wheelbase) + 4;
        var here = new Vector2(_front.X, _front.Z);
        var (rear, axis, swing) = (_rear, _axis, _swing);
        var now = BodyAt(_front, _axis);
        _standing.Clear();
        foreach (var (place, who) in Traffic.Users.AllStanding)
            if (who != Car && (carsToo || who is not AIVehicle) && Vector2.DistanceSquared(place.Middle, here) < (end + 6) * (end + 6))
                // Who is close to something already may keep the distance that he has.
                _standing.Add((place, MathF.Min(spare, now.GapTo(place) - 0.03f), who));
        if (_standing.Count == 0) return null;
        for (var ahead = 0f; ahead < end; ahead++)
        {
            var (point, way) = LaneAhead(ahead);
            if (ahead > 0) swing = SwingAfter(swing, 1, LaneAhead(ahead + 3).Direction, axis);
            point += RightOf(way) * (AsideAt(ahead, aside, beyond) + swing);
            // The rear cuts the corner, and the nose swings out.
            axis = Vector3.Normalize(point - rear);
            rear = point - axis * _wheelbase;
            var body = BodyAt(point, axis);
            foreach (var (place, room, who) in _standing)
                if (body.GapTo(place) < room && !(spare > 0 && IsQueuingAlong(who, way))) return (ahead, who);
        }
        return null;

        static bool IsQueuingAlong(object who, Vector3 way) => who is AIVehicle { IsQueuing: true } car && Vector3.Dot(car.Transform.Forward, way) > 0.5f;
    }

    private float ToEndOfCrossing() => LeftOfLane + (!IsInside ? _route[1].Lane.Length : 0);

    /// <summary>How far aside he will be so many metres ahead, if he starts to move over now.</summary>
    private float AsideAt(float ahead, float aside, float beyond)
    {
        var there = _aside + Math.Clamp(aside - _aside, -SidewaysPerMetre * ahead, SidewaysPerMetre * ahead);
        var back = MathF.Max(0, ahead - ToEndOfCrossing() - beyond) * SidewaysPerMetre;
        return there - Math.Clamp(there, -back, back);
    }

    /// <summary>How far to the left he stays on his own side of the road.</summary>
    private float RoomToMiddle(float ahead = 0)
    {
        var (at, _) = LaneAhead(ahead);
        var curve = (ahead > 0 ? _route[!IsInside ? 2 : 1] : _route[0]).Lane.Section.Curve;
        return Vector2.Distance(curve.At(curve.Nearest(new(at.X, at.Z)).Along).Position, new(at.X, at.Z)) - _halfWidth - 0.5f;
    }

    /// <summary>Whether a car is coming, from behind or towards him, round a bend too, who would have to brake if he moved over now.</summary>
    private bool IsInSomebodysWay(float aside)
    {
        const float seconds = 3.5f, width = 2.3f;
        var lane = _route[0].Lane;
        foreach (ref readonly var user in Traffic.Users.All)
        {
            if (user.Owner == Car || user.Velocity.LengthSquared() < 1) continue;
            var beside = lane.Nearest(user.Position);
            var (point, way) = lane.At(beside);
            var away = user.Position - point;
            if (MathF.Abs(away.Y) > 3 || MathF.Abs(Vector3.Dot(away, RightOf(way)) - aside) > width) continue;
            var (ahead, speed) = (beside - _along + Vector3.Dot(away, way), Vector3.Dot(user.Velocity, way));
            if (ahead < 0 ? speed - Speed > 2 && -ahead < (speed - Speed) * seconds + 4 : speed < -2 && ahead < (Speed + 3 - speed) * seconds) return true;
        }
        return false;
    }
}

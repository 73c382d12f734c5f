using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Drives a car along the lanes as people do: it keeps its distance, slows down for bends, waits for lights
/// and for drivers in a junction already, and goes round what stands in its way. The front wheels follow the
/// lane, the rear wheels are drawn after them.
/// </summary>
public sealed partial class LaneDriver(VehicleShape shape, float haste)
{
    private const int StepsBetweenLooks = 6;
    private const float Comfort = 2.2f, Braking = 3.2f, Headway = 1.1f, StandingGap = 1.8f, Sample = 2, SidewaysPull = 2.6f, RoomToSteer = 3.5f;
    private const float FarthestSight = 48, PatienceBehindObstacles = 2.5f, InAHurry = 1.35f;

    private readonly Waypoint[] _route = new Waypoint[3];
    private readonly float _wheelbase = shape.Wheels["wheel_rl"].Z - shape.Wheels["wheel_fl"].Z;
    private readonly float _nose = -shape.BodyMin.Z + shape.Wheels["wheel_fl"].Z;
    private readonly float _halfWidth = shape.BodyMax.X;
    private Vector3 _front, _rear, _axis = -Vector3.UnitZ;
    private float _along, _aside, _wantedAside, _swing;
    /// <summary>While he goes round something in a junction: metres beyond it until he turns back into his lane.</summary>
    private float? _asideBeyond;
    private float _backUp;
    /// <summary>Seconds for which he has stood before a junction that others keep free for him.</summary>
    private float _unusedLeave;
    private float _gap = 100, _leadSpeed, _slowest = 20, _blocked;
    private int _untilLook = Chance.Rules.Next(StepsBetweenLooks);
    private RightOfWay? _junction;
    private bool _isCrossing, _isPushed;

    public required TrafficController Traffic { get; init; }

    /// <summary>What others call this car when they look out for it.</summary>
    public required object Car { get; init; }

    /// <summary>Where the driver is heading: the end of his lane.</summary>
    public Waypoint targetWaypoint => _route[0];
    public float Speed { get; set; }
    public float Acceleration { get; private set; }
    /// <summary>Radians, positive to the left.</summary>
    public float Steering { get; private set; }

    /// <summary>The way across a junction that others leave free.</summary>
    public Lane? CrossingNow { get; set; }

    /// <summary>Takes more room in a junction than his lane.</summary>
    public bool IsGoingRound => _asideBeyond is not null && _wantedAside != 0;

    /// <summary>One more step and he would touch somebody.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Who stands in the way.</summary>
    public object? hittingObject { get; private set; }

    /// <summary>How long he has been kept standing by something that is not a light or a queue.</summary>
    public float m_ForwardBlockedTime => _blocked;
    public float StandingFor { get; private set; }

    /// <summary>Left is positive, 0 is straight on: where he will turn at the junction ahead or is turning now.</summary>
    public float NextTurn
    {
        get
        {
            var crossing = _route[0].Lane.Across is null ? _route[1].Lane : _route[0].Lane;
            return _route[0].Lane.Across is null && _route[0].Lane.Length - _along > 35 ? 0 : Waypoint.TurnOf(crossing);
        }
    }

    public void PutOn(Waypoint waypoint, float along)
    {
        LeaveJunction();
        Choose(waypoint);
        (_along, _aside, _wantedAside, _swing, _blocked, StandingFor) = (along, 0, 0, 0, 0, 0);
        var (position, direction) = waypoint.Lane.At(along);
        _front = position;
        _rear = along > _wheelbase ? waypoint.Lane.At(along - _wheelbase).Position : position - direction * _wheelbase;
        _axis = direction;
        (_asideBeyond, _backUp) = (null, 0);
        Speed = Limit() * 0.7f;
        (_gap, _leadSpeed, _slowest, _untilLook) = (100, 0, Speed, 0);
    }

    /// <summary>Takes the car from wherever it was pushed back to the lane that suits it best.</summary>
    public void Rejoin(Vector3 position, Vector3 forward)
    {
        LeaveJunction();
        _front = position - forward * shape.Wheels["wheel_fl"].Z;
        _rear = position - forward * shape.Wheels["wheel_rl"].Z;
        var best = float.PositiveInfinity;
        foreach (var waypoint in Traffic.waypoints)
        {
            if (waypoint.Lane.Across is not null || Vector3.DistanceSquared(waypoint.Lane.At(waypoint.Lane.Length / 2).Position, _front) > 400 * 400) continue;
            var along = waypoint.Lane.Nearest(_front + forward * 3);
            if (along > waypoint.Lane.Length - 3) continue;
            var (at, way) = waypoint.Lane.At(along);
            var cost = Vector3.Distance(at, _front) + 9 * (1 - Vector3.Dot(way, forward));
            if (cost >= best) continue;
            best = cost;
            Choose(waypoint);
            _along = along;
        }
        var (lane, direction) = targetWaypoint.Lane.At(_along);
        _along = Math.Clamp(_along + Vector3.Dot(_front - lane, direction), 0, targetWaypoint.Lane.Length - 1);
        (lane, direction) = targetWaypoint.Lane.At(_along);
        _aside = Vector3.Dot(_front - lane, RightOf(direction));
        (_wantedAside, _asideBeyond, _backUp, _swing, _blocked, StandingFor, Speed, _untilLook) = (0, null, 0, 0, 0, 0, 0, 0);
    }

    public void LeaveJunction()
    {
        _junction?.Leave(this);
        (_junction, _isCrossing) = (null, false);
    }

    /// <summary>Moves on by one step and says where the car is then.</summary>
    public (Vector3 Position, Quaternion Rotation) Step(float time)
    {
        if (--_untilLook <= 0)
        {
            _untilLook = StepsBetweenLooks;
            Look(time * StepsBetweenLooks);
        }
        var acceleration = MathF.Min(Follow(_gap, _leadSpeed), Follow(DistanceToLine(), 0));
        Acceleration = float.Lerp(Acceleration, acceleration, 0.25f);
        Speed = MathF.Max(0, Speed + acceleration * time);
        if (Speed < 0.05f && acceleration < 0.3f || IsHeld) Speed = 0;
        if (_backUp > 0) BackUp(time);
        _gap += (_leadSpeed - Speed) * time;
        StandingFor = MathF.Abs(Speed) < 0.3f ? StandingFor + time : 0;
        // Who got leave and then found the way closed gives it back.
        _unusedLeave = StandingFor > 0 && _junction is not null && !_isCrossing ? _unusedLeave + time : 0;
        if (_unusedLeave > 2)
        {
            LeaveJunction();
            (_wantedAside, _asideBeyond) = (0, null);
        }
        // Others may try to get past him meanwhile.
        if (StandingFor > PatienceInside && _isCrossing) LeaveJunction();
        Advance(MathF.Max(0, Speed) * time);
        return Pose(time);
    }

    /// <summary>Speeds up to the limit and keeps a distance that grows with the speed.</summary>
    private float Follow(float gap, float leadSpeed)
    {
        var wanted = MathF.Max(1, MathF.Min(Limit(), _slowest));
        var free = Comfort * (1 - MathF.Pow(Speed / wanted, 4));
        if (gap > 90) return MathF.Max(free, -Braking);
        var keep = StandingGap + MathF.Max(0, Speed * Headway + Speed * (Speed - leadSpeed) / (2 * MathF.Sqrt(Comfort * Braking)));
        var near = keep / MathF.Max(gap, 0.1f);
        return Math.Clamp(MathF.Min(free, Comfort) - Comfort * near * near, -9, Comfort);
    }

    private float Limit() => _route[0].Lane.Section.Road.SpeedLimitKmh / 3.6f * haste * (_route[0].Lane.Across is null ? 1 : 0.8f) * (_isPushed ? InAHurry : 1);

    /// <summary>To where he has to stop at the end of his lane; far away while he may drive on.</summary>
    private float DistanceToLine()
    {
        var lane = _route[0].Lane;
        if (lane.Across is not null || _junction is not null) return 100;
        var distance = lane.Length - _along - _nose + StandingGap;
        // A driver in the middle of it already does better to clear it.
        if (distance > 60 || distance < StandingGap - 3) return 100;
        var mayGo = _route[0].CanMoveToNext();
        if (mayGo && distance > 12 + Speed * 1.6f) return 100;
        return MayCross() ? 100 : distance;
    }

    private bool MayCross() => _route[0].CanMoveToNext() && HasRoomBehind() && !Traffic.Courtesy.MustWait(_route[1].Lane, _route[2].Lane, _front, _axis) && Enter();

    private bool Enter()
    {
        // Who queues behind a driver without leave would only block the way for both.
        if (hittingObject is AIVehicle { Driver.CrossingNow: null } && _gap < _route[0].Lane.Length - _along - _nose) return false;
        // Nor does one drive up to something that stands in the junction: others may still get past.
        if (IsJunctionBlocked || FirstTouch(_wantedAside, _asideBeyond ?? 0, 0) is not null) return false;
        var junction = Traffic.RightOfWayAt(_route[1].Lane.Across!);
        if (!junction.TryEnter(this, _route[1].Lane)) return false;
        _junction = junction;
        return true;
    }

    private bool IsJunctionBlocked => hittingObject is not null and not AIVehicle && MathF.Abs(_leadSpeed) < 0.5f && _gap < WayThrough();

    /// <summary>Metres until he would have left the junction.</summary>
    private float WayThrough() => _route[0].Lane.Length - _along + _route[1].Lane.Length + _wheelbase + 3;

    /// <summary>A driver who cannot leave a junction does not enter it.</summary>
    private bool HasRoomBehind()
    {
        var exit = _route[2].Lane;
        foreach (var other in Traffic.vehicles)
            if (other.Driver is { } driver && driver != this && driver.targetWaypoint.Lane == exit && driver.Speed < 1.5f
                && driver._along - driver._wheelbase - 1.2f < _nose + _wheelbase + 3) return false;
        return true;
    }

    private void Advance(float distance)
    {
        _along += distance;
        while (_along >= _route[0].Lane.Length)
        {
            _along -= _route[0].Lane.Length;
            (_route[0], _route[1]) = (_route[1], _route[2]);
            _route[2] = Onward(_route[1]);
            _isCrossing |= _route[0].Lane.Across is not null;
            // Nobody drives through a junction on the wrong side, unless there is something to go round.
            if (_route[0].Lane.Across is not null ? _asideBeyond is null : _asideBeyond <= 0) _wantedAside = 0;
            if (_route[0].Lane.Across is null) _asideBeyond = null;
        }
        if (_route[0].Lane.Across is not null && _asideBeyond < 0 && ToEndOfCrossing() < -_asideBeyond) _wantedAside = 0;
        // The junction is free again when the rear is out of it.
        if (_isCrossing && _route[0].Lane.Across is null && _along > MathF.Min(_wheelbase + 1.5f, _route[0].Lane.Length / 2)) LeaveJunction();
        _swing = SwingAfter(_swing, distance, LaneAhead(3).Direction, _axis);
        var sideways = distance * (Speed < 5 ? SidewaysPerMetre : 0.3f);
        _aside += Math.Clamp(_wantedAside - _aside, -sideways, sideways);
    }

    /// <summary>Long vehicles take bends wide, so that their rear wheels keep to the lane as well.</summary>
    private float SwingAfter(float swing, float distance, Vector3 ahead, Vector3 axis)
    {
        var bend = Vector3.Dot(ahead - axis, RightOf(axis)) / (_wheelbase + 3);
        var wide = bend * _wheelbase * _wheelbase / -2.6f;
        return swing + Math.Clamp(wide - swing, -distance * 0.22f, distance * 0.22f);
    }

    private (Vector3, Quaternion) Pose(float time)
    {
        var (lane, way) = _route[0].Lane.At(_along);
        var front = lane + RightOf(way) * (_aside + _swing);
        front.Y = Traffic.HeightAt(front);
        _rear.Y = Traffic.HeightAt(_rear);
        var axis = _axis = Vector3.Normalize(front - _rear);
        var moved = front - _front;
        if (moved.LengthSquared() > 1e-6f)
        {
            var turn = Vector3.Dot(Vector3.Normalize(moved), -RightOf(axis));
            Steering = float.Lerp(Steering, MathF.Asin(Math.Clamp(turn, -0.62f, 0.62f)), MathF.Min(1, time * 8));
        }
        _front = front;
        _rear = front - axis * _wheelbase;
        var right = RightOf(axis);
        var middle = _rear + axis * shape.Wheels["wheel_rl"].Z;
        var slope = Traffic.HeightAt(middle + right) - Traffic.HeightAt(middle - right);
        // Dives on the brakes and leans out of bends, as far as soft springs let it.
        var dive = axis + Vector3.UnitY * Math.Clamp(Acceleration * 0.005f, -0.025f, 0.012f);
        var lean = Math.Clamp(Steering * Speed * Speed / _wheelbase * 0.006f, -0.04f, 0.04f);
        var up = Vector3.Normalize(Vector3.Cross(right + Vector3.UnitY * (slope / 2 - lean), axis));
        return (middle, Rotations.Looking(dive, up));
    }

    private void Look(float time)
    {
        var reach = MathF.Min(FarthestSight, 10 + Speed * 2.6f);
        if (_route[0].Lane.Across is null && _route[0].Lane.Length - _along < 16) reach = MathF.Max(reach, MathF.Min(FarthestSight, WayThrough()));
        (_gap, _leadSpeed, hittingObject) = Scan(_wantedAside, 0, reach);
        if (hittingObject is null or AIVehicle && (_route[0].Lane.Across is not null || _route[0].Lane.Length - _along < 14 + Speed * 2) && FirstTouch(_wantedAside, _asideBeyond ?? 0, 0.1f, carsToo: false) is var (ahead, who) && ahead < _gap) (_gap, _leadSpeed, hittingObject) = (ahead, 0, who);
        // Behind what may not move again he leaves room to steer out.
        if (hittingObject is not null and not AIVehicle { IsQueuing: true } && MathF.Abs(_leadSpeed) < 0.5f && _wantedAside == 0) _gap = MathF.Max(0.05f, _gap - RoomToSteer);
        _slowest = _asideBeyond is null ? SlowestFor(reach) : MathF.Min(SpeedAround, SlowestFor(reach));
        _isPushed = Traffic.Courtesy.IsPushed(_front, _axis, Speed);
        // A driver who waits in a queue is no obstacle, but what stands about in the road is.
        var isObstacle = hittingObject is not null && _gap < 9 && MathF.Abs(_leadSpeed) < 0.5f && hittingObject is not AIVehicle { IsQueuing: true };
        _blocked = isObstacle || IsHeld ? _blocked + time : 0;
        if (_route[0].Lane.Across is not null ? _blocked > PatienceBehindObstacles : StandingFor > PatienceBehindObstacles && _route[0].Lane.Length - _along < 12 && IsJunctionBlocked) FindWayAcross();
        else if (_blocked > PatienceBehindObstacles && _route[0].Lane.Across is null) GoRound();
        else if (_wantedAside != 0 && Scan(0, -_wheelbase - 3, _asideBeyond is null ? 18 : WayThrough()).Who is null && (_asideBeyond is null || FirstTouch(0, 0, 0.35f) is null) && !IsInSomebodysWay(0)) (_wantedAside, _asideBeyond) = (0, null);
    }

    private (float Gap, float Speed, object? Who) Scan(float aside, float from, float to, float spare = 0)
    {
        var users = Traffic.Users.All;
        Span<int> near = stackalloc int[96];
        var count = 0;
        var middle = LaneAhead((from + to) / 2).Position;
        var reach = (to - from) / 2 + 4;
        for (var i = 0; i < users.Length && count < near.Length; i++)
            if (users[i].Owner != Car && Vector3.DistanceSquared(users[i].Position, middle) < reach * reach) near[count++] = i;
        if (count == 0) return (100, 0, null);
        for (var ahead = from; ahead <= to; ahead += Sample)
        {
            var shift = ahead > 0 ? _asideBeyond is { } beyond && aside == _wantedAside ? AsideAt(ahead, aside, beyond) : aside : float.Lerp(aside, _aside, 0.5f);
            var (point, way) = LaneAhead(ahead);
            point += RightOf(way) * shift;
            foreach (var i in near[..count])
            {
                ref readonly var user = ref users[i];
                var away = user.Position - point;
                var room = _halfWidth + user.Radius + 0.2f + spare;
                if (MathF.Abs(away.Y) > 3 || away.X * away.X + away.Z * away.Z > room * room) continue;
                // The wheel of a car just beside does not count as in front.
                var forward = Vector3.Dot(away, way);
                if (MathF.Abs(Vector3.Dot(away, RightOf(way))) > room - 0.15f) continue;
                return (MathF.Max(0.05f, ahead + forward - user.Radius - _nose), Vector3.Dot(user.Velocity, way), user.Owner);
            }
        }
        return (100, 0, null);
    }

    /// <summary>How fast he may be now to take the bends ahead in comfort.</summary>
    private float SlowestFor(float reach)
    {
        const float piece = 4;
        var slowest = 40f;
        var way = LaneAhead(0).Direction;
        for (var ahead = piece; ahead < reach; ahead += piece)
        {
            var next = LaneAhead(ahead).Direction;
            var bend = Vector3.Distance(way, next) / piece;
            way = next;
            if (bend < 0.01f) continue;
            slowest = MathF.Min(slowest, MathF.Sqrt(SidewaysPull / bend + 2 * Comfort * (ahead - piece)));
        }
        return slowest;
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
        }
        return _route[^1].Lane.At(_route[^1].Lane.Length);
    }

    private void Choose(Waypoint waypoint)
    {
        _route[0] = waypoint;
        _route[1] = Onward(waypoint);
        _route[2] = Onward(_route[1]);
    }

    /// <summary>Somewhere at random, but with a bus not into narrow streets.</summary>
    private Waypoint Onward(Waypoint from)
    {
        var next = from.GetNextWaypoint();
        for (var tries = 0; tries < 8 && NeedsRoom(shape) && from.Lane.Across is null && IsNarrow(next.nextWaypoint[0].Lane); tries++) next = from.GetNextWaypoint();
        return next;
    }

    public static bool NeedsRoom(VehicleShape shape) => shape.Size.Z > 6;
    public static bool IsNarrow(Lane lane) => lane.Section.Road.LanesEachWay < 2;

    /// <summary>For scripted plays: where it stands, for how long, and what keeps it.</summary>
    public override string ToString()
    {
        var lane = _route[0].Lane;
        var reason = hittingObject is { } other ? $"behind {(other as Component)?.Object.Name ?? (other as SceneObject)?.Name} {_gap:0.0} m" : _route[0].isTrafficRed ? "red" : "waits for its turn";
        return string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{shape.Name} @{_front.X:0},{_front.Z:0} {lane.Section.Road.Name}{(lane.Across is null ? $" {lane.Length - _along:0} m before its end" : " crossing")} {StandingFor:0} s, {reason}{(_junction is null ? "" : ", holds the junction")}{(_aside == 0 ? "" : $", {_aside:0.0} m aside")}");
    }

    private static Vector3 RightOf(Vector3 way) => Vector3.Normalize(Rotations.RightOf(way));
}

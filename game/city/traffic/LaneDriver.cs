using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Drives a car along the lanes as people do: it keeps its distance, slows down for bends, waits for lights
/// and for drivers in a junction already, and goes round what stands in its way. The front wheels follow the
/// lane, the rear wheels are drawn after them.
/// </summary>
public sealed partial class LaneDriver(VehicleShape shape, float haste)
{
    private const float Comfort = 2.2f, Braking = 3.2f, Headway = 1.1f, StandingGap = 1.8f, InAHurry = 1.35f;

    private readonly float _wheelbase = shape.Wheels["wheel_rl"].Z - shape.Wheels["wheel_fl"].Z;
    private readonly float _nose = -shape.BodyMin.Z + shape.Wheels["wheel_fl"].Z;
    private readonly float _halfWidth = shape.BodyMax.X;
    private Vector3 _front, _rear, _axis = -Vector3.UnitZ;
    private float _along, _aside, _wantedAside, _swing;
    /// <summary>While he goes round something in a junction: metres beyond it until he turns back into his lane.</summary>
    private float? _asideBeyond;
    private float _backUp;
    private bool _isPushed;

    public required TrafficController Traffic { get; init; }

    /// <summary>What others call this car when they look out for it.</summary>
    public required object Car { get; init; }

    /// <summary>Where the driver is heading: the end of his lane.</summary>
    public Waypoint targetWaypoint => _route[0];
    public float Speed { get; set; }
    public float Acceleration { get; private set; }
    /// <summary>Radians, positive to the left.</summary>
    public float Steering { get; private set; }

    /// <summary>Takes more room in a junction than his lane.</summary>
    public bool IsGoingRound => IsOnOwnWay || _asideBeyond is not null && _wantedAside != 0;

    /// <summary>One more step and he would touch somebody.</summary>
    public bool IsHeld { get; set; }

    public float StandingFor { get; private set; }

    public void PutOn(Waypoint waypoint, float along)
    {
        LeaveJunction();
        Choose(waypoint);
        (_along, _aside, _wantedAside, _swing, _blocked, StandingFor) = (along, 0, 0, 0, 0, 0);
        var (position, direction) = waypoint.Lane.At(along);
        _front = position;
        _rear = along > _wheelbase ? waypoint.Lane.At(along - _wheelbase).Position : position - direction * _wheelbase;
        _axis = direction;
        (_asideBeyond, _backUp, _waited) = (null, 0, 0);
        // He comes along at the speed of one who has seen the queue ahead for a while, and the junction, which may be taken.
        (_gap, _leadSpeed, hittingObject) = Scan(0, 0, FarthestSight);
        Speed = MathF.Min(Limit() * 0.7f, MathF.Min(MathF.Max(0, _leadSpeed) + FastestBefore(_gap - StandingGap), FastestBefore(LeftOfLane - _nose)));
        (_slowest, _untilLook) = (Speed, 0);
    }

    /// <summary>Takes the car from wherever it was pushed back to the lane that suits it best.</summary>
    public void Rejoin(Vector3 position, Vector3 forward)
    {
        LeaveJunction();
        (_waited, _swing) = (0, 0);
        _front = position - forward * shape.Wheels["wheel_fl"].Z;
        _rear = position - forward * shape.Wheels["wheel_rl"].Z;
        var best = float.PositiveInfinity;
        foreach (var waypoint in Traffic.waypoints)
        {
            if (Vector3.DistanceSquared(waypoint.Lane.At(waypoint.Lane.Length / 2).Position, _front) > 400 * 400) continue;
            var (at, way) = waypoint.Lane.At(waypoint.Lane.Nearest(_front));
            var cost = Vector3.Distance(at, _front) + 9 * (1 - Vector3.Dot(way, forward));
            if (cost >= best) continue;
            best = cost;
            Choose(waypoint);
        }
        FindPlaceOnLane(_front);
        (_wantedAside, _asideBeyond, _backUp, _blocked, StandingFor, Speed, _untilLook) = (0, null, 0, 0, 0, 0, 0);
        if (IsInside) BeInJunction();
    }

    /// <summary>Where a car that was pushed aside will be on its lane again.</summary>
    public Vector3 BackOnLane => LaneAhead(MathF.Abs(_aside) / SidewaysAtSpeed).Position;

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
        if (Speed < 0.3f) _waited += time;
        GiveBackUnusedLeave(time);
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

    /// <summary>From which he can still stop in so many metres.</summary>
    private static float FastestBefore(float distance) => MathF.Sqrt(2 * Braking * MathF.Max(0, distance));

    private float Limit() => _route[0].Lane.Section.Road.SpeedLimitKmh / 3.6f * haste * (IsInside ? 0.8f : 1) * (_isPushed ? InAHurry : 1);

    private void Advance(float distance)
    {
        _along += distance;
        while (_along >= _route[0].Lane.Length)
        {
            _along += _joinsAt - _route[0].Lane.Length;
            (_joinsAt, _waited) = (0, 0);
            (_route[0], _route[1]) = (_route[1], _route[2]);
            _route[2] = Onward(_route[1]);
            if (IsInside) BeInJunction();
            // Nobody drives through a junction on the wrong side, unless there is something to go round.
            if (IsInside ? _asideBeyond is null : _asideBeyond <= 0) _wantedAside = 0;
            if (!IsInside) _asideBeyond = null;
        }
        if (IsInside && _asideBeyond < 0 && ToEndOfCrossing() < -_asideBeyond) _wantedAside = 0;
        // The junction is free again when the rear is out of it.
        if (_isCrossing && !IsInside && _along > MathF.Min(_wheelbase + 1.5f, _route[0].Lane.Length / 2)) LeaveJunction();
        // Beside others who wait he keeps to his lane until he may turn.
        var ahead = !IsInside && _junction is null ? MathF.Min(3, LeftOfLane) : 3;
        _swing = SwingAfter(_swing, distance, LaneAhead(ahead).Direction, _axis);
        var sideways = distance * (Speed < 5 ? SidewaysPerMetre : SidewaysAtSpeed);
        _aside += Math.Clamp(_wantedAside - _aside, -sideways, sideways);
    }

    /// <summary>For scripted plays: where it stands, for how long, and what keeps it.</summary>
    public override string ToString()
    {
        var where = IsInside ? "crossing" : $"{LeftOfLane:0} m before its end";
        var reason = hittingObject is { } other ? $"behind {(other as Component)?.Object.Name ?? (other as SceneObject)?.Name} {_gap:0.0} m" : _route[0].isTrafficRed ? "red" : "waits for its turn";
        var more = $"{(_junction is null ? "" : ", holds the junction")}{(IsOnOwnWay ? ", on his own way" : "")}{(_aside == 0 ? "" : $", {_aside:0.0} m aside")}";
        return FormattableString.Invariant($"{shape.Name} @{_front.X:0},{_front.Z:0} {_route[0].Lane.Section.Road.Name} {where} {StandingFor:0} s, {reason}{more}");
    }

    private static Vector3 RightOf(Vector3 way) => Vector3.Normalize(Rotations.RightOf(way));
}

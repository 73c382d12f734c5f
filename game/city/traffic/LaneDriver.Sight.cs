namespace Game.City;

/// <summary>What he sees of the road ahead, and what he makes of it. He looks up several times a second.</summary>
public sealed partial class LaneDriver
{
    private const int StepsBetweenLooks = 6;
    private const float Sample = 2, SidewaysPull = 2.6f, FarthestSight = 48, PatienceBehindObstacles = 2.5f;

    private int _untilLook = Chance.Rules.Next(StepsBetweenLooks);
    private float _gap = 100, _leadSpeed, _slowest = 20, _blocked;

    /// <summary>Who stands in the way.</summary>
    public object? hittingObject { get; private set; }

    /// <summary>How long he has been kept standing by something that is not a light or a queue.</summary>
    public float m_ForwardBlockedTime => _blocked;

    private bool IsLeadStanding => MathF.Abs(_leadSpeed) < 0.5f;

    /// <summary>A driver who waits in a queue is no obstacle, but what stands about in the road is.</summary>
    private bool IsBehindObstacle => hittingObject is not null and not AIVehicle { IsQueuing: true } && IsLeadStanding;

    /// <summary>Two who wait for each other would wait forever.</summary>
    private bool IsWaitingForEachOther => IsLeadStanding && hittingObject is AIVehicle { Driver: var other } && other.hittingObject == Car;

    private void Look(float time)
    {
        var reach = MathF.Min(FarthestSight, 10 + Speed * 2.6f);
        if (!IsInside && LeftOfLane < 16) reach = MathF.Max(reach, MathF.Min(FarthestSight, WayThrough()));
        SeeWhoIsAhead(reach);
        _slowest = SlowestFor(reach);
        if (_asideBeyond is not null) _slowest = MathF.Min(SpeedAround, _slowest);
        _isPushed = Traffic.Courtesy.IsPushed(_front, _axis, Speed);
        var isBlocked = IsHeld || _gap < 9 && (IsBehindObstacle || IsWaitingForEachOther);
        _blocked = isBlocked ? _blocked + time : 0;
        FindWayPast();
    }

    private void SeeWhoIsAhead(float reach)
    {
        (_gap, _leadSpeed, hittingObject) = Scan(_wantedAside, 0, reach);
        var isAtJunction = IsInside || LeftOfLane < 14 + Speed * 2;
        // In a bend the corners of his car reach further than his lane.
        if (isAtJunction && hittingObject is null or AIVehicle && FirstTouch(_wantedAside, _asideBeyond ?? 0, 0.1f, carsToo: false) is var (ahead, who) && ahead < _gap)
            (_gap, _leadSpeed, hittingObject) = (ahead, 0, who);
        // Behind what may not move again he leaves room to steer out.
        if (IsBehindObstacle && _wantedAside == 0) _gap = MathF.Max(0.05f, _gap - RoomToSteer);
    }

    /// <summary>Who comes first on the way ahead if he drives so many metres to the right of his lane.</summary>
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
            var (point, way) = LaneAhead(ahead);
            point += RightOf(way) * ShiftAt(ahead);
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

        float ShiftAt(float ahead)
        {
            if (ahead <= 0) return float.Lerp(aside, _aside, 0.5f);
            return _asideBeyond is { } beyond && aside == _wantedAside ? AsideAt(ahead, aside, beyond) : aside;
        }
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
}

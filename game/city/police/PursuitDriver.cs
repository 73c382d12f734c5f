using Engine.Navigation;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Drives a real car to somewhere as fast as the way allows, past others and round houses, with the same pedals
/// and the same tyres as the player. Whatever it gets stuck at, it backs out of.
/// </summary>
public sealed class PursuitDriver(RaceCarPhysics car, PathFinder paths)
{
    private const float SecondsBetweenPlans = 0.35f, Grip = 9, Braking = 7.5f, Stretch = 6, FarthestSight = 90;
    private const float PatienceAtWalls = 0.5f, BackingTime = 2.4f, FurthestBack = 4.5f;
    /// <summary>Metres from the car's middle to what its nose stands against, and the room that it leaves around that.</summary>
    private const float Nose = 3, RoomAroundHurdle = 2.6f;

    /// <summary>Metres to the right of the way at which there may be a gap.</summary>
    private static readonly float[] Gaps = [0, 1.4f, -1.4f, 2.8f, -2.8f, 4.2f, -4.2f];

    private readonly List<Vector3> _way = [];
    private int _next;
    private float _untilPlan, _held, _backing, _backed, _backwards, _aside, _wantedAside, _untilLook, _clear = FarthestSight;

    /// <summary>What it was last held up by, such as a wreck, which is on no map.</summary>
    private Vector3? _hurdle;

    /// <summary>Whom it need not keep clear of.</summary>
    public object? Quarry { get; set; }

    /// <summary>The last way did not lead all the way.</summary>
    public bool CanReach { get; private set; } = true;
    /// <summary>Seconds for which it has not got on although it wanted to.</summary>
    public float StuckFor { get; private set; }

    public void Forget()
    {
        _way.Clear();
        _hurdle = null;
        (_next, _untilPlan) = (0, 0);
        (_aside, _wantedAside) = (0, 0);
        (_held, _backing, StuckFor) = (0, 0, 0);
        CanReach = true;
    }

    /// <summary>Stays where it is.</summary>
    public void Stop()
    {
        (car.throttleInput, car.brakeInput, car.steerInput) = (0, 1, 0);
        car.handbrakeInput = car.Along < 4 ? 1 : 0;
        (_held, _backing, StuckFor) = (0, 0, 0);
    }

    /// <param name="fastest">Metres a second.</param>
    public void DriveTo(Vector3 goal, float fastest, float time)
    {
        Plan(goal, time);
        var position = car.Transform.Position;
        var speed = MathF.Abs(car.Along);
        LookForGap(speed, time);
        var reach = 5 + speed * 0.5f;
        var (aim, way) = Ahead(reach);
        aim += Rotations.RightOf(way) * _aside;
        var local = car.Transform.DirectionToLocal(aim - position);
        var angle = MathF.Atan2(local.X, -local.Z);
        if (BacksOut(angle, fastest, time)) return;

        var bend = MathF.Atan(2 * car.Steering.Wheelbase * MathF.Sin(Math.Clamp(angle, -1.5f, 1.5f)) / MathF.Max(3, new Vector2(local.X, local.Z).Length()));
        var wanted = MathF.Abs(angle) > 1.5f ? MathF.Sign(angle) : Math.Clamp(bend / car.Steering.LimitAt(speed), -1, 1);
        car.steerInput = car.Steering.Follow(car.steerInput, wanted, car.Along, time);

        var safe = MathF.Min(fastest, MathF.Min(SafeInBends(), SafeBehindOthers()));
        // Turned the wrong way it does not race off first.
        if (MathF.Abs(angle) > 0.9f) safe = MathF.Min(safe, 7);
        var excess = car.Along - safe;
        car.throttleInput = Math.Clamp(0.3f - excess * 0.5f, 0, 1);
        car.brakeInput = Math.Clamp((excess - 1) * 0.35f, 0, 1);
        // The tail comes round by itself in a tight turn.
        car.handbrakeInput = MathF.Abs(angle) > 0.8f && car.Along > 9 ? 1 : 0;
    }

    private void Plan(Vector3 goal, float time)
    {
        _untilPlan -= time;
        if (_untilPlan > 0 && _way.Count > 1) return;
        var far = Vector3.Distance(goal, car.Transform.Position);
        // The whole town need not be searched so often.
        _untilPlan = SecondsBetweenPlans * (1 + far / 100);
        // Into a yard or onto a roof no car gets: this one goes as near as it can.
        if (!paths.Grid.IsOpen(goal) && paths.Grid.Nearest(goal, FarthestSight) is var (column, row)) goal = paths.Grid.MiddleOf(column, row);
        CanReach = paths.Find(car.Transform.Position, goal, _way);
        if (_way.Count == 0) _way.Add(car.Transform.Position);
        _way[0] = car.Transform.Position;
        if (_way.Count == 1) _way.Add(goal);
        _next = 1;
    }

    /// <summary>A point of the way so many metres on, and the way's direction there.</summary>
    private (Vector3 Point, Vector3 Direction) Ahead(float distance)
    {
        var here = car.Transform.Position;
        // What lies behind him is done with.
        while (_next < _way.Count - 1 && Vector3.Dot(here - _way[_next], Flat(_way[_next] - _way[_next - 1])) > 0) _next++;
        var direction = Flat(_way[_next] - _way[_next - 1]);
        var from = _way[_next - 1] + direction * MathF.Max(0, Vector3.Dot(here - _way[_next - 1], direction));
        for (var i = _next; i < _way.Count; i++)
        {
            direction = Flat(_way[i] - from);
            var length = Vector3.Distance(from, _way[i]);
            if (distance <= length || i == _way.Count - 1) return (from + direction * MathF.Min(distance, length), direction);
            distance -= length;
            from = _way[i];
        }
        return (_way[^1], direction);
    }

    private float SafeInBends()
    {
        var safe = 99f;
        var before = Ahead(0).Direction;
        for (var distance = Stretch; distance < FarthestSight; distance += Stretch)
        {
            var direction = Ahead(distance).Direction;
            var bend = MathF.Acos(Math.Clamp(Vector3.Dot(before, direction), -1, 1));
            before = direction;
            if (bend < 0.03f) continue;
            // A corner is cut over some metres before and after it.
            var there = MathF.Max(6, MathF.Sqrt(Grip * 16 / bend));
            safe = MathF.Min(safe, MathF.Sqrt(there * there + 2 * Braking * MathF.Max(0, distance - Stretch)));
        }
        return safe;
    }

    private float SafeBehindOthers() => _clear >= FarthestSight ? 99 : _clear < 4 ? 1 : MathF.Sqrt(2 * Braking * (_clear - 3)) + 2;

    private void LookForGap(float speed, float time)
    {
        _aside += Math.Clamp(_wantedAside - _aside, -time * 5, time * 5);
        _untilLook -= time;
        if (_untilLook > 0) return;
        _untilLook = 0.12f;
        var reach = Math.Clamp(speed * 1.6f, 10, FarthestSight - 1);
        var (best, most) = (0f, -1f);
        foreach (var gap in Gaps)
        {
            var clear = ClearAhead(gap, reach, speed);
            // A driver who has chosen a side keeps to it.
            var worth = clear - MathF.Abs(gap) * 1.5f - MathF.Abs(gap - _wantedAside);
            if (worth <= most) continue;
            (best, most, _clear) = (gap, worth, clear >= reach ? FarthestSight : clear);
        }
        _wantedAside = best;
    }

    private float ClearAhead(float aside, float reach, float speed)
    {
        var users = TrafficController.Instance is { } traffic ? traffic.Users.All : default;
        for (var distance = 5f; distance < reach; distance += 3)
        {
            var (point, way) = Ahead(distance);
            point += Rotations.RightOf(way) * (distance < 8 ? float.Lerp(_aside, aside, 0.5f) : aside);
            if (aside != 0 && !paths.Grid.IsOpen(point)) return distance;
            if (_hurdle is { } hurdle && Vector3.Distance(hurdle, point) < RoomAroundHurdle) return distance;
            var later = distance / MathF.Max(speed, 4);
            foreach (ref readonly var user in users)
            {
                if (user.Owner == car.Object || user.Owner == Quarry) continue;
                var away = user.Position + user.Velocity * later - point;
                var room = user.Radius + 1.25f;
                if (away.X * away.X + away.Z * away.Z < room * room && MathF.Abs(away.Y) < 3) return distance;
            }
        }
        return reach;
    }

    /// <summary>Nose to a wall he goes back a little, with the wheels turned so that he faces his way after it.</summary>
    private bool BacksOut(float angle, float fastest, float time)
    {
        var isHeld = _backing <= 0 && MathF.Abs(car.Along) < 0.8f && fastest > 2 && _clear > 4;
        _held = isHeld ? _held + time : 0;
        StuckFor = MathF.Abs(car.Along) < 2.5f && fastest > 2 ? StuckFor + time : MathF.Max(0, StuckFor - time * 3);
        if (_held > PatienceAtWalls)
        {
            (_backing, _backed, _backwards) = (BackingTime, 0, angle >= 0 ? -1 : 1);
            _hurdle = car.Transform.Position + car.Transform.Forward * Nose;
        }
        if (_backing <= 0)
        {
            if (car.direction == -1) car.Gearbox.GearShiftTo(0);
            return false;
        }
        _backing -= time;
        _backed += MathF.Max(0, -car.Along) * time;
        // Far enough to get round, or pointing the right way already.
        if (_backed > FurthestBack || _backed > 1.5f && MathF.Abs(angle) < 0.35f) _backing = 0;
        if (car.direction == 1) car.Gearbox.GearShiftTo(-1);
        (car.throttleInput, car.brakeInput, car.handbrakeInput) = (car.direction == -1 ? 1 : 0, 0, 0);
        car.steerInput = car.Steering.Follow(car.steerInput, _backwards, car.Along, time);
        return true;
    }

    private static Vector3 Flat(Vector3 way) => way with { Y = 0 } is var level && level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) : -Vector3.UnitZ;
}

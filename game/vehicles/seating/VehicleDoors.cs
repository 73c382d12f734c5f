using Engine.Physics;

namespace Game.Vehicles;

public enum DoorSide { Left, Right }

/// <summary>The doors of a car, and where around it there is room to stand.</summary>
public sealed class VehicleDoors : Component
{
    /// <summary>No step down from a seat is higher.</summary>
    private const float HighestStep = 1.3f;

    public required RaceCarPhysics Car { get; init; }
    public required VehicleShape Shape { get; init; }

    public Vector3 currentOutPos { get; private set; }

    /// <summary>Beside the door, level with the car even when that lies on its roof.</summary>
    /// <param name="seat">To which that door leads. The driver's is 0.</param>
    public Vector3 PointOf(DoorSide side, int seat = 0) => Around(Shape.ExitOf(seat, side));

    public DoorSide GetNearestDoorSide(Vector3 position) =>
        Vector3.DistanceSquared(PointOf(DoorSide.Left), position) < Vector3.DistanceSquared(PointOf(DoorSide.Right), position) ? DoorSide.Left : DoorSide.Right;

    /// <summary>Nobody can ride along, so that most jobs are not to be had.</summary>
    public bool noMissions => Shape.Seats.Length < 2;

    /// <summary>Straight to the door from its own side, else around the nearer end of the car.</summary>
    /// <param name="seat">To which that door leads.</param>
    public void FindWay(Vector3 from, DoorSide side, List<Vector3> way, int seat = 0)
    {
        var half = Shape.Size / 2 + new Vector3(0.45f, 0, 0.45f);
        var here = Transform.ToLocal(from);
        var sign = side == DoorSide.Left ? -1 : 1;
        if (here.X * sign < half.X - 0.5f)
        {
            var end = here.Z < 0 ? -half.Z : half.Z;
            if (here.X * sign < 0 && MathF.Abs(here.Z) < half.Z) way.Add(Transform.ToWorld(new Vector3(-sign * half.X, 0, end)));
            way.Add(Transform.ToWorld(new Vector3(sign * half.X, 0, end)));
        }
        way.Add(PointOf(side, seat));
    }

    /// <summary>The same from a door to where somebody wants to go; none when the car stands on that.</summary>
    public List<Vector3> FindWayOn(DoorSide side, int seat, Vector3 goal)
    {
        var way = new List<Vector3>();
        var (there, half) = (Transform.ToLocal(goal), Shape.Size / 2);
        if (MathF.Abs(there.X) < half.X && MathF.Abs(there.Z) < half.Z) return way;
        FindWay(goal, side, way, seat);
        way[^1] = goal;
        way.Reverse(0, way.Count - 1);
        return way;
    }

    public bool StandsOn(Vector3 place)
    {
        var there = Transform.ToLocal(place) with { Y = 0 };
        return Ground.Meets(there, there);
    }

    /// <summary>The corner that somebody who walks round the car makes for next; none when it isn't in his way, or his goal is on it.</summary>
    public Vector3? CornerBefore(Vector3 from, Vector3 goal)
    {
        const float beside = 0.5f, roundAnother = 100;
        var (here, there, half) = (Transform.ToLocal(from) with { Y = 0 }, Transform.ToLocal(goal) with { Y = 0 }, Shape.Size / 2);
        var body = Ground;
        if (!body.Meets(here, there) || StandsOn(goal)) return null;
        var (next, shortest) = (default(Vector3?), float.PositiveInfinity);
        foreach (var (right, back) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            var corner = new Vector3(right * (half.X + beside), 0, back * (half.Z + beside));
            var way = Vector3.Distance(here, corner) + Vector3.Distance(corner, there) + (body.Meets(corner, there) ? roundAnother : 0);
            if (way >= shortest || body.Meets(here, corner)) continue;
            (next, shortest) = (Transform.ToWorld(corner), way);
        }
        return next;
    }

    public bool IsFree(DoorSide side, int seat = 0) => Shape.LeadsTo(seat, side) && FindRoom(PointOf(side, seat), out _);

    /// <summary>Where a driver who gets out will stand: left, right, anywhere around, or on the roof.</summary>
    public Vector3 OutPosPlayer(out DoorSide side) => currentOutPos = FindPlaceOutside(0, DoorSide.Left, out side);

    /// <summary>The same for a passenger: of his doors, the one nearest to where he wants to go comes first.</summary>
    public Vector3 OutPosPassenger(Vector3 goal, out DoorSide side) => FindPlaceOutside(Shape.PassengersSeat, GetNearestDoorSide(goal), out side);

    /// <summary>The door on that side, or the other one where this can't be reached.</summary>
    /// <param name="seat">To which it should lead.</param>
    public DoorSide SideTowards(Vector3 position, int seat = 0)
    {
        var nearest = GetNearestDoorSide(position);
        return !Shape.LeadsTo(seat, nearest) || !IsFree(nearest, seat) && IsFree(1 - nearest, seat) ? 1 - nearest : nearest;
    }

    private Vector3 FindPlaceOutside(int seat, DoorSide first, out DoorSide side)
    {
        if (!Shape.LeadsTo(seat, first)) first = 1 - first;
        foreach (var door in (ReadOnlySpan<DoorSide>)[first, 1 - first])
        {
            side = door;
            if (Shape.LeadsTo(seat, door) && FindRoom(PointOf(door, seat), out var beside)) return beside;
        }
        side = first;
        for (var away = 0.6f; away < 6; away += 0.9f)
            for (var corner = 0; corner < 12; corner++)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / 12);
                if (!Shape.LeadsTo(seat, cos < 0 ? DoorSide.Left : DoorSide.Right)) continue;
                var point = Around(new Vector3(cos * (Shape.Size.X / 2 + away), 0, sin * (Shape.Size.Z / 2 + away)));
                if (FindRoom(point, out var place)) return place;
            }
        return Transform.Position + Vector3.UnitY * (Shape.Size.Y + 0.1f);
    }

    /// <summary>What the car takes up of it, and whoever brushes past.</summary>
    private Bounds Ground => new Bounds(-Shape.Size / 2, Shape.Size / 2).Grown(0.15f);

    private Vector3 Around(Vector3 local) => Transform.Position + Vector3.Transform(local, Rotations.Yaw(Transform.Yaw));

    /// <summary>Ground to stand on near this height, nothing in the way, and no wall between there and the car.</summary>
    private bool FindRoom(Vector3 point, out Vector3 place)
    {
        place = point;
        var looking = new Looking(GameLayers.AllButPlayer | LayerMask.Of(GameLayers.Edge), Ignore: Car.Body);
        if (!PhysicsWorld.Raycast(point + Vector3.UnitY * 1.2f, -Vector3.UnitY, 1.2f + HighestStep, out var ground, looking) || ground.Normal.Y < 0.7f) return false;
        place = ground.Point + Vector3.UnitY * 0.03f;
        return Room.ForPerson(ground.Point, Car.Body) && !PhysicsWorld.Blocked(Transform.Position + Vector3.UnitY * 1.1f, ground.Point + Vector3.UnitY * 1.05f, looking);
    }
}

using Engine.Physics;

namespace Game.Vehicles;

public enum DoorSide { Left, Right }

/// <summary>The doors of a car, and where around it there is room to stand.</summary>
public sealed class VehicleDoors : Component
{
    private const float BodyRadius = 0.28f, BodyHeight = 1.7f;
    /// <summary>No step down from a seat is higher.</summary>
    private const float HighestStep = 1.3f;

    private static readonly List<Collider> Found = [];

    public required RaceCarPhysics Car { get; init; }
    public required VehicleShape Shape { get; init; }

    public Vector3 currentOutPos { get; private set; }

    /// <summary>Beside the door, level with the car even when that lies on its roof.</summary>
    public Vector3 PointOf(DoorSide side) => Around(Shape.Exits[(int)side]);

    public DoorSide GetNearestDoorSide(Vector3 position) =>
        Vector3.DistanceSquared(PointOf(DoorSide.Left), position) < Vector3.DistanceSquared(PointOf(DoorSide.Right), position) ? DoorSide.Left : DoorSide.Right;

    /// <summary>Nobody and nothing can ride along, so that no job is to be had.</summary>
    public bool noMissions => Shape.Seats.Length < 2;

    /// <summary>Straight to the door from its own side, else around the nearer end of the car.</summary>
    public void FindWay(Vector3 from, DoorSide side, List<Vector3> way)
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
        way.Add(PointOf(side));
    }

    public bool IsFree(DoorSide side) => FindRoom(PointOf(side), out _);

    /// <summary>Where a driver who gets out will stand: left, right, anywhere around, or on the roof.</summary>
    public Vector3 OutPosPlayer(out DoorSide side) => currentOutPos = FindPlaceOutside(DoorSide.Left, out side);

    /// <summary>The same for a passenger: his own door comes first.</summary>
    public Vector3 OutPosPassenger(out DoorSide side) => FindPlaceOutside(DoorSide.Right, out side);

    /// <summary>The door on that side, or the other one where this can't be reached.</summary>
    public DoorSide SideTowards(Vector3 position) => Reachable(GetNearestDoorSide(position));

    /// <summary>A passenger walks round the car rather than climb over its driver.</summary>
    public DoorSide PassengersSide => Reachable(DoorSide.Right);

    private DoorSide Reachable(DoorSide wanted) => !IsFree(wanted) && IsFree(1 - wanted) ? 1 - wanted : wanted;

    private Vector3 FindPlaceOutside(DoorSide first, out DoorSide side)
    {
        foreach (var door in (ReadOnlySpan<DoorSide>)[first, 1 - first])
        {
            side = door;
            if (FindRoom(PointOf(door), out var beside)) return beside;
        }
        side = first;
        for (var away = 0.6f; away < 6; away += 0.9f)
            for (var corner = 0; corner < 12; corner++)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / 12);
                var point = Around(new Vector3(cos * (Shape.Size.X / 2 + away), 0, sin * (Shape.Size.Z / 2 + away)));
                if (FindRoom(point, out var place)) return place;
            }
        return Transform.Position + Vector3.UnitY * (Shape.Size.Y + 0.1f);
    }

    private Vector3 Around(Vector3 local) => Transform.Position + Vector3.Transform(local, Rotations.Yaw(Transform.Yaw));

    /// <summary>Ground to stand on near this height, nothing in the way, and no wall between there and the car.</summary>
    private bool FindRoom(Vector3 point, out Vector3 place)
    {
        place = point;
        var looking = new Looking(GameLayers.AllButPlayer, Ignore: Car.Body);
        if (!PhysicsWorld.Raycast(point + Vector3.UnitY * 1.2f, -Vector3.UnitY, 1.2f + HighestStep, out var ground, looking) || ground.Normal.Y < 0.7f) return false;
        place = ground.Point + Vector3.UnitY * 0.03f;
        Found.Clear();
        var middle = ground.Point + Vector3.UnitY * (0.2f + BodyHeight / 2);
        return PhysicsWorld.OverlapCapsule(middle, BodyRadius, BodyHeight, Found, looking) == 0 &&
            !PhysicsWorld.Blocked(Transform.Position + Vector3.UnitY * 1.1f, middle, looking);
    }
}

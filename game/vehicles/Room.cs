using Engine.Physics;
using Game.World;

namespace Game.Vehicles;

/// <summary>
/// Whoever puts a car, a person or a thing into the town asks here first whether there is room: no wall may be there, no
/// thing of the streets, no person, and no car, whosever it is.
/// </summary>
public static class Room
{
    /// <summary>Metres above the ground: kerbs and slopes are in nobody's way.</summary>
    private const float Kerb = 0.45f, Step = 0.2f;
    private const float BodyRadius = 0.28f, BodyHeight = 1.7f;
    /// <summary>Metres between two cars that stand side by side.</summary>
    private const float Gap = 0.7f;

    private static readonly LayerMask InCarsWay =
        LayerMask.Of(GameLayers.World, GameLayers.Player, GameLayers.Vehicle, GameLayers.Character, GameLayers.Prop, GameLayers.Furniture, GameLayers.Edge);

    private static readonly List<Collider> Found = [];

    /// <summary>
    /// Far from the hero the things of the streets and the people at work can't be touched. Whoever looks after them says here whether
    /// one of them takes up some of a space.
    /// </summary>
    public static List<Func<TakenRoom, bool>> UntouchedThings { get; } = [];
    public static List<Func<TakenRoom, bool>> UntouchedPeople { get; } = [];

    /// <param name="itself">The body of a car that is there already, and may stay.</param>
    /// <param name="dent">Metres by which it may lean against things, but not against people.</param>
    public static bool ForCar(VehicleShape shape, Vector3 place, Quaternion rotation, Rigidbody? itself = null, float dent = 0)
    {
        var whole = new Bounds(shape.BodyMin with { Y = MathF.Max(shape.BodyMin.Y, Kerb) }, shape.BodyMax);
        var body = whole.Grown(-dent);
        return PhysicsWorld.OverlapBox(place + Vector3.Transform(body.Centre, rotation), body.Size, rotation, Found, new Looking(InCarsWay, Ignore: itself)) == 0
            && !IsTaken(UntouchedThings, TakenRoom.Of(place + Vector3.Transform(body.Centre, rotation), body.Size, rotation))
            && !IsTaken(UntouchedPeople, TakenRoom.Of(place + Vector3.Transform(whole.Centre, rotation), whole.Size, rotation));
    }

    /// <summary>For a part of the town that comes back to its place: nobody may be there, and no car.</summary>
    public static bool ForThing(Vector3 middle, Vector3 size, Quaternion rotation) =>
        PhysicsWorld.OverlapBox(middle, size, rotation, Found, LayerMask.Of(GameLayers.Player, GameLayers.Vehicle, GameLayers.Character)) == 0
        && !IsTaken(UntouchedPeople, TakenRoom.Of(middle, size, rotation));

    /// <param name="feet">On the ground.</param>
    /// <param name="itself">Whose body is passed over.</param>
    public static bool ForPerson(Vector3 feet, Rigidbody? itself = null)
    {
        var middle = feet + Vector3.UnitY * (Step + BodyHeight / 2);
        if (PhysicsWorld.OverlapCapsule(middle, BodyRadius, BodyHeight, Found, new Looking(GameLayers.AllButPlayer, Ignore: itself)) > 0) return false;
        var body = TakenRoom.Of(middle, new(2 * BodyRadius, BodyHeight, 2 * BodyRadius), Quaternion.Identity);
        return !IsTaken(UntouchedThings, body) && !IsTaken(UntouchedPeople, body);
    }

    private static bool IsTaken(List<Func<TakenRoom, bool>> untouched, TakenRoom space)
    {
        foreach (var takes in untouched)
            if (takes(space)) return true;
        return false;
    }

    /// <summary>Where a car can stand that belongs somewhere: right there, or beside whatever has taken its place. None when all is full.</summary>
    public static (Vector3 Position, Quaternion Rotation)? ForCarNear(Vector3 place, float yaw, VehicleShape shape, CityPlan plan, Rigidbody? itself = null)
    {
        const int farthest = 4;
        var turn = Rotations.Yaw(yaw);
        var (aside, along) = (Vector3.Transform(Vector3.UnitX, turn) * (shape.Size.X + Gap), Vector3.Transform(Vector3.UnitZ, turn) * (shape.Size.Z + Gap));
        foreach (var (right, back) in Around(farthest))
        {
            var (position, rotation) = shape.OnWheels(place + aside * right + along * back, yaw, plan);
            if (ForCar(shape, position, rotation, itself) && !PhysicsWorld.Blocked(place + Vector3.UnitY, position + Vector3.UnitY, GameLayers.Solid)) return (position, rotation);
        }
        return null;
    }

    /// <summary>Stands a car where it belongs, or beside whatever has taken its place.</summary>
    public static void BringHome(EnterExitVehicle car, Place home)
    {
        if (ForCarNear(home.Position, home.Yaw, car.Model.Shape, CityScene.Plan, car.Car.Body) is not var (position, rotation)) return;
        car.Car.Body.Place(position, rotation);
        car.Car.Body.Stop();
    }

    /// <summary>Where a person can stand: right there, or some steps away. None when all is full.</summary>
    public static Vector3? ForPersonNear(Vector3 feet)
    {
        const float step = 0.8f;
        const int farthest = 6;
        if (ForPerson(feet)) return feet;
        foreach (var (right, back) in Around(farthest))
        {
            var place = CityScene.Plan.OnGround(feet.X + right * step, feet.Z + back * step);
            if (MathF.Abs(place.Y - feet.Y) < step && ForPerson(place) && !PhysicsWorld.Blocked(feet + Vector3.UnitY, place + Vector3.UnitY, GameLayers.Solid)) return place;
        }
        return null;
    }

    /// <summary>The same for somebody who has to stand somewhere: when all is full, right there.</summary>
    public static Vector3 StandingNear(Vector3 feet) => ForPersonNear(feet) ?? feet;

    /// <summary>The steps from a place to all round it: first to its sides, where nothing that stands there is blocked.</summary>
    private static IEnumerable<(int Right, int Back)> Around(int farthest) =>
        from right in Enumerable.Range(-farthest, 2 * farthest + 1)
        from back in Enumerable.Range(-farthest, 2 * farthest + 1)
        orderby right * right + 2 * back * back
        select (right, back);
}

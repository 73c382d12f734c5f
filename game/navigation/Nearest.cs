using Engine.Navigation;
using Game.Avatar;
using Game.City;
using Game.Missions;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>
/// Answers where the player finds the nearest thing of a kind: one that is there, and in a part of the map that is open.
/// Whoever leads him somewhere asks here. <code>Nearest.Offer(EposideType.RaceWon)</code>
/// </summary>
public static class Nearest
{
    private static Vector3 Hero => PlayerController.Instance?.Transform.Position ?? default;

    /// <summary>Where a job begins by which he comes nearer to a goal; nowhere while something hides them all.</summary>
    public static MissionItem? Offer(EposideType goal) => Of(MissionsManager.Instance.Items.Where(item => item.IsOffered && item.Object.ActiveInHierarchy && item.IsFor(goal)));

    public static Place? Place(PlaceKind kind) => By(CityScene.Plan.All(kind), static place => place.Entrance);

    /// <summary>His own car, one with a seat for a customer if he has any.</summary>
    public static FakeCarDataHandler? OwnCar()
    {
        var cars = FakeCarsHandler.Instance.AllFakeCar;
        return By(cars.Where(static car => !car.orignalVehicle.Doors.noMissions), PlaceOf) ?? By(cars, PlaceOf);

        static Vector3 PlaceOf(FakeCarDataHandler car) => car.orignalVehicle.Transform.Position;
    }

    public static T? Of<T>(IEnumerable<T> things) where T : Component => By(things, static thing => thing.Transform.Position);

    public static T? By<T>(IEnumerable<T> things, Func<T, Vector3> placeOf) where T : class
    {
        var (nearest, metres) = (default(T), float.PositiveInfinity);
        foreach (var thing in things.Where(thing => OpenAreas.IsOpen(placeOf(thing))).OrderBy(thing => Vector3.DistanceSquared(placeOf(thing), Hero)))
        {
            // No way is shorter than the straight one.
            if (Vector3.Distance(placeOf(thing), Hero) >= metres) break;
            if (MetresTo(placeOf(thing)) is var way && way < metres) (nearest, metres) = (thing, way);
        }
        return nearest;
    }

    /// <summary>So far he has to go: straight to what he may see from here, else as he will be led. Behind the mountain is not near.</summary>
    public static float MetresTo(Vector3 place)
    {
        const float InSight = 40;
        var straight = Vector3.Distance(place, Hero);
        return straight < InSight ? straight : PathFinder.LengthOf(WayBetween(Hero, place));
    }

    /// <summary>As he will be led there, on foot or by car.</summary>
    public static Vector3[] WayBetween(Vector3 from, Vector3 to) => [from, .. CityScene.Plan.Routes.Find(from, to, onFoot: EnterExitPlayer.instance?.inVehicle is null).Points, to];
}

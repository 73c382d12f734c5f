using Game.Avatar;
using Game.City;
using Game.Missions;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>What a task is about, and from where it is shown best, as the thing itself looks at the world.</summary>
public sealed record FTUETask(Transform Target, float Height, Vector3 CameraOffset);

/// <summary>Finds in the town what a task is about.</summary>
public static class FTUETasks
{
    private const float CarHeight = 1.5f, CustomerHeight = 1.75f, DoorHeight = 2.4f, FarAway = 60, RunUp = 25;

    private static readonly Vector3 FromTheFront = new(3, 3, -6), FromTheStreet = new(5, 5, -14);

    /// <summary>Where there is nothing but a place, the arrow needs something to point to.</summary>
    private static readonly Dictionary<Place, SceneObject> Marks = [];

    public static FTUETask? Find(EposideType kind) => kind switch
    {
        EposideType.FirstDefaultCarEntered => HisCar,
        // Who was parted from his car could not work.
        EposideType.FirstTaxiDelivery or EposideType.FirstPizzaDelivery when HisCar is { } car && IsFarFrom(car.Target) => car,
        EposideType.FirstTaxiDelivery => Nearest(MissionsManager.Instance.Job<Mission_Taxi>()),
        EposideType.FirstPizzaDelivery => Nearest(MissionsManager.Instance.Job<Mission_Pizza>()),
        EposideType.FirstCarBought => CarStore.FindCheapest() is { } car ? At(car.Place, CarHeight, FromTheFront) : null,
        EposideType.FirstParkCarInHouse => Nearest(Houses.Where(static house => house.Data.isPurchased)) is { } home ? new(home.Transform, DoorHeight, FromTheStreet) : null,
        EposideType.FirstDestroyGlass => Nearest(Scenes.FindAll<BreakableGlass>()) is { } pane ? new(pane.Transform, DoorHeight, FromTheFront) : null,
        EposideType.FirstBuyHouse => CheapestHouse is { } house ? new(house.Transform, DoorHeight, FromTheStreet) : null,
        EposideType.FirstDeliverWithSatisfaction => Nearest(MissionsManager.Instance.Job<Mission_Pizza>()),
        EposideType.SweetsDelivered => Nearest(MissionsManager.Instance.Job<Mission_Gatayef>()),
        EposideType.BarrelDelivered => Nearest(MissionsManager.Instance.Job<Mission_Chemical>()),
        EposideType.ChickensCaught => Nearest(MissionsManager.Instance.Job<ChickenMission>().Keepers) is { } keeper ? new(keeper.Transform, CustomerHeight, FromTheFront) : null,
        EposideType.DesertVisited => Inside(Area.Desert),
        EposideType.HarbourVisited => Inside(Area.Industrial),
        EposideType.ChestFound => NearChest(),
        _ => PlaceOf(kind) is { } place ? Nearest(place) : null,
    };

    private static PlaceKind? PlaceOf(EposideType kind) => kind switch
    {
        EposideType.FirstRampJump => PlaceKind.Ramp,
        EposideType.CannonFlown => PlaceKind.Cannon,
        EposideType.RaceWon => PlaceKind.RaceStart,
        EposideType.AliensHunted => PlaceKind.AlienGiver,
        EposideType.CarPainted => PlaceKind.PaintShop,
        EposideType.GymVisited => PlaceKind.BoxingEntrance,
        EposideType.TankBattleJoined => PlaceKind.TankWarsEntrance,
        EposideType.PaintballPlayed => PlaceKind.PaintballEntrance,
        EposideType.DriftCircuitDriven => PlaceKind.DriftEntrance,
        _ => null,
    };

    private static FTUETask? HisCar => FakeCarsHandler.Instance.AllFakeCar is [var car, ..]
        ? new(car.orignalVehicle.Transform, car.orignalVehicle.Model.Shape.Size.Y, FromTheFront) : null;

    private static IEnumerable<RealEstateEntity> Houses => EntitySingleton.Instances.Values.OfType<RealEstateEntity>();
    private static RealEstateEntity? CheapestHouse => Houses.Where(static house => !house.Data.isPurchased).MinBy(static house => house.PriceCoins);

    private static bool IsFarFrom(Transform car) =>
        EnterExitPlayer.instance is { inVehicle: null } hero && Vector3.Distance(hero.Transform.Position, car.Position) > FarAway;

    /// <summary>One thing at a time: other jobs wait until he knows this one.</summary>
    public static void OfferOnly(EposideType kind)
    {
        MissionsManager.Instance.Job<Mission_Taxi>().OfferAlone(kind == EposideType.FirstTaxiDelivery);
        MissionsManager.Instance.Job<Mission_Pizza>().OfferAlone(kind == EposideType.FirstPizzaDelivery);
    }

    private static FTUETask? Nearest(DeliveryMissionBase job) =>
        Nearest(job.SpawnedDeliveryItems) is { } offer ? new(offer.Transform, CustomerHeight, FromTheFront) : null;

    private static T? Nearest<T>(IEnumerable<T> things) where T : Component
    {
        var hero = PlayerController.Instance?.Transform.Position ?? default;
        return things.MinBy(thing => Vector3.DistanceSquared(thing.Transform.Position, hero));
    }

    /// <summary>None while its part of the map is closed.</summary>
    private static FTUETask? Nearest(PlaceKind kind)
    {
        var hero = PlayerController.Instance?.Transform.Position ?? default;
        return CityScene.Plan.All(kind).Where(static place => OpenAreas.IsOpen(place.Area)).MinBy(place => Vector3.DistanceSquared(place.Entrance, hero)) is { } nearest
            ? At(nearest, DoorHeight, FromTheStreet) : null;
    }

    /// <summary>Any street there will do; people wait for pizza in all of them.</summary>
    private static FTUETask? Inside(Area area) => OpenAreas.IsOpen(area) && CityScene.Plan.All(PlaceKind.TaxiDestination, area).FirstOrDefault() is { } street
        ? At(street, DoorHeight, FromTheStreet) : null;

    /// <summary>The street next to a chest that still waits. From there he has to look for the glitter himself.</summary>
    private static FTUETask? NearChest()
    {
        var hero = PlayerController.Instance?.Transform.Position ?? default;
        return HiddenChestsSpawner.Instance?.HiddenChestSpawnPointsHolder
            .Where(static chest => !HiddenChestsSpawner.CheckChestIsCollected(chest.id) && OpenAreas.IsOpen(chest.Orientation.Area))
            .MinBy(chest => Vector3.DistanceSquared(chest.Orientation.Position, hero)) is { Orientation: var chest }
            ? At(chest with { Position = CityScene.Plan.Routes.Nearest(chest.Position).Position }, DoorHeight, FromTheStreet) : null;
    }

    private static FTUETask At(Place place, float height, Vector3 cameraOffset)
    {
        if (!Marks.TryGetValue(place, out var mark) || mark.IsDestroyed)
            Marks[place] = mark = new SceneObject("Task's place").At(place.Kind switch
            {
                PlaceKind.ShowSpot => place.Position,
                PlaceKind.Ramp => place.Position - place.Forward * RunUp,
                _ => place.Entrance,
            }, place.Yaw);
        return new(mark.Transform, height, cameraOffset);
    }

    /// <summary>A player who begins his day far from his only car would have a long way to work.</summary>
    public static void BringHisCar()
    {
        if (HisCar is { } car && IsFarFrom(car.Target) && PlayerController.Instance is { } hero)
            FakeCarsHandler.Instance.PlaceBeside(hero.Transform, FakeCarsHandler.Instance.AllFakeCar[0].orignalVehicle.Entity.id.value);
    }

    public static void Report(EposideType kind)
    {
        switch (kind)
        {
            case EposideType.FirstDefaultCarEntered: Events.Design.FTUESystem.FTUE_CarEnter(); break;
            case EposideType.FirstPizzaDelivery: Events.Design.FTUESystem.FTUE_Pizza(); break;
            case EposideType.FirstTaxiDelivery: Events.Design.FTUESystem.FTUE_Taxi(); break;
            case EposideType.FirstCarBought: Events.Design.FTUESystem.FTUE_CarBuy(); break;
            case EposideType.FirstBuyHouse: Events.Design.FTUESystem.FTUE_House(); break;
        }
    }
}

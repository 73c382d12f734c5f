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
        EposideType.FirstTaxiDelivery or EposideType.FirstPizzaDelivery or EposideType.FirstDeliverWithSatisfaction or EposideType.SweetsDelivered or EposideType.BarrelDelivered
            when HisCar is { } car && IsFarFrom(car.Target) => car,
        EposideType.FirstDestroyGlass => Of(Nearest.Of(BreakableGlass.Whole), DoorHeight),
        EposideType.FirstCarBought => CarStore.FindCheapest() is { } car ? At(car.Place, CarHeight, FromTheFront) : null,
        EposideType.FirstBuyHouse => AtDoor(Houses.Where(static house => !house.Data.isPurchased && OpenAreas.IsOpen(house.Transform.Position)).MinBy(static house => house.PriceCoins)),
        EposideType.FirstParkCarInHouse => Nearest.Of(Houses.Where(static house => house.Data.isPurchased)) is { } home ? At(CityScene.Plan.Find($"{home.id}-garage")) : null,
        EposideType.FirstRampJump => At(Nearest.Place(PlaceKind.Ramp)),
        EposideType.CannonFlown => At(Nearest.Place(PlaceKind.Cannon)),
        EposideType.CarPainted => At(Nearest.Place(PlaceKind.PaintShop)),
        EposideType.DesertVisited => Inside(Area.Desert),
        EposideType.HarbourVisited => Inside(Area.Industrial),
        EposideType.ChestFound => NearChest(),
        _ => Of(Nearest.Offer(kind)),
    };

    private static FTUETask? HisCar => Nearest.OwnCar() is { orignalVehicle: var car } ? new(car.Transform, car.Model.Shape.Size.Y, FromTheFront) : null;

    private static IEnumerable<RealEstateEntity> Houses => EntitySingleton.Instances.Values.OfType<RealEstateEntity>();

    private static bool IsFarFrom(Transform car) =>
        EnterExitPlayer.instance is { inVehicle: null } hero && Vector3.Distance(hero.Transform.Position, car.Position) > FarAway;

    /// <summary>One thing at a time: other jobs wait until he knows this one.</summary>
    public static void OfferOnly(EposideType kind)
    {
        MissionsManager.Instance.Job<Mission_Taxi>().OfferAlone(kind == EposideType.FirstTaxiDelivery);
        MissionsManager.Instance.Job<Mission_Pizza>().OfferAlone(kind == EposideType.FirstPizzaDelivery);
    }

    private static FTUETask? Of(Component? thing, float height = CustomerHeight) => thing is null ? null : new(thing.Transform, height, FromTheFront);
    private static FTUETask? AtDoor(RealEstateEntity? house) => house is null ? null : new(house.Transform, DoorHeight, FromTheStreet);
    private static FTUETask? At(Place? place) => place is null ? null : At(place, DoorHeight, FromTheStreet);

    /// <summary>Any street there will do; people wait for pizza in all of them.</summary>
    private static FTUETask? Inside(Area area) => OpenAreas.IsOpen(area) ? At(CityScene.Plan.All(PlaceKind.TaxiDestination, area).FirstOrDefault()) : null;

    /// <summary>The street next to a chest that still waits. From there he has to look for the glitter himself.</summary>
    private static FTUETask? NearChest()
    {
        var chests = HiddenChestsSpawner.Instance?.HiddenChestSpawnPointsHolder.Where(static chest => !HiddenChestsSpawner.CheckChestIsCollected(chest.id)).Select(static chest => chest.Orientation);
        return Nearest.By(chests ?? [], static chest => chest.Position) is { } chest ? At(chest with { Position = CityScene.Plan.Routes.Nearest(chest.Position).Position }) : null;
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

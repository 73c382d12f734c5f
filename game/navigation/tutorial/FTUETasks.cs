using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>What a task is about, and from where it is shown best, as the thing itself looks at the world.</summary>
public sealed record FTUETask(Transform Target, float Height, Vector3 CameraOffset)
{
    /// <summary>Tells who has come there what he doesn't see at once.</summary>
    public SnackBarData? Hint { get; init; }
}

/// <summary>Finds in the town what a task is about.</summary>
public static class FTUETasks
{
    private const float CarHeight = 1.5f, CustomerHeight = 1.75f, DoorHeight = 2.4f, FarAway = 60, NearChest = 18;

    private static readonly Vector3 FromTheFront = new(3, 3, -6), FromTheStreet = new(5, 5, -14);

    /// <summary>Where there is nothing but a place, the arrow needs something to point to.</summary>
    private static readonly Dictionary<Place, SceneObject> Marks = [];

    public static FTUETask? Find(EposideType kind) => kind switch
    {
        EposideType.FirstDefaultCarEntered => HisCar,
        // Who was parted from his car would stand there with empty hands.
        EposideType.FirstTaxiDelivery or EposideType.FirstPizzaDelivery or EposideType.FirstDeliverWithSatisfaction or EposideType.SweetsDelivered or EposideType.BarrelDelivered
            or EposideType.FirstRampJump or EposideType.RaceWon or EposideType.CarPainted or EposideType.FirstParkCarInHouse or EposideType.DriftCircuitDriven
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
        EposideType.ChestFound => AtChest(),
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

    /// <summary>A few steps from a chest that still waits. There he has to look for the glitter himself.</summary>
    private static FTUETask? AtChest()
    {
        var chests = HiddenChestsSpawner.Instance?.HiddenChestSpawnPointsHolder.Where(static chest => !HiddenChestsSpawner.CheckChestIsCollected(chest.id)).Select(static chest => chest.Orientation);
        if (Nearest.By(chests ?? [], static chest => chest.Position) is not { } chest) return null;
        // The way there ends where no wall stands in between any more.
        var towardsRoad = CityScene.Plan.Routes.Find(chest.Position, chest.Position).Points[^1] - chest.Position;
        var near = chest.Position + towardsRoad * MathF.Min(1, NearChest / towardsRoad.Length());
        return At(chest with { Position = CityScene.Plan.OnGround(near.X, near.Z) }, DoorHeight, FromTheStreet) with { Hint = new(TreasureTexts.ChestNear, TreasureTexts.MoreToFind, "chest", 6) };
    }

    private static FTUETask At(Place place, float height, Vector3 cameraOffset)
    {
        if (!Marks.TryGetValue(place, out var mark) || mark.IsDestroyed)
        {
            Marks[place] = mark = new SceneObject("Task's place").At(place.Kind == PlaceKind.ShowSpot ? place.Position : place.Entrance, place.Yaw);
            if (place.Kind == PlaceKind.Ramp) mark.Add(new RampRun(place));
        }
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

/*
 * Says how much ground a place of each kind takes up and what that ground is made of. PlaceFinder
 * uses the sizes to set a plot back from the road, to lay its patch and to find where cars halt,
 * and Place.Entrance uses the depth to step out in front of a building.
 */
namespace Game.World;

/// <summary>The room that a place needs for itself; houses keep off it. Width runs along the road.</summary>
public readonly record struct PlotSize(float Width, float Depth, GroundKind? Ground = null);

public static class PlotSizes
{
    /// <summary>
    /// A larger depth moves a roadside place's middle away from the road, because the near edge is
    /// what stays put, and arrangements in PlaceDecor are measured from that middle. A width below
    /// 4 also lets PlaceFinder push the place out of junctions. Kinds listed with `default` have no
    /// size and no ground, so they stand right at their point. A new PlaceKind needs an arm here,
    /// or working out its first spot throws.
    /// </summary>
    public static PlotSize Of(PlaceKind kind) => kind switch
    {
        PlaceKind.House => new(19, 15),
        PlaceKind.HouseGarage => new(8, 12, GroundKind.Concrete),
        PlaceKind.PoliceStation => new(34, 26, GroundKind.Paving),
        PlaceKind.GasStation => new(30, 20, GroundKind.Concrete),
        PlaceKind.PaintShop => new(14, 18, GroundKind.Concrete),
        PlaceKind.ClothesShop => new(16, 14, GroundKind.Paving),
        PlaceKind.Dealership => new(46, 30, GroundKind.Paving),
        PlaceKind.BoxingEntrance => new(20, 20, GroundKind.Paving),
        PlaceKind.TankWarsEntrance or PlaceKind.DriftEntrance or PlaceKind.PaintballEntrance => new(18, 16, GroundKind.Concrete),
        PlaceKind.ChickenPen => new(12, 10, GroundKind.Dirt),
        PlaceKind.ChickenGiver or PlaceKind.GoldenChickenGiver or PlaceKind.AlienGiver => new(3, 3),
        PlaceKind.AlienGround => new(30, 30),
        PlaceKind.Cannon => new(9, 9, GroundKind.Paving),
        PlaceKind.TankGate => new(9, 6, GroundKind.Concrete),
        PlaceKind.Tank => new(6, 9, GroundKind.Concrete),
        PlaceKind.SaleSpot or PlaceKind.OwnedCarSpot => new(3.6f, 6.4f, GroundKind.Concrete),
        PlaceKind.HiddenCar or PlaceKind.ShowSpot or PlaceKind.ParkedPoliceCar => new(3.4f, 6),
        PlaceKind.HiddenChest or PlaceKind.Flag or PlaceKind.ViewPoint or PlaceKind.GiftDrop => new(2.4f, 2.4f),
        PlaceKind.PoliceBooth => new(3, 3),
        PlaceKind.PoliceBarrier => new(5, 3),
        PlaceKind.Landmark => new(14, 14),
        PlaceKind.TaxiCustomer or PlaceKind.TaxiDestination or PlaceKind.GoldenCustomer or PlaceKind.GoldenDestination => new(1, 1),
        PlaceKind.FoodPickUp or PlaceKind.FoodDropOff or PlaceKind.SweetsPickUp or PlaceKind.SweetsDropOff
            or PlaceKind.BarrelPickUp or PlaceKind.BarrelDropOff or PlaceKind.GoldenFoodPickUp or PlaceKind.GoldenFoodDropOff => new(1, 1),
        PlaceKind.PedestrianGroup => new(2, 2),
        PlaceKind.HeroStart or PlaceKind.PoliceSpawn or PlaceKind.RaceStart or PlaceKind.AreaBorder
            or PlaceKind.CoinLine or PlaceKind.SlowZone or PlaceKind.Ramp or PlaceKind.BoostStrip => default,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), $"Write down how much room a place of the kind {kind} needs, or houses are built on it."),
    };
}

namespace Game.World;

/// <summary>Everything a named place can be. Features ask the plan for the places of their kind.</summary>
public enum PlaceKind
{
    HeroStart, House, HouseGarage,
    PoliceStation, PoliceBooth, PoliceBarrier, ParkedPoliceCar, PoliceSpawn,
    GasStation, PaintShop, ClothesShop, Dealership, ShowSpot,
    OwnedCarSpot, SaleSpot, HiddenCar,
    TaxiCustomer, TaxiDestination, FoodPickUp, FoodDropOff, SweetsPickUp, SweetsDropOff, BarrelPickUp, BarrelDropOff,
    GoldenCustomer, GoldenDestination, GoldenFoodPickUp, GoldenFoodDropOff,
    ChickenGiver, GoldenChickenGiver, ChickenPen, AlienGiver, AlienGround,
    BoxingEntrance, TankWarsEntrance, DriftEntrance, PaintballEntrance,
    RaceStart,
    HiddenChest, Flag, CoinLine, SlowZone, Ramp, BoostStrip, Cannon, Tank, TankGate, GiftDrop, ViewPoint,
    PedestrianGroup, AreaBorder, Landmark,
}

public static class PlaceKinds
{
    /// <summary>Whether cars stop there to deliver something or somebody. These kinds stand together above.</summary>
    public static bool IsDeliveryStop(this PlaceKind kind) => kind is >= PlaceKind.TaxiCustomer and <= PlaceKind.GoldenFoodDropOff;
}

public enum Side { Left = -1, Right = 1 }

public enum Facing { Road, Away, Along, Against }

/// <summary>A named place as written down, before it is put on the ground.</summary>
public sealed record Spot(PlaceKind Kind)
{
    public string? Name { get; init; }

    /// <summary>A number whose meaning belongs to the kind: a house's size, a line's length, a level.</summary>
    public float Size { get; init; }

    public string? Road { get; init; }

    /// <summary>Metres along the road.</summary>
    public float Along { get; init; }

    /// <summary>Metres right of the road's middle, for places on the road itself.</summary>
    public float Aside { get; init; }

    /// <summary>For places beside the road: how far their near edge is from the pavement's outer edge.</summary>
    public float Away { get; init; }
    public Side? Side { get; init; }
    public Facing Facing { get; init; }

    public Vector2 Point { get; init; }
    public float HeadingDegrees { get; init; }

    /// <summary>Several of a kind in a row, each Step metres further along, on changing sides if Alternating.</summary>
    public int Count { get; init; } = 1;
    public float Step { get; init; }
    public bool Alternating { get; init; }

    /// <summary>Beside a road, on its left or right as seen in its direction. A negative `away` is on the pavement.</summary>
    public static Spot Beside(PlaceKind kind, string road, float along, Side side, float away = 0, string? name = null, float size = 0) =>
        new(kind) { Road = road, Along = along, Side = side, Away = away, Name = name, Size = size };

    /// <summary>On a road, looking along it.</summary>
    public static Spot On(PlaceKind kind, string road, float along, float aside = 0, string? name = null, float size = 0) =>
        new(kind) { Road = road, Along = along, Aside = aside, Facing = Facing.Along, Name = name, Size = size };

    /// <summary>Off the roads. Heading 0 looks north, 90 east.</summary>
    public static Spot At(PlaceKind kind, float x, float z, float headingDegrees = 0, string? name = null, float size = 0) =>
        new(kind) { Point = new Vector2(x, z), HeadingDegrees = headingDegrees, Name = name, Size = size };
}

/// <summary>A named place on the ground. Yaw 0 looks north (-Z) and grows to the left.</summary>
public sealed record Place(PlaceKind Kind, string Name, Area Area, Vector3 Position, float Yaw, float Size)
{
    public Vector3 Forward => new(-MathF.Sin(Yaw), 0, -MathF.Cos(Yaw));
    public Vector3 Right => new(MathF.Cos(Yaw), 0, -MathF.Sin(Yaw));

    /// <summary>Where one stands to go in: before the plot of a building, else the place itself.</summary>
    public Vector3 Entrance => PlaceBuildings.Of(this) is null ? Position : Position + Forward * (PlotSizes.Of(Kind).Depth / 2 + 0.8f);
    public Matrix4x4 Pose => Matrix4x4.CreateRotationY(Yaw) * Matrix4x4.CreateTranslation(Position);
}

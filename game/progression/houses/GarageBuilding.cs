using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>The garage beside a house: two cars next to each other, and behind them two more where so many were sold. Its door knows the owner.</summary>
public sealed class GarageBuilding : Component
{
    private const float Front = -4.4f, HalfWidth = 3.85f, Height = 3.3f, Wall = 0.28f;
    private const float BesideEachOther = 1.75f, FirstRow = -1.6f, BetweenRows = 5;
    /// <summary>Metres before the door at which it opens: for a player on foot, and for his car.</summary>
    private const float Doorstep = 3.5f, Driveway = 11;

    private static readonly Vector2 DoorSize = new(6.8f, 2.75f);

    private RollerDoor _door = null!;

    public required RealEstateEntity House { get; init; }

    /// <summary>A scene shows it, with its door open.</summary>
    public Holds IsShown { get; } = new();

    /// <summary>Before its door, on the ground.</summary>
    public Vector3 Entrance => Transform.ToWorld(new(0, 0, Front - 1));

    public float Depth => DepthFor(House.GarageCapacity);

    /// <summary>Where each car stands, seen from the yard's middle.</summary>
    public static IEnumerable<Vector3> Bays(int capacity) => Enumerable.Range(0, capacity)
        .Select(static bay => new Vector3(bay % 2 == 0 ? -BesideEachOther : BesideEachOther, 0, FirstRow + bay / 2 * BetweenRows));

    /// <summary>Whether a car fits in, under the door and behind it.</summary>
    public static bool Takes(VehicleShape car) => car.Size.Y < DoorSize.Y && car.Size.Z < BetweenRows;

    /// <summary>The door can shut behind it.</summary>
    public bool Holds(EnterExitVehicle car)
    {
        Vector3 low = car.Model.Shape.BodyMin, high = car.Model.Shape.BodyMax;
        return Contains(Transform.ToLocal(car.Transform.Position)) &&
            ((Vector3[])[low, high, low with { X = high.X }, high with { X = low.X }]).All(corner => Transform.ToLocal(car.Transform.ToWorld(corner)).Z > Front + Wall / 2);
    }

    public bool Contains(Vector3 place) => MathF.Abs(place.X) < HalfWidth && place.Z > Front && place.Z < Front + Depth;

    protected override void OnCreated()
    {
        var building = new SceneObject("Garage", Object);
        var look = building.Add(new ModelRenderer(House.GarageCapacity > 2 ? "goods/garage_4" : "goods/garage_2")).Look;
        var (middle, back) = (Front + Depth / 2, Front + Depth);
        building.Add(new BoxesCollider
        {
            Surface = Surface.Stone,
            Boxes =
            [
                new(new(-HalfWidth + Wall / 2, Height / 2, middle), new(Wall, Height, Depth), 0), new(new(HalfWidth - Wall / 2, Height / 2, middle), new(Wall, Height, Depth), 0),
                new(new(0, Height / 2, back - Wall / 2), new(2 * HalfWidth, Height, Wall), 0), new(new(0, Height, middle), new(2 * HalfWidth, Wall, Depth), 0),
            ],
        });
        _door = building.Add(new RollerDoor { Look = look, Size = DoorSize });
    }

    protected override void OnFrame() => _door.Set(IsShown.Any || IsWanted());

    /// <summary>The player is never shut in; from outside it opens for the owner alone.</summary>
    private bool IsWanted()
    {
        if ((RaceCarPhysics.PlayerCar?.Transform ?? PlayerController.Instance?.Transform) is not { } hero) return false;
        var place = Transform.ToLocal(hero.Position);
        if (Contains(place)) return true;
        var reach = RaceCarPhysics.PlayerCar is null ? Doorstep : Driveway;
        return House.Data.isPurchased && MathF.Abs(place.X) < HalfWidth + 1 && place.Z < Front && place.Z > Front - reach;
    }

    private static float DepthFor(int capacity) => capacity > 2 ? 10.4f : 6.2f;
}

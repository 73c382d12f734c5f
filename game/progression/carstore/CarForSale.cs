using Engine.Physics;
using Engine.Rendering;
using Game.Ads;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>A car on show: a model, a sign and a price. A player who gets it by whatever way finds the real one in its place.</summary>
public sealed class CarForSale : Component
{
    public required CarDesign Design { get; init; }
    public required VehicleEntity Entity { get; init; }

    public bool IsSold => Entity.MayBeDriven;

    public static CarForSale Build(CarDesign design, Place place, CityPlan plan) => Scenes.Build(() =>
    {
        var shape = design.Shape;
        var (position, rotation) = shape.OnWheels(place.Position, place.Yaw, plan);
        var car = new SceneObject($"{design.Name} for sale") { Layer = GameLayers.Vehicle };
        car.Transform.Place(position, rotation);
        car.Add(new BoxCollider { Center = shape.Middle, Size = shape.BodyMax - shape.BodyMin, Surface = Surface.Metal });
        shape.ShowOn(car).Paint = Colours.Linear(design.Colours[0]);
        var entity = car.Add(new VehicleEntity { id = CarsPrefabsContainer.IdOf(design), Design = design, vehicleName = design.Name, PriceCoins = design.PriceCoins });
        car.Add(new SaleCarSign { Height = shape.BodyMax.Y });
        if (design.ForACard) car.Add(new UnlockableByAd());
        return car.Add(new CarForSale { Design = design, Entity = entity });
    });
}

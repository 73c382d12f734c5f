using Game.Progression;
using Game.World;

namespace Game.Vehicles;

/// <summary>The cars in the city by their ids, and the way in which a car that was won, not bought, comes into it.</summary>
public static class VehiclesInGameHandler
{
    public static IEnumerable<VehicleEntity> vehicleEntities => EntitySingleton.Instances.Values.OfType<VehicleEntity>();

    /// <summary>Makes the car the player's and parks it in town. None when there is no such car any more.</summary>
    public static VehicleEntity? SetPos(EntityId id, CityPlan plan)
    {
        if (CarsPrefabsContainer.Instance.GetVehicle(id) is not { } design) return null;
        // One that stands for sale in his sight becomes his right there; a second of the same name would be one too many.
        if (EntitySingleton.Get<VehicleEntity>(id) is not { } onShow) return FakeCarsHandler.Instance.Give(design, plan).orignalVehicle.Entity;
        EconomySystem.HandOver(onShow.Data);
        return onShow;
    }
}

using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>How many cars the player has room for: some places in the street are free to all, the others come with houses.</summary>
public static class Garage
{
    public const int StreetPlaces = 12;

    public static int Owned => SaveDataManager.SaveData.vehicleDataContainer.GetNumberOfOwnedEntities();
    public static int FreePlaces => StreetPlaces + SaveDataManager.SaveData.realEstatesContainer.FreeParkingSpots();
    public static int Places => Owned + FreePlaces;

    /// <summary>Where such a car stands in the garages of the player's houses; nowhere if it doesn't fit through the door.</summary>
    /// <param name="keptFree">So many bays of each.</param>
    public static IEnumerable<Place> SpotsAtHome(CityPlan plan, VehicleShape car, int keptFree = 0) =>
        from house in SaveDataManager.SaveData.realEstatesContainer.GetOwnedEntities()
        let yard = plan.Find($"{house.id}-garage")
        where yard is not null && GarageBuilding.Takes(car)
        let capacity = HouseMarket.Instance.Houses.FirstOrDefault(sale => sale.Place == house.id.value)?.GarageCapacity ?? 2
        from bay in GarageBuilding.Bays(capacity).Skip(keptFree)
        select yard with { Position = yard.Position + yard.Right * bay.X - yard.Forward * bay.Z };
}

using Game.Foundation;
using Game.Saves;
using Game.World;

namespace Game.Progression;

/// <summary>How many cars the player has room for: some places in the street are everybody's, the others come with houses.</summary>
public static class Garage
{
    public const int StreetPlaces = 8;
    private const float YardSpot = 1.8f;

    public static int Owned => SaveDataManager.SaveData.vehicleDataContainer.GetNumberOfOwnedEntities();
    public static int FreePlaces => StreetPlaces + SaveDataManager.SaveData.realEstatesContainer.FreeParkingSpots();
    public static int Places => Owned + FreePlaces;

    /// <summary>Two cars stand in the yard of each house of the player's.</summary>
    public static IEnumerable<Place> SpotsAtHome(CityPlan plan) =>
        from house in SaveDataManager.SaveData.realEstatesContainer.GetOwnedEntities()
        let yard = plan.Find($"{house.id}-garage")
        where yard is not null
        from aside in (float[])[-YardSpot, YardSpot]
        select yard with { Position = yard.Position + yard.Right * aside };
}

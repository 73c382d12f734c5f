using Game.Foundation;

namespace Game.Progression;

/// <summary>How many cars the player has room for: some places in the street are everybody's, the others come with houses.</summary>
public static class Garage
{
    public const int StreetPlaces = 8;

    public static int Owned => SaveDataManager.SaveData.vehicleDataContainer.GetNumberOfOwnedEntities();
    public static int FreePlaces => StreetPlaces + SaveDataManager.SaveData.realEstatesContainer.FreeParkingSpots();
    public static int Places => Owned + FreePlaces;
}

using Game.Saves;

namespace Game.Progression;

public sealed class RealEstatesDataContainer : EntityDataContainer<RealEstateData>
{
    /// <summary>With garages for just so many cars the player may own more than fit into them.</summary>
    private const int GenerousCapacity = 15;
    private const int GenerousSpots = 33;

    private static List<EntityId>? _housesNearPlayerSpawn;

    public bool allOwned;

    /// <summary>Owned houses near the hero's saved place, nearest first.</summary>
    public static IReadOnlyList<EntityId> HousesOwnedNearPlayerSpawnCached => _housesNearPlayerSpawn is { Count: > 0 } known
        ? known
        : _housesNearPlayerSpawn = SaveDataManager.SaveData.realEstatesContainer
            .GetHousesOwnedNear(SaveDataManager.SaveData.playerData?.Position ?? Vector3.Zero);

    /// <summary>Call when a house changes hands.</summary>
    public static void ForgetCached() => _housesNearPlayerSpawn = null;

    public override List<RealEstateData> GetOwnedEntities() => entityDataList.FindAll(static data => data.isPurchased);

    public List<EntityId> GetHousesOwnedNear(Vector3 point)
    {
        var houses = new List<(float Distance, EntityId Id)>();
        foreach (var data in GetOwnedEntities())
        {
            if (EntitySingleton.Get<RealEstateEntity>(data.id) is { } house)
                houses.Add((Vector3.Distance(house.Transform.Position, point), data.id));
            else Log.Warn($"Error id: {data.id}");
        }
        return houses.OrderBy(static house => house.Distance).Select(static house => house.Id).ToList();
    }

    /// <summary>How many more cars the owned garages hold; below 0 when there are more cars than room.</summary>
    public int FreeParkingSpots()
    {
        var capacity = GetOwnedEntities().Sum(static data => EntitySingleton.Get<RealEstateEntity>(data.id)?.GarageCapacity ?? 0);
        if (capacity == GenerousCapacity) capacity = GenerousSpots;
        return capacity - SaveDataManager.SaveData.vehicleDataContainer.GetNumberOfOwnedEntities();
    }
}

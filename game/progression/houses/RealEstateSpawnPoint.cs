using Game.Saves;
using Game.World;

namespace Game.Progression;

/// <summary>Before the door of a house. A player who owns one begins his day there.</summary>
public static class RealEstateSpawnPoint
{
    private const float BeforeTheDoor = 2.2f;

    public static Vector3 Of(Place house, CityPlan plan)
    {
        var door = house.Position + house.Forward * ((PlaceBuildings.Of(house)?.Ahead ?? 0) + BeforeTheDoor);
        return plan.OnGround(door.X, door.Z);
    }

    /// <summary>At the player's house nearest to where he was. None without a house, or when he comes back from a minigame.</summary>
    public static (Vector3 Position, float Yaw)? GetNearest(CityPlan plan)
    {
        var save = SaveDataManager.SaveData;
        if (save.SessionLastMinigame is { wasInsideMinigame: true }) return null;
        var left = save.playerData?.Position ?? Vector3.Zero;
        var home = save.realEstatesContainer.GetOwnedEntities().Select(data => plan.Find(data.id.value)).OfType<Place>()
            .MinBy(house => Vector3.DistanceSquared(house.Position, left));
        return home is null ? null : (Of(home, plan), home.Yaw);
    }
}

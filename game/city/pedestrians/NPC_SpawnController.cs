using Engine.Rendering;
using Game.Vehicles;

namespace Game.City;

/// <summary>A person who belongs to a place, whether he is there just now or not.</summary>
public sealed class NPC_SpawnData
{
    public required object Owner { get; init; }
    public required Template Prefab { get; init; }
    public required Vector3 SpawnPosition { get; init; }
    public required Action<NPC_Controller> SpawnAction { get; init; }
    public NPC_Controller? ActiveReference { get; set; }
}

/// <summary>All people who stand somewhere in the city. Only those near the player exist.</summary>
public static class NPC_SpawnController
{
    public static List<NPC_SpawnData> SpawnDatas { get; } = [];

    /// <summary>Takes back only those who belong to this owner.</summary>
    public static void ClearSpawnCache(object owner)
    {
        foreach (var data in SpawnDatas)
            if (data.Owner == owner && data.ActiveReference is { IsDestroyed: false } person && !person.Scene.IsUnloading) PoolManager.RemoveFromPool(person);
        SpawnDatas.RemoveAll(data => data.Owner == owner);
    }
}

public static class NPC_PoolController
{
    /// <summary>So small are people from here on that the player notices none coming or going.</summary>
    private const float TooFarToNotice = 75;

    /// <param name="atOnce">Whether the player sees this place for the first time, so that all may come at once.</param>
    public static void HandleNPCsNearBy(Vector3 point, float radius, bool atOnce)
    {
        foreach (var data in NPC_SpawnController.SpawnDatas)
        {
            if (data.ActiveReference is { IsDestroyed: true }) data.ActiveReference = null;
            var away = Vector3.Distance(point, data.ActiveReference?.Transform.Position ?? data.SpawnPosition);
            var belongs = away <= radius + (data.ActiveReference is null ? 0 : 8);
            if (belongs == data.ActiveReference is not null || belongs && !Room.ForPerson(data.SpawnPosition)) continue;
            if (!atOnce && !MayChange(data.ActiveReference?.Transform.Position ?? data.SpawnPosition)) continue;
            if (belongs)
            {
                data.ActiveReference = PoolManager.Create<NPC_Controller>(data.Prefab, data.SpawnPosition, Quaternion.Identity);
                data.SpawnAction(data.ActiveReference!);
            }
            else
            {
                PoolManager.RemoveFromPool(data.ActiveReference!);
                data.ActiveReference = null;
            }
        }
    }

    public static bool MayChange(Vector3 feet) =>
        Vector3.Distance(feet, Cameras.View.Position) > TooFarToNotice || !Sight.Sees(feet + Vector3.UnitY, 1);
}

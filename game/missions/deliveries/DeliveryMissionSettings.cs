using Game.World;

namespace Game.Missions;

/// <summary>What a delivery job takes from where to where, and how many offers wait in each part of the map.</summary>
public sealed class DeliveryMissionSettings : MissionSettings
{
    /// <summary>Each makes a person or a thing that waits, for the spot on which it will stand.</summary>
    public required IReadOnlyList<Func<Orientation, DeliveryItem>> DeliveryItemPrefabs { get; init; }
    public required LocationsHolder PickupLocations { get; init; }
    public required LocationsHolder DropoffLocations { get; init; }
    public int ConcurrentInstancesCountDesert { get; init; } = 1;
    public int ConcurrentInstancesCountVillage { get; init; } = 1;
    public int ConcurrentInstancesCountIndustrial { get; init; } = 1;

    public int CountIn(Area area) => area switch
    {
        Area.Desert => ConcurrentInstancesCountDesert,
        Area.Industrial => ConcurrentInstancesCountIndustrial,
        _ => ConcurrentInstancesCountVillage,
    };
}

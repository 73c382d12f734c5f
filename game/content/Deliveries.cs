using Game.Missions;
using Game.World;

namespace Game.Content;

/// <summary>The jobs that take somebody or something from one place to another.</summary>
public static class Deliveries
{
    public static Mission_Taxi Taxi { get; } = new()
    {
        Icon = "taxi", Title = JobTexts.Taxi, Order = JobTexts.TaxiOrder,
        MissionSettings = new DeliveryMissionSettings
        {
            DeliveryItemPrefabs = [.. Townsperson.All.Select(static who => (Func<Orientation, DeliveryItem>)(spot => new DeliveryItem_Taxi { Who = who, PickUpOrientation = spot }))],
            PickupLocations = new() { Places = PlaceKind.TaxiCustomer }, DropoffLocations = new() { Places = PlaceKind.TaxiDestination },
            ConcurrentInstancesCountVillage = 4, ConcurrentInstancesCountDesert = 3, ConcurrentInstancesCountIndustrial = 3,
        },
    };
}

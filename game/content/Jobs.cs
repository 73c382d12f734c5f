using Game.Missions;

namespace Game.Content;

/// <summary>What there is to do in the open city.</summary>
public static class Jobs
{
    /// <summary>Fresh ones for a visit, in the order in which they are set up and run.</summary>
    public static IReadOnlyList<IMission> New() =>
    [
        Deliveries.Taxi(),
        Deliveries.Pizza(),
        Deliveries.Sweets(),
        Deliveries.Barrels(),
        Deliveries.GoldenTaxi(),
        Deliveries.GoldenPizza(),
        Chickens.ChickenMission(),
        Chickens.GoldenChickenMission(),
        .. MinigameEntries.New(),
        AlienHunt.AlienMission(),
        Races.RaceMission(),
    ];
}

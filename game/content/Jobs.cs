using Game.Missions;
using Game.Shooter;
using Game.World;

namespace Game.Content;

/// <summary>What there is to do in the open city.</summary>
public static class Jobs
{
    private static readonly AlienMissionSettings AlienHuntPay = new() { CoinsMin = 250, CoinsMax = 400, ExperienceMin = 60, ExperienceMax = 100 };
    public static AlienMission AlienHunt { get; } = new()
    {
        MissionSettings = AlienHuntPay, Locations = new() { Places = PlaceKind.AlienGiver, Settings = AlienHuntPay },
    };

    /// <summary>In the order in which they are set up and run.</summary>
    public static IReadOnlyList<IMission> All { get; } =
    [
        Deliveries.Taxi,
        Deliveries.Pizza,
        Deliveries.Sweets,
        Deliveries.Barrels,
        Deliveries.GoldenTaxi,
        Deliveries.GoldenPizza,
        Chickens.ChickenMission,
        Chickens.GoldenChickenMission,
        .. MinigameEntries.All,
    ];
    public static IReadOnlyList<IMission> All { get; } = [AlienHunt];
}

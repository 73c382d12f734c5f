/*
 * Builds the two chicken missions, a new object at each call, with their pay taken from Economy.
 * Both draw on the same ranges, 100 to 200 coins and 10 to 50 experience; the golden one adds 2 to
 * 4 gems, has its own places and keeps one keeper in each area.
 */
using Game.Missions;
using Game.Progression;
using Game.World;

namespace Game.Content;

public static class Chickens
{
    /// <summary>
    /// Looked up at each use, so a mission takes the figures that stand in Balance when it is
    /// built.
    /// </summary>
    private static ResourcesContainerAsset Pay => Economy.Balance;

    /// <summary>
    /// Name comes from nameof, so renaming the method changes the mission's name as well.
    /// </summary>
    public static ChickenMission ChickenMission() => new()
    {
        Name = nameof(ChickenMission), Title = OfferTexts.Chickens, Request = OfferTexts.CatchChickens,
        SpawnLocations = new ChickenMissionLocationsHolder { Places = PlaceKind.ChickenGiver },
        MissionSettings = new()
        {
            CoinsMin = Pay.chickenMissionMinCoinsRewards, CoinsMax = Pay.chickenMissionMaxCoinsRewards,
            ExperienceMin = Pay.chickenMissionMinExpRewards, ExperienceMax = Pay.chickenMissionMaxExpRewards,
        },
    };

    /// <summary>Rarer, and only for those who watch a sponsor's card.</summary>
    public static GoldenChickenMission GoldenChickenMission() => new()
    {
        Name = nameof(GoldenChickenMission), Title = OfferTexts.GoldenChickens, Request = OfferTexts.CatchGoldenChickens,
        SpawnLocations = new ChickenMissionLocationsHolder { Places = PlaceKind.GoldenChickenGiver }, KeepersInEachArea = 1,
        MissionSettings = new()
        {
            CoinsMin = Pay.chickenMissionMinCoinsRewards, CoinsMax = Pay.chickenMissionMaxCoinsRewards,
            ExperienceMin = Pay.chickenMissionMinExpRewards, ExperienceMax = Pay.chickenMissionMaxExpRewards,
            GemsMin = 2, GemsMax = 4,
        },
    };
}

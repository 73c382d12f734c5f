using Game.Missions;
using Game.World;

namespace Game.Content;

public static class Chickens
{
    public static ChickenMission ChickenMission { get; } = new()
    {
        MissionSettings = new(), Title = OfferTexts.Chickens, Request = OfferTexts.CatchChickens,
        SpawnLocations = new ChickenMissionLocationsHolder { Places = PlaceKind.ChickenGiver },
    };

    /// <summary>Rarer, quicker to pay, and only for those who watch a sponsor's card.</summary>
    public static GoldenChickenMission GoldenChickenMission { get; } = new()
    {
        MissionSettings = new() { GemsMin = 2, GemsMax = 4 }, Title = OfferTexts.GoldenChickens, Request = OfferTexts.CatchGoldenChickens,
        SpawnLocations = new ChickenMissionLocationsHolder { Places = PlaceKind.GoldenChickenGiver, Chickens = 3 }, KeepersInEachArea = 1,
    };
}

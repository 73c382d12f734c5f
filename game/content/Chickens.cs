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
}

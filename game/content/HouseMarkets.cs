using Game.Progression;

namespace Game.Content;

/// <summary>The houses for sale, the cheapest first. All of them together hold more cars than the town sells.</summary>
public static class HouseMarkets
{
    public static HouseMarket HouseMarket { get; } = new()
    {
        Houses =
        [
            new("old-town-house", HouseTexts.OldTownHouse, 20000, 2), new("palm-house", HouseTexts.PalmHouse, 32000, 2),
            new("garden-house", HouseTexts.GardenHouse, 45000, 4), new("harbour-loft", HouseTexts.HarbourLoft, 65000, 4),
            new("corniche-house", HouseTexts.CornicheHouse, 110000, 4), new("beach-villa", HouseTexts.BeachVilla, 180000, 4),
        ],
    };

    public static uint FirstPrice => HouseMarket.Houses[0].PriceCoins;
}

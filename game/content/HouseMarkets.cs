/*
 * Lists the houses for sale with price and room for cars, from 32,000 to 320,000 coins, and offers
 * the price of the first.
 */
using Game.Progression;

namespace Game.Content;

/// <summary>The houses for sale, the cheapest first. All of them together hold more cars than the town sells.</summary>
public static class HouseMarkets
{
    public static HouseMarket HouseMarket { get; } = new()
    {
        Houses =
        [
            new("old-town-house", HouseTexts.OldTownHouse, HouseTexts.OldTownHouseGreeting, 32000, 2),
            new("palm-house", HouseTexts.PalmHouse, HouseTexts.PalmHouseGreeting, 55000, 2) { ForACard = true },
            new("garden-house", HouseTexts.GardenHouse, HouseTexts.GardenHouseGreeting, 80000, 4),
            new("harbour-loft", HouseTexts.HarbourLoft, HouseTexts.HarbourLoftGreeting, 120000, 4),
            new("corniche-house", HouseTexts.CornicheHouse, HouseTexts.CornicheHouseGreeting, 200000, 4),
            new("beach-villa", HouseTexts.BeachVilla, HouseTexts.BeachVillaGreeting, 320000, 4),
        ],
    };

    /// <summary>
    /// Takes the first entry without searching, so it is the lowest price just as long as the list
    /// stays sorted. An empty list would throw.
    /// </summary>
    public static uint FirstPrice => HouseMarket.Houses[0].PriceCoins;
}

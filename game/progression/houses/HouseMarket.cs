using Game.Foundation;

namespace Game.Progression;

/// <summary>A house that the player can call his own, on the place of that name in the city plan.</summary>
public sealed record HouseForSale(string Place, StringLocalized Title, uint PriceCoins, int GarageCapacity);

public sealed class HouseMarket : SingletonAsset<HouseMarket>
{
    public required IReadOnlyList<HouseForSale> Houses { get; init; }
}

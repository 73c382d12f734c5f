namespace Game.Progression;

/// <summary>A house that the player can call his own, on the place of that name in the city plan.</summary>
/// <param name="Greeting">What is said to its new owner.</param>
public sealed record HouseForSale(string Place, StringLocalized Title, StringLocalized Greeting, uint PriceCoins, int GarageCapacity)
{
    /// <summary>A player who can't pay it, but has a garage with a free place, may look at a sponsor's card instead.</summary>
    public bool ForACard { get; init; }
}

public sealed class HouseMarket : SingletonAsset<HouseMarket>
{
    public required IReadOnlyList<HouseForSale> Houses { get; init; }
}

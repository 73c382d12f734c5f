using Game.Vehicles;

namespace Game.Progression;

/// <summary>Which car is for sale on which place: in the order of the places in the city plan.</summary>
public sealed class CarMarket : SingletonAsset<CarMarket>
{
    public required IReadOnlyList<CarDesign> Dealer { get; init; }
    public required IReadOnlyList<CarDesign> Streets { get; init; }
    /// <summary>The game doesn't tell where they stand.</summary>
    public IReadOnlyList<CarDesign> Hidden { get; init; } = [];
}

/*
 * Holds factors for gains; defaultPercentageCoins is a plain factor in EconomySystem.Boosted,
 * where 1 means 100%.
 */
namespace Game.Progression;

/// <summary>What gains are multiplied by.</summary>
public sealed class ResourcesModifer : SingletonAsset<ResourcesModifer>
{
    public float defaultPercentageCoins { get; init; }
    public float doubleCoins { get; init; }
    public float doubleExp { get; init; }
}

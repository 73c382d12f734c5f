namespace Game.Progression;

/// <summary>What gains are multiplied by.</summary>
public sealed class ResourcesModifer : SingletonAsset<ResourcesModifer>
{
    public float defaultPercentageCoins { get; init; } = 1;
    public float doubleCoins { get; init; } = 2;
    public float defaultPercentageExp { get; init; } = 1;
    public float doubleExp { get; init; } = 2;
}

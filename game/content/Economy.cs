using Game.Progression;

namespace Game.Content;

/// <summary>
/// What things pay and cost. Jobs are paid by the player's level; what he finds, and what the police are worth to him,
/// stays the same, so that it matters most to a beginner.
/// </summary>
public static class Economy
{
    public static ResourcesContainerAsset Balance { get; } = new() { useRemoteConfigValue = true };

    public static ResourcesModifer Modifiers { get; } = new();
}

using Game.Progression;

namespace Game.Content;

/// <summary>
/// What things pay and cost. Whatever is earned or found grows with the player's level, so that a minute of each job is
/// worth about the same: some 350 coins at the first level. The first small car is a few rides away, the first house an
/// hour, the car on the poster an evening.
/// </summary>
public static class Economy
{
    public static ResourcesContainerAsset Balance { get; } = new()
    {
        useRemoteConfigValue = true,

        // Jobs; the level coefficient is multiplied in when they pay.
        taxiMissionMinCoinsRewards = 150, taxiMissionMaxCoinsRewards = 740, taxiMissionMinExpRewards = 80, taxiMissionMaxExpRewards = 180,
        pizzaMissionMinCoinsRewards = 300, pizzaMissionMaxCoinsRewards = 500, pizzaMissionMinExpRewards = 90, pizzaMissionMaxExpRewards = 170,
        chickenMissionMinCoinsRewards = 250, chickenMissionMaxCoinsRewards = 420, chickenMissionMinExpRewards = 70, chickenMissionMaxExpRewards = 160,
        raceMissionMinCoinsRewards = 500, raceMissionMaxCoinsRewards = 800,

        // Found things: enough to smile about, not enough to stop working.
        hiddenChestCoinsRewardMin = 150, hiddenChestCoinsRewardMax = 500,
        fromHeavenChestCoinsRewardMin = 90, fromHeavenChestCoinsRewardMax = 260,
        smallDestructablesCoinsReward = 3, mediumDestructablesCoinsReward = 5, largeDestructablesCoinsReward = 7, varyLargeDestructablesCoinsReward = 10,

        evadeCoinRewardPerStarMin = 100, evadeCoinRewardPerStarMax = 170, evadeExperienceRewardPerStarMin = 60, evadeExperienceRewardPerStarMax = 90,
        bustedCost = 100, paintCost = 250,
    };

    public static ResourcesModifer Modifiers { get; } = new();
}

using Game.Foundation;
using Game.Progression;

namespace Game.Content;

/// <summary>
/// What things pay and cost. A taxi ride takes a minute and a half: the first small car is three rides away, the one on
/// the poster an evening.
/// </summary>
public static class Economy
{
    public static ResourcesContainerAsset Balance { get; } = new()
    {
        useRemoteConfigValue = true,

        // Jobs; the level coefficient is multiplied in when they pay.
        taxiMissionMinCoinsRewards = 150, taxiMissionMaxCoinsRewards = 740, taxiMissionMinExpRewards = 20, taxiMissionMaxExpRewards = 100,
        pizzaMissionMinCoinsRewards = 300, pizzaMissionMaxCoinsRewards = 500, pizzaMissionMinExpRewards = 30, pizzaMissionMaxExpRewards = 96,
        chickenMissionMinCoinsRewards = 150, chickenMissionMaxCoinsRewards = 300, chickenMissionMinExpRewards = 20, chickenMissionMaxExpRewards = 60,
        raceMissionMinCoinsRewards = 250, raceMissionMaxCoinsRewards = 600,

        // Found things: enough to smile about, not enough to stop working.
        hiddenChestCoinsRewardMin = 300, hiddenChestCoinsRewardMax = 900,
        fromHeavenChestCoinsRewardMin = 250, fromHeavenChestCoinsRewardMax = 700,
        smallDestructablesCoinsReward = 3, mediumDestructablesCoinsReward = 5, largeDestructablesCoinsReward = 7, varyLargeDestructablesCoinsReward = 10,

        evadeCoinRewardPerStarMin = 150, evadeCoinRewardPerStarMax = 250, evadeExperienceRewardPerStarMin = 40, evadeExperienceRewardPerStarMax = 60,
        bustedCost = 100, paintCost = 250,
    };

    public static ResourcesModifer Modifiers { get; } = new();
}

using Game.Progression;

namespace Game.Content;

/// <summary>
/// What things pay and cost. Jobs are paid by the player's level; what he finds, and what the police are worth to him,
/// stays the same, so that it matters most to a beginner.
/// </summary>
public static class Economy
{
    public static ResourcesContainerAsset Balance { get; } = new()
    {
        playerStartCoins = 1350,

        // Jobs: luck draws between the two, and the coins grow with the player's level. What the other jobs pay stands beside them.
        useRemoteConfigValue = true, missionLevelCoefficientCoinsRewards = 1.5f,
        taxiMissionMinCoinsRewards = 150, taxiMissionMaxCoinsRewards = 740, taxiMissionMinExpRewards = 10, taxiMissionMaxExpRewards = 100,
        pizzaMissionMinCoinsRewards = 300, pizzaMissionMaxCoinsRewards = 500, pizzaMissionMinExpRewards = 20, pizzaMissionMaxExpRewards = 96,
        chickenMissionMinCoinsRewards = 100, chickenMissionMaxCoinsRewards = 200, chickenMissionMinExpRewards = 10, chickenMissionMaxExpRewards = 50,
        raceMissionMinCoinsRewards = 100, raceMissionMaxCoinsRewards = 200,

        // Treasure.
        hiddenChestCoinsRewardMin = 1000, hiddenChestCoinsRewardMax = 5000,
        fromHeavenChestCoinsRewardMin = 1000, fromHeavenChestCoinsRewardMax = 5000,

        // The police: for each star that he has shaken off, and for his bail.
        evadeCoinRewardPerStarMin = 200, evadeCoinRewardPerStarMax = 200, evadeExperienceRewardPerStarMin = 200, evadeExperienceRewardPerStarMax = 200,
        bustedCost = 100,

        // What he breaks in the streets.
        smallDestructablesCoinsReward = 3, mediumDestructablesCoinsReward = 5, largeDestructablesCoinsReward = 7, varyLargeDestructablesCoinsReward = 10,
        smallDestructablesExpReward = 3, mediumDestructablesExpReward = 5, largeDestructablesExpReward = 7, varyLargeDestructablesExpReward = 10,

        paintCost = 1000,
    };

    public static ResourcesModifer Modifiers { get; } = new() { defaultPercentageCoins = 1, doubleCoins = 2, doubleExp = 2 };
}

using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>What things pay and cost.</summary>
public sealed class ResourcesContainerAsset : SingletonAsset<ResourcesContainerAsset>
{
    public bool useRemoteConfigValue { get; init; }
    public uint playerStartCoins { get; init; } = 1350;
    public int smallDestructablesCoinsReward { get; init; } = 3;
    public int mediumDestructablesCoinsReward { get; init; } = 5;
    public int largeDestructablesCoinsReward { get; init; } = 7;
    public int varyLargeDestructablesCoinsReward { get; init; } = 10;
    public int hiddenChestCoinsRewardMin { get; init; } = 1000;
    public int hiddenChestCoinsRewardMax { get; init; } = 5000;
    public int fromHeavenChestCoinsRewardMin { get; init; } = 1000;
    public int fromHeavenChestCoinsRewardMax { get; init; } = 5000;
    public int evadeCoinRewardPerStarMin { get; init; } = 200;
    public int evadeCoinRewardPerStarMax { get; init; } = 200;
    public float missionLevelCoefficientCoinsRewards { get; init; } = 1.5f;
    public int chickenMissionMinCoinsRewards { get; init; } = 100;
    public int chickenMissionMaxCoinsRewards { get; init; } = 200;
    public int raceMissionMinCoinsRewards { get; init; } = 100;
    public int raceMissionMaxCoinsRewards { get; init; } = 200;
    public int pizzaMissionMinCoinsRewards { get; init; } = 300;
    public int pizzaMissionMaxCoinsRewards { get; init; } = 500;
    public int taxiMissionMinCoinsRewards { get; init; } = 150;
    public int taxiMissionMaxCoinsRewards { get; init; } = 740;
    public int smallDestructablesExpReward { get; init; } = 3;
    public int mediumDestructablesExpReward { get; init; } = 5;
    public int largeDestructablesExpReward { get; init; } = 7;
    public int varyLargeDestructablesExpReward { get; init; } = 10;
    public int evadeExperienceRewardPerStarMin { get; init; } = 200;
    public int evadeExperienceRewardPerStarMax { get; init; } = 200;
    public int chickenMissionMinExpRewards { get; init; } = 10;
    public int chickenMissionMaxExpRewards { get; init; } = 50;
    public int pizzaMissionMinExpRewards { get; init; } = 20;
    public int pizzaMissionMaxExpRewards { get; init; } = 96;
    public int taxiMissionMinExpRewards { get; init; } = 10;
    public int taxiMissionMaxExpRewards { get; init; } = 100;
    public int paintCost { get; init; } = 1000;
    public uint bustedCost { get; set; } = 100;

    public float MissionLevelCoefficient => useRemoteConfigValue
        ? (float)RemoteConfigs.GetNumber(Configs.mission_Level_coefficient, static n => n is > 0 and <= 100)
        : missionLevelCoefficientCoinsRewards;

    /// <summary>What a job pays by the player's level.</summary>
    public int AtLevel(float coins) => (int)MathF.Ceiling(MissionLevelCoefficient * SaveDataManager.SaveData.playerXP.level * coins);
}

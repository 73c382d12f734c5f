/*
 * Holds the figures for rewards and costs, and works out job pay from them. They are set once,
 * when the asset is made; AtLevel multiplies a base sum by the mission coefficient and the
 * player's saved level, and rounds up. With coefficient 0.5, level 3 and 25 coins that is 37.5, so
 * 38.
 */
using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>What things pay and cost. The figures are in <see cref="Content.Economy"/>.</summary>
public sealed class ResourcesContainerAsset : SingletonAsset<ResourcesContainerAsset>
{
    /// <summary>
    /// Switches only MissionLevelCoefficient to the remote number; the other figures here are not
    /// touched by it.
    /// </summary>
    public bool useRemoteConfigValue { get; init; }
    /// <summary>
    /// Unsigned, as the amounts in EconomySystem are; the int figures below need a cast to go
    /// there.
    /// </summary>
    public uint playerStartCoins { get; init; }
    public int smallDestructablesCoinsReward { get; init; }
    public int mediumDestructablesCoinsReward { get; init; }
    public int largeDestructablesCoinsReward { get; init; }
    public int varyLargeDestructablesCoinsReward { get; init; }
    public int hiddenChestCoinsRewardMin { get; init; }
    public int hiddenChestCoinsRewardMax { get; init; }
    public int fromHeavenChestCoinsRewardMin { get; init; }
    public int fromHeavenChestCoinsRewardMax { get; init; }
    public int evadeCoinRewardPerStarMin { get; init; }
    public int evadeCoinRewardPerStarMax { get; init; }
    public float missionLevelCoefficientCoinsRewards { get; init; }
    public int chickenMissionMinCoinsRewards { get; init; }
    public int chickenMissionMaxCoinsRewards { get; init; }
    public int raceMissionMinCoinsRewards { get; init; }
    public int raceMissionMaxCoinsRewards { get; init; }
    public int pizzaMissionMinCoinsRewards { get; init; }
    public int pizzaMissionMaxCoinsRewards { get; init; }
    public int taxiMissionMinCoinsRewards { get; init; }
    public int taxiMissionMaxCoinsRewards { get; init; }
    public int smallDestructablesExpReward { get; init; }
    public int mediumDestructablesExpReward { get; init; }
    public int largeDestructablesExpReward { get; init; }
    public int varyLargeDestructablesExpReward { get; init; }
    public int evadeExperienceRewardPerStarMin { get; init; }
    public int evadeExperienceRewardPerStarMax { get; init; }
    public int chickenMissionMinExpRewards { get; init; }
    public int chickenMissionMaxExpRewards { get; init; }
    public int pizzaMissionMinExpRewards { get; init; }
    public int pizzaMissionMaxExpRewards { get; init; }
    public int taxiMissionMinExpRewards { get; init; }
    public int taxiMissionMaxExpRewards { get; init; }
    public int paintCost { get; init; }
    public uint bustedCost { get; init; }

    /// <summary>
    /// Asked for afresh on each use, not kept. The test lets through numbers above 0 and up to 100:
    /// zero or less would turn job pay to nothing or below.
    /// </summary>
    public float MissionLevelCoefficient => useRemoteConfigValue
        ? (float)RemoteConfigs.GetNumber(Configs.mission_Level_coefficient, static n => n is > 0 and <= 100)
        : missionLevelCoefficientCoinsRewards;

    /// <summary>What a job pays by the player's level.</summary>
    public int AtLevel(float coins) => (int)MathF.Ceiling(MissionLevelCoefficient * SaveDataManager.SaveData.playerXP.level * coins);
}

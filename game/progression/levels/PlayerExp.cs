using System.Text.Json.Serialization;
using Game.Saves;

namespace Game.Progression;

/// <summary>One gain of experience.</summary>
public sealed record RewardExp(int XpAmount, bool shouldShowNotification = true, Action<PlayerExp, PlayerExp>? LevelUpAction = null);

/// <summary>The player's experience and level. A gain raises at most one level.</summary>
public sealed class PlayerExp
{
    public float multiplier = 1;
    public int XpCapCurrentLevel = 100;
    public int XpTotal = 1;
    public int level = 1;
    public int prevLevelXpTotal;
    public bool shouldShowNotification;
    public int xpPerLevelIncrement = 195;

    /// <summary>Carry the record as it was and as it is.</summary>
    public event Action<PlayerExp, PlayerExp>? OnLevelUp;
    public event Action<PlayerExp, PlayerExp>? OnXpGained;
    public static Signal<int> OnLevelUpPlayer { get; set; } = new();

    /// <summary>Raised after every gain, for all who listen.</summary>
    public static Signal OnChanged { get; set; } = new();

    /// <summary>Raised at each level-up, also a silent one, for what the new level pays.</summary>
    public static Signal<int> OnLevelReached { get; set; } = new();

    [JsonIgnore] public int CurrentLevelXp => XpTotal - prevLevelXpTotal;
    [JsonIgnore] public float Percentage => (float)CurrentLevelXp / XpCapCurrentLevel;
    [JsonIgnore] public bool CanLevelUp => CurrentLevelXp >= XpCapCurrentLevel;

    public PlayerExp Copy() => new()
    {
        multiplier = multiplier, XpCapCurrentLevel = XpCapCurrentLevel, XpTotal = XpTotal, level = level,
        prevLevelXpTotal = prevLevelXpTotal, shouldShowNotification = shouldShowNotification, xpPerLevelIncrement = xpPerLevelIncrement,
    };

    public void GainXP(RewardExp reward, bool doSendEvents)
    {
        var previous = Copy();
        XpTotal = (int)Math.Min(int.MaxValue, (long)XpTotal + Boosted(reward.XpAmount));
        shouldShowNotification = reward.shouldShowNotification;
        if (CanLevelUp) LevelUp(previous, reward, doSendEvents);
        if (doSendEvents && XpTotal > previous.XpTotal) OnXpGained?.Invoke(previous, this);
        Save();
        OnChanged.Invoke();
    }

    /// <summary>What he gets if he earns so much now.</summary>
    public int Boosted(int experience)
    {
        var boost = SaveDataManager.SaveData.boostersTimers.expBoosterTimeStamp.currentBoostValue;
        return (int)Math.Clamp(Math.Ceiling((double)multiplier * experience * boost), 0, int.MaxValue);
    }

    public void Save() => SaveDataManager.SaveData.playerXP = this;

    private void LevelUp(PlayerExp previous, RewardExp reward, bool doSendEvents)
    {
        prevLevelXpTotal += XpCapCurrentLevel;
        XpCapCurrentLevel += xpPerLevelIncrement;
        level++;
        if (doSendEvents)
        {
            OnLevelUp?.Invoke(previous, this);
            OnLevelUpPlayer.Invoke(level);
        }
        reward.LevelUpAction?.Invoke(previous, this);
        OnLevelReached.Invoke(level);
    }
}

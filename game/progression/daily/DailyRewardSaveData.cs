/*
 * Keeps the calendar's progress in the save: days come, each gift's state, and the times they are
 * counted from.
 */
namespace Game.Progression;

public enum DailyRewardState { Collected = 0, locked = 1, ready = 2 }

public sealed class DailyRewardSaveData
{
    /// <summary>
    /// Days below this index have come.
    /// </summary>
    public int giftIndex;
    public List<DailyRewrdSaveData> rewardsTaken = [];
}

public sealed class DailyRewrdSaveData
{
    public DailyRewardState currentRewardState = DailyRewardState.locked;
    public string? guid;
}

/// <summary>Unix seconds as text; "0" means never.</summary>
public sealed class DateData
{
    public string dailyRewardTimeStamp = "0";
    public string dailyRewardInitTimeStamp = "0";
}

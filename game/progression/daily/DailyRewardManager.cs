using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>The gifts of the calendar, one for each day on which the player comes.</summary>
public sealed class DailyRewardDataHolder : SingletonAsset<DailyRewardDataHolder>
{
    /// <summary>Saved games know them by their places: add new ones at the end.</summary>
    public required IReadOnlyList<Reward> rewards { get; init; }
}

/// <summary>
/// Counts the days on which the player comes, and makes their gifts ready. The next one falls due a full day after
/// the last; days missed are not made up, and none is lost.
/// </summary>
public sealed class DailyRewardManager : Component
{
    public const string Feature = "io.korvane.DailyRewards";

    /// <summary>Tells whether a gift waits.</summary>
    public static Signal<bool> OnDailyRewardReady { get; set; } = new();
    public static Signal onClaimRefresh { get; set; } = new();

    public static bool IsAvailable => FeaturesManager.Instance.IsActive(Feature);

    public static IReadOnlyList<Reward> Rewards => DailyRewardDataHolder.Instance.rewards;

    /// <summary>None when there is nothing left to come.</summary>
    public static TimeSpan? UntilNext => Data.giftIndex < Rewards.Count ? LastDay.AddDays(1) - WallClock.UtcNow : null;

    private static DailyRewardSaveData Data => SaveDataManager.SaveData.m_dailyRewarddata;
    private static DateData Dates => SaveDataManager.SaveData.m_DateData;
    private static DateTime LastDay => UnixTime.Past(ref Dates.dailyRewardTimeStamp);

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Daily rewards").Add<DailyRewardManager>();

    public static DailyRewardState StateOf(int day) => day < Data.rewardsTaken.Count ? Data.rewardsTaken[day].currentRewardState : DailyRewardState.locked;

    /// <summary>It is his, but a booster comes only when a longer one of its kind is over: he loses nothing by it.</summary>
    public static bool Waits(int day) => StateOf(day) == DailyRewardState.ready && ShorterBooster.IsShorter(Rewards[day]);

    public static bool IsDue(int day) => StateOf(day) == DailyRewardState.ready && !Waits(day);

    public static void CheckForReward()
    {
        CheckCurruntDate();
        while (Data.rewardsTaken.Count < Rewards.Count) Data.rewardsTaken.Add(new DailyRewrdSaveData());
        for (var day = 0; day < Math.Min(Data.giftIndex, Rewards.Count); day++)
            if (StateOf(day) == DailyRewardState.locked) Data.rewardsTaken[day].currentRewardState = DailyRewardState.ready;
        CheckRewardsState();
    }

    /// <summary>Gives what waits on that day, once.</summary>
    public static bool ClaimDailyReward(int day)
    {
        if (day < 0 || day >= Rewards.Count || StateOf(day) != DailyRewardState.ready) return false;
        Data.rewardsTaken[day].currentRewardState = DailyRewardState.Collected;
        Rewards[day].Claim();
        SaveDataManager.Instance.Save();
        Events.Design.Rewards.RewardsClaimed(day + 1);
        GameplayAchievementManager.DailyRewardReachSetup(day + 1);
        onClaimRefresh.Invoke();
        CheckRewardsState();
        return true;
    }

    public static void ClaimAllReadyRewards()
    {
        for (var day = 0; day < Rewards.Count; day++) ClaimDailyReward(day);
    }

    /// <summary>As if he had come on so many days. What he has taken stays taken.</summary>
    public static void CheckForRewardXDays(int value)
    {
        Data.giftIndex = Math.Min(value, Rewards.Count);
        CheckForReward();
    }

    protected override void OnActivated() => BoostersHandler.OnExpired += static _ => CheckRewardsState();

    protected override void OnFirstFrame()
    {
        if (IsAvailable) CheckForReward();
    }

    /// <summary>It may fall due while he plays.</summary>
    protected override void OnFrame()
    {
        if (IsAvailable && UntilNext <= TimeSpan.Zero) CheckForReward();
    }

    private static void CheckRewardsState() => OnDailyRewardReady.Invoke(Enumerable.Range(0, Rewards.Count).Any(IsDue));

    private static void CheckCurruntDate()
    {
        var now = WallClock.UtcNow;
        var isFirst = Dates.dailyRewardInitTimeStamp == "0";
        if (!isFirst && (now - LastDay).TotalDays < 1) return;
        if (isFirst) Dates.dailyRewardInitTimeStamp = now.ToUnixTime();
        Dates.dailyRewardTimeStamp = now.ToUnixTime();
        Data.giftIndex++;
    }
}

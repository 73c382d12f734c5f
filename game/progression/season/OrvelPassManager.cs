using System.Globalization;
using Game.Ads;
using Game.Saves;
using Game.Services;

namespace Game.Progression;

public enum PassRewardState { NotReached, Locked, Claimable, Claimed }

/// <summary>
/// The rules of the season pass: a ladder for each week, climbed with the player's own levels, with gems or with
/// sponsors' cards. A new week begins when the game is next started: what he won late in the old one he can still take.
/// </summary>
public sealed class OrvelPassManager : SceneSingleton<OrvelPassManager>
{
    public const string Feature = "io.Korvane.OrvelPass";
    private const int DaysAWeek = 7;
    private const string DateFormat = "yyyy-MM-dd";

    public static Signal<int> OnOrvelPassLevelUp { get; set; } = new();
    /// <summary>Carries how many rewards can be taken now.</summary>
    public static Signal<int> OnAvailableRewardsChanged { get; set; } = new();

    public static bool IsAvailable => FeaturesManager.Instance.IsActive(Feature);

    public IReadOnlyList<PassLevel> Levels { get; private set; } = [];

    /// <summary>Steps that he has climbed since he last looked at the ladder.</summary>
    public int LevelsToShow { get; set; }

    public static OrvelPassPlayer Player => SaveDataManager.SaveData.OrvelPassPlayer;
    public static uint LevelPriceInGems => OrvelPassRewardsHolder.Instance.LevelPriceInGems;

    public bool IsComplete => Player.CurrentLevel >= Levels.Count;
    public static bool IsAdAvailable => AdsWatchedToday < Player.AvailableAdsForToday;
    public int AvailableRewards => Levels.Sum(level => Claimable(level.Number, level.Common, isVip: false) + Claimable(level.Number, level.Vip, isVip: true));

    /// <summary>Until the week is over; none while no season runs.</summary>
    public static TimeSpan? TimeLeft => StartDate is { } start ? start.AddDays(DaysAWeek * Player.CurrentWeek) - Now : null;

    /// <summary>It has ended while he plays. Nothing more is sold for it: all of it would be gone at the next start.</summary>
    public static bool IsWeekOver => TimeLeft <= TimeSpan.Zero;

    private static DateTime Now => WallClock.UtcNow.ToLocalTime();
    private static string Today => Write(Now);

    /// <summary>A new day may begin while he plays.</summary>
    private static int AdsWatchedToday => Player.LastAdWatchedDate == Today ? Player.AdsWatchedToday : 0;

    /// <summary>None while no season runs; one that can't be read counts as today, so that nothing is lost.</summary>
    private static DateTime? StartDate => string.IsNullOrEmpty(Player.OrvelPassStartDate) ? null
        : DateTime.TryParseExact(Player.OrvelPassStartDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : Now.Date;

    public PassRewardState StateOf(int level, PassReward reward, bool isVip) =>
        Player.ClaimedRewards.Contains(reward.Id) ? PassRewardState.Claimed
        : level > Player.CurrentLevel ? PassRewardState.NotReached
        : isVip && !Player.VipUnlocked ? PassRewardState.Locked
        : PassRewardState.Claimable;

    public void StartWeek()
    {
        if (Player.WeekIsActive) return;
        Player.StartedAtLevel = SaveDataManager.SaveData.playerXP.level;
        Player.WeekIsActive = true;
        if (StartDate is null) (Player.OrvelPassStartDate, Player.CurrentWeek) = (Today, 1);
        SaveDataManager.Instance.Save();
    }

    public bool Claim(int level, PassReward reward, bool isVip)
    {
        if (StateOf(level, reward, isVip) != PassRewardState.Claimable) return false;
        Player.ClaimedRewards.Add(reward.Id);
        reward.Gift.Claim();
        SaveDataManager.Instance.Save();
        Announce();
        return true;
    }

    /// <summary>False, and nothing is taken, when there are too few gems.</summary>
    public bool TryPurchaseLevel()
    {
        if (StartDate is null || IsComplete || IsWeekOver) return true;
        if (!EconomySystem.SubtractGems(LevelPriceInGems)) return false;
        GainLevel();
        SaveDataManager.Instance.SaveNow();
        return true;
    }

    public void PurchaseLevelWithAd(Action answered) => AdsManager.ShowRewarded(watched =>
    {
        if (watched && StartDate is not null && !IsComplete)
        {
            (Player.AdsWatchedToday, Player.LastAdWatchedDate) = (AdsWatchedToday + 1, Today);
            GainLevel();
        }
        answered();
    }, "Purchase Orvel Pass Level");

    /// <summary>False when the player has no ticket.</summary>
    public bool TryPurchaseUnlockVip()
    {
        if (Player.VipUnlocked || IsWeekOver) return true;
        if (!EconomySystem.ConsumeOrvelPassVipTicket()) return false;
        Player.VipUnlocked = true;
        StartWeek();
        SaveDataManager.Instance.SaveNow();
        Announce();
        return true;
    }

    public void Announce() => OnAvailableRewardsChanged.Invoke(AvailableRewards);

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        HandleOrvelPassData(OrvelPassRewardsHolder.Instance, OrvelPassRewardsHolder.Instance.FindSeason());
        Announce();
    }

    protected override void OnActivated()
    {
        ExpManager.OnPlayerLevelUp += HandlePlayerLevelUp;
        BoostersHandler.OnExpired += _ => Announce();
    }

    /// <summary>A booster waits until a longer one of its kind is over.</summary>
    private int Claimable(int level, PassReward reward, bool isVip) => StateOf(level, reward, isVip) == PassRewardState.Claimable && !ShorterBooster.IsShorter(reward.Gift) ? 1 : 0;

    private void HandlePlayerLevelUp()
    {
        if (StartDate is not null && !IsComplete) GainLevel();
    }

    private void GainLevel()
    {
        Player.CurrentLevel++;
        LevelsToShow++;
        OnOrvelPassLevelUp.Invoke(Player.CurrentLevel);
        Announce();
    }

    private void HandleOrvelPassData(OrvelPassRewardsHolder holder, OrvelPassData season)
    {
        var weeks = season.OrvelPassEntries!;
        Player.AvailableAdsForToday = season.RewardedAdsPerDay;
        if (StartDate is { } start)
        {
            var weeksBefore = TimeSpan.FromDays(DaysAWeek * (Player.CurrentWeek - 1));
            // A clock that was wrong began this week in the future: it begins today.
            if (start + weeksBefore > Now) Player.OrvelPassStartDate = Write(start = Now.Date - weeksBefore);
            var week = (int)((Now - start).TotalDays / DaysAWeek);
            if (week >= weeks.Count) (Player.OrvelPassStartDate, Player.CurrentWeek) = (null, 0);
            // Weeks in which the player was away are skipped.
            if (week >= weeks.Count || week >= Player.CurrentWeek) BeginAnew(week < weeks.Count ? week + 1 : 0);
        }
        Levels = holder.Ladder(weeks[Math.Clamp(Player.CurrentWeek - 1, 0, weeks.Count - 1)]);
        Player.AdsWatchedToday = AdsWatchedToday;
    }

    private static string Write(DateTime date) => date.ToString(DateFormat, CultureInfo.InvariantCulture);

    private void BeginAnew(int week)
    {
        LevelsToShow = 0;
        (Player.CurrentWeek, Player.CurrentLevel, Player.WeekIsActive, Player.VipUnlocked) = (week, 0, false, false);
        Player.ClaimedRewards.Clear();
    }
}

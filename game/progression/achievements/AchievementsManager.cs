using Game.Saves;
using Game.Services;

namespace Game.Progression;

/// <summary>The one way to a feat's progress: <c>AchievementsManager.SetProgress(feat, 7)</c>.</summary>
public static class AchievementsManager
{
    public const string Feature = "io.korvane.Achievements";

    /// <summary>Comes again with each new value of what is complete already.</summary>
    public static Signal<Achievement> OnAchievementCompleted { get; set; } = new();
    public static Signal<Achievement, float, float> OnAchievementValueChanged { get; set; } = new();
    /// <summary>Carries how many rewards wait to be taken.</summary>
    public static Signal<int> OnClaimableChanged { get; set; } = new();

    public static bool IsAvailable => FeaturesManager.Instance.IsActive(Feature);

    public static IReadOnlyList<Achievement> All => AchievementsContainerSO.Instance.Achievements;

    private static List<string> Claimed => SaveDataManager.SaveData.claimedAchievementsIds;

    public static bool IsClaimed(Achievement achievement) => Claimed.Contains(achievement.GameID);
    public static bool IsClaimable(Achievement achievement) => achievement.IsComplete && !IsClaimed(achievement);

    public static void SetProgress(Achievement achievement, float newValue)
    {
        var before = achievement.Progress;
        if (!achievement.Accept(newValue)) return;
        if (achievement.IsComplete) OnAchievementCompleted.Invoke(achievement);
        if (achievement.Progress == before) return;
        OnAchievementValueChanged.Invoke(achievement, before, newValue);
        if (achievement.IsComplete) AnnounceClaimable();
    }

    public static void AddProgress(Achievement achievement, float change) => SetProgress(achievement, achievement.Progress + change);

    /// <summary>Takes a count to everything that goes by it.</summary>
    public static void Feed(Statistic statistic, int count)
    {
        foreach (var achievement in All)
            if (achievement.Counts == statistic) SetProgress(achievement, count);
    }

    /// <summary>Pays out once. False when there is nothing to take.</summary>
    public static bool Claim(Achievement achievement)
    {
        if (!IsClaimable(achievement)) return false;
        Events.Design.AchievementsSystem.ClaimedAchievement(achievement.Title[0]);
        Claimed.Add(achievement.GameID);
        foreach (var reward in achievement.Rewards) reward.Claim();
        SaveDataManager.Instance.Save();
        Events.Design.Achievements.AchievementClaimed(achievement.Title[0]);
        AnnounceClaimable();
        return true;
    }

    /// <summary>Announces every feat as done, and changes none: to see how that looks.</summary>
    public static void ForceFinishAll()
    {
        foreach (var achievement in All) OnAchievementCompleted.Invoke(achievement);
    }

    public static void AnnounceClaimable() => OnClaimableChanged.Invoke(All.Count(IsClaimable));
}

using Game.Saves;

namespace Game.Progression;

public enum AchievementType
{
    /// <summary>Done at once, when the count passes the test.</summary>
    Trigger = 0,
    /// <summary>Done when the count reaches its goal.</summary>
    Progress = 1,
}

public enum AchievementConditions { Equal = 0, Greater = 1, Less = 2 }

/// <summary>Something to be proud of, and what it pays.</summary>
public sealed record Achievement(string GameID, StringLocalized Title, StringLocalized Description, string Icon, IReadOnlyList<Reward> Rewards)
{
    private const float TriggerDone = 100;

    public AchievementType Type { get; init; } = AchievementType.Progress;
    public float MaxValue { get; init; } = 1;
    /// <summary>Counted in seconds, and shown as minutes.</summary>
    public bool IsTime { get; init; }
    public AchievementConditions Condition { get; init; }
    public int ConditionValue { get; init; }

    /// <summary>The count that it goes by; none when its own feature reports to it.</summary>
    public Statistic? Counts { get; init; }

    /// <summary>What this player has reached so far. Saved games know it by its id.</summary>
    public float Progress
    {
        get => Entry?.Value ?? 0;
        private set
        {
            if (Entry is { } known) known.Value = value;
            else Entries.Add(new AchievementEntry { Key = GameID, Value = value });
        }
    }

    public float Goal => Type == AchievementType.Progress ? MaxValue : TriggerDone;
    public bool IsComplete => Progress >= (Type == AchievementType.Progress ? MaxValue : 1);

    private static List<AchievementEntry> Entries => SaveDataManager.SaveData.Achievements.AchievementEntries;
    private AchievementEntry? Entry => Entries.Find(entry => entry.Key == GameID);

    /// <summary>False, and nothing changes, when the value does not pass the test.</summary>
    internal bool Accept(float value)
    {
        if (Type == AchievementType.Trigger)
        {
            if (!Passes(value)) return false;
            value = TriggerDone;
        }
        Progress = MathF.Min(value, Goal);
        return true;
    }

    private bool Passes(float value) => Condition switch
    {
        AchievementConditions.Equal => value == ConditionValue,
        AchievementConditions.Greater => value > ConditionValue,
        _ => value < ConditionValue,
    };
}

/// <summary>All of them, in the order of the list.</summary>
public sealed class AchievementsContainerSO : SingletonAsset<AchievementsContainerSO>
{
    public required IReadOnlyList<Achievement> Achievements { get; init; }
}

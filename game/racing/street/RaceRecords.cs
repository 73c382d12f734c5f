using System.Globalization;
using Engine.Storage;
using Game.Content;

namespace Game.Racing;

/// <param name="Place">From 1.</param>
/// <param name="Time">As it is shown.</param>
public readonly record struct RaceRecord(int Place, StringLocalized Name, string Time)
{
    public bool IsPlayer => Name == RaceTexts.Player;
}

/// <summary>The times driven on one course: those of fifteen regulars, and the player's last one.</summary>
public sealed class RaceRecords(string course)
{
    public const int Regulars = 15, Shown = 5;
    private const float FastestShare = 0.9f, StepShare = 0.034f;

    private string LastKey => "time-" + course;
    private string BestKey => "best-time-" + course;

    /// <summary>As it was shown; empty before the first race.</summary>
    public string Last => Preferences.GetString(LastKey);
    public float? Best => float.TryParse(Preferences.GetString(BestKey), NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : null;

    /// <summary>Answers whether he has beaten his best one: the first is just his time.</summary>
    public bool Add(float seconds)
    {
        Preferences.SetString(LastKey, RaceTexts.Format(seconds));
        var before = Best;
        if (before <= seconds) return false;
        Preferences.SetString(BestKey, seconds.ToString(CultureInfo.InvariantCulture));
        return before is not null;
    }

    /// <summary>The best ones, or those round the player once he has a time.</summary>
    public RaceRecord[] Near()
    {
        var par = Races.ParOf(course);
        var all = RaceNames.Regulars(course, Regulars).Select((name, i) => (Name: name, Time: RaceTexts.Format(par * (FastestShare + i * StepShare + i * i % 5 * 0.004f))));
        if (Last.Length > 1) all = all.Append((Name: RaceTexts.Player, Time: Last));
        RaceRecord[] ranked = [.. all.OrderBy(static one => one.Time, StringComparer.Ordinal).Select(static (one, i) => new RaceRecord(i + 1, one.Name, one.Time))];
        var first = Math.Clamp(Array.FindIndex(ranked, static one => one.IsPlayer) - Shown / 2, 0, ranked.Length - Shown);
        return ranked[first..(first + Shown)];
    }
}

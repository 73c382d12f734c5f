using Engine;
using Game.Racing;

namespace Game.Content;

public static class Races
{
    public static AICarsDifficulty Difficulty { get; } = new()
    {
        Easy = new(0.6f, new(2, 2, 3, 2, 2, 2)), Medium = new(0.68f, new(4, 3, 4, 3, 3, 2)), Hard = new(0.76f, new(5, 4, 5, 4, 5, 2)),
    };

    public static RaceMission RaceMission() => new()
    {
        Name = nameof(RaceMission), Difficulty = Difficulty,
        MissionSettings = new()
        {
            CoinsMin = Economy.Balance.raceMissionMinCoinsRewards, CoinsMax = Economy.Balance.raceMissionMaxCoinsRewards,
            ExperienceMin = Economy.Balance.chickenMissionMinExpRewards, ExperienceMax = Economy.Balance.chickenMissionMaxExpRewards,
        },
    };
}

/// <summary>Whom one meets at the start line.</summary>
public static class RaceNames
{
    private static readonly string[] All = ["Salma", "Idris", "Noura", "Tariq", "Yara", "Hamza", "Layla", "Omar", "Rim", "Karim", "Dalia", "Faris"];

    public static string[] Draw(int count)
    {
        var names = (string[])All.Clone();
        Chance.Rules.Shuffle(names);
        return names[..count];
    }
}

using Engine;
using Game.Missions;
using Game.Racing;

namespace Game.Content;

public static class Races
{
    public static RaceMission RaceMission { get; } = new()
    {
        MissionSettings = new(),
        Difficulty = new()
        {
            Easy = new(0.6f, new(2, 2, 3, 2, 2, 2)), Medium = new(0.68f, new(4, 3, 4, 3, 3, 2)), Hard = new(0.76f, new(5, 4, 5, 4, 5, 2)),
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

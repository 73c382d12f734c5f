using Game.Racing;
using Game.Vehicles;

namespace Game.Content;

/// <summary>Who races, how well, and for what. Where each race runs stands in the town's plan: <see cref="World.Town"/>, Courses.</summary>
public static class Races
{
    public static AICarsDifficulty Difficulty { get; } = new()
    {
        Easy = new(0.72f, new(3, 3, 4, 2, 3, 2)), Medium = new(0.8f, new(4, 4, 5, 3, 4, 2)), Hard = new(0.88f, new(6, 5, 6, 4, 5, 2)),
    };

    public static RaceMission RaceMission() => new()
    {
        Name = nameof(RaceMission), Difficulty = Difficulty,
        MissionSettings = new()
        {
            CoinsMin = Economy.Balance.raceMissionMinCoinsRewards, CoinsMax = Economy.Balance.raceMissionMaxCoinsRewards,
            // Coins alone would not be worth the risk of losing.
            GemsMax = 2,
            ExperienceMin = Economy.Balance.chickenMissionMinExpRewards, ExperienceMax = Economy.Balance.chickenMissionMaxExpRewards,
        },
    };

    /// <summary>What people race in. Three of them come to each race, never two alike.</summary>
    private static readonly CarDesign[] Garage = [Cars.Falcon, Cars.Thunder, Cars.Pepper, Cars.Pearl, Cars.Lantern, Cars.Nomad, Cars.Sirocco, Cars.Scorpion, Cars.Saffron, Cars.Mirage];
    private static readonly string[] Paints = ["ui_gem", "ui_gold", "ui_xp", "ui_danger", "ui_primary", "teal", "limewash", "palm"];

    public static RivalCar[] DrawRivals(int count)
    {
        var (cars, paints) = ((CarDesign[])Garage.Clone(), (string[])Paints.Clone());
        Chance.Rules.Shuffle(cars);
        Chance.Rules.Shuffle(paints);
        return [.. cars.DistinctBy(static car => car.Shape).Take(count).Select((car, i) => new RivalCar(car, paints[i]))];
    }

    /// <summary>Seconds that a good driver takes in a good car. The times on the boards are made from them.</summary>
    public static float ParOf(string course) => course switch
    {
        "race-corniche" => 72,
        "race-old-town" => 72,
        "race-harbour" => 66,
        "race-rally" => 66,
        _ => 68,
    };
}

/// <summary>Whom one meets at the start line.</summary>
public static class RaceNames
{
    private static readonly StringLocalized[] All =
    [
        new("Salma", "سلمى"), new("Idris", "إدريس"), new("Noura", "نورة"), new("Tariq", "طارق"), new("Yara", "يارا"), new("Hamza", "حمزة"),
        new("Layla", "ليلى"), new("Omar", "عمر"), new("Reem", "ريم"), new("Karim", "كريم"), new("Dalia", "داليا"), new("Faris", "فارس"),
        new("Zaid", "زيد"), new("Huda", "هدى"), new("Samir", "سمير"), new("Maha", "مها"), new("Nadim", "نديم"), new("Joud", "جود"),
    ];

    public static StringLocalized[] Draw(int count)
    {
        var names = (StringLocalized[])All.Clone();
        Chance.Rules.Shuffle(names);
        return names[..count];
    }

    /// <summary>The same ones in the same order for the same course, visit after visit.</summary>
    public static IEnumerable<StringLocalized> Regulars(string course, int count)
    {
        var first = course.Sum(static letter => letter);
        // 7 and 18 have no divisor in common, so that no driver comes twice.
        return Enumerable.Range(0, count).Select(i => All[(first + i * 7) % All.Length]);
    }
}

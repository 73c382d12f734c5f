using Engine.Animation;

namespace Game.Content;

/// <summary>A paintball match: how long, how hard, who plays, and what is said.</summary>
public static class PaintballRules
{
    public const int MatchDuration = 90, MatchCountdown = 10;
    public const float RespawnTime = 3;

    /// <summary>Ten hits put a bot out, twenty the player: equal to them, a beginner puts nobody out in half of his matches.</summary>
    public const float BotsHealth = 50;

    public const float SeesTo = 32, ViewAngle = 130, ChasesFrom = 13;
    /// <summary>How far beside its enemy a bot aims at most, in metres for each metre away.</summary>
    public const float BotsError = 0.18f;

    /// <summary>Half the yard.</summary>
    public static readonly Vector2 Half = new(26.5f, 21.5f);

    public static readonly Vector2[] SpawnPoints =
        [new(-24, 18.5f), new(24, -18.5f), new(24, 18.5f), new(-24, -18.5f), new(0, 19), new(0, -19.5f), new(-24.5f, 2), new(24.5f, -2)];

    public static readonly (StringLocalized Name, Outfit Wears)[] Bots =
    [
        (new("Inky", "حبّار"), People.Skater), (new("Old Splat", "العم رشّاش"), People.Grandfather), (new("Sister Spray", "الأخت رذاذ"), People.Student),
        (new("Missing Mo", "مو الطائش"), People.Tourist), (new("The Baker", "الخباز"), People.Baker), (new("Turpentine", "تربنتين"), People.Mechanic),
    ];

    public static readonly string[] GunColours = ["ui_danger", "ui_gold", "ui_gem", "bougainvillea", "turquoise", "palm", "ui_primary"];

    public static readonly StringLocalized
        You = new("You", "أنت"),
        Go = new("Go!", "انطلق!"),
        EveryoneForHimself = new("Everyone for himself: knockouts pay, going out costs you", "كل واحد لنفسه: الإقصاءات تُكسبك، والخروج يكلّفك"),
        Over = new("Time's up", "انتهى الوقت"),
        Won = new("Master of colours!", "سيد الألوان!"),
        LeavePaysNothing = new("Quitting pays nothing. You're paid when the time is up.", "الانسحاب بلا أجر، فالأجرة حين ينتهي الوقت."),
        Kills = new("Knockouts", "إقصاءات"),
        Deaths = new("Out", "خروج"),
        Again = new("Another match", "مباراة أخرى");
}

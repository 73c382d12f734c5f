namespace Game.Content;

/// <param name="Combo">Points in one go that earn it.</param>
/// <param name="Colour">Its name in the palette.</param>
public sealed record DriftMedal(StringLocalized Title, int Combo, string Colour);

/// <summary>What a run on the drift circuit is about.</summary>
public static class DriftRules
{
    public static readonly DriftMedal[] Medals =
    [
        new(new("Bronze", "البرونزية"), 900, "ui_primary"),
        new(new("Silver", "الفضية"), 2600, "steel"),
        new(new("Gold", "الذهبية"), 5700, "ui_gold"),
    ];

    /// <summary>A good lap in one slide is worth some 4,300 points, and is paid by the thousand.</summary>
    public const float PointsPerSecond = 100;

    public const int Crash = 10;
    /// <summary>Metres a second straight into something; a wall that one brushes forgives.</summary>
    public const float Brush = 2;
    /// <summary>Seconds after a crash in which nothing more happens to the car.</summary>
    public const float Grace = 0.3f;

    /// <summary>The best that was reached, if any.</summary>
    public static DriftMedal? MedalFor(float combo) => Array.FindLast(Medals, medal => combo >= medal.Combo);
    /// <summary>The one to go for.</summary>
    public static DriftMedal? NextAfter(float combo) => Array.Find(Medals, medal => combo < medal.Combo);
}

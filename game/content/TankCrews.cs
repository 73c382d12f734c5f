/*
 * Sets up the player's tank crew and three rivals, each built once and shared by whoever reads it.
 * A rival's way of fighting lies in its numbers alone: the nearer it keeps, the wider its Scatter
 * and the shorter its Hesitation. Values left out keep TankCrew's defaults, as Health does for the
 * rivals.
 */
using Game.TankWars;

namespace Game.Content;

/// <summary>Who fights in the arena. Each rival has a way of his own, and one learns to know it.</summary>
public static class TankCrews
{
    /// <summary>
    /// Sets no Commander and none of the habits that steer a rival.
    /// </summary>
    public static TankCrew Player { get; } = new()
    {
        Title = new("You", "أنت"), Motto = new("Everyone starts somewhere.", "لكلٍّ بداية."), Paint = "#6E9A3C", Voice = Sounds.HeroVoice, Health = 140,
    };

    /// <summary>
    /// Comes closest, at 11, and has the lowest GivesUpAt.
    /// </summary>
    public static TankCrew DuneWolves { get; } = new()
    {
        Title = new("The Dune Wolves", "ذئاب الكثبان"), Motto = new("First they charge. Then they think.", "يهجمون أولًا، ثم يفكرون."), Paint = "container_red",
        Commander = People.Mechanic, Voice = Sounds.GuardVoice, AttackDamage = 17, KeepsAway = 11, Scatter = 0.055f, Hesitation = 0.5f, GivesUpAt = 0.2f, GreedForPower = 0.5f,
    };

    /// <summary>
    /// Keeps farthest off, at 30, and trades haste for the highest AttackDamage.
    /// </summary>
    public static TankCrew OldCamels { get; } = new()
    {
        Title = new("The Old Camels", "الجمال العجوز"), Motto = new("Slow. But they never forget where you were.", "بطيئون، لكنهم لا ينسون مكانك."), Paint = "container_blue",
        Commander = People.Grandfather, Voice = Sounds.GrandfatherVoice, AttackDamage = 21, KeepsAway = 30, Scatter = 0.022f, Hesitation = 1.3f, GivesUpAt = 0.45f, GreedForPower = 0.2f,
    };

    /// <summary>
    /// GreedForPower is 1 here, against 0.5 and 0.2.
    /// </summary>
    public static TankCrew SaltRats { get; } = new()
    {
        Title = new("The Salt Rats", "جرذان الملح"), Motto = new("Whatever lies about is theirs.", "كل ما هو ملقى فهو لهم."), Paint = "ui_gold",
        Commander = People.Skater, Voice = Sounds.StudentVoice, AttackDamage = 16, KeepsAway = 20, Scatter = 0.038f, Hesitation = 0.8f, GivesUpAt = 0.6f, GreedForPower = 1,
    };
}

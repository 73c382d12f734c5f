/*
 * Holds the words of the tank arena, from its controls to the result of a match.
 */
namespace Game.Content;

/// <summary>
/// YourSide and Enemies are headings for two sides; EveryoneForHimself describes a match without
/// any.
/// </summary>
public static class TankTexts
{
    /// <summary>
    /// Only InARow takes a number, and its wording stays the same for 2 or 12.
    /// </summary>
    public static readonly StringLocalized
        Gun = new("Tank gun", "مدفع الدبابة"),
        AutoDrive = new("Auto Drive", "قيادة آلية"),
        Manual = new("Manual", "يدوي"),
        GetGoing = new("Let's go", "هيا بنا"),
        Fight = new("Fight!", "هجوم!"),
        EveryoneForHimself = new("Every tank for itself", "كل دبابة لنفسها"),
        YourSide = new("On your side", "معك"),
        Enemies = new("Against you", "ضدك"),
        Victory = new("Victory!", "نصر!"),
        InARow = new("Victory! {0} in a row", "نصر! {0} على التوالي"),
        Defeat = new("Scrap metal", "خردة"),
        Again = new("Another match", "مباراة أخرى"),
        Revenge = new("Revenge", "الثأر");
}

/*
 * Words for the boxing ring, in English and Arabic.
 */
namespace Game.Content;

public static class BoxingTexts
{
    /// <summary>
    /// Only Won needs formatting, with the winner's name as {0}; YouWon stands alone.
    /// </summary>
    public static readonly StringLocalized
        Fight = new("Fight!", "نزال!"),
        Parried = new("Parried!", "صددتها!"),
        Won = new("{0} won!", "فاز {0}!"),
        YouWon = new("You won!", "لقد فزت!"),
        Punch = new("Punch (hold for a heavy one)", "لكمة (أطِل الضغط لتقويتها)"),
        Guard = new("Guard", "دفاع"),
        Walk = new("Walk", "امشِ");
}

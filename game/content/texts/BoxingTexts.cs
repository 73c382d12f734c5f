namespace Game.Content;

public static class BoxingTexts
{
    public static readonly StringLocalized
        Fight = new("Fight!", "قاتل!"),
        Parried = new("Parried!", "صددتها!"),
        Won = new("{0} won!", "فاز {0}!"),
        YouWon = new("You won!", "لقد فزت!"),
        Punch = new("Punch (hold: heavy)", "اضرب (اضغط مطولًا: لكمة قوية)"),
        Guard = new("Guard", "ارفع يديك"),
        Walk = new("Walk", "امشِ");
}

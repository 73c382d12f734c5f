/*
 * Tells a tired player why work has stopped and what helps.
 */
namespace Game.Content;

public static class EnergyTexts
{
    /// <summary>
    /// NewStrength is also the label of the Refresh key in ControlTexts.OnFoot, so it should stay
    /// short and make sense without the lines around it.
    /// </summary>
    public static readonly StringLocalized
        Tired = new("What a day!", "يا له من يوم!"),
        Rest = new("Your legs have had enough, and nobody hires a man who yawns. Sleep helps: close the game for a while. Or have something to pick you up.",
            "تعبت ساقاك، ولا أحد يشغّل من يتثاءب. النوم يفيد: أغلق اللعبة قليلًا، أو خذ ما يشدّ حيلك."),
        NewStrength = new("Recharge", "استعادة النشاط"),
        Yawning = new("You're yawning", "أنت تتثاءب"),
        LastJob = new("One more job, then it's time for bed.", "مهمة أخيرة، ثم إلى النوم."),
        Sponsored = new("Free", "مجانًا");
}

/*
 * Holds the wording around sponsors' ads, English first and Arabic second in each pair. None of
 * these has a placeholder, so they can be shown without formatting.
 */
namespace Game.Content;

public static class AdTexts
{
    /// <summary>
    /// GoOn returns to the game, while LeaveEmptyHanded warns that the reward is forgone.
    /// </summary>
    public static readonly StringLocalized
        Coming = new("And now, a word from our sponsors...", "والآن، كلمة من رعاتنا..."),
        Sponsor = new("Proud sponsor of this town", "يرعى هذه البلدة بكل فخر"),
        PaidBy = new("The town's sponsors pay for the fireworks.", "رعاة البلدة يدفعون ثمن الألعاب النارية."),
        NearlyThere = new("Nearly there. A promise is a promise.", "لحظات فقط. الوعد وعد."),
        TellMeMore = new("Tell me more", "أخبرني بالمزيد"),
        GoOn = new("Back to the game", "العودة إلى اللعبة"),
        LeaveEmptyHanded = new("Leave empty-handed", "اخرج خالي اليدين"),
        NoSponsor = new("No sponsor is free right now", "الرعاة كلهم مشغولون الآن");
}

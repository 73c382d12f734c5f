namespace Game.Content;

public static class AdTexts
{
    public static readonly StringLocalized
        Coming = new("And now, a word from our sponsors...", "والآن، كلمة من رعاتنا..."),
        Sponsor = new("Proud sponsor of this town", "يرعى هذه البلدة بكل فخر"),
        PaidBy = new("The town's sponsors pay for the fireworks.", "رعاة البلدة يدفعون ثمن الألعاب النارية."),
        GiftSoon = new("Your gift is being wrapped.", "هديتك قيد التغليف."),
        TellMeMore = new("Tell me more", "أخبرني بالمزيد"),
        GoOn = new("Back to the game", "العودة إلى اللعبة"),
        TakeGift = new("Collect your gift", "استلم هديتك"),
        LeaveWithoutGift = new("Leave without the gift", "اخرج بلا هدية"),
        NoSponsor = new("No sponsor is free right now", "الرعاة كلهم مشغولون الآن");
}

namespace Game.Content;

public static class AdTexts
{
    public static readonly StringLocalized
        Coming = new("A word from the neighbours...", "كلمة من الجيران..."),
        Sponsor = new("Proud sponsor of this town", "راعٍ فخور بهذه البلدة"),
        PaidBy = new("The town's sponsors pay for the fireworks.", "رعاة البلدة يدفعون ثمن الألعاب النارية."),
        GiftSoon = new("Your gift is being wrapped.", "هديتك قيد التغليف."),
        TellMeMore = new("Tell me more", "أخبرني المزيد"),
        GoOn = new("Back to the game", "عودة إلى اللعبة"),
        TakeGift = new("Take the gift", "خذ الهدية"),
        LeaveWithoutGift = new("Leave without the gift", "خروج بلا هدية"),
        NoSponsor = new("No sponsor has time now", "لا يوجد راعٍ متاح الآن");
}

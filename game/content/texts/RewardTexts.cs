namespace Game.Content;

/// <summary>What is given for days and feats.</summary>
public static class RewardTexts
{
    public static readonly StringLocalized
        Coins = new("{0} coins", "{0} عملة"),
        Experience = new("{0} experience", "{0} خبرة"),
        Gems = new("{0} gems", "{0} جواهر"),
        DoubleCoins = new("Double coins for {0} hours", "عملات مضاعفة لمدة {0} ساعات"),
        DoubleExperience = new("Double experience for {0} hours", "خبرة مضاعفة لمدة {0} ساعات"),
        CoinsForDays = new("Double coins for {0} days", "عملات مضاعفة لمدة {0} أيام"),
        ExperienceForDays = new("Double experience for {0} days", "خبرة مضاعفة لمدة {0} أيام"),
        Doubled = new("x2", "×2"),
        DoubledFor = new("x2, {0} h", "×2، {0} س"),
        NotEnoughGems = new("Not enough gems", "الجواهر لا تكفي"),
        WhereGemsAre = new("The calendar and golden jobs bring some.", "تجدها في التقويم والمهام الذهبية."),
        Gift = new("A gift for you", "هدية لك"),
        Calendar = new("A gift a day", "هدية كل يوم"),
        Day = new("Day {0}", "اليوم {0}"),
        Collect = new("Collect", "اجمع"),
        NextGift = new("Next gift in", "الهدية القادمة بعد"),
        AllGiven = new("All gifts are yours. See you in town!", "كل الهدايا صارت لك. نراك في البلدة!"),
        Feats = new("Feats", "الإنجازات"),
        FeatDone = new("Feat done!", "إنجاز جديد!"),
        Take = new("Take it", "خذها"),
        Taken = new("Taken", "أُخذت"),
        NotYet = new("Not yet", "ليس بعد");
}

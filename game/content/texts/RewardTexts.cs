/*
 * Holds the words for rewards, boosters, daily gifts and feats, including the amounts that other
 * sentences take in.
 */
namespace Game.Content;

/// <summary>What is given for days and feats.</summary>
public static class RewardTexts
{
    /// <summary>
    /// A bar separates the forms of a counted word. English has two, Arabic four: one, two, the
    /// plural that follows 3 to 10, and the singular that follows numbers such as 11. The Arabic
    /// forms for one and two hold the number in the word and need no {0}. Keep the order of the
    /// forms. Hours and Days have the Arabic case that follows "لمدة", as in DoubleCoins, so
    /// "ساعتين" fits there where "ساعتان" would not. LongerBoosterWhy takes the time left first,
    /// then the new booster's length.
    /// </summary>
    public static readonly StringLocalized
        Coins = new("{0} coin|{0} coins", "عملة واحدة|عملتان|{0} عملات|{0} عملة"),
        Experience = new("{0} XP", "{0} نقطة خبرة"),
        Gems = new("{0} gem|{0} gems", "جوهرة واحدة|جوهرتان|{0} جواهر|{0} جوهرة"),
        DoubleCoins = new("Double coins for {0}", "عملات مضاعفة لمدة {0}"),
        DoubleExperience = new("Double XP for {0}", "خبرة مضاعفة لمدة {0}"),
        Hours = new("{0} hour|{0} hours", "ساعة|ساعتين|{0} ساعات|{0} ساعة"),
        Days = new("{0} day|{0} days", "يوم|يومين|{0} أيام|{0} يومًا"),
        Doubled = new("×2", "×2"),
        DoubledFor = new("×2, {0} h", "الضعف، {0} س"),
        LongerBooster = new("Your booster has longer to run", "معززك الحالي أطول"),
        LongerBoosterWhy = new("Time left: {0}. This one lasts {1}, and would take its place.", "الوقت المتبقي: {0}. المعزز الجديد لمدة {1}، وسيحل محل الحالي."),
        Replace = new("Replace it", "استبدله"),
        TakeOthers = new("Take the rest", "خذ الباقي"),
        Later = new("Later", "لاحقًا"),
        NotEnoughGems = new("Not enough gems", "الجواهر لا تكفي"),
        WhereGemsAre = new("Daily gifts, races and golden jobs bring some.", "تجدها في الهدايا اليومية والسباقات والمهام الذهبية."),
        Calendar = new("Daily gifts", "الهدايا اليومية"),
        Day = new("Day {0}", "اليوم {0}"),
        Collect = new("Collect", "استلم"),
        NextGift = new("Next gift in", "الهدية القادمة بعد"),
        DoubleHoursWait = new("Double hours wait until yours are over.", "الساعات المضاعفة تنتظر حتى تنتهي ساعاتك."),
        AllGiven = new("All the gifts are yours. See you in town!", "كل الهدايا صارت لك. نراك في البلدة!"),
        Feats = new("Feats", "الإنجازات"),
        FeatDone = new("New feat!", "إنجاز جديد!"),
        Take = new("Collect", "استلم"),
        Taken = new("Collected", "استُلمت"),
        NotYet = new("Not yet", "ليس بعد");
}

/*
 * Holds the words of the store: buying with coins or through an ad, the figures of a car, and
 * paying from pocket money. The texts take prices and balances as arguments and calculate nothing.
 */
namespace Game.Content;

/// <summary>
/// Pocket money is the purse that Aunt Mariam fills, and a different thing from coins. Keep the two
/// words apart in both languages, or players won't know what they are spending.
/// </summary>
public static class StoreTexts
{
    /// <summary>
    /// PayFromPurse takes the price first, then what is in the purse. GarageFullHint takes the
    /// number of parking spaces; Arabic puts it in brackets, so that no noun has to agree with it.
    /// NotPaid and TooLight are different endings: one says that nothing was bought, the other that
    /// the purse doesn't hold enough.
    /// </summary>
    public static readonly StringLocalized
        ForACard = new("Short of coins? Watch a sponsor's ad, and he'll pay for it.", "عملاتك لا تكفي؟ شاهد إعلان أحد الرعاة، وسيدفع الثمن عنك."),
        Watch = new("Free: watch an ad", "مجانًا: شاهد إعلانًا"),
        Buy = new("Buy", "اشترِ"),
        NotNow = new("Not now", "ليس الآن"),
        GarageFull = new("No room for another car", "لا مكان لسيارة أخرى"),
        GarageFullHint = new("All {0} of your parking spaces are taken. A house comes with more.", "مواقفك كلها مشغولة ({0}). مع كل بيت مواقف جديدة."),
        TopSpeed = new("Top speed", "السرعة القصوى"),
        Acceleration = new("Acceleration", "التسارع"),
        Handling = new("Handling", "التحكم"),
        Drift = new("Drift", "الانجراف"),
        Boost = new("Boost", "النيترو"),
        Weight = new("Weight", "الوزن"),
        Store = new("Store", "المتجر"),
        Purse = new("Pocket money: {0}", "المصروف: {0}"),
        PayFromPurse = new("That's {0}. You have {1} of pocket money, and Aunt Mariam adds a little every day.", "الحساب: {0}. مصروفك {1}، والخالة مريم تزيده قليلًا كل يوم."),
        Pay = new("Pay", "ادفع"),
        Owned = new("Yours", "لك"),
        InsteadOf = new("instead of {0}", "بدلًا من {0}"),
        Thanks = new("Thank you!", "شكرًا لك!"),
        NotPaid = new("Nothing was bought", "لم تشترِ شيئًا"),
        NotPaidHint = new("Your pocket money is all there.", "مصروفك كما كان."),
        TooLight = new("Not enough pocket money", "مصروفك لا يكفي"),
        TooLightHint = new("Aunt Mariam adds a little every day.", "الخالة مريم تزيده قليلًا كل يوم."),
        Closed = new("The store is closed", "المتجر مغلق"),
        ClosedHint = new("There's no connection. Try again later.", "لا يوجد اتصال. حاول لاحقًا."),
        ToStore = new("Let me see", "أرني"),
        OnlyFor = new("Just {0} of your pocket money", "فقط {0} من مصروفك"),
        NoSponsors = new("No ads, unless you ask for one", "لا إعلانات إلا بطلبك"),
        NoSponsorsShort = new("for good", "للأبد");
}

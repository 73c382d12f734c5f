namespace Game.Content;

public static class StoreTexts
{
    public static readonly StringLocalized
        BuyFor = new("It costs {0} coins. Shall it be yours?", "ثمنها {0} عملة. هل تريدها؟"),
        ForACard = new("Too few coins? A neighbour pays for it, if you look at his card.", "عملاتك لا تكفي؟ أحد الجيران يدفع ثمنها إن شاهدت بطاقته."),
        Watch = new("Let me see", "أرني"),
        Buy = new("Buy", "اشترِ"),
        NotNow = new("Not now", "ليس الآن"),
        GarageFull = new("No room for another car", "لا مكان لسيارة أخرى"),
        GarageFullHint = new("All {0} of your parking places are taken. A house brings more.", "كل مواقفك وعددها {0} مشغولة. المنزل يمنحك المزيد."),
        TopSpeed = new("Top speed", "السرعة القصوى"),
        Acceleration = new("Acceleration", "التسارع"),
        Handling = new("Handling", "التحكم"),
        Drift = new("Drift", "الانجراف"),
        Boost = new("Boost", "الدفع"),
        Weight = new("Weight", "الوزن"),
        Store = new("Store", "المتجر"),
        Purse = new("Pocket money: {0}", "المصروف: {0}"),
        PayFromPurse = new("That makes {0}. You have {1} in your purse, and your aunt puts in a little each day.", "الحساب {0}. في محفظتك {1}، وعمتك تضيف قليلًا كل يوم."),
        Pay = new("Pay", "ادفع"),
        Owned = new("Yours", "لك"),
        InsteadOf = new("instead of {0}", "بدل {0}"),
        Thanks = new("Thank you!", "شكرًا لك!"),
        NotPaid = new("Nothing was bought", "لم تشترِ شيئًا"),
        NotPaidHint = new("Your purse is as it was.", "محفظتك كما كانت."),
        TooLight = new("Your purse is too light", "مصروفك لا يكفي"),
        TooLightHint = new("Your aunt puts in a little each day.", "عمتك تضيف قليلًا كل يوم."),
        Closed = new("The store is closed", "المتجر مغلق"),
        ClosedHint = new("There is no connection. Try again later.", "لا يوجد اتصال. حاول لاحقًا."),
        ToStore = new("Let me see", "أرني"),
        OnlyFor = new("Only {0} from your pocket money", "فقط {0} من مصروفك"),
        NoSponsors = new("No sponsor's cards", "بلا بطاقات رعاة"),
        NoSponsorsShort = new("for good", "للأبد");
}

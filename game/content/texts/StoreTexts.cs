using Game.Foundation;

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
        Weight = new("Weight", "الوزن");
}

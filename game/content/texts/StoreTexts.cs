using Game.Foundation;

namespace Game.Content;

public static class StoreTexts
{
    public static readonly StringLocalized
        BuyFor = new("It costs {0} coins. Shall it be yours?", "ثمنها {0} عملة. هل تريدها؟"),
        ForACard = new("Too few coins? A neighbour pays for it, if you look at his card.", "عملاتك لا تكفي؟ أحد الجيران يدفع ثمنها إن شاهدت بطاقته."),
        Watch = new("Let me see", "أرني"),
        Buy = new("Buy", "اشترِ"),
        NotNow = new("Not now", "ليس الآن");
}

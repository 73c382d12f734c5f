using Game.Foundation;

namespace Game.Content;

public static class StoreTexts
{
    public static readonly StringLocalized
        BuyFor = new("It costs {0} coins. Shall it be yours?", "ثمنها {0} عملة. هل تريدها؟"),
        Buy = new("Buy", "اشترِ"),
        NotNow = new("Not now", "ليس الآن");
}

namespace Game.Content;

/// <summary>What is said at the pump, in the paint shop and beside cars for sale.</summary>
public static class GarageTexts
{
    public static readonly StringLocalized
        LowFuel = new("Low on fuel", "الوقود ينفد"),
        LowFuelHint = new("Look for a gas station, or you will have to crawl.", "ابحث عن محطة وقود، وإلا ستزحف السيارة."),
        TankEmpty = new("The tank is empty", "الخزان فارغ"),
        StopForHelp = new("Stop, and somebody helps. Or crawl to a gas station.", "توقف ليساعدك أحدهم، أو ازحف إلى محطة وقود."),
        TankEmptyOffer = new("Watch a sponsor's card, and we fill it up for you. Or crawl to a gas station.", "شاهد بطاقة الراعي لنملأه لك، أو ازحف إلى محطة وقود."),
        FillUp = new("Fill it up", "املأه"),
        Crawl = new("Crawl on", "أزحف"),
        StopToRefuel = new("Stop at the pump to fill up", "توقف عند المضخة لتعبئة الوقود"),
        Refuelling = new("Filling up: {0} coins", "تعبئة الوقود: {0} عملة"),
        TankFull = new("Full tank", "الخزان ممتلئ"),
        Paid = new("That was {0} coins. Safe travels!", "الحساب {0} عملة. رحلة آمنة!"),
        NoCoinsForFuel = new("Not enough coins for more fuel", "العملات لا تكفي لمزيد من الوقود");
}

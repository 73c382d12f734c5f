/*
 * Follows a car's fuel from running low, through an empty tank, to filling up and paying. Headings
 * such as LowFuel have a longer hint beside them that says what to do.
 */
namespace Game.Content;

/// <summary>What is said at the pump, in the paint shop and beside cars for sale.</summary>
public static class GarageTexts
{
    /// <summary>
    /// TankEmpty has two follow-ups: StopForHelp promises help without conditions, TankEmptyOffer
    /// asks for an ad first. Refuelling and Paid each need a value for {0}; the others are shown as
    /// they are.
    /// </summary>
    public static readonly StringLocalized
        LowFuel = new("Low on fuel", "الوقود ينفد"),
        LowFuelHint = new("Find a petrol station, or you'll be crawling home.", "ابحث عن محطة وقود، وإلا زحفت بك السيارة."),
        TankEmpty = new("The tank is empty", "الخزان فارغ"),
        StopForHelp = new("Pull over and someone will help. Or crawl to a petrol station.", "توقف ليساعدك أحدهم، أو ازحف إلى محطة وقود."),
        TankEmptyOffer = new("Watch a sponsor's ad, and we'll fill it up for you. Or crawl to a petrol station.", "شاهد إعلان أحد الرعاة لنملأه لك، أو ازحف إلى محطة وقود."),
        FillUp = new("Fill it up", "املأه"),
        Crawl = new("Crawl on", "سأزحف"),
        StopToRefuel = new("Stop at the pump to fill up", "توقف عند المضخة لتعبئة الوقود"),
        Refuelling = new("Filling up: {0}", "تعبئة الوقود: {0}"),
        TankFull = new("Full tank", "الخزان ممتلئ"),
        Paid = new("That's {0}. Safe travels!", "الحساب: {0}. رافقتك السلامة!"),
        NoCoinsForFuel = new("Not enough coins for more fuel", "العملات لا تكفي لمزيد من الوقود");
}

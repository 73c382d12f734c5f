/*
 * Covers what the screen tells a player about speed, levels, new cars and missing coins. The
 * messages about a car take its name as {0}, which the Arabic sets in quotation marks.
 */
namespace Game.Content;

/// <summary>What stands on the screen while playing.</summary>
public static class HudTexts
{
    /// <summary>
    /// Promise takes the level first, though it is read last: 5 and "Boost" give "Boost at level
    /// 5".
    /// </summary>
    public static readonly StringLocalized
        KilometresAnHour = new("km/h", "كم/س"),
        Level = new("Level {0}", "المستوى {0}"),
        Promise = new("{1} at level {0}", "{1} عند المستوى {0}"),
        LevelUp = new("Level up!", "مستوى جديد!"),
        NewCar = new("A new car for you", "سيارة جديدة لك"),
        ArrowLeads = new("The {0} is yours. The arrow leads you to it.", "«{0}» صارت لك، والسهم يقودك إليها."),
        OnTheMap = new("The {0} is yours. You'll find it on the map.", "«{0}» صارت لك، وتجدها على الخريطة."),
        Thanks = new("Great!", "رائع!"),
        NotEnoughCoins = new("Not enough coins", "العملات لا تكفي"),
        EarnSome = new("People at the kerb pay for a ride, and bakers pay for deliveries.", "من ينتظر على الرصيف يدفع أجرة التوصيل، والخباز يدفع لتوصيل البيتزا."),
        Sold = new("Sold!", "مبروك!"),
        IsYours = new("The {0} is yours", "«{0}» صارت لك");
}

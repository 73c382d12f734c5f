/*
 * Provides the names and greetings of six houses, the short forms for large sums, and the talk
 * around buying a house and parking at it. Each house has a name and a Greeting that share a
 * prefix, so a seventh would need both.
 */
namespace Game.Content;

public static class HouseTexts
{
    /// <summary>
    /// Thousands, Millions and Billions only append the unit: for 2500 the caller divides first and
    /// passes 2.5, giving "2.5K". BuyFor takes the price as {0} and the number of cars as {1}, in
    /// both languages. Parked and GateBlocked are headings, each with a Hint to go below it.
    /// </summary>
    public static readonly StringLocalized
        OldTownHouse = new("Old Town House", "بيت البلدة القديمة"),
        PalmHouse = new("Palm House", "بيت النخيل"),
        GardenHouse = new("Garden House", "بيت الحديقة"),
        HarbourLoft = new("Harbour Loft", "شقة الميناء"),
        CornicheHouse = new("Corniche House", "بيت الكورنيش"),
        BeachVilla = new("Beach Villa", "فيلا الشاطئ"),
        OldTownHouseGreeting = new("The walls are older than your grandfather. So are the pipes.", "جدرانه أقدم من جدك، وأنابيبه أيضًا."),
        PalmHouseGreeting = new("The palm was here first. Be nice to it.", "النخلة كانت هنا قبلك. أحسن معاملتها."),
        GardenHouseGreeting = new("Tomatoes in summer, neighbours all year.", "طماطم في الصيف، وجيران طوال السنة."),
        HarbourLoftGreeting = new("You'll get used to the ships' horns.", "ستعتاد أبواق السفن."),
        CornicheHouseGreeting = new("The whole corniche will watch you water the plants.", "الكورنيش كله سيراك وأنت تسقي الزرع."),
        BeachVillaGreeting = new("Sand in every room. You'd miss it if it were gone.", "رمل في كل غرفة. لو اختفى لاشتقت إليه."),
        Vehicles = new("x{0} Vehicles", "سيارات x{0}"),
        Thousands = new("{0}K", "{0} ألف"),
        Millions = new("{0}M", "{0} مليون"),
        Billions = new("{0}B", "{0} مليار"),
        Pay = new("Pay {0}", "ادفع"),
        NoPlaceForAGift = new("Free for an ad, if your garage has room", "مجانًا مقابل إعلان، إذا كان في كراجك متسع"),
        Room = new("Room for {0} cars", "سعة الكراج: {0}"),
        YourHome = new("Your home", "بيتك"),
        BuyFor = new("It costs {0} and has room for {1} cars. Shall we shake on it?", "الثمن: {0}. سعة الكراج: {1}. هل اتفقنا؟"),
        Parked = new("Parked at home", "سيارتك في البيت"),
        ParkedHint = new("It will wait for you here.", "ستجدها هنا في انتظارك."),
        GateBlocked = new("Your car was blocking the gate", "كانت سيارتك تسد البوابة"),
        GateBlockedHint = new("The neighbours pushed it out of the way.", "دفعها الجيران إلى مكان فيه متسع."),
        WelcomeHome = new("Welcome home!", "أهلًا بك في بيتك!");
}

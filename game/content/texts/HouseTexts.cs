namespace Game.Content;

public static class HouseTexts
{
    public static readonly StringLocalized
        OldTownHouse = new("Old Town House", "بيت البلدة القديمة"),
        PalmHouse = new("Palm House", "بيت النخيل"),
        GardenHouse = new("Garden House", "بيت الحديقة"),
        HarbourLoft = new("Harbour Loft", "شقة الميناء"),
        CornicheHouse = new("Corniche House", "بيت الكورنيش"),
        BeachVilla = new("Beach Villa", "فيلا الشاطئ"),
        Room = new("Room for {0} cars", "سعة الكراج: {0}"),
        YourHome = new("Your home", "بيتك"),
        BuyFor = new("It costs {0}, and the garage holds {1} cars. Shall we shake on it?", "الثمن: {0}. سعة الكراج: {1}. هل اتفقنا؟"),
        Parked = new("Parked at home", "سيارتك في البيت"),
        ParkedHint = new("It will wait for you here.", "ستجدها هنا في انتظارك."),
        GateBlocked = new("Your car was blocking the gate", "كانت سيارتك تسد البوابة"),
        GateBlockedHint = new("The neighbours pushed it out of the way.", "دفعها الجيران إلى مكان فيه متسع."),
        WelcomeHome = new("Welcome home!", "أهلًا بك في بيتك!"),
        MoreRoom = new("Street and garages now have room for {0} of your cars.", "لسياراتك الآن {0} من المواقف، في الشارع والكراج.");
}

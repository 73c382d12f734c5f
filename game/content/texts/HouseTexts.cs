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
        Room = new("Room for {0} cars", "تتسع لعدد {0} من السيارات"),
        YourHome = new("Your home", "بيتك"),
        BuyFor = new("It costs {0} coins, with a garage for {1} cars. Shall it be yours?", "ثمنه {0} عملة مع مرآب يتسع لعدد {1} من السيارات. هل تريده؟"),
        Parked = new("Parked at home", "سيارتك في البيت"),
        ParkedHint = new("It will wait for you here.", "ستجدها هنا في انتظارك."),
        GateBlocked = new("Your car stood in the gate", "كانت سيارتك تسد البوابة"),
        GateBlockedHint = new("The neighbours pushed it to where there was room.", "دفعها الجيران إلى مكان فيه متسع."),
        WelcomeHome = new("Welcome home!", "أهلًا بك في بيتك!"),
        MoreRoom = new("You have room for {0} cars now.", "لديك الآن مواقف لعدد {0} من السيارات.");
}

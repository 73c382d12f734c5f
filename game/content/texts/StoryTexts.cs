/*
 * Holds the goals of the story and the words around their list. A goal is a phrase without its
 * number: Count or CountSeconds puts the progress behind it, so OwnHouses with 1 and 3 becomes
 * "Own houses (1/3)".
 */
namespace Game.Content;

/// <summary>The goals of the story.</summary>
public static class StoryTexts
{
    /// <summary>
    /// Claim and BuyCar group thousands themselves, so they need a number: 1500 as text would stay
    /// without its comma. BuyHouse is different: the $ puts HouseMarkets.FirstPrice into both
    /// languages once, when this class is first set up. It has no placeholder left, and a price
    /// that changed later would not show. Goals that name a way of doing things, such as the
    /// handbrake in DriftOnRoad or the time limit in DeliverInTime, have to match what the game
    /// counts. Count and CountSeconds take the goal, what is done and what is needed, in that
    /// order.
    /// </summary>
    public static readonly StringLocalized
        Title = new("To do", "الأهداف"),
        Fold = new("Hide goals", "إخفاء الأهداف"),
        Unfold = new("Show goals", "إظهار الأهداف"),
        Claim = new("Collect {0:N0}", "استلم {0:N0}"),
        AllDone = new("That was the whole list!", "أنجزت القائمة كلها!"),
        TownIsYours = new("From now on you do as you please.", "من الآن فصاعدًا افعل ما يحلو لك."),
        Double = new("Double", "ضاعف"),
        Count = new("{0} ({1}/{2})", "{0} ({1}/{2})"),
        CountSeconds = new("{0} ({1}/{2} s)", "{0} ({1}/{2} ث)"),

        EnterCar = new("Get into your car", "اركب سيارتك"),
        DeliverTaxi = new("Deliver a taxi customer", "توصيل راكب تاكسي"),
        DeliverPizza = new("Deliver a pizza", "توصيل بيتزا"),
        BuyCar = new("Buy a car for {0:N0}", "اشترِ سيارة بـ {0:N0}"),

        DriftOnRoad = new("Drift on the road with the handbrake", "انجرف على الطريق بفرملة اليد"),
        BreakThings = new("Break things in the street", "حطم أشياء في الشارع"),
        DeliverInTime = new("Deliver pizza or other goods before time runs out", "أوصل بيتزا أو بضاعة أخرى قبل انتهاء الوقت"),
        JumpWithCar = new("Jump off a ramp in a car", "اقفز بسيارة من منحدر"),
        VisitDesert = new("Drive into the desert", "قُد إلى الصحراء"),
        CatchChickens = new("Catch runaway chickens for their keeper", "أمسك الدجاج الهارب لصاحبه"),
        DriftOnSand = new("Drift on sand with the handbrake", "انجرف على الرمل بفرملة اليد"),
        FlyCannon = new("Fire yourself from the beach cannon", "انطلق من المدفع عند الشاطئ"),
        BuyHouse = new($"Buy a house for {HouseMarkets.FirstPrice:N0}", $"اشترِ بيتًا بـ {HouseMarkets.FirstPrice:N0}"),
        OwnHouses = new("Own houses", "امتلك بيوتًا"),
        BreakGlass = new("Smash panes of glass", "حطم ألواح الزجاج"),
        ParkAtHome = new("Park in your garage", "اركن في كراجك"),
        VisitGym = new("Visit the boxing gym", "زُر نادي الملاكمة"),
        WinRace = new("Win a street race", "اربح سباق شوارع"),
        FindChests = new("Find hidden chests", "اعثر على صناديق مخبأة"),
        VisitHarbour = new("Drive to the harbour", "قُد إلى الميناء"),
        DeliverBarrel = new("Deliver barrels from the harbour", "أوصل براميل من الميناء"),
        EscapePolice = new("Get the police to chase you, then shake them off", "دع الشرطة تطاردك، ثم أفلت منها"),
        PaintCar = new("Have a car painted", "اطلِ سيارة"),
        JoinTanks = new("Fight in the tank arena", "قاتل في ساحة الدبابات"),
        OwnCars = new("Buy or win cars", "اشترِ سيارات أو اربحها"),
        HuntAliens = new("Eat the strange pizza and hunt aliens", "كُل البيتزا الغريبة واصطد الفضائيين"),
        DeliverSweets = new("Deliver sweets to a feast", "أوصل حلويات إلى حفل"),
        DriveCircuit = new("Drive the drift circuit", "قُد في حلبة الانجراف"),
        PlayPaintball = new("Play paintball", "العب كرات الطلاء");
}

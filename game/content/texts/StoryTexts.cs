namespace Game.Content;

/// <summary>The goals of the story.</summary>
public static class StoryTexts
{
    public static readonly StringLocalized
        Title = new("To do", "المهام"),
        Claim = new("Take {0}", "خذ {0}"),
        Double = new("Double", "ضاعف"),
        Count = new("{0} ({1}/{2})", "{0} ({1}/{2})"),
        CountSeconds = new("{0} ({1}/{2} s)", "{0} ({1}/{2} ث)"),

        EnterCar = new("Get into your car", "اركب سيارتك"),
        DeliverTaxi = new("Deliver a taxi customer", "توصيل راكب تاكسي"),
        DeliverPizza = new("Deliver a pizza", "توصيل بيتزا"),
        BuyCar = new($"Buy a car for {Cars.Minnow.PriceCoins:N0}", $"اشترِ سيارة بـ {Cars.Minnow.PriceCoins:N0}"),

        DriftOnRoad = new("Slide on the road with the handbrake", "انجرف على الطريق بفرملة اليد"),
        BreakThings = new("Break things in the street", "حطم أشياء في الشارع"),
        DeliverInTime = new("Bring pizza or sweets in time", "أوصل بيتزا أو حلويات في الوقت"),
        JumpWithCar = new("Jump off a ramp with a car", "اقفز بسيارة من منحدر"),
        VisitDesert = new("Drive into the desert", "قُد إلى الصحراء"),
        CatchChickens = new("Catch runaway chickens for their keeper", "أمسك الدجاج الهارب لصاحبه"),
        DriftOnSand = new("Slide on sand with the handbrake", "انجرف على الرمل بفرملة اليد"),
        FlyCannon = new("Fly out of the cannon at the beach", "انطلق من المدفع عند الشاطئ"),
        BuyHouse = new($"Buy a house for {HouseMarkets.FirstPrice:N0}", $"اشترِ منزلًا بـ {HouseMarkets.FirstPrice:N0}"),
        OwnHouses = new("Own houses", "امتلك منازل"),
        BreakGlass = new("Break window panes", "حطم ألواح الزجاج"),
        ParkAtHome = new("Park in your garage", "اركن في كراجك"),
        VisitGym = new("Fight in the boxing gym", "نازل في نادي الملاكمة"),
        WinRace = new("Win a street race", "اربح سباق شارع"),
        FindChests = new("Find hidden chests", "اعثر على صناديق مخبأة"),
        VisitHarbour = new("Drive into the harbour works", "قُد إلى المنطقة الصناعية"),
        DeliverBarrel = new("Bring barrels away from the harbour", "أوصل براميل من الميناء"),
        EscapePolice = new("Have the police chase you, and get away", "دع الشرطة تطاردك، ثم أفلت منها"),
        PaintCar = new("Have a car painted", "اطلِ سيارة"),
        JoinTanks = new("Fight in the tank arena", "قاتل في ساحة الدبابات"),
        OwnCars = new("Buy or win cars", "اشترِ سيارات أو اربحها"),
        HuntAliens = new("Eat the strange pizza, and hunt aliens", "كُل البيتزا الغريبة واصطد الفضائيين"),
        DeliverSweets = new("Bring sweets to a feast", "أوصل حلويات إلى حفل"),
        DriveCircuit = new("Slide round the drift circuit", "انزلق حول حلبة الدرفت"),
        PlayPaintball = new("Play paintball", "العب كرات الطلاء");
}

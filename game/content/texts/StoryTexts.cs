using Game.Foundation;

namespace Game.Content;

/// <summary>The goals of the story.</summary>
public static class StoryTexts
{
    public static readonly StringLocalized
        Title = new("To do", "المهام"),
        Claim = new("Take {0}", "خذ {0}"),
        Double = new("Double", "ضاعف"),
        Count = new("{0} ({1}/{2})", "{0} ({1}/{2})"),

        EnterCar = new("Get into your car", "اركب سيارتك"),
        DeliverTaxi = new("Deliver a taxi customer", "توصيل راكب تاكسي"),
        DeliverPizza = new("Deliver a pizza", "توصيل بيتزا"),
        DestroyStands = new("Destroy stands", "دمر العربات"),
        BreakGlass = new("Break window panes", "حطم ألواح الزجاج"),
        BuyCar = new("Buy a car", "اشترِ سيارة"),
        BuyHouse = new("Buy a house", "اشترِ منزلًا"),
        ParkAtHome = new("Park in your garage", "اركن في كراجك"),
        DriftOnRoad = new("Drift on the road", "انجرف على الطريق"),
        DriftOnSand = new("Drift on sand", "انجرف على الرمل");
}

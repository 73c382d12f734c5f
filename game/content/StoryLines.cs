using Game.Navigation;
using static Game.Navigation.EposideType;

namespace Game.Content;

/// <summary>What the player is asked to do, from his first minute on.</summary>
public static class StoryLines
{
    /// <summary>One task each, so that the camera can show it.</summary>
    public static StoryLineConfig Tutorial { get; } = new()
    {
        chapters =
        [
            new(100, 10, new StoryLineConfigEposide(FirstDefaultCarEntered, StoryTexts.EnterCar)),
            new(250, 20, new StoryLineConfigEposide(FirstTaxiDelivery, StoryTexts.DeliverTaxi)),
            new(400, 30, new StoryLineConfigEposide(FirstPizzaDelivery, StoryTexts.DeliverPizza)),
            // The first house comes later: somebody tells him once he can afford it.
            new(300, 20, new StoryLineConfigEposide(FirstCarBought, StoryTexts.BuyCar)),
        ],
    };

    public static StoryLineConfig Default { get; } = new()
    {
        chapters =
        [
            new(300, 20, new(FirstRoadDrift, StoryTexts.DriftOnRoad, 5), new(FirstDestroyDestructible, StoryTexts.DestroyStands, 10)),
            new(400, 25, new(FirstCarBought, StoryTexts.BuyCar), new(FirstTaxiDelivery, StoryTexts.DeliverTaxi, 2)),
            new(500, 30, new(FirstPizzaDelivery, StoryTexts.DeliverPizza, 2), new(FirstDestroyGlass, StoryTexts.BreakGlass, 3)),
            new(700, 40, new(FirstBuyHouse, StoryTexts.BuyHouse), new(FirstTaxiDelivery, StoryTexts.DeliverTaxi, 3)),
            new(700, 40, new(FirstParkCarInHouse, StoryTexts.ParkAtHome), new(FirstSandDrift, StoryTexts.DriftOnSand, 8)),
            .. StoryLineConfig.GenerateChapters(),
        ],
    };
}

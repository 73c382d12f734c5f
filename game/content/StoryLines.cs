using Game.Navigation;
using static Game.Content.StoryTexts;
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
            new(100, 10, new StoryLineConfigEposide(FirstDefaultCarEntered, EnterCar)),
            new(250, 20, new StoryLineConfigEposide(FirstTaxiDelivery, DeliverTaxi)),
            new(400, 30, new StoryLineConfigEposide(FirstPizzaDelivery, DeliverPizza)),
        ],
    };

    /// <summary>
    /// Each chapter shows something new, where the player can have come by then, and pays a little more than the one
    /// before. Counts of cars, houses and chests are those that he has in all.
    /// </summary>
    public static StoryLineConfig Default { get; } = new()
    {
        chapters =
        [
            new(600, 40, new(FirstRoadDrift, DriftOnRoad, 5), new(FirstDestroyDestructible, BreakThings, 10)),
            new(1000, 50, new(FirstRampJump, JumpWithCar), new(FirstCarBought, BuyCar)),
            new(1400, 60, new(DesertVisited, VisitDesert), new(ChickensCaught, CatchChickens)),
            new(1700, 70, new(FirstSandDrift, DriftOnSand, 8), new(CannonFlown, FlyCannon)),
            new(2000, 80, new(GymVisited, VisitGym), new(FirstDeliverWithSatisfaction, DeliverInTime)),
            new(2050, 85, new(FirstDestroyGlass, BreakGlass, 5), new(FirstBuyHouse, BuyHouse)),
            new(2100, 90, new(FirstParkCarInHouse, ParkAtHome), new(RaceWon, WinRace)),
            new(2150, 95, new(HarbourVisited, VisitHarbour), new(ChestFound, FindChests, 3)),
            new(2200, 100, new(PoliceEscaped, EscapePolice), new(BarrelDelivered, DeliverBarrel, 2)),
            new(2250, 105, new(TankBattleJoined, JoinTanks), new(CarPainted, PaintCar)),
            new(2300, 110, new(AliensHunted, HuntAliens), new(FirstCarBought, OwnCars, 3)),
            new(2350, 115, new(DriftCircuitDriven, DriveCircuit), new(SweetsDelivered, DeliverSweets, 3)),
            new(2400, 120, new(PaintballPlayed, PlayPaintball), new(FirstRampJump, JumpWithCar, 5)),
            new(2450, 125, new(FirstBuyHouse, OwnHouses, 2), new(RaceWon, WinRace, 2)),
            new(2500, 130, new(ChestFound, FindChests, 12), new(PoliceEscaped, EscapePolice, 3)),
            new(2550, 135, new(FirstCarBought, OwnCars, 6), new(FirstDestroyDestructible, BreakThings, 100)),
            new(2600, 140, new(FirstBuyHouse, OwnHouses, 4), new(FirstSandDrift, DriftOnSand, 90)),
            // By now he knows everything, and is asked to be good at it.
            new(2650, 140, new(GymVisited, VisitGym, 5), new(CannonFlown, FlyCannon, 3)),
            new(2700, 140, new(ChickensCaught, CatchChickens, 5), new(DriftCircuitDriven, DriveCircuit, 3)),
            new(2750, 140, new(AliensHunted, HuntAliens, 3), new(FirstDestroyGlass, BreakGlass, 25)),
            new(2800, 140, new(TankBattleJoined, JoinTanks, 5), new(BarrelDelivered, DeliverBarrel, 6)),
            new(2850, 140, new(PaintballPlayed, PlayPaintball, 4), new(CarPainted, PaintCar, 3)),
            new(2900, 140, new(RaceWon, WinRace, 4), new(SweetsDelivered, DeliverSweets, 6)),
            new(2950, 140, new(ChestFound, FindChests, 20), new(FirstCarBought, OwnCars, 10)),
            new(3000, 140, new(FirstBuyHouse, OwnHouses, 6), new(FirstDeliverWithSatisfaction, DeliverInTime, 12)),
            .. StoryLineConfig.GenerateChapters(),
        ],
    };
}

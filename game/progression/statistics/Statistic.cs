namespace Game.Progression;

/// <summary>What the game counts over a player's whole life in town.</summary>
public enum Statistic
{
    CarsOwned, HousesOwned, Level, TaxiRides, Pizzas, ChickenJobs, PoliceEscapes, PaintJobs, ThingsBroken,
    DesertVisits, IndustrialVisits, MinutesDriven, MinutesWalked,
}

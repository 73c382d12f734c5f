/*
 * Keeps the player's place in the story: one chapter at a time, which StoryLineManager fills from
 * its config and later overwrites with the next. When a save is taken up again, goals and rewards
 * are written anew; only index, counts and ticks carry over.
 */
using System.Text.Json.Serialization;

namespace Game.Navigation;

public enum EposideType
{
    Taxi = 0, Pizza = 1, Donut = 2, FirstDefaultCarEntered = 3, FirstPizzaDelivery = 4, FirstTaxiDelivery = 5,
    FirstRoadDrift = 6, FirstSandDrift = 7, FirstDestroyDestructible = 8, FirstParkCarInHouse = 9,
    FirstDeliverWithSatisfaction = 10, FirstCarBought = 11, FirstDestroyGlass = 12, FirstRampJump = 13, FirstBuyHouse = 14,
    DesertVisited = 15, HarbourVisited = 16, ChickensCaught = 17, CannonFlown = 18, RaceWon = 19, AliensHunted = 20,
    PoliceEscaped = 21, CarPainted = 22, ChestFound = 23, BarrelDelivered = 24, SweetsDelivered = 25,
    GymVisited = 26, TankBattleJoined = 27, PaintballPlayed = 28, DriftCircuitDriven = 29,
}

public sealed class StoryLineData
{
    public bool initialized;
    /// <summary>None once the story is over.</summary>
    public StoryLineChapter? currentChapter;
    /// <summary>
    /// Set when the end of chapter 0 has been announced to a listener, which may be later than its
    /// completion.
    /// </summary>
    public bool finishedFirstChapter;
}

public sealed class StoryLineChapter
{
    public int index;
    /// <summary>
    /// In the config's order; OnChange hands out positions in this list.
    /// </summary>
    public List<StoryLineEposide> eposides = [];
    public bool isCompleted;
    public bool isRewardClaimed;
    public uint coinReward;
    public int expReward;
}

public sealed class StoryLineEposide
{
    public EposideType eposideType;
    public StringLocalized title = new();
    /// <summary>
    /// StartAt lowers it to what the town offers; at 0 the goal is done at once.
    /// </summary>
    public int repetitionRequired;
    public bool isCompleted;
    public int _currentRepetition;

    [JsonIgnore]
    public int currentRepetition
    {
        get => _currentRepetition;
        // Needs repetitionRequired set first: with 3 required, 5 becomes 3, but with 0 it becomes
        // 0.
        set => _currentRepetition = Math.Min(value, repetitionRequired);
    }
}

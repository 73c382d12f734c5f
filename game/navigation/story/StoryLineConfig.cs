using Game.Content;

namespace Game.Navigation;

public sealed record StoryLineConfigEposide(EposideType eposideType, StringLocalized title, int repetitionRequired = 1);

public sealed record StoryLineConfigChapter(uint coinReward, int expReward, params StoryLineConfigEposide[] eposides);

/// <summary>A running list of small goals, chapter by chapter.</summary>
public sealed class StoryLineConfig : DataAsset
{
    // One entry for each chapter of a long story. What is read of them follows on the chapters that are written by hand.
    private static readonly uint[] CoinRewards =
        [100, 150, 300, 500, 600, 735, 870, 1005, 1140, 1275, 1410, 1545, 1680, 1815, 1950, 2085, 2220, 2355, 2490, 2625];
    private static readonly int[] ExpRewards = [10, 10, 20, 30, 35, 42, 49, 56, 63, 70, 77, 84, 91, 98, 105, 112, 119, 126, 133, 140];
    private static readonly int[] TaxiRides = [1, 2, 3, 6, 9, 12, 15, 18, 21, 24, 27, 30, 33, 36, 39, 42, 45, 48, 51, 54];
    private static readonly int[] Pizzas = [1, 2, 3, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30, 32, 34, 36];

    public required StoryLineConfigChapter[] chapters { get; init; }

    /// <summary>Fifteen chapters for those who have done all that was written by hand: each asks for more and pays more.</summary>
    public static IEnumerable<StoryLineConfigChapter> GenerateChapters()
    {
        const int writtenByHand = 5, generated = 15;
        for (var i = 0; i < generated; i++)
        {
            var row = writtenByHand + i;
            yield return new(CoinRewards[row], ExpRewards[row],
                new(EposideType.FirstTaxiDelivery, StoryTexts.DeliverTaxi, TaxiRides[row]),
                new(EposideType.FirstDestroyDestructible, StoryTexts.BreakThings, 25 + 5 * i),
                new(EposideType.FirstPizzaDelivery, StoryTexts.DeliverPizza, Pizzas[row]));
        }
    }
}

/*
 * Lays out 28 gifts in order, seven to a week. The place in the list is the day, so a gift put in
 * or taken out moves all later ones and shifts the ends of the weeks.
 */
using Game.Progression;

namespace Game.Content;

/// <summary>Four weeks of gifts. Each week ends with something to look forward to.</summary>
public static class DailyCalendar
{
    /// <summary>
    /// Shared by all six boosters of the calendar; a change here alters each of them.
    /// </summary>
    private const int Hours = 2;

    /// <summary>
    /// The weeks end, in turn, with the car Sardine, 3000 coins, 5000 coins and the car Caravan.
    /// </summary>
    public static DailyRewardDataHolder Gifts { get; } = new()
    {
        rewards =
        [
            new CoinsReward(300), new CoinsReward(400), new BoosterReward(BoosterKind.Coins, Hours), new GemsReward(3),
            new CoinsReward(600), new BoosterReward(BoosterKind.Experience, Hours), new CarReward(GiftCars.Sardine),

            new CoinsReward(700), new GemsReward(4), new CoinsReward(800), new BoosterReward(BoosterKind.Coins, Hours),
            new CoinsReward(1000), new GemsReward(5), new CoinsReward(3000),

            new CoinsReward(1000), new BoosterReward(BoosterKind.Experience, Hours), new GemsReward(5), new CoinsReward(1200),
            new BoosterReward(BoosterKind.Coins, Hours), new CoinsReward(1500), new CoinsReward(5000),

            new CoinsReward(1500), new GemsReward(8), new BoosterReward(BoosterKind.Experience, Hours), new CoinsReward(2000),
            new GemsReward(10), new CoinsReward(2500), new CarReward(GiftCars.Caravan),
        ],
    };
}

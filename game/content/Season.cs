using Game.Progression;

namespace Game.Content;

/// <summary>Four weeks of the season pass. Every week ends with something to wear or to drive.</summary>
public static class Season
{
    private static readonly PassReward[] Common =
    [
        new("Common.coins-1", Coins(200)), new("Common.coins-2", Coins(300)), new("Common.coins-3", Coins(500)), new("Common.coins-4", Coins(800)),
        new("Common.gems-1", new GemsReward(2)), new("Common.gems-2", new GemsReward(3)), new("Common.coin-hours", new BoosterReward(BoosterKind.Coins, 2)),
        new("Common.xp-hours", new BoosterReward(BoosterKind.Experience, 2)), new("Common.xp", new ExperienceReward(60)),
        new("Common.cap", Wear("cap-season")), new("Common.shorts", Wear("shorts-season")), new("Common.sandals", Wear("sandals-season")), new("Common.tee", Wear("tee-season")),
    ];

    private static readonly PassReward[] Vip =
    [
        new("Vip.coins-1", Coins(800)), new("Vip.coins-2", Coins(1200)), new("Vip.coins-3", Coins(2000)), new("Vip.coins-4", Coins(3000)),
        new("Vip.gems-1", new GemsReward(5)), new("Vip.gems-2", new GemsReward(8)), new("Vip.coin-hours", new BoosterReward(BoosterKind.Coins, 8)),
        new("Vip.xp-hours", new BoosterReward(BoosterKind.Experience, 8)), new("Vip.xp", new ExperienceReward(200)),
        new("Vip.hoodie", Wear("hoodie-season")), new("Vip.robe", Wear("robe-season")), new("Vip.trainers", Wear("trainers-season")), new("Vip.car", new CarReward(GiftCars.Monsoon)),
    ];

    /// <summary>Small gifts before the prize of each week. A step is a level, and each level takes longer than the one before.</summary>
    private static readonly int[] StepsToPrize = [9, 6, 4, 3];

    public static OrvelPassRewardsHolder Pass { get; } = new()
    {
        AllRewards = [.. Common, .. Vip],
        InsteadOfOldPrize = Coins(4000),
        Season = new OrvelPassData([Week(0), Week(1), Week(2), Week(3)], RewardedAdsPerDay: 2),
    };

    private static CoinsReward Coins(uint amount) => new(amount) { IsEarned = true };
    private static ClothReward Wear(string id) => new(Clothes.ClothDataAssetsContainer.GetItem(id)!);

    /// <summary>The small things in a new order each week, and that week's own prize at the end.</summary>
    private static OrvelPassEntry Week(int week)
    {
        const int Small = 9;
        var steps = StepsToPrize[week];
        var ladder = new List<OrvelPassRewardEntry?>();
        foreach (var rewards in (PassReward[][])[Common, Vip])
        {
            for (var step = 0; step < steps; step++) ladder.Add(new(rewards[(step + week * 2) % Small].Id, step + 1));
            ladder.Add(new(rewards[Small + week].Id, steps + 1));
        }
        return new(ladder);
    }
}

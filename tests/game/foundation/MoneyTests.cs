/*
 * Checks buying, rewards that fly before they are paid, and the limits of coins and experience.
 * Balances are set directly in the save, changed through EconomySystem, CoinDropPool or
 * ExpManager, and read back, in one case after a restart.
 */
using System.Text.Json.Nodes;
using Game.Foundation;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Tests.Game.Foundation;

public class MoneyTests : GameTest
{
    private static VehicleEntity CarFor(uint price) => new SceneObject("Car").Add(new VehicleEntity { id = "car", vehicleName = "Porter", PriceCoins = price });

    [Fact]
    public void A_bought_car_is_on_disk_before_the_game_could_be_killed()
    {
        var sold = new List<EntityId>();
        EconomySystem.OnPurchase += (id, _) => sold.Add(id);
        Save.Coins = 500;
        Assert.True(EconomySystem.PurchaseVehicleWithCoins(CarFor(450)));
        Assert.Equal(["car"], sold);
        // Nothing here asks for a save, so the purchase must have written the 50 coins left of 500
        // and the ownership by itself.
        GameLoop.Reset();
        Assert.Equal((50u, true), (Save.Coins, Save.vehicleDataContainer.GetEntityData("car")!.isPurchased));
    }

    [Fact]
    public void What_is_too_dear_or_already_owned_takes_no_money()
    {
        // One coin short of the price.
        Save.Coins = 449;
        var car = CarFor(450);
        var logged = new List<string>();
        // The event is static, so the listener is hooked only around the one refused purchase.
        EventLog.Recorded += Note;
        Assert.False(EconomySystem.PurchaseVehicleWithCoins(car));
        EventLog.Recorded -= Note;
        Assert.Contains(logged, static line => line.Contains("can_not_Buy_car"));
        var house = new SceneObject("House").Add(new RealEstateEntity { id = "house", PriceCoins = 100 });
        Assert.True(EconomySystem.PurchaseRealEstateWithCoins(house));
        // The house was paid once, 449 - 100 = 349. A second payment would leave 249.
        Assert.False(EconomySystem.PurchaseRealEstateWithCoins(house));
        Assert.Equal((349u, false, true), (Save.Coins, car.Data.isPurchased, house.Data.isPurchased));

        void Note(string line, JsonObject record) => logged.Add(line);
    }

    [Fact]
    public void A_reward_is_paid_once_even_when_its_scene_goes_while_the_coins_fly()
    {
        Save.Coins = 0;
        var pool = new SceneObject("Rewards").Add(new CoinDropPool());
        // The coins are on their way: after 30 frames nothing is booked, after 300 more the whole
        // 200.
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 200);
        Frames(30);
        Assert.Equal(0u, Save.Coins);
        Frames(300);
        Assert.Equal(200u, Save.Coins);
        CoinDropPool.Instance!.Get().Play(Vector3.Zero, 10, 300);
        Frames(10);
        // The 300 are still in the air. Losing the pool must pay them at once, and only once,
        // which makes 500.
        pool.Object.Destroy();
        Frames(2);
        Assert.Equal(500u, Save.Coins);
        // Without a pool nothing flies, and he is paid all the same.
        CoinDropPool.Pour(Vector3.Zero, 10, 50);
        Assert.Equal(550u, Save.Coins);
    }

    [Fact]
    public void Money_and_experience_never_run_over_the_top_or_below_nothing()
    {
        Save.Coins = uint.MaxValue - 5;
        // Unchecked, the sum would wrap round to 94 coins.
        EconomySystem.AddCoinsNoModifiers(100);
        Assert.Equal(uint.MaxValue, EconomySystem.Coins);
        EconomySystem.RemoveCoins(uint.MaxValue);
        // RemoveCoins has emptied the purse, and SubtractCoins refuses what isn't there instead of
        // wrapping.
        Assert.False(EconomySystem.SubtractCoins(1));
        Assert.Equal(0u, EconomySystem.Coins);
        ExpManager.AddXP(int.MaxValue);
        ExpManager.AddXP(int.MaxValue);
        // A negative gain takes nothing away from the total, which already stands at its upper
        // limit.
        ExpManager.AddXP(-50);
        Assert.Equal(int.MaxValue, ExpManager.playerXp.XpTotal);
    }
}

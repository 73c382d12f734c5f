/*
 * Checks purchases for money, the change of gems into coins, and the purse that PocketMoney keeps.
 * A Till takes the place of the payment service and holds back its answer, so a test decides when
 * a payment ends and how. GameStore.Service is static: the constructor puts the till in before
 * each test and Dispose puts PocketMoney back.
 */
using Engine.Input;
using Game;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Services;

namespace Tests.Game.Progression;

public class StoreTests : GameTest
{
    private static readonly StoreItem Pack = Store.Catalogue.Find(Store.Catalogue.FirstPack)!;
    private static readonly StoreItem Gems = Store.Catalogue.Find(Store.Catalogue.GemPack)!;

    /// <summary>Answers when the test says so, and as it says.</summary>
    private sealed class Till : IPurchaseService
    {
        /// <summary>
        /// Does nothing until Pay has been called, and afterwards holds the callback of the latest
        /// purchase only.
        /// </summary>
        public Action<Payment> Answer { get; private set; } = static _ => { };
        /// <summary>
        /// Counts the purchases that reached the service, which shows whether GameStore let a press
        /// through or stopped it.
        /// </summary>
        public int Asked { get; private set; }

        public void Pay(StoreItem item, int cents, Action<Payment> answer) => (Answer, Asked) = (answer, Asked + 1);
    }

    private readonly Till _till = new();

    public StoreTests() => GameStore.Service = _till;

    public override void Dispose()
    {
        GameStore.Service = new PocketMoney();
        base.Dispose();
    }

    [Fact]
    public void What_was_paid_is_given_once_and_what_was_not_is_not()
    {
        var gems = Save.Gems;
        GameStore.Purchase(Gems);
        GameStore.Purchase(Gems); // a second press while the first is on its way
        Assert.Equal(1, _till.Asked);
        // A default Payment has IsPaid false, so this is a refusal. It gives no gems but ends the
        // purchase, and the next press is let through.
        _till.Answer(default);
        Assert.Equal(gems, Save.Gems);
        GameStore.Purchase(Gems);
        _till.Answer(new Payment(true, "receipt 1"));
        // The same receipt comes twice, and the 120 gems must be given only once.
        _till.Answer(new Payment(true, "receipt 1"));
        Assert.Equal(gems + 120, Save.Gems);
        // Gems are used up and can be bought again, so having paid for them doesn't make the item
        // owned.
        Assert.False(GameStore.IsOwned(Gems));
        Assert.False(Save.inIAPProcess);
    }

    [Fact]
    public void The_store_sells_again_after_a_payment_that_a_crash_cut_off()
    {
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        // This is the state that a crash in mid-payment leaves in the save. Opening the store has
        // to clear it, or the purchase below would be taken for a second press.
        Save.inIAPProcess = true;
        StorePanel.OpenPanel();
        GameStore.Purchase(Gems);
        Assert.Equal(1, _till.Asked);
    }

    [Fact]
    public void What_is_bought_for_good_is_not_sold_again()
    {
        GameStore.Purchase(Pack);
        _till.Answer(new Payment(true, "receipt 2"));
        Assert.True(GameStore.IsOwned(Pack));
        GameStore.Purchase(Pack);
        Assert.Equal(1, _till.Asked);

        var car = Store.Catalogue.Find(Store.Catalogue.CarOffer)!;
        Save.vehicleDataContainer.GenerateEntityData("pepper").Purchase(); // with coins, at the dealer's
        // Ownership of the car offer follows from the car itself, so one bought with coins also
        // takes the offer off sale.
        Assert.True(GameStore.IsOwned(car));
    }

    [Fact]
    public void Gems_change_into_coins_only_when_there_are_enough()
    {
        // He gets exactly the price in gems, so the first exchange leaves 0 and the second must
        // fail without adding coins.
        var item = Store.Catalogue.Categories.SelectMany(static category => category.LocalItems).First();
        (Save.Gems, Save.Coins) = (item.Gems, 0);
        Assert.True(GameStore.Exchange(item));
        Assert.False(GameStore.Exchange(item));
        Assert.Equal((0u, item.Coins), (Save.Gems, Save.Coins));
    }

    /// <summary>
    /// The purse starts with 500 cents and the item costs 99, so Enter leaves 401 and Escape leaves
    /// all 500.
    /// </summary>
    [Theory]
    [InlineData(Control.Enter, true, 401)]
    [InlineData(Control.Escape, false, 500)]
    public void The_purse_pays_when_he_says_so(Control key, bool isPaid, int left)
    {
        var answers = new List<bool>();
        new PocketMoney().Pay(Gems, 99, payment => answers.Add(payment.IsPaid));
        var player = new ScriptedInput();
        GameWindow.Input.AddSource(player);
        player.Tap(key);
        for (var i = 0; i < 30; i++) GameWindow.Frame(0.05f, draw: false);
        GameWindow.Input.RemoveSource(player);
        // Single also fails if the answer came twice or not at all.
        Assert.Equal((isPaid, left), (answers.Single(), PocketMoney.Cents));
    }

    [Fact]
    public void The_purse_gets_a_little_each_day_up_to_its_brim()
    {
        Assert.Equal(500, PocketMoney.Cents);
        // Two and a half days hold two full days at 100 cents each: 500 + 200 = 700. Reading twice
        // shows that the same days aren't paid again.
        Save.pocketMoney.lastFilled = WallClock.UtcNow.AddDays(-2.5).ToUnixTime();
        Assert.Equal((700, 700), (PocketMoney.Cents, PocketMoney.Cents));
        // Half a day had passed already.
        WallClock.Ahead = TimeSpan.FromHours(13);
        // The half day left over, 12 hours, and these 13 make 25, so one more day is paid. Had the
        // rest been dropped at the last filling, this would still be 700.
        Assert.Equal(800, PocketMoney.Cents);
        Save.pocketMoney.lastFilled = WallClock.UtcNow.AddDays(-20000).ToUnixTime();
        // 20000 days would bring two million cents; the purse stops at 1000.
        Assert.Equal(1000, PocketMoney.Cents);
    }
}

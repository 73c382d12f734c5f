/*
 * Checks when StoreOffers puts an offer on screen. The tests raise the events or failed purchases
 * that give a reason, then OffersWithin lets time run, closes each offer it meets and returns how
 * many there were. Holding GameHud.Busy keeps an offer waiting, which lets a test add a second
 * reason or take the reason away before it shows.
 */
using Game;
using Game.Hud;
using Game.Navigation;
using Game.Progression;

namespace Tests.Game.Progression;

/// <summary>He says no to every offer.</summary>
public sealed class OfferTests : GameTest
{
    public OfferTests()
    {
        Save.FTUEFinished = true;
        _ = Moments.I;
        new SceneObject("Offers").Add(new StoreOffers());
        Frames(1);
    }

    /// <summary>
    /// Busy is shared by all tests. A test that fails between Take and Release would leave it held,
    /// so it is cleared here.
    /// </summary>
    public override void Dispose()
    {
        GameHud.Busy.Clear();
        base.Dispose();
    }

    [Fact]
    public void The_first_pack_comes_after_the_first_lesson_once_though_there_are_two_reasons()
    {
        GameHud.Busy.Take(this);
        // Both reasons arise while the HUD is busy. One offer must come of them after the release,
        // and the same reason later brings none.
        FTUEHandler.OnFinishFTUE.Invoke();
        StoryLineManager.OnFirstChapterComplete.Invoke();
        Assert.Equal(0, OffersWithin(30));
        GameHud.Busy.Release(this);
        Assert.Equal(1, OffersWithin(60));
        StoryLineManager.OnFirstChapterComplete.Invoke();
        Assert.Equal(0, OffersWithin(60));
    }

    [Fact]
    public void A_car_is_offered_at_every_second_visit_to_the_dealer_after_the_first_lesson()
    {
        Save.FTUEFinished = false;
        Assert.Equal(0, OffersAfterVisit());
        Save.FTUEFinished = true;
        // The visit made before the lesson was finished is not counted; otherwise this row would
        // begin with 0.
        Assert.Equal([1, 0, 1, 0, 1], Enumerable.Range(0, 5).Select(_ => OffersAfterVisit()));

        static int OffersAfterVisit()
        {
            CarStoreEnter.OnPlayerEnterTheStore.Invoke();
            return OffersWithin(30);
        }
    }

    [Fact]
    public void Whoever_is_short_of_coins_is_offered_some_each_time_when_he_has_looked_around()
    {
        for (var time = 0; time < 3; time++)
        {
            for (var wish = 0; wish < 5; wish++)
            {
                // Called for its effect: asking for more than he has is what marks him as short of
                // coins. Five wishes 20 seconds apart bring no offer yet; one follows after the
                // last.
                EconomySystem.CanPurchaseWithCoins(1_000_000);
                Assert.Equal(0, OffersWithin(20));
            }
            Assert.Equal(1, OffersWithin(120));
        }
    }

    /// <summary>At once, or when the offer waits for its moment already.</summary>
    [Theory, InlineData(5), InlineData(60)]
    public void Who_has_got_a_car_meanwhile_is_not_short_of_coins(float later)
    {
        GameHud.Busy.Take(this);
        EconomySystem.CanPurchaseWithCoins(1_000_000);
        Assert.Equal(0, OffersWithin(later));
        // The new car takes the reason away. The offer must be dropped even if its waiting time is
        // over and just Busy holds it back.
        EconomySystem.HandOver(Save.vehicleDataContainer.GenerateEntityData("minnow"));
        GameHud.Busy.Release(this);
        Assert.Equal(0, OffersWithin(120));
    }

    private static int OffersWithin(float seconds)
    {
        var offers = 0;
        for (var time = 0f; time < seconds; time += 0.1f)
        {
            Frames(1, 0.1f);
            // Goes on to the next step of 0.1 seconds when no offer is on top; other screens are
            // left alone.
            if (GameWindow.Canvas.TopScreen is not { Name: "offer" } offer) continue;
            offers++;
            // Closing it is the refusal, and it also keeps one offer from being counted again in
            // the next frame.
            offer.Destroy();
        }
        return offers;
    }
}

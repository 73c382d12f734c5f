/*
 * Checks when cards are shown, who gets which answer and what happens to the pause and to
 * purchases. PuppetNetwork stands under AdsManager: Show only notes the placement, and a card's
 * life goes on when the test calls Tell. Ask collects the callers' answers in _answers, while
 * Seconds lets game time pass in steps of a tenth. The later tests add an AdsTimerSystem, raise
 * game events and read the network's Shown list to see which card came.
 */
using Game.Ads;
using Game.City;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Tests.Game.Ads;

public sealed class AdsTests : GameTest
{
    /// <summary>Does what the test says, when it says so.</summary>
    private sealed class PuppetNetwork : IAdNetwork
    {
        public event Action<AdFormat, AdMoment, AdInformation?>? Happened;

        public bool HasCards { get; set; } = true;
        public int Loads { get; private set; }
        public List<string> Shown { get; } = [];

        public void Initialize(Action finished) => finished();
        public bool IsReady(AdFormat format) => HasCards;
        /// <summary>
        /// Reports nothing back, so a card that was asked for stays open until the test tells of
        /// its next moment.
        /// </summary>
        public void Show(AdFormat format, string placement) => Shown.Add(placement);

        public void Load(AdFormat format)
        {
            // Counted before the failure is told, which happens within the call itself; whoever
            // listens must cope with an answer that comes before Load returns.
            Loads++;
            Tell(format, AdMoment.LoadFailed);
        }

        /// <summary>
        /// Sends the moments one after another in the given order, so a single call can play a card
        /// from display to closing.
        /// </summary>
        public void Tell(AdFormat format, params ReadOnlySpan<AdMoment> moments)
        {
            foreach (var moment in moments) Happened?.Invoke(format, moment, new AdInformation("s", "u", format, "p", "c"));
        }
    }

    private readonly PuppetNetwork _network = new();
    private readonly List<bool> _answers = [];

    public AdsTests()
    {
        // The puppet finishes its initialization at once, so a test can ask for cards without
        // passing frames first.
        AdsManager.Initialize(_network);
        Save.FTUEFinished = true;
    }

    /// <summary>
    /// A rewarded card earns a yes only if RewardReceived came before Hidden. The last two rows
    /// send more than one closing or failing moment, and a LoadFailed in the middle, which must
    /// neither add a second answer nor spoil the first.
    /// </summary>
    [Theory]
    [InlineData(AdFormat.Interstitial, new[] { AdMoment.Displayed, AdMoment.Hidden }, true)]
    [InlineData(AdFormat.Interstitial, new[] { AdMoment.DisplayFailed }, false)]
    [InlineData(AdFormat.Rewarded, new[] { AdMoment.Displayed, AdMoment.RewardReceived, AdMoment.Hidden }, true)]
    [InlineData(AdFormat.Rewarded, new[] { AdMoment.Displayed, AdMoment.Hidden }, false)]
    [InlineData(AdFormat.Rewarded, new[] { AdMoment.DisplayFailed, AdMoment.Hidden }, false)]
    [InlineData(AdFormat.Rewarded, new[] { AdMoment.Displayed, AdMoment.LoadFailed, AdMoment.RewardReceived, AdMoment.Hidden, AdMoment.Hidden }, true)]
    public void Every_caller_is_answered_once_and_the_pause_ends(AdFormat format, AdMoment[] moments, bool answer)
    {
        // Without this wait an interstitial would be refused for coming too early, and the rows
        // for that format would test nothing.
        Seconds(AdUnitsHolder.Instance.AD_FREQUENCY_SECONDS);
        Ask(format);
        _network.Tell(format, moments);
        Assert.Equal([answer], _answers);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void A_card_gives_back_only_its_own_pause()
    {
        TimeControl.Pause.Take(this);
        Ask(AdFormat.Rewarded);
        _network.Tell(AdFormat.Rewarded, AdMoment.Displayed, AdMoment.Hidden);
        // The test still holds its own pause, so time must stand still after the card has given
        // back its share.
        Assert.Equal(0, Clock.TimeScale);
    }

    [Fact]
    public void Whoever_asks_while_a_card_shows_gets_a_no_and_takes_no_one_elses_answer()
    {
        Ask(AdFormat.Rewarded);
        _network.Tell(AdFormat.Rewarded, AdMoment.Displayed);
        Ask(AdFormat.Rewarded);
        Ask(AdFormat.Interstitial);
        // Both latecomers are refused at once, while the first caller is still waiting; his yes
        // therefore comes last in the list.
        Assert.Equal([false, false], _answers);
        _network.Tell(AdFormat.Rewarded, AdMoment.RewardReceived, AdMoment.Hidden);
        Assert.Equal([false, false, true], _answers);
    }

    [Fact]
    public void A_network_that_falls_silent_holds_nobody_up()
    {
        Ask(AdFormat.Rewarded);
        // 120 frames of 0.1 make 12 seconds without a word from the network, after which the
        // caller gets a no. The second request shows that the silent card no longer blocks the
        // next.
        Frames(12 * 10, 0.1f);
        Assert.Equal([false], _answers);
        Ask(AdFormat.Rewarded);
        _network.Tell(AdFormat.Rewarded, AdMoment.Displayed, AdMoment.RewardReceived, AdMoment.Hidden);
        Assert.Equal([false, true], _answers);
    }

    [Fact]
    public void A_caller_that_fails_leaves_no_pause_behind()
    {
        AdsManager.ShowRewarded(static _ => throw new InvalidOperationException("on purpose"), "");
        // The caller's exception must not come out of Tell, or the test would end here; it is
        // found in Failures instead.
        _network.Tell(AdFormat.Rewarded, AdMoment.Displayed, AdMoment.RewardReceived, AdMoment.Hidden);
        Assert.Equal(1, Clock.TimeScale);
        Assert.Single(Failures);
        ExpectFailures();
    }

    [Fact]
    public void Failed_loads_are_tried_again_ever_more_slowly()
    {
        _network.HasCards = false;
        Frames(60 * 10, 0.1f);
        // Counts the loads of all formats since the network was made. A retry each second would go
        // far beyond 14 within this minute, while fewer than 6 would mean that the retries had
        // nearly stopped.
        Assert.InRange(_network.Loads, 6, 14);
    }

    [Fact]
    public void After_some_refusals_a_card_comes_before_its_time()
    {
        // No time passes between the requests: three are refused, and the fourth is shown. It has
        // no answer yet because the network tells nothing of its end.
        for (var i = 0; i < 4; i++) Ask(AdFormat.Interstitial);
        Assert.Equal([false, false, false], _answers);
        Assert.Single(_network.Shown);
    }

    [Fact]
    public void Who_bought_himself_free_sees_no_card_but_is_answered()
    {
        Save.showAds = false;
        Frames(60 * 10, 0.1f);
        Ask(AdFormat.Interstitial);
        Assert.Equal([false], _answers);
        Assert.Equal(0, AdsManager.adsPlayed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_watched_card_unlocks(bool watched)
    {
        var house = new SceneObject("house").Add(new RealEstateEntity { id = "h" });
        var car = new SceneObject("car").Add(new VehicleEntity { id = "c" });
        var counted = 0;
        EconomySystem.OnPurchaseCarUpdateStatistcs += _ => counted++;
        EconomySystem.OnPurchaseHouseUpdateStatistcs += _ => counted++;
        foreach (var thing in (SceneObject[])[house.Object, car.Object])
        {
            Frames(500, 0.1f);
            thing.Add<UnlockableByAd>().Unlock("Unlocking");
            _network.Tell(AdFormat.Rewarded, AdMoment.Displayed);
            // Hidden follows in both cases, so the reward is the only difference between a card
            // that unlocks and one that does not.
            if (watched) _network.Tell(AdFormat.Rewarded, AdMoment.RewardReceived);
            _network.Tell(AdFormat.Rewarded, AdMoment.Hidden);
        }
        // House and car each raise their own purchase event once, which makes 2 when watched;
        // otherwise neither is bought nor counted.
        Assert.Equal((watched, watched, watched ? 2 : 0), (house.Data.isPurchased, car.Data.isPurchased, counted));
    }

    /// <summary>
    /// Coins are looked at first: with 100 for a price of 100 the offer is Buy, even though two
    /// cars fill the garage. One coin less needs a sponsor, and then a free place and a ready card
    /// both matter.
    /// </summary>
    [Theory]
    [InlineData(100, 2, true, HouseOffer.Buy)]
    [InlineData(99, 1, true, HouseOffer.WatchAd)]
    [InlineData(99, 2, true, HouseOffer.NoPlaceForAGift)]
    [InlineData(99, 1, false, HouseOffer.NoSponsor)]
    public void A_card_pays_for_a_house_while_the_player_has_a_garage_place_free(uint coins, int cars, bool hasCards, HouseOffer offer)
    {
        // The owned home gives two places, so one car leaves room for a gift and two leave none.
        _ = new SceneObject("home").Add(new RealEstateEntity { id = "home", isOwned = true, GarageCapacity = 2 }).Data;
        for (var car = 0; car < cars; car++) Save.vehicleDataContainer.GenerateEntityData($"car {car}").Purchase();
        var house = new SceneObject("house").Add(new RealEstateEntity { id = "h", PriceCoins = 100 });
        house.Object.Add<UnlockableByAd>();
        (Save.Coins, _network.HasCards) = (coins, hasCards);
        Assert.Equal(offer, RealEstatePopupHandler.OfferFor(house));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_comes_after_a_long_job_and_its_pay(bool risesALevel)
    {
        // Read only to bring Moments into being; the value itself is not needed.
        _ = Moments.I;
        new SceneObject("Pacing").Add<AdsTimerSystem>();
        Frames(1);
        PausePanelHandler.OnFirstUnpause.Invoke();
        MissionsSharedEvents.RaiseOnMissionStarted(new Job());
        GameHud.Busy.Take(this);
        // The whole interval passes during the job, so a card is overdue, yet none may come while
        // the hud is busy.
        Seconds(AdsTimerSystem.CycleAdsInterval + 10);
        Assert.Empty(_network.Shown);

        GameHud.Busy.Release(this);
        MissionsSharedEvents.RaiseOnMissionEnded(MissionEndState.Success, "Pizza Delivered");
        if (risesALevel) ExpManager.AddXP(1000);
        Seconds(5);
        // The card keeps a distance from the pay: none after 5 seconds, but one by 15, under the
        // name the mission ended with. If the player rises a level, none comes within that time.
        Assert.Empty(_network.Shown);
        Seconds(10);
        Assert.Equal(risesALevel ? [] : ["Pizza Delivered"], _network.Shown);
    }

    [Fact]
    public void Free_play_brings_a_card_now_and_then_but_never_in_a_chase()
    {
        new SceneObject("Pacing").Add<AdsTimerSystem>();
        Frames(1);
        PausePanelHandler.OnFirstUnpause.Invoke();
        // The chase begins before the interval runs out, so only the chase can hold the card back;
        // it comes within 10 seconds of the chase's end.
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.Idle, CopSystemState.InChase);
        Seconds(AdsTimerSystem.CycleAdsInterval + 10);
        Assert.Empty(_network.Shown);
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.InChase, CopSystemState.Idle);
        Seconds(10);
        Assert.Equal(["Mid Game Ad"], _network.Shown);
    }

    /// <summary>
    /// A count of 1 brings the card, 0 and 2 do not, and an unfinished FTUEFinished stops it even
    /// at 1.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, true, true)]
    [InlineData(1, false, false)]
    [InlineData(2, true, false)]
    public void A_card_comes_at_each_second_start_but_not_in_the_first_lesson(int startsBefore, bool knowsTheRopes, bool comes)
    {
        (Save.GameStartedCount, Save.FTUEFinished) = (startsBefore, knowsTheRopes);
        _ = Moments.I;
        new SceneObject("Pacing").Add<AdsTimerSystem>();
        PausePanelHandler.OnFirstUnpause.Invoke();
        Seconds(AdUnitsHolder.Instance.AD_FREQUENCY_SECONDS + 20);
        Assert.Equal(comes ? ["First Mid Game Ad"] : [], _network.Shown);
    }

    [Theory]
    [InlineData("Arrested")]
    [InlineData("Fuel Refill")]
    public void After_an_arrest_or_a_sponsors_fuel_one_comes_before_its_time_but_not_two_at_once(string placement)
    {
        _ = Moments.I;
        new SceneObject("Pacing").Add<AdsTimerSystem>();
        Seconds(AdUnitsHolder.Instance.AD_FREQUENCY_SECONDS);
        for (var i = 0; i < 2; i++)
        {
            if (placement == "Arrested") CopSystemSharedEvents.RaiseOnPlayerArrested();
            else VehicleFuel_UIController.OnRefillFuelByAdComplete.Invoke();
            Seconds(10);
        }
        // The second event came 10 seconds after the first. This further wait gives a card that
        // was merely put off the time to appear, and still only one may have been shown.
        Seconds(AdUnitsHolder.Instance.AD_FREQUENCY_SECONDS);
        Assert.Equal([placement], _network.Shown);
    }

    [Fact]
    public void A_gift_that_was_asked_for_outlives_a_card_that_was_only_announced()
    {
        RemoteConfigs.Reset();
        var pacing = new SceneObject("Sponsors").Add(new AdsTimerSystem());
        Frames(1);
        pacing.ShowForceAd("Arrested");
        RewardedAdsSystem.Instance.ShowRewardedAd("Golden Taxi", _answers.Add);
        // Removing the pacing object must take the announced card with it but leave the gift's
        // request alive.
        pacing.Object.Destroy();
        Frames(30, 0.1f);
        Assert.Equal(["Golden Taxi"], _network.Shown);
        _network.Tell(AdFormat.Rewarded, AdMoment.Displayed, AdMoment.RewardReceived, AdMoment.Hidden);
        Assert.Equal([true], _answers);
    }

    [Fact]
    public void A_card_that_was_due_already_takes_no_gifts_place()
    {
        _ = Moments.I;
        var pacing = new SceneObject("Pacing").Add<AdsTimerSystem>();
        GameHud.Busy.Take(this);
        Seconds(60);
        // Asked for while the hud is busy, so this card is still waiting when the gift is
        // requested, and it must not be shown in the gift's stead.
        pacing.ShowForceAd("Pizza Delivered");
        GameHud.Busy.Release(this);
        Seconds(5);
        RewardedAdsSystem.Instance.ShowRewardedAd("Golden Boxing", _answers.Add);
        Seconds(5);
        Assert.Equal(["Golden Boxing"], _network.Shown);
    }

    [Fact]
    public void A_card_that_was_announced_stays_out_of_a_job_begun_meanwhile()
    {
        _ = Moments.I;
        var pacing = new SceneObject("Pacing").Add<AdsTimerSystem>();
        Seconds(60);
        pacing.ShowForceAd("Mid Game Ad");
        // The card has been announced but not yet shown, which is the gap in which the job begins.
        Seconds(1);
        GameHud.Busy.Take(this);
        Seconds(5);
        // Let go before the assertion, since a failing assertion would skip the release of this
        // static hold.
        GameHud.Busy.Release(this);
        Assert.Empty(_network.Shown);
    }

    /// <summary>
    /// The cast drops what is left below a tenth of a second: 5 becomes 50 frames, and anything
    /// under 0.1 becomes none.
    /// </summary>
    private static void Seconds(float time) => Frames((int)(time * 10), 0.1f);

    /// <summary>
    /// Answers are listed in the order in which they arrive, which need not be the order of asking.
    /// </summary>
    private void Ask(AdFormat format)
    {
        if (format == AdFormat.Rewarded) AdsManager.ShowRewarded(_answers.Add, "test");
        else AdsManager.ShowInterstitial(_answers.Add, "test");
    }

    private sealed class Job : IMission
    {
        public bool InitializeOnStart() => true;
        public void Setup() { }
        public void Initialize() { }
        public void Update() { }
        public void End(MissionEndState state, string placementName) { }
        public void DeSpawn(bool value) { }
        public void ClearListeners() { }
        public bool IsUnderWay => true;
    }
}

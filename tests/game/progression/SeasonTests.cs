/*
 * Checks how the season pass climbs levels, hands out rewards and moves from week to week.
 * Progress is kept in Save.OrvelPassPlayer and outlives the OrvelPassManager, so StartGame can
 * imitate a restart by destroying the manager and asking for a new one. Time passes in two ways:
 * GoBack moves the saved start date into the past, and WallClock.Ahead moves the clock itself. A
 * new week takes effect at the next StartGame, not while a manager is running.
 */
using Game;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Services;

namespace Tests.Game.Progression;

public class SeasonTests : GameTest
{
    private static OrvelPassPlayer Player => Save.OrvelPassPlayer;

    /// <summary>
    /// The frame after Destroy lets the old manager go before Instance is read, which makes a new
    /// one. Tests should go on with the returned manager, because one they held before is no longer
    /// in use.
    /// </summary>
    private static OrvelPassManager StartGame()
    {
        if (OrvelPassManager.IsInitialized) OrvelPassManager.Instance.Object.Destroy();
        Frames(1);
        return OrvelPassManager.Instance;
    }

    /// <summary>
    /// The start is saved as the text of a local date, without a time. A negative number of days
    /// gives a start in the future.
    /// </summary>
    private static void GoBack(int days) => Player.OrvelPassStartDate = WallClock.UtcNow.ToLocalTime().AddDays(-days).ToString("yyyy-MM-dd");

    [Fact]
    public void Levels_climb_the_ladder_and_each_reward_is_taken_once()
    {
        var pass = StartGame();
        ExpManager.AddXP(300);
        Assert.Equal(0, Player.CurrentLevel); // no week has begun
        pass.StartWeek();
        ExpManager.AddXP(300);
        Assert.Equal(1, Player.CurrentLevel);

        var (first, coins) = (pass.Levels[0], Save.Coins);
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 1);
        // Refused because the VIP row isn't unlocked yet; the next claim is refused because he has
        // only reached level 1.
        Assert.False(pass.Claim(1, first.Vip, isVip: true));
        Assert.False(pass.Claim(2, pass.Levels[1].Common, isVip: false));
        Assert.True(pass.Claim(1, first.Common, isVip: false));
        Assert.False(pass.Claim(1, first.Common, isVip: false));
        // Level 1 has been claimed twice but paid once, and the 400 is counted with the coin
        // booster running.
        Assert.Equal(coins + 400, Save.Coins);

        Assert.False(pass.TryPurchaseUnlockVip());
        EconomySystem.AddOrvelPassVipTicket();
        Assert.True(pass.TryPurchaseUnlockVip());
        Assert.True(pass.Claim(1, first.Vip, isVip: true));
    }

    [Fact]
    public void Nobody_is_called_for_double_hours_that_would_end_longer_ones()
    {
        var pass = StartGame();
        pass.StartWeek();
        // Puts him on the first level whose common gift is a coin booster, so that this gift is
        // among those waiting.
        Player.CurrentLevel = pass.Levels.First(static level => level.Common.Gift is BoosterReward { Kind: BoosterKind.Coins }).Number;
        var waiting = 0;
        OrvelPassManager.OnAvailableRewardsChanged += count => waiting = count;
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        pass.Announce();
        // With VIP locked, each level reached has one reward to take. The booster gift is left out
        // while the 20 hours still run, hence one less than his level.
        Assert.Equal(Player.CurrentLevel - 1, waiting);
        // 21 hours are more than the 20 of the running booster, so its gift would now cut nothing
        // short and is counted again.
        WallClock.Ahead = TimeSpan.FromHours(21);
        Frames(1);
        Assert.Equal(Player.CurrentLevel, waiting);
    }

    [Fact]
    public void A_prize_that_he_has_from_an_earlier_season_is_worth_coins()
    {
        var pass = StartGame();
        pass.StartWeek();
        // The gift is claimed directly and not through the pass, so he owns the prize while the
        // pass still has it as not taken.
        pass.Levels[^1].Common.Gift.Claim();
        pass = StartGame();
        var (prize, coins) = (pass.Levels[^1], Save.Coins);
        Player.CurrentLevel = prize.Number;
        Assert.True(pass.Claim(prize.Number, prize.Common, isVip: false));
        Assert.True(Save.Coins > coins);
    }

    /// <summary>
    /// Each row gives the days since the start, then the week and the level expected. A week is
    /// seven days: 6 is still week 1, 7 opens week 2, 22 falls in week 4 (22 / 7 = 3 full weeks),
    /// and 28 is past the fourth and ends the season. A start 30 days in the future leaves him in
    /// week 1 with his level.
    /// </summary>
    [Theory]
    [InlineData(6, 1, 5)]
    [InlineData(7, 2, 0)]
    [InlineData(22, 4, 0)]
    [InlineData(28, 0, 0)]
    [InlineData(-30, 1, 5)]
    public void A_new_week_begins_anew_and_the_season_ends(int daysSinceStart, int week, int level)
    {
        var pass = StartGame();
        pass.StartWeek();
        (Player.CurrentLevel, pass.LevelsToShow) = (5, 1);
        GoBack(daysSinceStart);
        pass = StartGame();
        Assert.Equal((week, level), (Player.CurrentWeek, Player.CurrentLevel));
        // Week 0 stands for no season running, and then the start date is cleared too.
        Assert.Equal(week == 0, string.IsNullOrEmpty(Player.OrvelPassStartDate));
        // Steps of a ladder that is gone are not shown on the new one.
        Assert.InRange(pass.LevelsToShow, 0, level);
    }

    [Fact]
    public void What_he_wins_after_the_weeks_last_midnight_he_can_take_until_he_leaves()
    {
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        var pass = StartGame();
        pass.StartWeek();
        // Eight days on, week 1 is over by the calendar, but the running manager keeps it open, so
        // the experience below still lifts him to level 1.
        WallClock.Ahead = TimeSpan.FromDays(8);
        ExpManager.AddXP(300);
        OrvelPassPanel.OpenPanel();
        Assert.Equal("season", GameWindow.Canvas.TopScreen?.Name);
        Assert.Equal((1, 1), (Player.CurrentLevel, pass.AvailableRewards));
        // Nothing is sold that would be gone tomorrow.
        EconomySystem.AddOrvelPassVipTicket();
        EconomySystem.AddGems(100);
        var gems = Save.Gems;
        pass.TryPurchaseUnlockVip();
        pass.TryPurchaseLevel();
        // Both purchases must leave the ticket, the gems and the level untouched.
        Assert.Equal((1, gems, 1), (Save.OrvelPassVipTickets, Save.Gems, Player.CurrentLevel));
        Assert.True(pass.Claim(1, pass.Levels[0].Common, isVip: false));
        StartGame();
        Assert.Equal((2, 0), (Player.CurrentWeek, Player.CurrentLevel));
    }

    [Fact]
    public void After_midnight_sponsors_pay_for_steps_again()
    {
        StartGame();
        (Player.AdsWatchedToday, Player.LastAdWatchedDate) = (Player.AvailableAdsForToday, WallClock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd"));
        Assert.False(OrvelPassManager.IsAdAvailable);
        // The count of sponsors watched belongs to the saved date, so yesterday's full count no
        // longer holds him back.
        WallClock.Ahead = TimeSpan.FromDays(1);
        Assert.True(OrvelPassManager.IsAdAvailable);
    }

    [Fact]
    public void Every_week_of_the_season_leads_to_its_prize() =>
        Assert.All(Season.Pass.Season.OrvelPassEntries!, static week =>
        {
            var ladder = Season.Pass.Ladder(week);
            // The ladder must have as many steps as the highest reward level, and its last common
            // gift must be clothing.
            Assert.Equal(week!.RewardsList!.Max(static reward => reward!.RewardLevel), ladder.Count);
            Assert.IsType<ClothReward>(ladder[^1].Common.Gift);
        });
}

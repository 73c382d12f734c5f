/*
 * Checks that gifts, boosters, the purse and the season recover after a spell with a wrong clock.
 * Most tests do something while WallClock.Ahead is eight years, set it back to zero, and then
 * check that the waiting time is its normal length and not years. The test with the clock set back
 * goes through save and restart instead.
 */
using Game.Progression;
using Game.Saves;

namespace Tests.Game.Progression;

/// <summary>A game was played while the computer's clock was years ahead; then the clock was put right.</summary>
public class WrongClockTests : GameTest
{
    private static readonly TimeSpan EightYears = TimeSpan.FromDays(8 * 365);

    /// <summary>
    /// The clock is put back to zero whatever play did to it, so play may move it further ahead
    /// itself.
    /// </summary>
    private static void PlayWithWrongClock(Action play)
    {
        WallClock.Ahead = EightYears;
        play();
        WallClock.Ahead = TimeSpan.Zero;
    }

    [Fact]
    public void The_next_gift_comes_a_day_later()
    {
        PlayWithWrongClock(DailyRewardManager.CheckForReward);
        // The gift was taken eight years ahead, but the wait for the next one is counted as one
        // day from now.
        Assert.InRange(DailyRewardManager.UntilNext!.Value.TotalHours, 23.9, 24.1);
        WallClock.Ahead = TimeSpan.FromHours(25);
        DailyRewardManager.CheckForReward();
        // One gift was taken under the wrong clock and one now, 25 hours later.
        Assert.Equal(2, Save.m_dailyRewarddata.giftIndex);
    }

    [Fact]
    public void A_booster_has_no_more_left_than_its_length()
    {
        PlayWithWrongClock(static () => BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 2));
        Frames(1);
        // Two hours are 7200 seconds; the ten below that allow for the time the test itself takes.
        Assert.InRange(BoostersHandler.SecondsLeft(BoosterKind.Coins), 7190, 7200);
        // 2.1 hours are 7560 seconds, just past the booster's end.
        WallClock.Ahead = TimeSpan.FromHours(2.1);
        Frames(1);
        Assert.False(BoostersHandler.IsOn(BoosterKind.Coins));
    }

    [Fact]
    public void The_purse_is_filled_each_day()
    {
        // Reading Cents also notes when the purse was last filled, and here that moment lies eight
        // years ahead.
        PlayWithWrongClock(static () => _ = PocketMoney.Cents);
        var cents = PocketMoney.Cents;
        WallClock.Ahead = TimeSpan.FromHours(25);
        Assert.Equal(cents + 100, PocketMoney.Cents);
    }

    /// <summary>As after an empty battery.</summary>
    [Fact]
    public void A_clock_that_was_set_back_ends_nothing()
    {
        OrvelPassManager.Instance.StartWeek();
        OrvelPassManager.Player.VipUnlocked = true;
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 2);
        Save.IsAwake = true;
        SaveDataManager.Instance.Save();
        // The first start has the clock in 2015, far behind the save, and the second has it right
        // again.
        foreach (var clock in (DateTime[])[new(2015, 1, 1, 0, 0, 0, DateTimeKind.Utc), DateTime.UtcNow])
        {
            GameLoop.Reset();
            WallClock.StartAt(clock);
            // These three are read only for their side effect: after the reset, the save is loaded
            // and the managers are made anew.
            _ = Save;
            _ = OrvelPassManager.Instance;
            _ = BoostersHandler.Instance;
            Frames(2);
            Assert.True(OrvelPassManager.Player.VipUnlocked);
            Assert.InRange(BoostersHandler.SecondsLeft(BoosterKind.Coins), 7000, 7200);
            // Saved while the clock was wrong, so that the second round starts from whatever the
            // first one wrote.
            SaveDataManager.Instance.Save();
        }
    }

    [Fact]
    public void A_season_ends_within_its_week()
    {
        // Under the wrong clock he begins week 1, and a restart eight days later brings him to
        // week 2. Putting the clock right must not take that week away, nor make it last for
        // years.
        PlayWithWrongClock(static () =>
        {
            OrvelPassManager.Instance.StartWeek();
            WallClock.Ahead += TimeSpan.FromDays(8);
            StartAgain();
        });
        StartAgain();
        Assert.Equal(2, OrvelPassManager.Player.CurrentWeek);
        // Week 2 has just begun, so between six and seven days are left.
        Assert.InRange(OrvelPassManager.TimeLeft!.Value.TotalDays, 6, 7);

        // The week is worked out when a manager is made, so the old one is destroyed, a frame lets
        // it go, and Instance makes the next.
        static void StartAgain()
        {
            OrvelPassManager.Instance.Object.Destroy();
            Frames(1);
            _ = OrvelPassManager.Instance;
        }
    }
}

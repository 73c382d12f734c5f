/*
 * Checks how boosters multiply coins and what happens when a shorter booster meets a longer one of
 * its kind. Time is steered through WallClock or the saved end stamp, because a booster ends by
 * the clock and not by frames. ShorterBooster may open a question on GameWindow.Canvas; the tests
 * press its buttons directly and then update the canvas so that the screen can close. Its callback
 * is what shows whether anything was taken.
 */
using Engine.UI;
using Game;
using Game.Foundation;
using Game.Progression;

namespace Tests.Game.Progression;

public class BoosterTests : GameTest
{
    [Fact]
    public void A_booster_doubles_gains_until_its_time_is_over()
    {
        var coins = Save.Coins;
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        EconomySystem.AddCoins(100);
        Assert.Equal(coins + 200, Save.Coins);

        // Moves the saved end one second into the past; the frame after it lets the handler
        // notice. The first 100 counted double and the second does not, hence 300.
        Save.boostersTimers.coinBoosterTimeStamp.endTimeStamp = WallClock.UtcNow.AddSeconds(-1).ToUnixTime();
        Frames(1);
        EconomySystem.AddCoins(100);
        Assert.Equal(coins + 300, Save.Coins);
        Assert.False(BoostersHandler.IsOn(BoosterKind.Experience));
    }

    [Fact]
    public void What_he_has_earned_no_booster_changes_on_its_way_to_him_nor_any_present()
    {
        Save.Coins = 0;
        new SceneObject("Rewards").Add(new CoinDropPool());
        CoinDropPool.Pour(5, 100);
        // The 100 coins were poured before the booster began and are still on their way. They must
        // arrive as 100.
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        Frames(300);
        Assert.Equal(100u, Save.Coins);
        CoinDropPool.Pour(5, 100);
        CoinDropPool.Pour(5, 1000, isPresent: true);
        // 21 hours outlast the booster of 20 before the coins land. The 100 poured under it still
        // count as 200 and the present stays 1000, so 100 + 200 + 1000 = 1300: the amount is
        // settled when it is poured.
        WallClock.Ahead = TimeSpan.FromHours(21);
        Frames(300);
        Assert.False(BoostersHandler.IsOn(BoosterKind.Coins));
        Assert.Equal(1300u, Save.Coins);
    }

    /// <summary>
    /// A null answer means that no question may come up: 24 hours beat the 20 that are running, and
    /// a booster of another kind does not touch them.
    /// </summary>
    [Theory]
    [InlineData(BoosterKind.Coins, 24, null, 24)]
    [InlineData(BoosterKind.Coins, 2, true, 2)]
    [InlineData(BoosterKind.Coins, 2, false, 20)]
    [InlineData(BoosterKind.Experience, 2, null, 20)]
    public void A_shorter_booster_replaces_a_longer_one_only_if_wanted(BoosterKind kind, int hours, bool? answer, int left)
    {
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        var gift = new BoosterReward(kind, hours);
        var taken = false;
        ShorterBooster.AskBefore([new GemsReward(1), gift], () =>
        {
            taken = true;
            gift.Claim();
        });
        // Goes from the first button to its parent and picks by position: child 0 keeps the longer
        // booster, child 1 takes the shorter. A new order of buttons would break this.
        if (answer is { } wanted) ((Button)GameWindow.Canvas.TopScreen!.Find<Button>()!.Parent!.Children[wanted ? 1 : 0]).Click();
        GameWindow.Canvas.Update(1);
        Assert.Null(GameWindow.Canvas.TopScreen);
        Assert.Equal(answer != false, taken);
        // Ten seconds are allowed for the time the test itself takes.
        Assert.InRange(BoostersHandler.SecondsLeft(BoosterKind.Coins), left * 3600 - 10, left * 3600);
    }

    [Fact]
    public void What_comes_with_a_shorter_one_can_be_taken_without_it()
    {
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        var gems = new GemsReward(1);
        IReadOnlyList<Reward> taken = [];
        // Back comes first and must take nothing, which the check at the top of the next round
        // proves. The button then takes the rest without the shorter coin booster.
        foreach (var answer in (Action<Screen>[])[static question => question.Back(), static question => question.Find<Button>()!.Click()])
        {
            Assert.Empty(taken);
            ShorterBooster.AskWhichOf([gems, new BoosterReward(BoosterKind.Coins, 2), new BoosterReward(BoosterKind.Experience, 2)], rewards => taken = rewards);
            answer(GameWindow.Canvas.TopScreen!);
            GameWindow.Canvas.Update(1);
        }
        Assert.Equal([gems, taken.OfType<BoosterReward>().Single(static booster => booster.Kind == BoosterKind.Experience)], taken);
    }

    [Fact]
    public void Who_keeps_the_longer_one_takes_nothing_where_nothing_else_is_to_be_had()
    {
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        var hasTaken = false;
        // With nothing else in the list a refusal leaves nothing to hand out, so the callback must
        // not run at all, not even with an empty list.
        ShorterBooster.AskWhichOf([new BoosterReward(BoosterKind.Coins, 2)], _ => hasTaken = true);
        GameWindow.Canvas.TopScreen!.Find<Button>()!.Click();
        GameWindow.Canvas.Update(1);
        Assert.Null(GameWindow.Canvas.TopScreen);
        Assert.False(hasTaken);
    }
}

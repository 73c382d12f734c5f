/*
 * Tests the calendar of daily gifts by moving time instead of waiting for it. Pass shifts the
 * saved stamp and runs the check, and Ready counts the gifts that may be claimed but have not
 * been. The test of the open panel moves WallClock instead and leaves the check to a running
 * DailyRewardManager.
 */
using Engine.UI;
using Game;
using Game.Foundation;
using Game.Progression;
using Game.Services;

namespace Tests.Game.Progression;

public class DailyRewardTests : GameTest
{
    private static int Ready => Save.m_dailyRewarddata.rewardsTaken.Count(static gift => gift.currentRewardState == DailyRewardState.ready);

    /// <summary>As if the last gift had fallen due so long ago.</summary>
    private static void Pass(double hours)
    {
        // Negative hours put the stamp into the future, as after a clock was set back.
        Save.m_DateData.dailyRewardTimeStamp = WallClock.UtcNow.AddHours(-hours).ToUnixTime();
        DailyRewardManager.CheckForReward();
    }

    [Fact]
    public void Each_full_day_brings_one_gift_that_is_given_once()
    {
        // A new player gets the first gift at once, without waiting a day.
        DailyRewardManager.CheckForReward();
        Assert.Equal(1, Ready);
        Pass(23.9);
        Assert.Equal(1, Ready);
        Pass(24 * 5); // days missed are not made up
        Assert.Equal(2, Ready);
        Pass(-24 * 7); // a clock that was set back
        Assert.Equal(2, Ready);

        var coins = Save.Coins;
        Assert.True(DailyRewardManager.ClaimDailyReward(0));
        // A gift already taken, one not yet due and an index outside the list are all refused with
        // false and pay nothing, so the coins grow by 300 once.
        Assert.False(DailyRewardManager.ClaimDailyReward(0));
        Assert.False(DailyRewardManager.ClaimDailyReward(5));
        Assert.False(DailyRewardManager.ClaimDailyReward(-1));
        Assert.Equal(coins + 300, Save.Coins);
    }

    [Fact]
    public void One_may_fall_due_while_he_plays_and_looks_at_the_calendar()
    {
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        new SceneObject("Gifts").Add(new DailyRewardManager());
        Frames(2);
        // Takes the gift that is ready from the start, so the button begins disabled.
        DailyRewardManager.ClaimDailyReward(0);
        DailyRewardPanel.OpenPanel();
        Assert.False(Collect.Interactable);
        WallClock.Ahead = TimeSpan.FromHours(24.1);
        Frames(1);
        Assert.True(Collect.Interactable);
    }

    /// <summary>
    /// Finds the button by its place in the last child beside the grid, so a change of the panel's
    /// layout breaks it.
    /// </summary>
    private static Button Collect => GameWindow.Canvas.TopScreen!.Find<Grid>()!.Parent!.Children[^1].Find<Button>()!;

    [Fact]
    public void After_the_last_gift_nothing_is_left_to_come()
    {
        // An index three past the end must not make more gifts ready than there are, and there is
        // no next one to count down to.
        Save.m_dailyRewarddata.giftIndex = DailyRewardManager.Rewards.Count + 3;
        DailyRewardManager.CheckForReward();
        Assert.Equal(DailyRewardManager.Rewards.Count, Ready);
        Assert.Null(DailyRewardManager.UntilNext);
    }
}

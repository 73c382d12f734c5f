/*
 * Checks that experience adds up and raises the level by one at most for each gain. A new player
 * starts with a total of 1, so 99 gained makes 100 and just reaches level 2.
 */
using Game.Progression;

namespace Tests.Game.Foundation;

public class ExperienceTests : GameTest
{
    [Theory]
    [InlineData(98, 1, 99, 0, 100)]
    [InlineData(99, 2, 100, 100, 295)]
    [InlineData(1000, 2, 1001, 100, 295)] // one level at most for one gain
    public void Experience_raises_the_level(int gained, int level, int total, int levelBegan, int cap)
    {
        ExpManager.AddXP(gained);
        var exp = ExpManager.playerXp;
        Assert.Equal((level, total, levelBegan, cap), (exp.level, exp.XpTotal, exp.prevLevelXpTotal, exp.XpCapCurrentLevel));
    }

    [Fact]
    public void A_gain_raises_at_most_one_level_and_never_wraps()
    {
        var exp = Save.playerXP;
        exp.GainXP(new RewardExp(1000), true);
        Assert.Equal((2, 1001, 295), (exp.level, exp.XpTotal, exp.XpCapCurrentLevel));
        // A gain of nothing still compares: 1001 is past 295, so the next level is granted.
        exp.GainXP(new RewardExp(0), true);
        Assert.Equal(3, exp.level);
        exp.GainXP(new RewardExp(int.MaxValue), true);
        Assert.Equal(int.MaxValue, exp.XpTotal);
    }
}

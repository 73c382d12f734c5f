using Game.Foundation;
using Game.Progression;

namespace Tests.Game.Progression;

public class BoosterTests : GameTest
{
    [Fact]
    public void A_booster_doubles_gains_until_its_time_is_over_even_while_the_game_was_closed()
    {
        var coins = Save.Coins;
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 20);
        EconomySystem.AddCoins(100);
        Assert.Equal(coins + 200, Save.Coins);
        // A new one takes the place of what was left.
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 1);
        Assert.InRange(BoostersHandler.SecondsLeft(BoosterKind.Coins), 3590, 3600);

        Save.boostersTimers.coinBoosterTimeStamp.endTimeStamp = WallClock.UtcNow.AddSeconds(-1).ToUnixTime();
        Frames(1);
        EconomySystem.AddCoins(100);
        Assert.Equal(coins + 300, Save.Coins);
        Assert.False(BoostersHandler.IsOn(BoosterKind.Experience));
    }
}

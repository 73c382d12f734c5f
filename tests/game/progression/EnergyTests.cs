/*
 * Tests how rest turns hours away into energy and how play uses it up. StrengthFor is checked as a
 * plain calculation; the long test then follows one EnergyDay through a morning, a return from a
 * minigame, a busy spell and exhaustion, in an order where each step starts from the energy the
 * last one left.
 */
using System.Globalization;
using Game.Hud;
using Game.Progression;
using Game.Saves;
using Game.Services;

namespace Tests.Game.Progression;

public class EnergyTests : GameTest
{
    /// <summary>
    /// FullWait gives nothing before 6 hours and 900 from then on. OvertimeRest fits 90 for each
    /// full quarter of an hour: 0.74 hours hold two of them, so 180. The result stays between 0 and
    /// 900, also for huge or negative times.
    /// </summary>
    [Theory]
    [InlineData(RefillType.FullWait, 5.9, 0)]
    [InlineData(RefillType.FullWait, 6, 900)]
    [InlineData(RefillType.OvertimeRest, 0.74, 180)]
    [InlineData(RefillType.OvertimeRest, 0.25, 90)]
    [InlineData(RefillType.OvertimeRest, 1e9, 900)]
    [InlineData(RefillType.OvertimeRest, -3, 0)]
    public void Hours_away_are_rest(RefillType type, double hours, float strength) =>
        Assert.Equal(strength, EnergyDay.StrengthFor(hours, new EnergySettings { refillType = type }));

    /// <summary>
    /// A closing time that is missing or cannot be read gives no rest and leaves the 100 as it was.
    /// </summary>
    [Theory]
    [InlineData("an hour ago", 100)]
    [InlineData("", 100)]
    [InlineData("2020-01-01T00:00:00.0000000Z", 900)]
    public void The_hero_tires_while_the_player_plays_and_wakes_up_rested(string closed, float morning)
    {
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        try
        {
            (Save.currentEnergy, Save.lastTimeClosed) = (100, closed);
            var day = new SceneObject("day").Add<EnergyDay>();
            Frames(60 * 10);
            // Before EnableSystem is called no energy is used, however many frames pass.
            Assert.Equal(100, Save.currentEnergy);
            day.EnableSystem();
            Assert.Equal(morning, Save.currentEnergy);
            Frames(60 * 14);
            Assert.InRange(Save.currentEnergy, morning - 2, morning - 1);
            // Back from a minigame, hours later, he has not slept.
            var evening = Save.currentEnergy;
            Save.lastTimeClosed = "2020-01-01T00:00:00.0000000Z";
            // The rest is given once per session: a second call with the same old closing time
            // must not fill the energy again.
            day.EnableSystem();
            Assert.Equal(evening, Save.currentEnergy);

            // While Busy is held the last point is kept. After the release the same stretch would
            // cost between 1 and 2, so the energy must stop at 0 and not go below.
            Save.currentEnergy = 1;
            GameHud.Busy.Take(this);
            Frames(60 * 14);
            Assert.Equal(1, Save.currentEnergy);
            GameHud.Busy.Release(this);
            Frames(60 * 14);
            Assert.Equal(0, Save.currentEnergy);
            // Until now he was awake, wherever he was: his next sleep begins here.
            SaveDataManager.Instance.Save();
            // Parse turns a time with a zone into local time, so it is brought back to UTC before
            // the comparison.
            Assert.InRange(DateTime.Parse(Save.lastTimeClosed, CultureInfo.InvariantCulture).ToUniversalTime(), WallClock.UtcNow.AddMinutes(-5), WallClock.UtcNow);
        }
        finally
        {
            // In a finally block, so that a failed check does not leave these settings to other
            // tests.
            RemoteConfigs.Reset();
        }
    }
}

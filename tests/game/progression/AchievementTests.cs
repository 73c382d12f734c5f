/*
 * Feeds counts and values to the achievements and checks progress, payment, announcement and
 * logging. Progress is set through AchievementsManager, by statistic with Feed or for a single
 * feat with SetProgress, and Claim then pays a complete feat once. Telling the player and noting
 * full collections need an AchievementWatcher in the scene, so those tests add one and run two
 * frames or more. Real feats are looked up by GameID; feats made on the spot are used where exact
 * rewards or conditions matter.
 */
using System.Text.Json.Nodes;
using Game.Content;
using Game.Hud;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Tests.Game.Progression;

public class AchievementTests : GameTest
{
    /// <summary>
    /// Single throws if the id is missing or used twice, so a misspelt id fails here and not in a
    /// later assertion.
    /// </summary>
    private static Achievement Feat(string id) => Feats.List.Achievements.Single(feat => feat.GameID == id);

    [Fact]
    public void A_count_fills_every_feat_that_goes_by_it_and_pays_once()
    {
        AchievementsManager.Feed(Statistic.TaxiRides, 31);
        // One count of 31 reaches three feats. The first two stop at their goals of 10 and 30; the
        // third takes all 31 and is still incomplete, so its claim is refused.
        Assert.Equal((10, 30, 31), (Feat("taxi_1").Progress, Feat("taxi_2").Progress, Feat("taxi_3").Progress));
        Assert.False(AchievementsManager.Claim(Feat("taxi_3")));
        var coins = Save.Coins;
        Assert.True(AchievementsManager.Claim(Feat("taxi_2")));
        Assert.False(AchievementsManager.Claim(Feat("taxi_2")));
        Assert.Equal(coins + 5000, Save.Coins);
    }

    [Fact]
    public void A_feat_is_told_once_though_it_is_counted_on_before_its_turn()
    {
        var owner = new SceneObject("Feats").Add(new AchievementWatcher());
        // Read for its effect alone; the value is thrown away.
        _ = Moments.I;
        // With the HUD hidden the finished feat cannot be told yet. The count of 11 therefore
        // arrives while it waits, which must not line it up a second time.
        GameHud.Hidden.Take(owner);
        AchievementsManager.Feed(Statistic.TaxiRides, 10);
        Frames(2);
        AchievementsManager.Feed(Statistic.TaxiRides, 11);
        GameHud.Hidden.Release(owner);
        Frames(60 * 12);
        // The whole list is compared, so a second telling would show up as a repeated id.
        Assert.Equal([Feat("taxi_1").GameID], Save.shownAchievementsIds);
    }

    [Fact]
    public void A_booster_does_not_double_what_comes_with_it()
    {
        // Coins and a coin booster come in one claim. If the booster worked on its own companions,
        // the 1000 coins would become 2000.
        var feat = new Achievement("test", new(), new(), "star", [new CoinsReward(1000), new BoosterReward(BoosterKind.Coins, 2)]);
        AchievementsManager.SetProgress(feat, feat.MaxValue);
        var coins = Save.Coins;
        Assert.True(AchievementsManager.Claim(feat));
        Assert.Equal(coins + 1000, Save.Coins);
        Assert.True(BoostersHandler.IsOn(BoosterKind.Coins));
    }

    [Fact]
    public void Who_owns_all_that_is_for_sale_is_noted_once()
    {
        new SceneObject("Feats").Add(new AchievementWatcher());
        Frames(2);
        var noted = new List<string>();
        EventLog.Recorded += Note;
        // Cars of the dealer and of the streets are what counts here. CarMarket.Hidden is left
        // out, so the collection is full without them.
        var cars = CarMarket.Instance.Dealer.Concat(CarMarket.Instance.Streets).Select(static car => Save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(car))).ToList();
        var houses = HouseMarket.Instance.Houses.Select(static house => new SceneObject(house.Place).Add(new RealEstateEntity { id = house.Place })).ToList();
        // One car and one house are held back, so nothing may be noted until they are handed over
        // below.
        foreach (var car in cars.Skip(1)) EconomySystem.HandOver(car);
        foreach (var house in houses.Skip(1)) EconomySystem.HandOver(house);
        Assert.Empty(noted);
        EconomySystem.HandOver(cars[0]);
        EconomySystem.HandOver(houses[0]);
        // A car beyond the full collection must not cause a second note.
        EconomySystem.HandOver(Save.vehicleDataContainer.GenerateEntityData("one more"));
        EventLog.Recorded -= Note;
        Assert.Equal(["design Achievements:All Cars Collected", "design Achievements:All Houses Collected"], noted);

        void Note(string line, JsonObject record)
        {
            // Other events are logged during the hand-overs too; the filter keeps them out of the
            // exact comparison.
            if (line.Contains("Collected")) noted.Add(line);
        }
    }

    /// <summary>
    /// Greater leaves out the limit itself: 4 against 4 fails and 5 passes. A miss gives progress 0
    /// and no share of the way, so 2 against Equal 3 is 0, not 67.
    /// </summary>
    [Theory]
    [InlineData(AchievementConditions.Equal, 3, 2, false)]
    [InlineData(AchievementConditions.Equal, 3, 3, true)]
    [InlineData(AchievementConditions.Greater, 4, 4, false)]
    [InlineData(AchievementConditions.Greater, 4, 5, true)]
    [InlineData(AchievementConditions.Less, 0, -1, true)]
    public void A_trigger_is_done_at_once_or_not_at_all(AchievementConditions condition, int limit, float value, bool done)
    {
        var feat = new Achievement("test", new(), new(), "star", []) { Type = AchievementType.Trigger, Condition = condition, ConditionValue = limit };
        AchievementsManager.SetProgress(feat, value);
        Assert.Equal(done ? 100 : 0, feat.Progress);
        Assert.Equal(done, feat.IsComplete);
    }

    /// <summary>
    /// GameID is what the save keeps in shownAchievementsIds. Two feats with one id would pass for
    /// each other there.
    /// </summary>
    [Fact]
    public void Saved_games_can_tell_all_feats_apart() =>
        Assert.Equal(Feats.List.Achievements.Count, Feats.List.Achievements.Select(static feat => feat.GameID).Distinct().Count());
}

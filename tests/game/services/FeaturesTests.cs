/*
 * Checks which features, prices, offers and area levels result from the defaults and from values
 * given from outside. Each test calls Start, which writes an optional file of remote values,
 * builds the features and initialises them, and then asks the features, the store or the save. The
 * remote values are static, so they are reset after each test, and once more within the test that
 * starts twice.
 */
using Engine.Storage;
using Game.Content;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Tests.Game.Services;

public sealed class FeaturesTests : GameTest
{
    /// <summary>
    /// The order matters: the file has to be there before RemoteConfigs reads it, and the values
    /// have to be read before the manager decides what is active. Without a text no file is written
    /// and the defaults hold.
    /// </summary>
    private static FeaturesManager Start(string? remoteValues = null)
    {
        Directory.CreateDirectory(Preferences.Folder);
        if (remoteValues is not null) File.WriteAllText(Path.Combine(Preferences.Folder, "remote-values.json"), remoteValues);
        var manager = FeaturesScene.Build();
        RemoteConfigs.Initialize();
        manager.Init();
        return manager;
    }

    [Fact]
    public void Everything_that_other_parts_ask_for_is_on_by_default()
    {
        var manager = Start();
        Assert.True(manager.finishedInit);
        var off = manager.Elements.Where(static e => !e.feature.active).Select(static e => e.feature.ID);
        Assert.Equal(["io.korvane.audioAds"], off);
        // No two features may share an id, as IsActive and the saved records look them up by it.
        Assert.Equal(manager.Elements.Count, manager.Elements.Select(static e => e.feature.ID).Distinct().Count());
        Assert.NotEmpty(manager.activeFeatures);
        Assert.All(Enum.GetValues<Configs>(), static key => Assert.NotEqual("", RemoteConfigs.GetDefault(key)));
    }

    /// <summary>
    /// false, 0 and "none" switch a feature off. What cannot be read as a switch, such as "perhaps"
    /// or an object, leaves it on, and so does a document that is no object or no JSON at all.
    /// </summary>
    [Theory]
    [InlineData("""{"BoxingMinigame": false}""", "io.korvane.boxingMinigame", false)]
    [InlineData("""{"BoxingMinigame": "perhaps"}""", "io.korvane.boxingMinigame", true)]
    [InlineData("""{"RacingMission": "none"}""", "io.korvane.racingMission", false)]
    [InlineData("""{"RacingMission": "long courses"}""", "io.korvane.racingMission", true)]
    [InlineData("""{"GoldenTaxi": {"on": 1}}""", "io.korvane.goldenTaxiMission", true)]
    [InlineData("""{"EnergyBar": 0}""", "io.korvane.energySystem", false)]
    [InlineData("[1, 2]", "io.korvane.energySystem", true)]
    [InlineData("no JSON", "io.korvane.energySystem", true)]
    public void A_value_from_outside_decides_when_it_makes_sense(string values, string id, bool on) =>
        Assert.Equal(on, Start(values).IsActive(id));

    /// <summary>
    /// Only a sensible coefficient counts: 2 makes a price of 100 into 200. Zero, a negative
    /// number, NaN, a number too large for a float and a word all leave it at 100.
    /// </summary>
    [Theory]
    [InlineData("2", 2)]
    [InlineData("0", 1)]
    [InlineData("-3", 1)]
    [InlineData("\"NaN\"", 1)]
    [InlineData("1e300", 1)]
    [InlineData("\"dear\"", 1)]
    public void Cars_are_never_free(string coefficient, float expected)
    {
        Start($$"""{"cars_price_coefficient": {{coefficient}}}""");
        Assert.Equal(100 * expected, new SceneObject("car").Add(new VehicleEntity { PriceCoins = 100 }).GetPrice());
    }

    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void Who_has_the_old_store_finds_no_cars_in_it(string isNew, bool sellsCars)
    {
        Start($$"""{"IAP03": {{isNew}}}""");
        Assert.Equal(sellsCars, Store.Catalogue.Find(Store.Catalogue.CarOffer) is not null);
        // The first pack is sold in both stores; only the offer of cars depends on the value.
        Assert.NotNull(Store.Catalogue.Find(Store.Catalogue.FirstPack));
    }

    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void A_season_ticket_is_sold_only_while_there_are_seasons(string hasSeasons, bool isSold)
    {
        Start($$"""{"OrvelPass": {{hasSeasons}}}""");
        // The pattern finds items whose one and only reward is the ticket.
        Assert.Equal(isSold, Store.Catalogue.Items.Any(static item => item.Rewards is [VipTicketReward]));
    }

    [Fact]
    public void Levels_of_areas_come_from_outside_or_stay()
    {
        // The lists are JSON texts inside a JSON string. Both names end in "Area - D", and the 7
        // of the second has to win. The industrial entry has neither name nor level, so its area
        // keeps 5.
        Start("""{"desert_unlock": "[{\"Name\": \"Desert Area - D\", \"level\": 5}, {\"Name\": \"New Area - D\", \"level\": 7}]", "industrial_unlock": "[{}]"}""");
        Assert.Equal(7, Features.DesertLevel.GetAreaUnlockLevel("Area - D"));
        Assert.Equal(5, Features.IndustrialLevel.GetAreaUnlockLevel("Area - C"));
        Assert.True(Features.IndustrialLevel.active);
    }

    [Fact]
    public void An_active_feature_is_remembered_once()
    {
        Start();
        // The record exists after the first start. The second start has to find it again instead
        // of adding another with the same id.
        Save.featuresSaveDataInfos.Find(static info => info.ID == "io.korvane.racingMission")!.popUpShown = true;
        GameLoop.Reset();
        RemoteConfigs.Reset();
        Start("""{"BoxingMinigame": false}""");
        Assert.Single(Save.featuresSaveDataInfos, static info => info.ID == "io.korvane.racingMission");
    }

    public override void Dispose()
    {
        // Reset comes last, so that values of this test do not decide anything in the next.
        base.Dispose();
        RemoteConfigs.Reset();
    }
}

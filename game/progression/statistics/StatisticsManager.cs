/*
 * Adds what the player does to counters in the save and passes the new totals on. Single deeds go
 * through Count, which adds one to a record; driving and walking go through CountTime, which adds
 * seconds; cars, houses and level are read from where the save keeps them. These paths meet in
 * Announce, which feeds the achievements and then tells the listeners. Drifting has no Statistic
 * and goes straight to its feats.
 */
using Engine.Platform;
using Game.City;
using Game.Content;
using Game.Diary;
using Game.Missions;
using Game.Saves;

namespace Game.Progression;

/// <summary>Listens to what the player does, counts it in the saved game, and takes the counts to the feats that go by them.</summary>
public sealed class StatisticsManager : Component
{
    public static Signal<Statistic, int> OnStatisticsUpdated { get; set; } = new();

    /// <summary>
    /// Looked up at each use, also inside the handlers below, so that no handler holds on to one
    /// SaveData object.
    /// </summary>
    private static SaveData Save => SaveDataManager.SaveData;

    /// <summary>
    /// A new Statistic needs an arm here or in RecordOf. With neither, the last arm meets null and
    /// throws, already in OnFirstFrame, which goes through all values. Minutes are cut, not
    /// rounded: 119 seconds give 1.
    /// </summary>
    public static int ValueOf(Statistic statistic) => statistic switch
    {
        Statistic.CarsOwned => Save.vehicleDataContainer.GetNumberOfOwnedEntities(),
        Statistic.HousesOwned => Save.realEstatesContainer.GetNumberOfOwnedEntities(),
        Statistic.Level => Save.playerXP.level,
        Statistic.MinutesDriven => (int)(Save.exploreWithCarStatistics.value / 60),
        Statistic.MinutesWalked => (int)(Save.exploreWithWalkingStatistics.value / 60),
        _ => RecordOf(statistic)!.value,
    };

    /// <summary>
    /// The counts are read when the delegate is called and its sequence walked, not at creation.
    /// </summary>
    protected override void OnCreated() => Facts.Tell("counts", static () => Enum.GetValues<Statistic>().Select(static statistic => $"{statistic}:{ValueOf(statistic)}"));

    protected override void OnActivated()
    {
        EconomySystem.OnPurchaseCarUpdateStatistcs += _ => Announce(Statistic.CarsOwned);
        EconomySystem.OnPurchaseHouseUpdateStatistcs += _ => Announce(Statistic.HousesOwned);
        ExpManager.OnPlayerLevelUp += () => Announce(Statistic.Level);
        Mission_Taxi.OnTaxiEnd += () => Count(Statistic.TaxiRides);
        Mission_GoldenTaxi.OnGoldenTaxiEnd += () => Count(Statistic.TaxiRides);
        Mission_Pizza.OnDeliveryEnd += () => Count(Statistic.Pizzas);
        Mission_GoldenPizza.OnGoldenDeliveryEnd += () => Count(Statistic.Pizzas);
        ChickenMission.OnChickenFinished += () => Count(Statistic.ChickenJobs);
        CopSystemSharedEvents.OnPlayerEvaded += (_, _) => Count(Statistic.PoliceEscapes);
        CarPaintShop.OnCarPaintShopFinished += () => Count(Statistic.PaintJobs);
        DestructibleEntityController.OnDestroyedStatistics += () => Count(Statistic.ThingsBroken);
        RegionManager.OnEnterDesert += () => Count(Statistic.DesertVisits);
        RegionManager.OnEnterIndustrial += () => Count(Statistic.IndustrialVisits);
        GameplayAchievementManager.OnDriftDone += CountDrifting;
        // The record handed over must be the one that ValueOf reads for the same statistic, or
        // CountTime would see no minute pass.
        AnalyticsGameTimerManager.OnAddTimerCarStatistics += seconds => CountTime(Statistic.MinutesDriven, Save.exploreWithCarStatistics, seconds);
        AnalyticsGameTimerManager.OnAddTimerPlayerAloneStatistics += seconds => CountTime(Statistic.MinutesWalked, Save.exploreWithWalkingStatistics, seconds);
    }

    /// <summary>What was counted while the feats did not listen, or changed elsewhere, reaches them now.</summary>
    protected override void OnFirstFrame()
    {
        foreach (var statistic in Enum.GetValues<Statistic>()) Announce(statistic);
    }

    /// <summary>None for what is not counted but looked up.</summary>
    private static StatisticsElementSaveData<int>? RecordOf(Statistic statistic) => statistic switch
    {
        Statistic.CarsOwned => Save.carOwnedStatistics,
        Statistic.HousesOwned => Save.houseOwnedStatistics,
        Statistic.Level => Save.levelUpStatistics,
        Statistic.TaxiRides => Save.taxiStatistics,
        Statistic.Pizzas => Save.pizzaDeliveryStatistics,
        Statistic.ChickenJobs => Save.chickenMissionStatistics,
        Statistic.PoliceEscapes => Save.ecapeFromPoliceStatistics,
        Statistic.PaintJobs => Save.paintCarStatistics,
        Statistic.ThingsBroken => Save.destroyStatistics,
        Statistic.DesertVisits => Save.enterDesertMapStatistics,
        Statistic.IndustrialVisits => Save.enterIndustrialMapStatistics,
        _ => null,
    };

    /// <summary>
    /// These seconds are added as progress and kept in no record here, so OnFirstFrame can't bring
    /// them up again.
    /// </summary>
    private void CountDrifting(int seconds)
    {
        foreach (var feat in Feats.Drifting) AchievementsManager.AddProgress(feat, seconds);
    }

    /// <summary>
    /// Only for statistics that have a record and are not looked up elsewhere: minutes would meet
    /// null, and a car counted here would be overwritten by Announce.
    /// </summary>
    private void Count(Statistic statistic)
    {
        RecordOf(statistic)!.value++;
        Announce(statistic);
    }

    /// <summary>
    /// Announces only when a whole minute is reached: from 59.5 seconds, one more gives 60.5, and
    /// the value goes from 0 to 1. The next second changes the record but tells nobody.
    /// </summary>
    private void CountTime(Statistic statistic, StatisticsElementSaveData<float> record, float seconds)
    {
        var before = ValueOf(statistic);
        record.value += seconds;
        if (ValueOf(statistic) != before) Announce(statistic);
    }

    private void Announce(Statistic statistic)
    {
        var count = ValueOf(statistic);
        // For cars, houses and level this copies the looked-up value into the record. For counted
        // deeds it writes back the same number, and minutes have no record here because theirs
        // hold seconds.
        if (RecordOf(statistic) is { } record) record.value = count;
        AchievementsManager.Feed(statistic, count);
        OnStatisticsUpdated.Invoke(statistic, count);
    }
}

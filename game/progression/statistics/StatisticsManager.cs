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

    private static SaveData Save => SaveDataManager.SaveData;

    public static int ValueOf(Statistic statistic) => statistic switch
    {
        Statistic.CarsOwned => Save.vehicleDataContainer.GetNumberOfOwnedEntities(),
        Statistic.HousesOwned => Save.realEstatesContainer.GetNumberOfOwnedEntities(),
        Statistic.Level => Save.playerXP.level,
        Statistic.MinutesDriven => (int)(Save.exploreWithCarStatistics.value / 60),
        Statistic.MinutesWalked => (int)(Save.exploreWithWalkingStatistics.value / 60),
        _ => RecordOf(statistic)!.value,
    };

    protected override void OnCreated() => Facts.Tell("counts", static () => Enum.GetValues<Statistic>().Select(static statistic => $"{statistic}:{ValueOf(statistic)}"));

    protected override void OnActivated()
    {
        EconomySystem.OnPurchaseCarUpdateStatistcs += CountCars;
        EconomySystem.OnPurchaseHouseUpdateStatistcs += CountHouses;
        ExpManager.OnPlayerLevelUp += CountLevel;
        Mission_Taxi.OnTaxiEnd += CountTaxi;
        Mission_Pizza.OnDeliveryEnd += CountPizza;
        ChickenMission.OnChickenFinished += CountChickens;
        CopSystemSharedEvents.OnPlayerEvaded += CountEscape;
        CarPaintShop.OnCarPaintShopFinished += CountPaint;
        DestructibleEntityController.OnDestroyedStatistics += CountBroken;
        RegionManager.OnEnterDesert += CountDesert;
        RegionManager.OnEnterIndustrial += CountIndustrial;
        GameplayAchievementManager.OnDriftDone += AddDrifting;
        AnalyticsGameTimerManager.OnAddTimerCarStatistics += AddDriving;
        AnalyticsGameTimerManager.OnAddTimerPlayerAloneStatistics += AddWalking;
    }

    protected override void OnDeactivated()
    {
        EconomySystem.OnPurchaseCarUpdateStatistcs -= CountCars;
        EconomySystem.OnPurchaseHouseUpdateStatistcs -= CountHouses;
        ExpManager.OnPlayerLevelUp -= CountLevel;
        Mission_Taxi.OnTaxiEnd -= CountTaxi;
        Mission_Pizza.OnDeliveryEnd -= CountPizza;
        ChickenMission.OnChickenFinished -= CountChickens;
        CopSystemSharedEvents.OnPlayerEvaded -= CountEscape;
        CarPaintShop.OnCarPaintShopFinished -= CountPaint;
        DestructibleEntityController.OnDestroyedStatistics -= CountBroken;
        RegionManager.OnEnterDesert -= CountDesert;
        RegionManager.OnEnterIndustrial -= CountIndustrial;
        GameplayAchievementManager.OnDriftDone -= AddDrifting;
        AnalyticsGameTimerManager.OnAddTimerCarStatistics -= AddDriving;
        AnalyticsGameTimerManager.OnAddTimerPlayerAloneStatistics -= AddWalking;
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

    private static void CountCars(int _) => Announce(Statistic.CarsOwned);
    private static void CountHouses(int _) => Announce(Statistic.HousesOwned);
    private static void CountLevel() => Announce(Statistic.Level);
    private static void CountTaxi() => AddValue(Statistic.TaxiRides);
    private static void CountPizza() => AddValue(Statistic.Pizzas);
    private static void CountChickens() => AddValue(Statistic.ChickenJobs);
    private static void CountEscape(int coins, int experience) => AddValue(Statistic.PoliceEscapes);
    private static void CountPaint() => AddValue(Statistic.PaintJobs);
    private static void CountBroken() => AddValue(Statistic.ThingsBroken);
    private static void CountDesert() => AddValue(Statistic.DesertVisits);
    private static void CountIndustrial() => AddValue(Statistic.IndustrialVisits);
    private static void AddDriving(float seconds) => AddTime(Statistic.MinutesDriven, Save.exploreWithCarStatistics, seconds);
    private static void AddWalking(float seconds) => AddTime(Statistic.MinutesWalked, Save.exploreWithWalkingStatistics, seconds);

    private static void AddDrifting(int seconds)
    {
        foreach (var feat in Feats.Drifting) AchievementsManager.AddProgress(feat, seconds);
    }

    private static void AddValue(Statistic statistic)
    {
        RecordOf(statistic)!.value++;
        Announce(statistic);
    }

    private static void AddTime(Statistic statistic, StatisticsElementSaveData<float> record, float seconds)
    {
        var before = ValueOf(statistic);
        record.value += seconds;
        if (ValueOf(statistic) != before) Announce(statistic);
    }

    private static void Announce(Statistic statistic)
    {
        var count = ValueOf(statistic);
        if (RecordOf(statistic) is { } record) record.value = count;
        AchievementsManager.Feed(statistic, count);
        OnStatisticsUpdated.Invoke(statistic, count);
    }
}

using Engine;
using Game.Avatar;
using Game.City;
using Game.Foundation;
using Game.Missions;
using Game.Progression;
using Game.Racing;
using Game.Saves;
using Game.Shooter;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Watches what the player does in town and reports what the story counts. Deliveries and minigames report their own.</summary>
public sealed class StoryDeeds : Component
{
    /// <summary>Seconds in the air that no kerb gives.</summary>
    private const float Jump = 0.7f;

    private IMission? _job;
    private float _driftTime, _airTime;

    /// <summary>How much of a deed is done already, where the story asks for what he has and not for what he does next.</summary>
    public static int CountOf(EposideType deed) => deed switch
    {
        // The one that he came with is not his doing.
        EposideType.FirstCarBought => Math.Max(0, Garage.Owned - 1),
        EposideType.FirstBuyHouse => StatisticsManager.ValueOf(Statistic.HousesOwned),
        EposideType.DesertVisited => StatisticsManager.ValueOf(Statistic.DesertVisits),
        EposideType.HarbourVisited => StatisticsManager.ValueOf(Statistic.IndustrialVisits),
        EposideType.ChestFound => SaveDataManager.SaveData.CollectedHiddenChests.Count,
        _ => 0,
    };

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += ReportCar;
        EconomySystem.OnPurchaseCar += ReportPurchase;
        LevelingRewardedCarsManager.OnCarRewarded += ReportGift;
        CarReward.OnPurchaseCarUpdateStatistcs += ReportGift;
        EconomySystem.OnPurchaseHouse += ReportHouse;
        DestructibleEntityController.OnDestroyedStatistics += ReportDestruction;
        BreakableGlass.OnBroken += ReportGlass;
        RegionManager.OnEnterDesert += ReportDesert;
        RegionManager.OnEnterIndustrial += ReportHarbour;
        RamadanCannon.OnPlayerExitedRamadanCannon += ReportFlight;
        CopSystemStateController.OnEscape += ReportEscape;
        CarPaintShop.OnCarPaintShopFinished += ReportPaint;
        HiddenChestsTrigger.OnHiddenChestCollected += ReportChest;
        MissionsSharedEvents.OnMissionStarted += Follow;
        MissionsSharedEvents.OnMissionEnded += ReportJob;
    }

    protected override void OnFrame()
    {
        if (RaceCarPhysics.PlayerCar is not { } car) return;
        if (car.IsAirborne) _airTime += Clock.FrameTime;
        else
        {
            if (_airTime > Jump) Report(EposideType.FirstRampJump);
            _airTime = 0;
        }
        if (!car.driftingNow) return;
        // A goal in seconds means the same on every machine.
        _driftTime += Clock.FrameTime;
        if (_driftTime < 1) return;
        _driftTime = 0;
        Report(GroundFeel.IsLoose(car.Wheels[2].Ground) ? EposideType.FirstSandDrift : EposideType.FirstRoadDrift);
    }

    private static void ReportCar(EnterExitPlayer hero, EnterExitVehicle car) => Report(EposideType.FirstDefaultCarEntered);
    private static void ReportPurchase() => Report(EposideType.FirstCarBought);
    private static void ReportGift(VehicleEntity car) => Report(EposideType.FirstCarBought);
    private static void ReportGift(int owned) => Report(EposideType.FirstCarBought);
    private static void ReportHouse() => Report(EposideType.FirstBuyHouse);
    private static void ReportDestruction() => Report(EposideType.FirstDestroyDestructible);
    private static void ReportGlass() => Report(EposideType.FirstDestroyGlass);
    private static void ReportDesert() => Report(EposideType.DesertVisited);
    private static void ReportHarbour() => Report(EposideType.HarbourVisited);
    private static void ReportFlight() => Report(EposideType.CannonFlown);
    private static void ReportEscape() => Report(EposideType.PoliceEscaped);
    private static void ReportPaint() => Report(EposideType.CarPainted);
    private static void ReportChest(EntityId id, int found, int all) => Report(EposideType.ChestFound);

    private void Follow(IMission job) => _job = job;

    private void ReportJob(MissionEndState state, string placementName)
    {
        if (state == MissionEndState.Success && _job is ChickenMission) Report(EposideType.ChickensCaught);
        if (state == MissionEndState.Success && _job is RaceMission) Report(EposideType.RaceWon);
        if (state == MissionEndState.Success && _job is AlienMission) Report(EposideType.AliensHunted);
        _job = null;
    }

    private static void Report(EposideType deed) => StoryLineManager.Instance?.CompleteEposideHandler(deed);
}

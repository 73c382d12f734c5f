using Game.City;
using Game.Content;
using Game.Missions;
using Game.Progression;
using Game.Racing;
using Game.Saves;
using Game.Shooter;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>Watches what the player does in town and reports what the story counts. Deliveries and minigames report their own.</summary>
public sealed class StoryDeeds : Component
{
    /// <summary>Seconds in the air that no kerb gives.</summary>
    private const float Jump = 0.7f;
    /// <summary>Metres a second at which it lands; one that is put back on its wheels stands still.</summary>
    private const float Onwards = 3;

    private IMission? _job;
    private float _driftTime, _airTime;

    private StoryLineManager? Story => field ??= Get<StoryLineManager>();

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

    /// <summary>Some jobs and minigames can be switched off.</summary>
    public static bool IsPossible(EposideType deed) => deed switch
    {
        EposideType.RaceWon => Features.RacingMission.active,
        EposideType.AliensHunted => Features.AlienMission.active,
        EposideType.BarrelDelivered => Features.ChemicalDelivery.active && OpenAreas.MayOpen(Area.Industrial),
        EposideType.GymVisited => Features.BoxingMinigame.active,
        EposideType.TankBattleJoined => Features.TankWarsMission.active,
        EposideType.PaintballPlayed => Features.TPSMinigame.active,
        EposideType.DriftCircuitDriven => Features.DriftMission.active,
        EposideType.DesertVisited => OpenAreas.MayOpen(Area.Desert),
        EposideType.HarbourVisited => OpenAreas.MayOpen(Area.Industrial),
        _ => true,
    };

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += (_, _) => Report(EposideType.FirstDefaultCarEntered);
        EconomySystem.OnPurchaseCar += () => Report(EposideType.FirstCarBought);
        LevelingRewardedCarsManager.OnCarRewarded += _ => Report(EposideType.FirstCarBought);
        CarReward.OnPurchaseCarUpdateStatistcs += _ => Report(EposideType.FirstCarBought);
        EconomySystem.OnPurchaseHouse += () => Report(EposideType.FirstBuyHouse);
        DestructibleEntityController.OnDestroyedStatistics += () => Report(EposideType.FirstDestroyDestructible);
        BreakableGlass.OnBroken += () => Report(EposideType.FirstDestroyGlass);
        RegionManager.OnEnterDesert += () => Report(EposideType.DesertVisited);
        RegionManager.OnEnterIndustrial += () => Report(EposideType.HarbourVisited);
        RamadanCannon.OnPlayerExitedRamadanCannon += () => Report(EposideType.CannonFlown);
        CopSystemStateController.OnEscape += () => Report(EposideType.PoliceEscaped);
        CarPaintShop.OnCarPaintShopFinished += () => Report(EposideType.CarPainted);
        HiddenChestsTrigger.OnHiddenChestCollected += (_, _, _) => Report(EposideType.ChestFound);
        MissionsSharedEvents.OnMissionStarted += Follow;
        MissionsSharedEvents.OnMissionEnded += ReportJob;
    }

    protected override void OnFrame()
    {
        if (RaceCarPhysics.PlayerCar is not { } car) return;
        if (car.IsAirborne) _airTime += Clock.FrameTime;
        else
        {
            if (_airTime > Jump && car.Along > Onwards) Report(EposideType.FirstRampJump);
            _airTime = 0;
        }
        if (!car.driftingNow) return;
        // A goal in seconds means the same on every machine.
        _driftTime += Clock.FrameTime;
        if (_driftTime < 1) return;
        _driftTime = 0;
        Report(GroundFeel.IsLoose(car.Wheels[2].Ground) ? EposideType.FirstSandDrift : EposideType.FirstRoadDrift);
    }

    private void Follow(IMission job) => _job = job;

    private void ReportJob(MissionEndState state, string placementName)
    {
        if (state == MissionEndState.Success && _job is ChickenMission) Report(EposideType.ChickensCaught);
        if (state == MissionEndState.Success && _job is RaceMission) Report(EposideType.RaceWon);
        if (state == MissionEndState.Success && _job is AlienMission) Report(EposideType.AliensHunted);
        _job = null;
    }

    private void Report(EposideType deed) => Story?.CompleteEposideHandler(deed);
}

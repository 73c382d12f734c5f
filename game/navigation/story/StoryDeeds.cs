using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Missions;
using Game.Progression;
using Game.Racing;
using Game.Saves;
using Game.Shooter;
using Game.TankWars;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>Watches what the player does, in town and in each arena, and reports what the story counts. Deliveries report their own.</summary>
public sealed class StoryDeeds : Component
{
    private IMission? _job;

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

    /// <summary>How much of a deed this town ever has for him: jobs and minigames can be switched off, and a part of the map stay closed.</summary>
    public static int MostOf(EposideType deed) => deed switch
    {
        _ when !IsPossible(deed) => 0,
        EposideType.ChestFound => Reachable(PlaceKind.HiddenChest, HiddenChestsSpawner.CheckChestIsCollected),
        EposideType.FirstBuyHouse => Reachable(PlaceKind.House, static house => SaveDataManager.SaveData.realEstatesContainer.GetEntityData(house) is { isPurchased: true }),
        _ => int.MaxValue,
    };

    private static int Reachable(PlaceKind kind, Func<EntityId, bool> isHis) =>
        CityScene.Plan.All(kind).Count(place => OpenAreas.MayOpen(place.Area) || isHis(place.Name));

    private static bool IsPossible(EposideType deed) => deed switch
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
        EconomySystem.OnPurchaseCarUpdateStatistcs += _ => Report(EposideType.FirstCarBought);
        EconomySystem.OnPurchaseHouseUpdateStatistcs += _ => Report(EposideType.FirstBuyHouse);
        DestructibleEntityController.OnDestroyedStatistics += () => Report(EposideType.FirstDestroyDestructible);
        BreakableGlass.OnBroken += ReportGlass;
        RegionManager.OnEnterDesert += () => Report(EposideType.DesertVisited);
        RegionManager.OnEnterIndustrial += () => Report(EposideType.HarbourVisited);
        RamadanCannon.OnPlayerFired += () => Report(EposideType.CannonFlown);
        CopSystemSharedEvents.OnPlayerEvaded += (_, _) => Report(EposideType.PoliceEscaped);
        CarPaintShop.OnCarPaintShopFinished += () => Report(EposideType.CarPainted);
        HiddenChestsTrigger.OnHiddenChestCollected += (_, _, _) => Report(EposideType.ChestFound);
        TankWarsGameManager.OnGameStart += () => Report(EposideType.TankBattleJoined);
        DriftMinigameIntroCutsceneController.OnCutsceneEnd += () => Report(EposideType.DriftCircuitDriven);
        TPSMinigameManager.FightingPhaseEntered += () => Report(EposideType.PaintballPlayed);
        GameplayAchievementManager.OnJumpDone += _ => Report(EposideType.FirstRampJump);
        GameplayAchievementManager.OnDriftDone += ReportDrift;
        MissionsSharedEvents.OnMissionStarted += Follow;
        MissionsSharedEvents.OnMissionEnded += ReportJob;
    }

    /// <summary>Who is to break things in the street has broken one of them.</summary>
    private void ReportGlass()
    {
        Report(EposideType.FirstDestroyGlass);
        Report(EposideType.FirstDestroyDestructible);
    }

    /// <summary>A lawn is neither sand nor road.</summary>
    private void ReportDrift(int seconds)
    {
        var ground = RaceCarPhysics.PlayerCar?.Wheels[2].Ground.Surface;
        if (ground != Surface.Grass) Report(ground == Surface.Sand || ground == Surface.Dirt ? EposideType.FirstSandDrift : EposideType.FirstRoadDrift);
    }

    private void Follow(IMission job) => _job = job;

    private void ReportJob(MissionEndState state, string placementName)
    {
        EposideType? deed = _job switch
        {
            ChickenMission => EposideType.ChickensCaught,
            RaceMission => EposideType.RaceWon,
            AlienMission => EposideType.AliensHunted,
            _ => null,
        };
        _job = null;
        if (state == MissionEndState.Success && deed is { } done) Report(done);
    }

    private void Report(EposideType deed) => Story?.CompleteEposideHandler(deed);
}

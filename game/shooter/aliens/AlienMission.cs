using Engine.Platform;
using Game.Avatar;
using Game.City;
using Game.Missions;
using Game.Services;
using Game.Testing;
using Game.World;

namespace Game.Shooter;

/// <summary>
/// A man at the roadside gives away pizza. A player who eats of it sees aliens, and has to hunt them all before he comes
/// to himself again.
/// </summary>
public sealed class AlienMission : MissionBase<AlienMissionState>
{
    private const float DizzyTime = 1.5f, FlashIn = 3, FlashOut = 7;

    private Tween? _growingDizzy;

    public required AlienMissionLocationHolder Locations { get; init; }
    public AlienMissionSettings Settings => (AlienMissionSettings)MissionSettings;

    public AlienMissionStatesFactory Factory => field ??= new(this);
    public int CurrentMissionAliensCount { get; private set; }
    public AlienMissionItem? lastInteractedAlienMissionItem { get => field.Alive(); set; }
    public AlienMissionOrientation? lastMissionOrientation { get; private set; }
    /// <summary>Where the last pizza was. It rests while there is another place.</summary>
    public AlienMissionOrientation? LastPlace { get; private set; }
    public List<AlienMissionItem> SpawnedLocations { get; } = [];

    /// <summary>From the first bite until he is himself again.</summary>
    public override bool IsUnderWay => lastInteractedAlienMissionItem is not null;
    /// <summary>All aliens are gone, and he comes to himself.</summary>
    public override bool IsDone => StateMachine.CurrentState == Factory.HuntingAliens && Factory.HuntingAliens.DefeatedAliensCount >= CurrentMissionAliensCount;

    public override void Setup()
    {
        PlayerState_EatPizza.OnEatPizzaEnd += RaiseMissionStarted;
        MissionState_Alien_SpawningAliens.OnAliensSpawend += RegisterAliensCount;
        MissionState_Alien_HuntingAliens.OnAllAliensDefeated += EndMission;
        MissionState_Alien_SpawningLocations.OnLocationsSpawnSequenceComplete += HandleLastMissionOrientation;
        Cheats.Places["free-pizza"] = () => SpawnedLocations.Find(static item => !item.IsDestroyed) is { } item
            ? new(PlaceKind.AlienGiver, "free-pizza", default, item.Transform.Position, item.Transform.Yaw, 0)
            : CityScene.Plan.First(PlaceKind.AlienGiver); // gone for a while
        Facts.Tell("aliensLeft", () => StateMachine.CurrentState == Factory.HuntingAliens ? CurrentMissionAliensCount - Factory.HuntingAliens.DefeatedAliensCount : 0);
    }

    /// <summary>Parts of the map may open during a hunt; they get their turn when it is over.</summary>
    public override void Initialize()
    {
        if (!IsUnderWay) StateMachine.SetState(Factory.SpawningLocations);
    }

    /// <summary>Who is torn from his meal, by a car say, may come for another slice.</summary>
    public override void Update()
    {
        if (IsUnderWay && StateMachine.CurrentState == Factory.Idle && PlayerController.Instance is { } hero && hero.CurrentState != hero.States.EatPizza)
            lastInteractedAlienMissionItem = null;
        base.Update();
    }

    public override void Finish() => End(MissionEndState.Success, "Alien Mission Ended");

    public override void End(MissionEndState state, string placementName)
    {
        if (lastInteractedAlienMissionItem is not { } item) return;
        base.End(state, placementName);
        _growingDizzy?.Kill();
        lastInteractedAlienMissionItem = null;
        StopEating();
        item.ClearAliens();
        SpawnedLocations.Remove(item);
        foreach (var other in SpawnedLocations) other.Hidden.Release(this);
        LastPlace = lastMissionOrientation = item.LocationOrientation;
        item.Object.Destroy();
        // The used place is still taken while the others are filled: no giver stands there again at once.
        StateMachine.SetState(Factory.SpawningLocations);
        if (state == MissionEndState.Success)
        {
            Events.Design.Game.MissionCompleted("AlienMission");
            Events.Design.Missions.WinAlienMission();
        }
        Events.Design.Missions.EndAlienMission();
        TrafficController.Instance?.OnTurnOnTraffic();
        MissionsSharedEvents.RaiseOnAlienMissionEnded();
    }

    private void RaiseMissionStarted()
    {
        if (!IsUnderWay) return;
        StateMachine.SetState(Factory.SpawningAliens);
        MissionsSharedEvents.RaiseOnAlienMissionStarted();
        MissionsSharedEvents.RaiseOnMissionStarted(this);
        TrafficController.Instance?.OnStopTraffic();
        // The one who gave him the pizza is gone, too.
        foreach (var item in SpawnedLocations) item.Hidden.Take(this);
        if (lastInteractedAlienMissionItem is { LocationOrientation.AlienSpawnPositions: [var landing, ..] }) TPSAlienPlayerController.Instance?.LookTowards(landing);
    }

    private void RegisterAliensCount(int aliensCount) => CurrentMissionAliensCount = aliensCount;

    /// <summary>The world begins to turn, goes dark, and he wakes up where he ate.</summary>
    private void EndMission()
    {
        if (TPSAlienPlayerController.Instance is not { } hunter) return;
        var (target, speed) = (hunter.DizzinessTarget, hunter.DizzinessTarget.dizzinessSpeed);
        _growingDizzy = Tween.Progress(DizzyTime, share => (target.R, target.dizzinessSpeed) = (0.8f * share, speed + 2 * share)).With(Eases.InOutSine).For(hunter).Then(() =>
            FadeManager.I?.QuickFlash(() =>
            {
                // Something else may have ended the hunt meanwhile, and then it pays nothing.
                if (StateMachine.CurrentState != Factory.HuntingAliens) return;
                Finish();
                if (PlayerController.Instance is { } hero) hero.TransitionToState(hero.States.KnockedOut);
            }, null, FlashIn, FlashOut, Eases.Linear));
    }

    private static void StopEating()
    {
        if (PlayerController.Instance is { } hero && hero.CurrentState == hero.States.EatPizza) hero.TransitionToState(hero.States.Idle);
    }

    private void HandleLastMissionOrientation()
    {
        if (lastMissionOrientation is { } spot) spot.IsReserved = false;
        lastMissionOrientation = null;
    }
}

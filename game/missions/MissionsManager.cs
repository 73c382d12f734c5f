using Engine.Platform;
using Game.City;
using Game.Content;
using Game.Menus;
using Game.Progression;
using Game.Saves;
using Game.Testing;
using Game.World;

namespace Game.Missions;

/// <summary>
/// Runs the jobs of the open city. It ends them when the hero is arrested or worn out, and hides what they have placed
/// while there is any reason to.
/// </summary>
public sealed class MissionsManager : SceneSingleton<MissionsManager>
{
    private const float BackAfterRest = 1;

    private enum Reason { FirstSteps, Chase, Exhausted }

    private readonly List<MissionItem> _items = [];
    private readonly HashSet<JobKind> _underWay = [];
    private IMission? _current;
    private Routine? _recovery;
    private bool _isSetUp;

    public IReadOnlyList<IMission> _Missions { get; init; } = Jobs.New();

    /// <summary>All that jobs have placed in the city, hidden or not.</summary>
    public IReadOnlyList<MissionItem> Items => _items;

    /// <summary>What jobs have placed hangs below these, one for each job.</summary>
    public List<SceneObject> SpawnedMissionsParent { get; } = [];

    /// <summary>All that jobs have placed is hidden, and none can begin, while anyone holds this.</summary>
    public Holds Hidden { get; } = new();

    /// <summary>He has begun one that he may still lose.</summary>
    public static bool IsOnAJob => IsInitialized && Instance._current is not (null or MissionBase { IsDone: true });

    /// <summary>Chickens are not left in the street from one moment to the next: the screen darkens first.</summary>
    public bool isDoingChickensMission => _underWay.Contains(JobKind.Chicken);

    public static void Furnish(CityPlan plan, Scene scene)
    {
        _ = Instance;
        PauseMenu.QuittingLosesJob = static () => IsOnAJob;
        new SceneObject("Delivery time").Add(new GratificationController { _EasinessModifier = 3.6f });
        new SceneObject("Delivery order").Add(new GratificationUIController());
        if (DebugOverlay.IsAvailable) new SceneObject("Job spots").Add(new DeliveryItemsGizmos());
        new SceneObject("Mission complete panel").Add(new MissionCompleteUI());
    }

    /// <summary>The first steps in the game show and hide all jobs.</summary>
    public void TurnSpawnedMissions(bool value) => Hidden.Set(Reason.FirstSteps, !value);

    public void AddParentToMissionSpawned(SceneObject parent)
    {
        if (!SpawnedMissionsParent.Contains(parent)) SpawnedMissionsParent.Add(parent);
        parent.Active = !Hidden.Any;
    }

    /// <summary>The job of this kind, of which there is one.</summary>
    public TMission Job<TMission>() where TMission : IMission => _Missions.OfType<TMission>().First();

    public void InitializeMissions()
    {
        foreach (var mission in _Missions)
            if (mission.InitializeOnStart()) Guard.Call(mission, static mission => mission.Initialize());
    }

    /// <summary>Whether one could mistake an offer at this place for another one.</summary>
    public bool IsCrowded(Vector3 place, float elbow = 40) =>
        _items.Exists(item => Vector3.DistanceSquared(item.Transform.Position, place) < elbow * elbow);

    internal void Add(MissionItem item)
    {
        _items.Add(item);
        foreach (var kind in _underWay) item.Hidden.Set(kind, Disturbs(item, kind));
    }

    internal static void Forget(MissionItem item)
    {
        if (IsInitialized) Instance._items.Remove(item);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Hidden.Changed += ShowPlaced;
        Facts.Tell("mission", () => _current switch { null => null, DataAsset { Name.Length: > 0 } asset => asset.Name, _ => _current.GetType().Name });
        Facts.Tell("missionState", () => _current is MissionBase { State: { } state } ? state.GetType().Name : null);
        Facts.Tell("jobs", () => _items.Count(static item => item.Object.ActiveInHierarchy));
        DebugOverlay.Pages["Jobs"] = Describe;
    }

    protected override void OnActivated()
    {
        CopSystemSharedEvents.OnCopChaseStateChanged += HandlePlayerBeingChased;
        CopSystemSharedEvents.OnPlayerArrested += EndArrested;
        EnergyBarSystem.OnCurrentEnergyLoad += MissionsState;
        EnergyBarSystem.OnEnergyChanged += MissionsState;
        ScenesLoaderManager.OnGamePlayLeaving += DisableAllMissions;
        App.Quitting += FinishWhatIsDone;
        LevelLockController.OnLevelUnlocked += OfferInNewArea;
        MissionsSharedEvents.OnMissionStarted += Remember;
        MissionsSharedEvents.OnMissionEnded += ForgetCurrent;
        MissionsSharedEvents.OnDeliveryMissionPickedUp += BeginDelivery;
        MissionsSharedEvents.OnDeliveryMissionEnded += EndDelivery;
        MissionsSharedEvents.OnChickenMissionStarted += BeginChicken;
        MissionsSharedEvents.OnChickenMissionEnded += EndChicken;
        MissionsSharedEvents.OnRaceMissionStarted += BeginRace;
        MissionsSharedEvents.OnRaceMissionEnded += EndRace;
        MissionsSharedEvents.OnAlienMissionStarted += BeginAlien;
        MissionsSharedEvents.OnAlienMissionEnded += EndAlien;
    }

    protected override void OnDeactivated()
    {
        foreach (var mission in _Missions) mission.ClearListeners();
    }

    protected override void OnFirstFrame()
    {
        foreach (var mission in _Missions) Guard.Call(mission, static mission => mission.Setup());
        _isSetUp = true;
        TurnSpawnedMissions(SaveDataManager.SaveData.FTUEFinished);
        // The last visit may have ended in a chase.
        ShowPlaced(Hidden.Any);
        InitializeMissions();
    }

    protected override void OnFrame()
    {
        if (SaveDataManager.SaveData.FTUEFinished) TurnSpawnedMissions(true);
        foreach (var mission in _Missions) Guard.Call(mission, static mission => mission.Update());
    }

    private void ShowPlaced(bool hidden)
    {
        SpawnedMissionsParent.RemoveAll(static parent => parent.IsDestroyed);
        foreach (var parent in SpawnedMissionsParent) parent.Active = !hidden;
        foreach (var mission in _Missions) mission.DeSpawn(!hidden);
    }

    private void HandlePlayerBeingChased(CopSystemState lastState, CopSystemState newState)
    {
        // Under arrest he is neither free nor chased: nothing changes yet.
        if (newState != CopSystemState.Arrested) Hidden.Set(Reason.Chase, newState == CopSystemState.InChase);
    }

    private void EndArrested() => EndAll("Player Arrested By Cops");

    private void MissionsState(float energy)
    {
        _recovery?.Stop();
        if (energy > 0)
        {
            _recovery = After(BackAfterRest, () => Hidden.Release(Reason.Exhausted));
            return;
        }
        Hidden.Take(Reason.Exhausted);
        if (isDoingChickensMission && FadeManager.I is { } curtain) curtain.FadeInAndOut(DisableAllMissions);
        else DisableAllMissions();
    }

    private void DisableAllMissions() => EndAll("Out Of Energy");

    /// <summary>Who closes the game while his customer gets out has earned his pay.</summary>
    private void FinishWhatIsDone()
    {
        foreach (var mission in _Missions.OfType<MissionBase>())
            if (mission.IsDone) Guard.Call(mission, static mission => mission.Finish());
    }

    private void EndAll(string cause)
    {
        foreach (var mission in _Missions)
            if (mission.IsUnderWay) Guard.Call(mission, mission => mission.End(MissionEndState.Fail, cause));
    }

    /// <summary>Areas that were open before are announced while the city is still being built.</summary>
    private void OfferInNewArea(LockedLevel level)
    {
        if (_isSetUp) InitializeMissions();
    }

    private void Remember(IMission mission) => _current = mission;
    private void ForgetCurrent(MissionEndState state, string placementName) => _current = null;

    private void BeginDelivery(MissionItem carried) => SetUnderWay(JobKind.Delivery, true);
    private void EndDelivery(MissionEndState state) => SetUnderWay(JobKind.Delivery, false);
    private void BeginChicken() => SetUnderWay(JobKind.Chicken, true);
    private void EndChicken() => SetUnderWay(JobKind.Chicken, false);
    private void BeginRace() => SetUnderWay(JobKind.Race, true);
    private void EndRace() => SetUnderWay(JobKind.Race, false);
    private void BeginAlien() => SetUnderWay(JobKind.Alien, true);
    private void EndAlien() => SetUnderWay(JobKind.Alien, false);

    private void SetUnderWay(JobKind kind, bool runs)
    {
        if (runs) _underWay.Add(kind);
        else _underWay.Remove(kind);
        foreach (var item in _items) item.Hidden.Set(kind, runs && Disturbs(item, kind));
    }

    /// <summary>Of deliveries and keepers only the one whose turn it is stays; other jobs keep all that is theirs.</summary>
    private static bool Disturbs(MissionItem item, JobKind kind) => !item.IsInUse && (kind is JobKind.Delivery or JobKind.Chicken || item.Kind != kind);

    private string Describe() => string.Join('\n', _Missions.Select(static mission =>
        $"{mission}: {(mission as MissionBase)?.State?.GetType().Name ?? "-"}").Append($"{_items.Count} things placed, hidden: {Hidden.Any}"));
}

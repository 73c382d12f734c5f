using Engine.Storage;
using Game.City;
using Game.Missions;
using Game.Services;
using Game.World;

namespace Game.Racing;

/// <summary>
/// Street races. There is a start for each course; a player who stops there in a car may line up. The first at the finish is
/// paid.
/// </summary>
public sealed class RaceMission : MissionBase<RaceMissionState>
{
    private const string FeatureId = "io.korvane.racingMission", HandicapKey = "race-handicap";

    private const int LargestHandicap = 2;

    private readonly Dictionary<string, RaceMissionItem> _starts = [];

    public event Action<RaceMission>? OnRaceStart;

    public required AICarsDifficulty Difficulty { get; init; }
    public RaceMissionStatesFactory Factory => field ??= new(this);
    public RaceManager? Race { get; internal set; }
    /// <summary>Grows with each race that the player loses, and shrinks with each that he wins.</summary>
    public int Handicap
    {
        get => Preferences.GetInt(HandicapKey);
        private set => Preferences.SetInt(HandicapKey, value);
    }

    public override bool IsUnderWay => Race is not null;

    public override void Initialize()
    {
        if (Race is null) StateMachine.SetState(Factory.SpawningLocations);
    }

    public override void ClearListeners()
    {
        Race.Alive()?.Stop();
        base.ClearListeners();
    }

    /// <summary>One way to end it, for whatever reason: an arrest, a tired hero, a car that he left, the finish.</summary>
    public override void End(MissionEndState state, string placementName)
    {
        if (Race is not { } race) return;
        Race = null;
        Handicap = Math.Clamp(Handicap + (state == MissionEndState.Success ? -1 : 1), 0, LargestHandicap);
        race.Stop();
        StateMachine.SetState(Factory.Idle);
        base.End(state, placementName);
        switch (state)
        {
            case MissionEndState.Success: Events.Design.Missions.RacingMissionWin(); break;
            case MissionEndState.Fail: Events.Design.Missions.RacingMissionLose(); break;
            default: Events.Design.Missions.RacingMissionCancel(); break;
        }
        Events.Design.Missions.EndRacingMission();
        MissionsSharedEvents.RaiseOnRaceMissionEnded();
    }

    protected override void AnnounceReward(int coins, int experience, int gems) => MissionsSharedEvents.RaiseOnMissionRewardRace(coins, experience);

    internal void StartTheRace()
    {
        OnRaceStart?.Invoke(this);
        Events.Design.Missions.StartRacingMission();
        MissionsSharedEvents.RaiseOnMissionStarted(this);
        MissionsSharedEvents.RaiseOnRaceMissionStarted();
    }

    /// <summary>Comes again when a part of the map opens: nobody races through one that is closed.</summary>
    internal void PlaceStarts()
    {
        if (!FeaturesManager.Instance.IsActive(FeatureId)) return;
        var plan = CityScene.Plan;
        foreach (var place in plan.All(PlaceKind.RaceStart))
        {
            if (!OpenAreas.IsOpen(place.Area) || !plan.Courses.TryGetValue(place.Name, out var course)) continue;
            if (!_starts.TryGetValue(place.Name, out var start))
                _starts[place.Name] = start = RaceMissionItem.Build(this, place, new Way([.. course.Points]), SpawnedItemsHolder);
            start.Barred = course.Points.Select(OpenAreas.Barred).FirstOrDefault(static barred => barred is not null);
        }
    }
}

public abstract class RaceMissionState(RaceMission context) : MissionStateBase<RaceMission>(context);

public sealed class RaceMissionStatesFactory(RaceMission context)
{
    public RaceMissionState SpawningLocations => field ??= new MissionState_Race_SpawningLocations(context);
    public RaceMissionState Idle => field ??= new MissionState_Race_Idle(context);
    public RaceMissionState _RaceStartups => field ??= new MissionState_Race_SetupRace(context);
}

public sealed class MissionState_Race_SpawningLocations(RaceMission context) : RaceMissionState(context)
{
    public override void OnEnterState()
    {
        _Context.PlaceStarts();
        _Context.StateMachine.SetState(_Context.Factory.Idle);
    }
}

/// <summary>Waits for a player who accepts.</summary>
public sealed class MissionState_Race_Idle(RaceMission context) : RaceMissionState(context);

public sealed class MissionState_Race_SetupRace(RaceMission context) : RaceMissionState(context)
{
    public override void OnEnterState() => _Context.StartTheRace();
}

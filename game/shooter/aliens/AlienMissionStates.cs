/*
 * Runs the mission as a circle of four states. SpawningLocations fills the free places and passes
 * on to Idle, which waits until a giver's trigger is entered and sends the player to eat. When the
 * meal ends, AlienMission sets SpawningAliens, which announces the number of aliens and goes
 * straight on to HuntingAliens. That one counts the defeated and signals the last, whereupon
 * AlienMission ends the hunt and begins again with SpawningLocations. The giver in
 * lastInteractedAlienMissionItem ties the steps together.
 */
using Game.Avatar;
using Game.City;
using Game.Missions;
using Game.Services;
using Game.World;

namespace Game.Shooter;

public abstract class AlienMissionState(AlienMission context) : MissionStateBase<AlienMission>(context);

/// <summary>Puts a giver of pizza into each open part of the map, once it is known which features there are.</summary>
public sealed class MissionState_Alien_SpawningLocations(AlienMission context) : AlienMissionState(context)
{
    private const string Feature = "io.korvane.alienMission";

    private const float TooNear = 15, SeenFrom = 90;

    public static Signal OnLocationsSpawnSequenceComplete { get; set; } = new();

    public override void OnProcessState()
    {
        // Until the features are known the state stays as it is, and asks again at the next call.
        if (!FeaturesManager.Instance.finishedInit) return;
        if (FeaturesManager.Instance.IsActive(Feature))
            foreach (var area in Enum.GetValues<Area>())
                if (OpenAreas.IsOpen(area)) Fill(area);
        // Comes after the filling, because AlienMission answers by freeing the place used last,
        // which had to count as taken until now.
        OnLocationsSpawnSequenceComplete.Invoke();
        _Context.StateMachine.SetState(_Context.Factory.Idle);
    }

    private void Fill(Area area)
    {
        // With one wanted and none reserved a single giver is built; with one reserved the loop
        // doesn't run.
        for (var missing = _Context.Settings.ConcurrentMissionsCount - _Context.Locations.GetReservedOrientationsCount(area); missing > 0; missing--)
        {
            if (_Context.Locations.GetSpawnPositionByArea(area, spot => spot != _Context.LastPlace) is not AlienMissionOrientation spot) return;
            if (IsWatched(spot.Position))
            {
                // Given back, or the place would count as filled with nobody there. The area waits
                // for the next round.
                spot.IsReserved = false;
                return;
            }
            _Context.SpawnedLocations.Add(AlienMissionItem.Build(spot, _Context.SpawnedItemsHolder));
        }
    }

    /// <summary>The giver doesn't appear out of thin air; he comes when the player is elsewhere.</summary>
    private static bool IsWatched(Vector3 place)
    {
        if (PlayerController.Instance is not { } hero) return false;
        var away = Vector3.Distance(hero.Transform.Position, place);
        // Below 15 always watched, from 90 on never; between them the line of sight decides, and
        // it isn't tested for anything farther away.
        return away < TooNear || (away < SeenFrom && Sight.Sees(place + Vector3.UnitY, 1));
    }
}

/// <summary>Waits for a hungry player.</summary>
public sealed class MissionState_Alien_Idle(AlienMission context) : AlienMissionState(context)
{
    private float _waited;

    public static Signal OnAlienMissionAccepted { get; set; } = new();

    public override void OnEnterState()
    {
        _waited = 0;
        AlienMissionItem.OnAlienMissionTriggerEntered += Accept;
    }

    public override void OnExitState() => AlienMissionItem.OnAlienMissionTriggerEntered -= Accept;

    public override void OnProcessState()
    {
        // The wait stands still during a meal, and goes on from the same value if the meal is
        // broken off.
        if (_Context.lastInteractedAlienMissionItem is not null) return;
        _waited += Clock.FrameTime;
        if (_waited > _Context.Settings.ComesBackAfter) _Context.StateMachine.SetState(_Context.Factory.SpawningLocations);
    }

    private void Accept(AlienMissionItem item)
    {
        if (PlayerController.Instance is not { } hero || _Context.lastInteractedAlienMissionItem is not null) return;
        // Set before the meal begins, since AlienMission starts no hunt at its end unless a giver
        // is known.
        _Context.lastInteractedAlienMissionItem = item;
        OnAlienMissionAccepted.Invoke();
        hero.TransitionToState(hero.States.EatPizza);
        Events.Design.Missions.StartAlienMission();
    }
}

public sealed class MissionState_Alien_SpawningAliens(AlienMission context) : AlienMissionState(context)
{
    public static Signal<int> OnAliensSpawend { get; set; } = new();

    public override void OnEnterState()
    {
        // Needs a giver, which AlienMission checks before it sets this state. The count goes out
        // before the hunt begins; with a count still at zero, IsDone would hold at once.
        OnAliensSpawend.Invoke(_Context.lastInteractedAlienMissionItem!.SpawnAliens());
        _Context.StateMachine.SetState(_Context.Factory.HuntingAliens);
    }
}

public sealed class MissionState_Alien_HuntingAliens(AlienMission context) : AlienMissionState(context)
{
    public static Signal OnAllAliensDefeated { get; set; } = new();

    public int DefeatedAliensCount { get; private set; }

    public override void OnEnterState()
    {
        DefeatedAliensCount = 0;
        Alien.OnAlienDefeated += Count;
    }

    public override void OnExitState() => Alien.OnAlienDefeated -= Count;

    private void Count(Alien alien)
    {
        // Equality lets the signal go out once, at the seventh of seven, and not again for a later
        // one.
        if (++DefeatedAliensCount == _Context.CurrentMissionAliensCount) OnAllAliensDefeated.Invoke();
    }
}

public sealed class AlienMissionStatesFactory(AlienMission context)
{
    /// <summary>
    /// Made at first use and then kept, so AlienMission can compare CurrentState with these by
    /// reference.
    /// </summary>
    public MissionState_Alien_SpawningLocations SpawningLocations => field ??= new(context);
    public MissionState_Alien_Idle Idle => field ??= new(context);
    public MissionState_Alien_SpawningAliens SpawningAliens => field ??= new(context);
    public MissionState_Alien_HuntingAliens HuntingAliens => field ??= new(context);
}

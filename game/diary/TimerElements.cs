/*
 * Turns events and state of the game into timers in AnalyticsGameTimerManager. Each subclass
 * watches one kind of thing and hands SwitchTo the id of what is going on now, or null for
 * nothing; SwitchTo stops the old timer and starts the new one.
 */
using Game.City;
using Game.Missions;
using Game.Saves;
using Game.Vehicles;

namespace Game.Diary;

/// <summary>Runs one timer at a time, for what the player is at just now.</summary>
public abstract class AnalyticsTimerElementBase(TimerElementType timerType) : Component
{
    /// <summary>
    /// The id whose timer this component started last; null when it has none running.
    /// </summary>
    private string? _id;

    protected void SwitchTo(string? id)
    {
        // Without a manager _id stays as it was, so a later call with the same id is not mistaken
        // for a repeat. The check for equal ids also makes it cheap to call this in every frame.
        if (_id == id || AnalyticsGameTimerManager.Instance is not { } manager) return;
        if (_id is not null) manager.StopElementTimer(timerType, _id);
        if (id is not null) manager.StartElementTimer(timerType, id);
        _id = id;
    }
}

public sealed class AnalyticsCharacterTimer() : AnalyticsTimerElementBase(TimerElementType.Player)
{
    private const string Character = "Character";

    protected override void OnFirstFrame() => SwitchTo(EnterExitPlayer.instance?.inVehicle is null ? Character : null);

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += Sit;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += Walk;
    }

    private void Sit(EnterExitPlayer player, EnterExitVehicle vehicle) => SwitchTo(null);
    private void Walk(EnterExitPlayer player, EnterExitVehicle vehicle) => SwitchTo(Character);
}

public sealed class AnalyticsCarTimer() : AnalyticsTimerElementBase(TimerElementType.Car)
{
    /// <summary>In an arena he never gets in: he sits in it when the picture comes.</summary>
    protected override void OnFrame() => SwitchTo(RaceCarPhysics.PlayerCar?.Get<VehicleEntity>()?.vehicleName);
}

public sealed class AnalyticsAreaTimer() : AnalyticsTimerElementBase(TimerElementType.Area)
{
    protected override void OnFirstFrame() => SwitchTo(RegionManager.Current);
    protected override void OnActivated() => RegionManager.OnSetRegion += SwitchTo;
}

public sealed class AnalyticsMissionsTimer() : AnalyticsTimerElementBase(TimerElementType.Mission)
{
    protected override void OnActivated()
    {
        MissionsSharedEvents.OnMissionStarted += Begin;
        MissionsSharedEvents.OnMissionEnded += End;
    }

    /// <summary>
    /// An asset with a name is timed under that name; any other mission goes by its class, so all
    /// unnamed ones of a class share one total.
    /// </summary>
    private void Begin(IMission mission) => SwitchTo(mission is DataAsset { Name.Length: > 0 } asset ? asset.Name : mission.GetType().Name);
    private void End(MissionEndState state, string placementName) => SwitchTo(null);
}

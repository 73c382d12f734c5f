using Game.Hud;

namespace Game.Missions;

/// <summary>Takes the buttons for free play away while a job or a race is on.</summary>
public sealed class HandleTopRightUI : Component
{
    protected override void OnActivated()
    {
        MissionsSharedEvents.OnMissionStarted += Begin;
        MissionsSharedEvents.OnMissionEnded += End;
        MissionsSharedEvents.OnRaceMissionStarted += Clear;
        MissionsSharedEvents.OnRaceMissionEnded += Restore;
    }

    protected override void OnDeactivated() => Restore();

    private void Begin(IMission mission) => Clear();
    private void End(MissionEndState state, string placementName) => Restore();
    private void Clear() => GameHud.Busy.Take(this);
    private void Restore() => GameHud.Busy.Release(this);
}

using Engine.Platform;

namespace Game.Stages.OldJobs;

/// <summary>Sees to it that only one job runs at a time: the others step back until it is over.</summary>
public sealed class MissionHandler(IReadOnlyList<MissionBase> missions) : Component
{
    protected override void OnCreated() => Facts.Tell("mission", () => missions.FirstOrDefault(static mission => mission.isMissionInProgress)?.GetType().Name);

    protected override void OnActivated()
    {
        MissionBase.OnStartMission += MissionStarted;
        MissionBase.OnEndMission += MissionEnd;
    }

    protected override void OnFirstFrame()
    {
        foreach (var mission in missions) mission.Intialize();
    }

    /// <summary>Offers any one of them anew, also one that was taken out of the scene.</summary>
    public MissionBase InjectRandom()
    {
        var mission = missions.GetRandomItem();
        mission.Object.Active = mission.Enabled = true;
        mission.Intialize();
        return mission;
    }

    private void MissionStarted(MissionBase started)
    {
        foreach (var mission in missions)
            if (mission != started) mission.StopMission();
    }

    private void MissionEnd(MissionBase ended)
    {
        foreach (var mission in missions)
            if (mission != ended && mission.Enabled) mission.Intialize();
    }
}

namespace Game.Stages.OldJobs;

/// <summary>Sees to it that only one job runs at a time: the others step back until it is over.</summary>
public sealed class MissionHandler(IReadOnlyList<MissionBase> missions) : Component
{
    protected override void OnActivated()
    {
        MissionBase.OnStartMission += MissionStarted;
        MissionBase.OnEndMission += MissionEnd;
    }

    protected override void OnFirstFrame()
    {
        foreach (var mission in missions) mission.Intialize();
    }

    private void MissionStarted(MissionBase started)
    {
        foreach (var mission in missions)
            if (mission != started) mission.StopMission();
    }

    private void MissionEnd(MissionBase ended)
    {
        foreach (var mission in missions)
            if (mission != ended) mission.Intialize();
    }
}

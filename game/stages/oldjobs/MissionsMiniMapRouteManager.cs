using Game.Missions;
using Game.Navigation;

namespace Game.Stages.OldJobs;

/// <summary>Shows the way of the job that runs, and tells how long it is.</summary>
public sealed class MissionsMiniMapRouteManager : Component
{
    /// <summary>Carries the metres to drive.</summary>
    public static Signal<float> OnStartPath { get; set; } = new();
    public static Signal OnStopPath { get; set; } = new();

    public required MiniMapNavArrow Arrow { get; init; }

    protected override void OnActivated()
    {
        PickupDeliveryMission.OnDestinationSet += Show;
        MissionBase.OnEndMission += Hide;
    }

    private void Show(Transform destination)
    {
        Arrow.StartNavigationArrow(destination);
        GratificationController.Instance?.Begin(Arrow.MinimapRoutes.Remaining);
        OnStartPath.Invoke(Arrow.MinimapRoutes.Remaining);
    }

    private void Hide(MissionBase mission)
    {
        Arrow.StopNavigationArrow();
        GratificationController.Instance?.End();
        OnStopPath.Invoke();
    }
}

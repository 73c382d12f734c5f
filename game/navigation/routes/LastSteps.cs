using Game.Hud;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Whoever has come by car, and gets out, is led the last steps: what he looks for may stand behind him, or behind the car.</summary>
public sealed class LastSteps : Component
{
    /// <summary>A little sooner than the arrow itself would tell him so.</summary>
    private const float There = MiniMapNavArrow.ArrivedOnFoot + 0.3f;

    private Vector3? _place;
    private bool _leads;

    private static MiniMapNavArrow? Arrow => MiniMapNavArrow.Instance;

    protected override void OnActivated()
    {
        MiniMapNavArrow.onNavigationDestinationReached += Remember;
        MiniMapNavArrow.onNavigationArrowEnabled += Forget;
        EnterExitPlayer.OnPlayerEnteredAVehicle += (_, _) => End();
    }

    protected override void OnFrame()
    {
        if (_place is not { } place || EnterExitPlayer.instance is not { inVehicle: null, MayBeAsked: true } walker) return;
        var away = ((walker.Transform.Position - place) with { Y = 0 }).Length();
        // He was told that he has arrived when he came; the arrow goes without another word.
        if (away is < There or > MiniMapNavArrow.Leaves || GameHud.Busy.Any || !_leads && Arrow?.Reached != place) End();
        else if (!_leads)
        {
            Arrow?.StartNavigationArrow(place);
            (_place, _leads) = (place, true);
        }
    }

    /// <summary>A customer comes to the car himself, and whoever looks for what is hidden is led no further.</summary>
    private void Remember()
    {
        if (RaceCarPhysics.PlayerCar is not null && Arrow is { Hint: null, isActive: false } arrow) _place = arrow.Reached;
    }

    private void End()
    {
        if (_leads) Arrow?.StopNavigationArrow();
        Forget();
    }

    private void Forget() => (_place, _leads) = (null, false);
}

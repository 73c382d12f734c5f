using Game.City;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.World;

namespace Game.Navigation;

/// <summary>Tells the player in which part of the town he comes, and that he is where he wanted to be.</summary>
public sealed class PlaceMessages : Component
{
    private static readonly DialogMessage Arrived = new(MapTexts.Arrived, 2.5f);

    private string? _region;
    private DialogMessage? _named;

    protected override void OnActivated()
    {
        RegionManager.OnSetRegion += Name;
        MiniMapNavArrow.onNavigationDestinationReached += Welcome;
        MissionsSharedEvents.OnMissionStarted += Leave;
        MissionsSharedEvents.OnMissionEnded += Leave;
    }

    private void Name(string region)
    {
        // Where he begins he can see for himself.
        var isFirst = _region is null;
        _region = region;
        if (isFirst || !Enum.TryParse<Area>(region, out var area)) return;
        // Whoever turns round at a border is no longer where the last message says.
        if (_named is not null) TopMessageDialogHandler.I?.Hide(_named);
        TopMessageDialogHandler.I?.Show(_named = new(MapTexts.NameOf(area), 3));
    }

    /// <summary>At work, the customer says so.</summary>
    private void Welcome()
    {
        if (GameHud.Busy.Any) return;
        if (MiniMapNavArrow.Instance?.Hint is { } hint) SnackBar.I?.Show(hint);
        else TopMessageDialogHandler.I?.Show(Arrived);
    }

    private void Leave(IMission mission) => TopMessageDialogHandler.I?.Hide(Arrived);
    private void Leave(MissionEndState state, string placementName) => TopMessageDialogHandler.I?.Hide(Arrived);
}

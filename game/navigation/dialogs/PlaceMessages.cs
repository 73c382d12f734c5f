using Engine;
using Game.City;
using Game.Content;
using Game.World;

namespace Game.Navigation;

/// <summary>Tells the player in which part of the town he comes, and that he is where he wanted to be.</summary>
public sealed class PlaceMessages : Component
{
    private static readonly DialogMessage Arrived = new(MapTexts.Arrived, 2.5f);

    private string? _region;

    protected override void OnActivated()
    {
        RegionManager.OnSetRegion += Name;
        MiniMapNavArrow.onNavigationDestinationReached += Welcome;
    }

    protected override void OnDeactivated() => MiniMapNavArrow.onNavigationDestinationReached -= Welcome;

    private void Name(string region)
    {
        // Where he begins he can see for himself.
        var isFirst = _region is null;
        _region = region;
        if (isFirst || !Enum.TryParse<Area>(region, out var area)) return;
        TopMessageDialogHandler.I?.Show(new(MapTexts.NameOf(area), 3));
    }

    private static void Welcome() => TopMessageDialogHandler.I?.Show(Arrived);
}

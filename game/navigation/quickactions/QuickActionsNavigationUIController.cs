/*
 * Hangs a key hint and a compass button in the HUD's side place, and keeps one list screen on the
 * canvas for as long as it lives. The button and the key both end in OpenNavigationPanel. A pick
 * comes back through the screen's Picked event to Lead, which closes the list and starts the
 * navigation arrow.
 */
using Engine.UI;
using Game.City;
using Game.Hud;

namespace Game.Navigation;

/// <summary>The button and the key for the list of places. Neither is there during jobs and chases.</summary>
public sealed class QuickActionsNavigationUIController : Component
{
    private readonly QuickActionsScreen _screen = new();
    private readonly Row _corner = new(6);

    public static Signal OnNavigationMenuOpened { get; set; } = new();
    public static Signal OnNavigationLocationSelected { get; set; } = new();

    public void OpenNavigationPanel()
    {
        _screen.Open();
        OnNavigationMenuOpened.Invoke();
    }

    protected override void OnCreated()
    {
        _corner.Add(new KeyHint(PlayerActions.Places, 30));
        _corner.Add(new IconButton("compass", OpenNavigationPanel) { Colour = Theme.Accent });
        GameWindow.Canvas.Screens.Add(_screen);
        _screen.Picked += Lead;
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Side].Add(_corner);

    protected override void OnFrame()
    {
        var chased = CopSystemStateController.IsChasing;
        // The two are equal just when the corner is in the wrong state, so Visible is written only
        // on a change.
        if (_corner.Visible == chased) _corner.Visible = !chased;
        // The close key works during a chase too; the opening key is taken only once both other
        // conditions hold.
        if (PlayerActions.PlacesClose.Take()) _screen.Close();
        else if (!chased && GameHud.IsFreeForOffers && PlayerActions.Places.Take()) OpenNavigationPanel();
    }

    protected override void OnDestroyed()
    {
        _corner.Destroy();
        _screen.Destroy();
    }

    private void Lead(MiniMapItem item)
    {
        OnNavigationLocationSelected.Invoke();
        _screen.Close();
        MiniMapNavArrow.Instance?.StartNavigationArrow(item.Transform);
    }
}

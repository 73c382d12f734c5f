using Engine.Audio;
using Engine.Navigation;
using Engine.UI;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Missions;

namespace Game.Navigation;

/// <summary>Opens the full map, lets the world stand still behind it, and leads the player to the pins that he set.</summary>
public sealed class FullMapController : Component
{
    private readonly FullMapUIController _map = new();
    /// <summary>Of the places that he chose, in the order in which he is led to them.</summary>
    private readonly List<MiniMapItem> _pins = [];
    private Vector3 _lastPickedLocation;

    public static FullMapController? Instance { get => field.Alive(); private set; }

    /// <summary>A job leads the player now: he can't choose another way.</summary>
    public static bool IsInMission { get; private set; }

    public void UI_ToggleMap(bool isOpen)
    {
        if (isOpen) _map.Open();
        else _map.Close();
    }

    protected override void OnCreated()
    {
        Instance = this;
        IsInMission = false;
        GameWindow.Canvas.Screens.Add(_map);
        _map.Opened += FullMapSharedEvents.RaiseOnMapOpen;
        _map.Closed += FullMapSharedEvents.RaiseOnMapClose;
    }

    protected override void OnFirstFrame() => PausePanelHandler.Instance?.Menu.Add("map", MapTexts.Title, Theme.Accent, () => UI_ToggleMap(true), static () => CityMap.IsReady);
    protected override void OnDestroyed() => _map.Destroy();

    protected override void OnActivated()
    {
        FullMapSharedEvents.OnLocationSet += Remember;
        FullMapSharedEvents.OnNavigationStartPressed += Lead;
        FullMapSharedEvents.OnWaypointAdded += LeadOnFromThere;
        MiniMapNavArrow.onNavigationArrowDisabled += TakePinsAway;
        MiniMapNavArrow.onNavigationArrowEnabled += TakePinsAway;
        MiniMapNavArrow.onNavigationDestinationReached += TakeReachedPinAway;
        MissionsSharedEvents.OnMissionStarted += BeginMission;
        MissionsSharedEvents.OnMissionEnded += EndMission;
    }

    protected override void OnDeactivated()
    {
        MissionsSharedEvents.OnMissionStarted -= BeginMission;
        MissionsSharedEvents.OnMissionEnded -= EndMission;
        _map.Close();
    }

    protected override void OnFrame()
    {
        if (PlayerActions.MapClose.Take()) UI_ToggleMap(false);
        else if (CityMap.IsReady && !GameHud.Hidden.Any && PlayerActions.Map.Take()) UI_ToggleMap(true);
    }

    /// <summary>Whoever means a house is led to its wall, and whoever means a mountain to its foot.</summary>
    private void Remember(Vector3 location)
    {
        _lastPickedLocation = location;
        if (Crowd.Current?.Paths.Grid is not { } grid || grid.IsOpen(location) || grid.Nearest(location, reach: 100) is not var (column, row)) return;
        var beside = grid.MiddleOf(column, row);
        if (OpenAreas.IsOpen(beside)) _lastPickedLocation = beside;
    }

    private void Lead()
    {
        MiniMapNavArrow.Instance?.StartNavigationArrow(_lastPickedLocation);
        SetPin();
    }

    private void LeadOnFromThere()
    {
        MiniMapNavArrow.Instance?.AddWaypoint(_lastPickedLocation);
        SetPin();
    }

    private void SetPin()
    {
        Mixer.Main.PlayOnce(Sounds.MapPin);
        _pins.Add(new SceneObject("Pin", Object).At(_lastPickedLocation).Add(new MiniMapItem { Icon = FullMapUIController.PinIcon, Size = 34, Order = 10 }));
        _pins[0].StaysInSight = true;
    }

    private void TakeReachedPinAway()
    {
        // What he was led to first may have been no choice of his.
        if (MiniMapNavArrow.Instance is not { } arrow || _pins.Count <= arrow.Waypoints.Count + 1) return;
        _pins[0].Object.Destroy();
        _pins.RemoveAt(0);
        _pins[0].StaysInSight = true;
    }

    private void TakePinsAway()
    {
        foreach (var pin in _pins) pin.Object.Destroy();
        _pins.Clear();
    }

    private static void BeginMission(IMission mission) => IsInMission = true;
    private static void EndMission(MissionEndState state, string placementName) => IsInMission = false;
}

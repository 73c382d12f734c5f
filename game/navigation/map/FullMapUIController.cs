/*
 * Shows the city drawing as a sheet with marks and turns taps and keys into requests for
 * navigation. Each opening runs Refresh, which rebuilds marks, legend and current route; Choose
 * then replaces that route with a preview and announces the place through OnLocationSet.
 * FullMapController keeps that place and uses it when one of the two buttons asks to be led there,
 * so the announcement has to come first. World places are metres with X east and Z south; sheet
 * places are metres from the drawing's north-west corner times UnitsPerMetre.
 */
using System.Runtime.InteropServices;
using Engine.Input;
using Engine.Navigation;
using Engine.UI;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.Navigation;

/// <summary>
/// The whole town on one sheet: dragged and zoomed by any device. A click, or the key over the cross in the middle,
/// sets the pin and shows the way there; the next one sets off. Who is on his way already may have it lead on to there.
/// </summary>
public sealed class FullMapUIController : Screen
{
    public const string PinIcon = "pin";
    /// <summary>
    /// A metre takes UnitsPerMetre times the zoom on the screen: 1.65 units at FirstZoom and 3.3 at
    /// MostZoom.
    /// </summary>
    private const float UnitsPerMetre = 1.5f, MostZoom = 2.2f, FirstZoom = 1.1f, LegendWidth = 250;
    private const float LegendLine = 32, LegendGap = 5, AroundLegend = 62;
    private const float PanPerSecond = 620, ZoomPerSecond = 2.4f;
    /// <summary>A pin so near an icon means the icon's place.</summary>
    private const float MeansIcon = 26;

    /// <summary>
    /// Places are in metres, east then south. ShowAround finds its area here by comparing names, so
    /// they must be the same texts that MapTexts.NameOf gives.
    /// </summary>
    private static readonly (StringLocalized Name, Vector2 At)[] Areas =
        [(MapTexts.OldTown, new(-30, 120)), (MapTexts.Harbour, new(-330, -150)), (MapTexts.Desert, new(230, -215))];

    private readonly Polyline _way = new() { Thickness = 9, Colour = Theme.Xp, Outline = Color.White };
    private readonly Icon _pin = new(PinIcon, 52) { Visible = false, Pivot = new(0.5f, 1), Shift = new(0, -24) };
    private readonly Icon _cross = new("target", 40) { Visible = false };
    private readonly Column _legend = new(5) { Across = Across.Start };
    private readonly Label _where = new("", TextStyle.Heading with { Size = 24 });
    private readonly Row _go, _then, _stop;
    private readonly List<ZoomView.Mark> _marks = [];
    private ZoomView? _sheet;
    /// <summary>
    /// Built on first use and not in the constructor, because Build reads CityMap.Picture, which
    /// blocks until the drawing is finished.
    /// </summary>
    private ZoomView Map => _sheet ??= Build();
    /// <summary>
    /// Null until Build has run. Refresh may use it because its first Mark has already gone through
    /// Map.
    /// </summary>
    private ZoomView.Mark _pinned = null!;
    /// <summary>
    /// In metres; null from each Refresh until the next pick.
    /// </summary>
    private Vector3? _chosen;

    public FullMapUIController()
    {
        (Name, PausesGame) = ("map", true);
        Dim = 1;
        _go = new Row(8) { new KeyHint(PlayerActions.MapChoose, 38), new Button(MapTexts.GoThere, UI_StartNavigation, "flag", Theme.Accent) { ReachedByKeys = false } };
        _then = new Row(8) { new KeyHint(PlayerActions.MapThen, 38), new Button(MapTexts.ThenThere, UI_AddWaypoint, "plus", Theme.Gem) { ReachedByKeys = false } };
        _stop = new Row(8) { new KeyHint(PlayerActions.MapStop, 38), new Button(MapTexts.Stop, UI_EndNavigation, "close", Theme.Danger) { ReachedByKeys = false } };
        Opened += Refresh;
    }

    private static MapPicture Sheet => CityMap.Picture;

    /// <summary>
    /// The request carries no place: the controller leads to the one it kept from the last
    /// OnLocationSet.
    /// </summary>
    public void UI_StartNavigation()
    {
        if (_chosen is null) return;
        Close();
        FullMapSharedEvents.RaiseOnNavigationStartPressed();
    }

    /// <summary>
    /// Refresh has to follow the request, since it redraws the way from the arrow's Waypoints. It
    /// also drops the choice, which hides both buttons until the next pick.
    /// </summary>
    public void UI_AddWaypoint()
    {
        FullMapSharedEvents.RaiseOnWaypointAdded();
        Refresh();
    }

    public void UI_EndNavigation()
    {
        MiniMapNavArrow.Instance?.StopNavigationArrow();
        Refresh();
    }

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        if (!IsOpen) return;
        var pan = PlayerActions.Move.Value + PlayerActions.Look.Value;
        if (pan != Vector2.Zero)
        {
            _cross.Visible = true;
            // Up is positive on the stick but the sheet's Y grows southward, hence the minus.
            // Dividing by the zoom keeps the pace on the screen even: 620 sheet units a second at
            // zoom 1, about 282 at 2.2.
            Map.LookAt(Map.Centre + new Vector2(pan.X, -pan.Y) * (PanPerSecond * seconds / Map.Zoom), atOnce: true);
        }
        // A power makes the pace independent of the frame rate: full input for a second multiplies
        // the zoom by 2.4, however many frames that second has.
        if (PlayerActions.MapZoom.Value is not 0 and var zoom) Map.LookAt(Map.Centre, Map.Zoom * MathF.Pow(ZoomPerSecond, zoom * seconds), atOnce: true);
        // Stands after the pan so that it has the last word: the cross stays hidden while mouse or
        // touch was used last.
        if (GameWindow.Input.LastDevice is Device.Mouse or Device.Touch) _cross.Visible = false;
        if (_stop.Visible && PlayerActions.MapStop.Take()) UI_EndNavigation();
        if (_then.Visible && PlayerActions.MapThen.Take()) UI_AddWaypoint();
        if (!PlayerActions.MapChoose.Take()) return;
        // The first press picks the place under the middle. Choose hides the cross and, if the
        // place can be reached, shows _go, so the next press sets off unless the map was moved in
        // between.
        if (_cross.Visible || !_go.Visible) Choose(Map.Centre);
        else UI_StartNavigation();
    }

    private ZoomView Build()
    {
        // Pixels divided by Scale are metres: at a Scale of 2.5, a picture 2000 pixels wide covers
        // 800 metres and becomes 1200 sheet units.
        var size = new Vector2(Sheet.Width, Sheet.Height) / Sheet.Scale * UnitsPerMetre;
        var map = new ZoomView(size.X, size.Y) { MostZoom = MostZoom, Framed = false, Margin = new(LegendWidth, 110) }.Filling();
        map.Add(new Ground().Filling());
        map.Add(_way.Sized(size.X, size.Y));
        map.Tapped += Choose;
        // This mark is kept out of _marks, so Refresh doesn't destroy it and one pin serves every
        // pick.
        _pinned = map.AddMark(_pin, default);
        Add(map);
        Add(_cross.At(Anchor.Centre));
        Add(new Panel(BoxStyle.Panel with { Radius = 22 }) { _legend }.At(Anchor.Start, 22, 0));
        Add(new Panel(BoxStyle.Panel with { Radius = 26 })
        {
            new Column(4) { Across = Across.End }.With(new Row(18) { _where, _go, _stop }, _then),
        }.At(Anchor.Top, 0, 18));
        Add(new Row(8) { new KeyHint(PlayerActions.MapClose, 38), new IconButton("close", () => Close()) { Colour = Theme.Danger, ReachedByKeys = false }.Sized(58, 63) }.At(Anchor.TopEnd, -22, 18));
        return map;
    }

    /// <summary>All people stand still behind the map, so once is enough.</summary>
    private void Refresh()
    {
        _chosen = null;
        _cross.Visible = false;
        // All of these are added anew below; without this they would pile up with each opening.
        foreach (var mark in _marks) mark.Destroy();
        _marks.Clear();
        _legend.Clear();
        foreach (var (name, at) in Areas)
        {
            var label = new Label(name, TextStyle.Title with { Size = 30 }) { Alpha = 0.85f };
            Mark(BarredAt(at) is null ? label : new Row(6) { new Icon("lock", 34), label }, at);
        }
        // Pins are left out because ShowRoute marks the stops itself. Rising Order adds the higher
        // ones later, in front of the others.
        foreach (var item in MiniMapItem.All.Where(static item => item.Icon != PinIcon).OrderBy(static item => item.Order))
            Mark(new Icon(item.Icon, item.Size * 1.25f), Flat(item.Transform.Position));
        ShowLegend();
        if (PlayerController.Instance is { } hero)
        {
            var who = EnterExitPlayer.instance?.inVehicle?.Transform ?? hero.Transform;
            Mark(new Icon("heading", 46) { Turn = -who.Yaw }, Flat(who.Position));
            ShowAround(Flat(who.Position));
        }
        // The pin was added in Build, before the marks above, and would otherwise lie beneath
        // them.
        _pinned.ToFront();
        ShowRoute();
    }

    /// <summary>His part of the town in the middle of what the key leaves free, and he himself somewhere in it.</summary>
    private void ShowAround(Vector2 who)
    {
        var free = GameWindow.Canvas.Size - new Vector2(LegendWidth, 0);
        // How far the middle may be from him, in sheet units, with 80 screen units left at the
        // sides and 120 above and below. A canvas of 1280 by 720 gives (515 - 80) / 1.1, about
        // 395, across and (360 - 120) / 1.1, about 218, down.
        var reach = (free / 2 - new Vector2(80, 120)) / FirstZoom;
        var name = MapTexts.NameOf(CityScene.Plan.AreaAt(who.X, who.Y));
        // An area that isn't in the list gives the default, the world's origin; the clamp below
        // still keeps him in view.
        var area = Array.Find(Areas, area => area.Name == name).At;
        var middle = Vector2.Clamp(OnSheet(area), OnSheet(who) - reach, OnSheet(who) + reach);
        // The key covers one side, so the free part's middle is 125 units off the screen's.
        // Looking that much towards the key, divided by the zoom, moves the town into the free
        // part.
        var besideKey = new Vector2(GameWindow.Canvas.RightToLeft ? LegendWidth : -LegendWidth, 0) / 2;
        Map.LookAt(middle + besideKey / FirstZoom, FirstZoom, atOnce: true);
    }

    /// <summary>
    /// Items with the same title share one line, with the icon of the first. On a canvas 720 high,
    /// 20 lines fit at full size; 25 shrink to (720 - 62) / (25 * 32), about 0.82. The player's own
    /// line is there from the start, so the count is not zero.
    /// </summary>
    private void ShowLegend()
    {
        List<(string Icon, StringLocalized Title)> lines = [("heading", MapTexts.You)];
        foreach (var item in MiniMapItem.All)
            if (item.Title is { } title && !lines.Exists(line => line.Title == title)) lines.Add((item.Icon, title));
        // The more of the town is open, the closer they stand.
        var size = MathF.Min(1, (GameWindow.Canvas.Size.Y - AroundLegend) / (lines.Count * LegendLine));
        _legend.Gap = LegendGap * size;
        foreach (var (icon, title) in lines)
            _legend.Add(new Row(9) { new Icon(icon, (LegendLine - LegendGap) * size), new Label(title, TextStyle.Small with { Size = TextStyle.Small.Size * size, Colour = Theme.Ink }) });
    }

    private void ShowRoute()
    {
        // The course of a race lies over whatever he was led to before.
        var guided = MiniMapRoute.Shown.FirstOrDefault(static route => route.Course is not null)
            ?? (MiniMapNavArrow.Instance is { isActive: true } arrow ? arrow.MinimapRoutes : null);
        // Without a route this stays empty, which clears the line and hides the pin below.
        List<Vector3> way = guided is null ? [] : [guided.Positions[0], .. guided.Ahead];
        var metres = guided?.Remaining ?? 0;
        // A route without a Course can only have come from the arrow, so its Instance exists here.
        if (guided is { Course: null })
        {
            foreach (var next in MiniMapNavArrow.Instance!.Waypoints)
            {
                // Marks the end of the way so far, before the next leg is added. With waypoints B
                // and C after a first goal A, small pins stand at A and B, and the large one goes
                // to C.
                Mark(new Icon(PinIcon, 44) { Pivot = new(0.5f, 1), Shift = new(0, -20) }, Flat(way[^1]));
                var leg = Nearest.WayBetween(way[^1], next);
                metres += PathFinder.LengthOf(leg);
                way.AddRange(leg);
            }
        }
        // The span looks into the list's own storage; Draw copies the points before anything can
        // change the list.
        Draw(CollectionsMarshal.AsSpan(way));
        SetPin(way.Count > 0 ? way[^1] : null);
        Say(guided switch
        {
            { Course: not null } => MapTexts.OnARace,
            null => FullMapController.IsInMission ? MapTexts.OnAHunt : MapTexts.Choose,
            _ => FullMapController.IsInMission ? MapTexts.OnAJob : MapTexts.OnTheWay,
        }, guided is not null ? MapTexts.Distance(metres) : default(UiText?));
        _go.Visible = _then.Visible = false;
        _stop.Visible = guided is not null && !FullMapController.IsInMission;
    }

    private void Choose(Vector2 onSheet)
    {
        if (FullMapController.IsInMission || PlayerController.Instance is not { } hero) return;
        _cross.Visible = false;
        var at = Sheet.PositionOf(onSheet / UnitsPerMetre * Sheet.Scale);
        // MinBy gives null when no item has a title, and the pick then stands for itself.
        var meant = MiniMapItem.All.Where(item => item.Title is not null).MinBy(item => Vector2.Distance(Flat(item.Transform.Position), Flat(at)));
        // Measured on the screen, so the catch narrows as he zooms in: 26 units are about 16
        // metres at zoom 1.1 and 8 at 2.2.
        if (meant is not null && Vector2.Distance(OnSheet(Flat(meant.Transform.Position)), onSheet) * Map.Zoom > MeansIcon) meant = null;
        var place = CityScene.Plan.OnGround(meant?.Transform.Position.X ?? at.X, meant?.Transform.Position.Z ?? at.Z);
        _chosen = place;

        var steps = Nearest.WayBetween(hero.Transform.Position, place);
        // Water bars only a free pick; for an icon just the area's own bar counts.
        var barred = meant is null && CityScene.Plan.SurfaceAt(place.X, place.Z) == GroundKind.Water ? MapTexts.InTheSea : BarredAt(Flat(place));
        Draw(barred is null ? steps : []);
        SetPin(place);
        _pin.Scale = 0;
        _pin.ScaleTo(1, 0.2f);
        Say(meant?.Title ?? MapTexts.HerePin, barred ?? MapTexts.Distance(PathFinder.LengthOf(steps)));
        _go.Visible = barred is null;
        // A further stop needs a way under way to be added to.
        _then.Visible = barred is null && MiniMapNavArrow.Instance is { isActive: true };
        _stop.Visible = false;
        // A barred place is announced too, but with both buttons hidden nothing asks to be led
        // there.
        FullMapSharedEvents.RaiseOnLocationSet(place);
    }

    /// <summary>What keeps him out of the part of the town that lies there, if anything does.</summary>
    private static UiText? BarredAt(Vector2 place) => OpenAreas.Barred(CityScene.Plan.AreaAt(place.X, place.Y));

    private void Say(StringLocalized text, UiText? more) =>
        _where.Text = new(() => more is { } fact ? $"{text.GetText()}  <ui_accent>{fact.Now}</>" : text.GetText());

    private void SetPin(Vector3? place)
    {
        _pin.Visible = place is not null;
        if (place is { } at) _pinned.Point = OnSheet(Flat(at));
    }

    private void Draw(ReadOnlySpan<Vector3> points)
    {
        _way.Points.Clear();
        foreach (var point in points) _way.Points.Add(OnSheet(Flat(point)));
    }

    private void Mark(Widget mark, Vector2 place) => _marks.Add(Map.AddMark(mark, OnSheet(place)));

    private static Vector2 Flat(Vector3 position) => new(position.X, position.Z);

    private static Vector2 OnSheet(Vector2 place) => (place - Sheet.NorthWest) * UnitsPerMetre;

    /// <summary>The drawing of the town. Beyond its edges sea and sand go on as they are there.</summary>
    private sealed class Ground : Widget
    {
        private const float Beyond = 0.4f;

        /// <summary>
        /// Both rectangles grow by the same share, 0.4 on each side and 1.8 in all, so the drawing
        /// itself still fills exactly the widget's own area.
        /// </summary>
        protected override void Paint(Painter painter) => painter.Quad(CityMap.Texture,
            new(-Beyond, -Beyond, 1 + 2 * Beyond, 1 + 2 * Beyond), new(Size * -Beyond, Size * (1 + 2 * Beyond)), Color.White);
    }
}

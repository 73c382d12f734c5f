/*
 * Fills a tabbed list with rows that are built anew by Show at each opening and each change of
 * tab, and thrown away while the screen is hidden. A page with a kind lists map items of that kind
 * and reports a press through Picked, leaving it to the subscriber to close the screen and lead
 * the player. The page without a kind lists his cars, and a press there closes the screen itself
 * and hands the summoning to Close as its callback.
 */
using Engine.Rendering;
using Engine.UI;
using Game.City;
using Game.Content;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Lists places by kind, the nearest first, and the player's own cars. One press leads him there, or brings the car.</summary>
public sealed class QuickActionsScreen : Screen
{
    /// <summary>
    /// A null Kind marks the page of cars, which Show sends to ShowCars.
    /// </summary>
    private static readonly (StringLocalized Text, string Icon, MapItemKind? Kind)[] Pages =
    [
        (QuickActionTexts.Jobs, "flag", MapItemKind.Mission),
        (QuickActionTexts.Shops, "shop", MapItemKind.Shop),
        (QuickActionTexts.Fuel, "fuel", MapItemKind.GasStation),
        (QuickActionTexts.Homes, "house", MapItemKind.House),
        (QuickActionTexts.MyCars, "car_key", null),
    ];

    /// <summary>
    /// Chosen once for each screen. The tabs are built from this list, so their index belongs to it
    /// and not to Pages: without fuel, Homes is 2 here but 3 there.
    /// </summary>
    private readonly (StringLocalized Text, string Icon, MapItemKind? Kind)[] _pages =
        [.. Pages.Where(static page => page.Kind != MapItemKind.GasStation || RemoteConfigs.GetSwitch(Configs.fuel_enabled))];
    private readonly Tabs _tabs;
    private readonly Column _rows = new(8);
    private readonly ScrollView _list;

    public QuickActionsScreen()
    {
        (Name, PausesGame) = ("places", true);
        _list = new ScrollView { _rows }.Sized(height: 380);
        _tabs = new([.. _pages.Select(static page => ((UiText)page.Text, (string?)page.Icon))]);
        _tabs.Chosen += Show;
        Add(new Frame(QuickActionTexts.Title, () => Close(), "compass") { _tabs, _list }.Sized(920).At(Anchor.Centre));
        // The rows were cleared while the screen was hidden, and distances are measured only when
        // rows are built, so the tab he left last is filled afresh.
        Opened += () => Show(_tabs.Index);
    }

    /// <summary>He picked a place.</summary>
    public event Action<MiniMapItem>? Picked;

    /// <summary>He looks at what he can have brought to him.</summary>
    public static Signal OnInstantActionMenuOpen { get; set; } = new();

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        // Nobody sees the pictures of his cars any more, and they take up memory.
        if (!Visible) _rows.Clear();
    }

    private void Show(int index)
    {
        _rows.Clear();
        _list.Position = 0;
        if (_pages[index].Kind is { } kind) ShowPlaces(kind);
        else ShowCars();
        if (_rows.Children.Count == 0) _rows.Add(new Label(QuickActionTexts.NothingHere, TextStyle.Heading) { Align = TextAlign.Centre });
        // Looked up last, because the rows that held the earlier button went with Clear.
        FirstFocus = _rows.Find<Button>();
    }

    private void ShowPlaces(MapItemKind kind)
    {
        // Houses he owns come first, however far: one of his at 900 m stands before another at 50
        // m. Items with no house compare as false and are sorted by distance alone. The sort must
        // stay ahead of DistinctBy below, which keeps the first item of each title.
        var places = MiniMapItem.All.Where(item => item.Kind == kind && item.Title is not null)
            .Select(item => (Item: item, Away: Nearest.MetresTo(item.Transform.Position), House: EntitySingleton.Get<RealEstateEntity>(item.Object.Name)))
            .OrderByDescending(static place => place.House?.Data.isPurchased == true).ThenBy(static place => place.Away);
        // Of jobs that begin in many places the nearest one will do.
        foreach (var (item, away, house) in kind == MapItemKind.Mission ? places.DistinctBy(static place => place.Item.Title) : places)
        {
            var facts = new Row(14);
            if (house is not null) facts.Add(GarageOf(house));
            // Null means he may go there. Otherwise the text takes the place of the distance, and
            // the row can't be pressed.
            var barred = OpenAreas.Barred(item.Transform.Position);
            facts.Add(new Label(barred ?? MapTexts.Distance(away), TextStyle.Body with { Colour = Theme.Accent, Weight = 900 }));
            AddRow(new Icon(item.Icon, 42), house?.Title ?? item.Title!, facts, QuickActionTexts.Go, "arrow_right", () => Picked?.Invoke(item)).Interactable = barred is null;
        }
    }

    /// <summary>One sign for each car that has room there; those that are taken are bright.</summary>
    private static Row GarageOf(RealEstateEntity house)
    {
        var signs = new Row(2);
        // With room for four and two cars inside, signs 0 and 1 are bright and 2 and 3 faint.
        for (var i = 0; i < house.GarageCapacity; i++) signs.Add(new Icon("car", 26) { Alpha = i < house.Data.numberOfVehiclesInGarage ? 1 : 0.3f });
        return signs;
    }

    private void ShowCars()
    {
        OnInstantActionMenuOpen.Invoke();
        // Read once for all rows: while he sits in a vehicle each row is barred and says why.
        var drives = EnterExitPlayer.instance?.inVehicle is not null;
        foreach (var car in FakeCarsHandler.Instance.AllFakeCar)
        {
            var fact = new Label(drives ? QuickActionTexts.GetOutFirst : "", TextStyle.Small);
            var look = new ModelInstance(car.Look.Model);
            car.orignalVehicle.Model.CopyTo(look);
            var row = AddRow(new ModelStage(look, isStill: true).Sized(84, 56), car.orignalVehicle.Entity.Design?.Title ?? (UiText)car.orignalVehicle.Entity.vehicleName, fact, QuickActionTexts.BringHere, "car", () => Close(() => SummonCar.AttempToSpawnFakeCarNearby(car)));
            row.Interactable = !drives;
        }
    }

    /// <summary>
    /// Hands back the whole panel, so that the caller can bar the row after it is in the list.
    /// </summary>
    private Panel AddRow(Widget picture, UiText name, Widget facts, StringLocalized does, string sign, Action act)
    {
        var row = new Panel(BoxStyle.Card)
        {
            new Row(14)
            {
                picture, new Label(name, TextStyle.Heading with { Size = 24 }).Growing(), facts,
                new Button(does, act, sign, Theme.Accent).Sized(height: 56),
            }.Filling(),
        }.Padded(new(18, 6, 10, 11));
        _rows.Add(row);
        return row;
    }
}

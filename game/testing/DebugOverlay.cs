/*
 * Shows pages of developer text over the game, one at a time. The constructor builds a panel with
 * the text and one hidden grid of buttons for each entry in Buttons; OnCreated puts it on the
 * canvas. In OnFrame the debug key steps through Pages, and while a page is open its function is
 * asked again every half second. A grid belongs to a page by name alone, so the names in Buttons
 * and Pages must match.
 */
using Engine.Platform;
using Engine.UI;
using Game.Content;
using Game.Services;

namespace Game.Testing;

/// <summary>
/// Pages of plain text for developers, over the running game: F3 turns them. They are there only when the game runs from
/// its sources. A part that has something to say adds a page: <c>DebugOverlay.Pages["Cars"] = () => "...";</c>
/// Below some are buttons, for who holds Alt to free the pointer.
/// </summary>
public sealed class DebugOverlay : Component
{
    /// <summary>By which others know it, and look past it.</summary>
    public const string Name = "debug pages";

    private const float SecondsBetweenLooks = 0.5f;

    private readonly Label _text = new("", TextStyle.Small with { Size = 14, Colour = Theme.Paper, LineHeight = 1.3f }) { Wraps = true };
    private readonly Widget _panel;
    private readonly Dictionary<string, Widget> _buttons = [];
    /// <summary>
    /// Index into Pages.Names; -1 means that the panel is closed.
    /// </summary>
    private int _page = -1;
    private double _nextLook;

    public DebugOverlay()
    {
        var column = new Column(8) { Across = Across.Stretch }.With(_text);
        _panel = new Panel(BoxStyle.Well with { Face = Theme.Ink.Fade(0.86f), Radius = 10 }) { column }.Padded(new(14, 10)).Sized(620).At(Anchor.TopStart, 10, 80).NeverMirrored();
        _panel.Name = Name;
        foreach (var (page, buttons) in Buttons) column.Add(_buttons[page] = Lay(page, buttons));
    }

    public static CallsByName<Func<string>> Pages { get; } = new()
    {
        ["Facts"] = static () => string.Join("    ", Facts.Names.Select(static name => $"{name}: {Show(Facts.Get(name))}")),
        ["Services"] = ServicesPage.Write,
        ["Progress"] = ProgressPage.Write,
        ["Cameras"] = CamerasPage.Write,
    };

    /// <summary>What a tester can press below a page.</summary>
    private static IReadOnlyList<(string Page, (string Name, Action Press)[])> Buttons { get; } =
    [
        ("Facts", HackResources.Buttons), ("Services", ServicesPage.Buttons), ("Progress", ProgressPage.Buttons), ("Cameras", CamerasPage.Buttons),
    ];

    /// <summary>
    /// Worked out once, when the class is first used, by looking for the project file in the folder
    /// beside the assets.
    /// </summary>
    public static bool IsAvailable { get; } = File.Exists(Path.Combine(AssetFolder.Root, "..", "game", "game.csproj"));

    protected override void OnCreated()
    {
        Object.SurviveSceneLoads();
        _panel.Visible = false;
        GameWindow.Canvas.Overlay.Add(_panel);
        // Inactive from the start, so its words stay off the screen until something switches the
        // object on.
        var note = new SceneObject("Note about a link", Object) { Active = false };
        note.Add(new DebugNote("The game was opened by its link to the news."));
        Object.Add(new DeepLinkUsersTest { DeepLinkURL = Links.News, objectToEnableAndDisable = note });
    }

    /// <summary>
    /// The panel hangs on the canvas and not on this object, so it has to be destroyed separately.
    /// </summary>
    protected override void OnDestroyed() => _panel.Destroy();

    protected override void OnFrame()
    {
        if (PlayerActions.DebugPages.Pressed)
        {
            // With four pages the key gives 0, 1, 2, 3 and then -1, closed. The count is read at
            // each press, so a page added later joins the round.
            _page = _page + 1 < Pages.Names.Count ? _page + 1 : -1;
            _panel.Visible = _page >= 0;
            _panel.ToFront();
            // Lets the check below pass at once, so a newly turned page is written in this same
            // frame and not up to half a second later.
            _nextLook = 0;
        }
        if (_page < 0 || Clock.RealNow < _nextLook) return;
        _nextLook = Clock.RealNow + SecondsBetweenLooks;
        var title = Pages.Names.ElementAt(_page);
        foreach (var (page, buttons) in _buttons) buttons.Visible = page == title;
        // The closing sentence stands in when a page's function returns null.
        _text.Text = $"{title.ToUpperInvariant()} ({_page + 1} of {Pages.Names.Count}, F3 for the next)\n{Pages[title]?.Invoke() ?? "There is nobody here who could say."}";
    }

    private static Grid Lay(string page, (string Name, Action Press)[] buttons)
    {
        var grid = new Grid(3, 6) { Name = page, Visible = false };
        // Left out of key navigation, so they are pressed with the pointer.
        foreach (var (name, press) in buttons) grid.Add(new Button(name, press) { ReachedByKeys = false }.Sized(190, 44));
        return grid;
    }

    /// <summary>
    /// A string is a sequence too and would be spread into letters, so it is kept out of the first
    /// case. An array such as carPosition is shown as "12.5  0  -3".
    /// </summary>
    private static string Show(object? value) => value is System.Collections.IEnumerable and not string
        ? string.Join("  ", ((System.Collections.IEnumerable)value).Cast<object?>())
        : value?.ToString() ?? "none";
}

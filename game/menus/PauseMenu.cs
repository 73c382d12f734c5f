using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.Menus;

/// <summary>What opens when the player takes a rest.</summary>
public sealed class PauseMenu : Screen
{
    private const int TilesInRow = 4;
    private static readonly TextStyle TileText = TextStyle.Small with { Size = 16, Colour = Theme.Ink };

    private readonly List<(Widget Tile, Label Label, UiText Title, Func<bool> IsFor)> _entries = [];
    private readonly Grid _tiles = new(TilesInRow, 6) { CentresLast = true };

    public PauseMenu(UiText leave, Action askToLeave)
    {
        (Name, PausesGame) = ("pause", true);
        Opened += ShowTiles;
        OnBack = () => Continue?.Invoke();
        var first = new Button(MenuTexts.Continue, () => Continue?.Invoke(), icon: "play", colour: Theme.Primary);
        FirstFocus = first;
        Add(new Frame(MenuTexts.Paused, () => Continue?.Invoke(), icon: "pause")
        {
            first,
            _tiles,
            new Button(MenuTexts.Options, () => OptionsMenuController.Open(OptionsMenuController.Page.Game), icon: "settings", colour: Theme.Gem),
            new Button(MenuTexts.Controls, () => OptionsMenuController.Open(OptionsMenuController.Page.Controls), icon: "keys", colour: Theme.Xp),
            new Button(leave, askToLeave, icon: "exit", colour: Theme.Danger),
        }.Sized(500).At(Anchor.Centre));
    }

    /// <summary>The town's jobs answer this.</summary>
    public static Func<bool> QuittingLosesJob { get; set; } = static () => false;

    public Action? Continue { get; set; }

    /// <summary>A way for every device to what has a key, or a button beside the street.</summary>
    /// <param name="isFor">When there is a use for it; always in free play if nothing is said.</param>
    public void Add(string icon, UiText title, Color colour, Action open, Func<bool>? isFor = null)
    {
        var label = new Label(title, TileText) { Align = TextAlign.Centre };
        var tile = new Column(0) { Across = Across.Centre }.With(
            new IconButton(icon, () =>
            {
                Continue?.Invoke();
                open();
            }) { Colour = colour }.Sized(62, 67),
            label).Sized(106);
        _tiles.Add(tile);
        _entries.Add((tile, label, title, isFor ?? (static () => !GameHud.Busy.Any)));
    }

    private void ShowTiles()
    {
        // What is behind a tile, and so its title, may depend on what he did before.
        foreach (var (tile, label, title, isFor) in _entries) (tile.Visible, label.Text) = (isFor(), title);
        _tiles.Visible = _entries.Count > 0;
        _tiles.Relayout();
    }

    public static void AskToQuit()
    {
        var isSaved = SaveDataManager.Instance.SaveNow();
        var comfort = !isSaved ? MenuTexts.QuitUnsaved : QuittingLosesJob() ? MenuTexts.QuitLosesJob : MenuTexts.QuitComfort;
        Question.Ask(MenuTexts.QuitQuestion, comfort, "exit", MenuTexts.Leave, MenuTexts.Stay, App.Quit);
    }
}

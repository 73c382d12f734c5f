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

    private readonly List<Func<bool>> _isFor = [];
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
        _isFor.Add(isFor ?? (static () => !GameHud.Busy.Any));
        _tiles.Add(new Column(0) { Across = Across.Centre }.With(
            new IconButton(icon, () =>
            {
                Continue?.Invoke();
                open();
            }) { Colour = colour }.Sized(62, 67),
            new Label(title, TileText) { Align = TextAlign.Centre }).Sized(106));
    }

    private void ShowTiles()
    {
        for (var i = 0; i < _isFor.Count; i++) _tiles.Children[i].Visible = _isFor[i]();
        _tiles.Visible = _isFor.Count > 0;
        _tiles.Relayout();
    }

    public static void AskToQuit()
    {
        var isSaved = SaveDataManager.Instance.SaveNow();
        var comfort = !isSaved ? MenuTexts.QuitUnsaved : QuittingLosesJob() ? MenuTexts.QuitLosesJob : MenuTexts.QuitComfort;
        Question.Ask(MenuTexts.QuitQuestion, comfort, "exit", MenuTexts.Leave, MenuTexts.Stay, App.Quit);
    }
}

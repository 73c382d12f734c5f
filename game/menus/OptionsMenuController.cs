/*
 * Builds a settings screen anew for each opening, with one page of controls and one of key lists,
 * of which only the one under the chosen tab is visible. Every control writes straight to the
 * settings or manager behind it, so there is nothing to confirm or undo. Closing the screen saves
 * the game data. The sound choice and the radio switch are also announced through static signals,
 * which outlive the screen, so listeners elsewhere can follow them.
 */
using Engine.UI;
using Game.Content;
using Game.Saves;

namespace Game.Menus;

/// <summary>Everything that the player may set, and the list of keys. Each change is seen or heard at once.</summary>
public sealed class OptionsMenuController : Screen
{
    /// <summary>
    /// The values serve as indexes into both _tabs and _pages, so all three must keep the same
    /// order.
    /// </summary>
    public enum Page { Game, Controls }

    /// <summary>
    /// Shared by both pages, so that the frame keeps its size when the tab changes.
    /// </summary>
    private const float PageHeight = 416;

    private readonly Widget[] _pages;
    private readonly Tabs _tabs = new((MenuTexts.Game, "settings"), (MenuTexts.Controls, "keys"));

    /// <summary>The car radio was allowed or forbidden.</summary>
    public static Signal<bool> OnOptionsRadioToggled { get; set; } = new();
    public static Signal<GameSounds> OnChangeSoundsInGame { get; set; } = new();

    private OptionsMenuController()
    {
        Name = "options";
        _pages = [BuildGamePage(), BuildControlsPage()];
        _tabs.Chosen += Show;
        Add(new Frame(MenuTexts.Options, Back, icon: "settings") { _tabs, _pages[0], _pages[1] }.Sized(940).At(Anchor.Centre));
        // ToggleRadio only changes the save data in memory; this is where it gets written.
        Closed += () => SaveDataManager.Instance.Save();
    }

    public static void Open(Page page)
    {
        var menu = new OptionsMenuController();
        menu.OnBack = () => menu.CloseForGood();
        GameWindow.Canvas.Screens.Add(menu);
        menu._tabs.Index = (int)page;
        // Called directly as well, so the right page shows even if setting the index raises no
        // Chosen.
        menu.Show((int)page);
        // The key lists hold nothing to operate, so there the focus starts on the tab.
        menu.FirstFocus = page == Page.Game ? menu._pages[0].Find<Stepper>() : menu._tabs.Front;
        menu.Open();
    }

    private static SaveData Save => SaveDataManager.SaveData;

    private void Show(int page)
    {
        for (var i = 0; i < _pages.Length; i++) _pages[i].Visible = i == page;
    }

    private static Widget BuildGamePage()
    {
        var qualities = new StateCycle();
        // The highest state is the last index of the names, which keeps the lookup in Choice
        // within range. Without a PerformanceManager the choice starts at 0.
        qualities.SetParameters(MenuTexts.Qualities.Length - 1, PerformanceManager.Instance?.GetQualityLevel() ?? 0);
        qualities.OnStateChange += ChangeQuality;
        var sounds = new StateCycle();
        // None has to be the last of GameSounds, since its number is the top of the cycle, and
        // SoundChoices needs a name for each number up to it.
        sounds.SetParameters((int)GameSounds.None, Save.currentSelectedGameSounds);
        sounds.OnStateChange += static choice => ChangeSounds((GameSounds)choice);
        return new Column(7)
        {
            Line("language", MenuTexts.Language, new Stepper(new UiText(() => LocalizationResource.GetCurrentLanguage().name), LocalizationResource.PrevLanguage, LocalizationResource.NextLanguage)),
            Line("camera", MenuTexts.Quality, Choice(qualities, MenuTexts.Qualities)),
            Line("sound", MenuTexts.InGameSounds, Choice(sounds, MenuTexts.SoundChoices)),
            Line("music", MenuTexts.Music, new Slider(PlayerSettings.MusicVolume, static volume => PlayerSettings.MusicVolume = volume)),
            Line("radio", MenuTexts.CarRadio, new Toggle(Save.CarRadioEnabled, ToggleRadio)),
            Line("screen", MenuTexts.FullScreen, new Toggle(PlayerSettings.FullScreen, static on => PlayerSettings.FullScreen = on)),
            Line("phone", MenuTexts.ScreenButtons, new Toggle(PlayerSettings.ScreenButtons, static on => PlayerSettings.ScreenButtons = on)),
            Line("mouse", MenuTexts.MouseSpeed, new Slider(PlayerSettings.MouseSpeed, static speed => PlayerSettings.MouseSpeed = speed)),
        }.Sized(height: PageHeight);
    }

    /// <summary>
    /// The text is a function that reads the current state, so the stepper needs no telling when
    /// the state moves.
    /// </summary>
    private static Stepper Choice(StateCycle states, StringLocalized[] names) =>
        new(new UiText(() => names[states.CurrentState].GetText()), () => states.PrevState(), () => states.NextState());

    private static Row Line(string icon, UiText text, Widget control) => new(14)
    {
        new Icon(icon, 44), new Label(text, TextStyle.Heading with { Size = 24 }).Growing(),
        control is Stepper ? control.Sized(330, 58) : control,
    };

    /// <summary>
    /// The town list names Pause as the other way in, so KeyList keeps its lines for a gamepad that
    /// has no button for them. The first two lists drop such lines.
    /// </summary>
    private static Widget BuildControlsPage() => new ScrollView
    {
        new Row(30) { Across = Across.Start }.With(
            new KeyList(ControlTexts.OnFootTitle, ControlTexts.OnFoot).Growing(),
            new KeyList(ControlTexts.AtTheWheelTitle, ControlTexts.AtTheWheel).Growing(0.85f),
            new KeyList(ControlTexts.InTownTitle, ControlTexts.InTown, PlayerActions.Pause).Growing(0.85f)),
    }.Sized(height: PageHeight);

    private static void ChangeQuality(int level)
    {
        PerformanceManager.Instance?.SetQualityLevel(level);
        PerformanceManager.Instance?.DisableAutoGraphics();
    }

    /// <summary>
    /// The start menu's sound button comes through here too. The manager gets the choice before the
    /// listeners hear of it.
    /// </summary>
    public static void ChangeSounds(GameSounds choice)
    {
        SoundsManager.Instance.ChangeSoundsInGame(choice);
        OnChangeSoundsInGame.Invoke(choice);
    }

    private static void ToggleRadio(bool on)
    {
        Save.CarRadioEnabled = on;
        OnOptionsRadioToggled.Invoke(on);
    }
}

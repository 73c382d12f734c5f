/*
 * Builds the options screen from two tabbed pages, one of settings and one of key hints. Open
 * makes a new menu each time, picks the page and shows it; going back closes the menu and then
 * destroys it. The controls apply a change at once, and those for sounds and radio also raise
 * static events. The save is written when the screen closes.
 */
using Engine.UI;
using Game.Content;

namespace Game.Foundation;

/// <summary>Everything that the player may set, and the list of keys. Each change is seen or heard at once.</summary>
public sealed class OptionsMenuController : Screen
{
    /// <summary>
    /// The order must match that of _tabs and _pages, since a page is cast to an index into both.
    /// </summary>
    public enum Page { Game, Controls }

    /// <summary>
    /// Shared by both pages, so the one shown is equally tall whichever tab is chosen.
    /// </summary>
    private const float PageHeight = 416;

    private readonly Widget[] _pages;
    private readonly Tabs _tabs = new((MenuTexts.Game, "settings"), (MenuTexts.Controls, "keys"));

    /// <summary>The car radio was allowed or forbidden.</summary>
    public static event Action<bool>? OnOptionsRadioToggled;
    public static event Action<GameSounds>? OnChangeSoundsInGame;

    private OptionsMenuController()
    {
        Name = "options";
        _pages = [BuildGamePage(), BuildControlsPage()];
        _tabs.Chosen += Show;
        Add(new Frame(MenuTexts.Options, Back, icon: "settings") { _tabs, _pages[0], _pages[1] }.Sized(760).At(Anchor.Centre));
        // Steps and toggles only change the save data in memory; this one call writes them out
        // together.
        Closed += () => SaveDataManager.Instance.Save();
    }

    public static void Open(Page page)
    {
        var menu = new OptionsMenuController();
        menu.OnBack = () => menu.Close(menu.Destroy);
        GameWindow.Canvas.Screens.Add(menu);
        menu._tabs.Index = (int)page;
        menu.Show((int)page);
        if (page == Page.Game) menu.FirstFocus = menu._pages[0].Find<Stepper>();
        menu.Open();
    }

    private static SaveData Save => SaveDataManager.SaveData;
    /// <summary>
    /// Brings a saved number that is out of range back to the nearest choice, so it can index the
    /// texts.
    /// </summary>
    private static int SoundsChosen => Math.Clamp(Save.currentSelectedGameSounds, 0, (int)GameSounds.None);

    private void Show(int page)
    {
        for (var i = 0; i < _pages.Length; i++) _pages[i].Visible = i == page;
    }

    private static Widget BuildGamePage()
    {
        // Given as functions, these texts are read again after a step; without a manager the first
        // quality is named.
        var quality = new UiText(() => MenuTexts.Qualities[PerformanceManager.Instance?.GetQualityLevel() ?? 0].GetText());
        var sounds = new UiText(() => MenuTexts.SoundChoices[SoundsChosen].GetText());
        return new Column(9)
        {
            Line("language", MenuTexts.Language, new Stepper(new UiText(() => LocalizationResource.GetCurrentLanguage().name), LocalizationResource.PrevLanguage, LocalizationResource.NextLanguage)),
            Line("camera", MenuTexts.Quality, new Stepper(quality, () => ChangeQuality(-1), () => ChangeQuality(1))),
            Line("sound", MenuTexts.InGameSounds, new Stepper(sounds, () => ChangeSounds(-1), () => ChangeSounds(1))),
            Line("radio", MenuTexts.CarRadio, new Toggle(Save.CarRadioEnabled, ToggleRadio)),
            Line("screen", MenuTexts.FullScreen, new Toggle(PlayerSettings.FullScreen, static on => PlayerSettings.FullScreen = on)),
            Line("mouse", MenuTexts.MouseSpeed, new Slider(PlayerSettings.MouseSpeed, static speed => PlayerSettings.MouseSpeed = speed)),
        }.Sized(height: PageHeight);
    }

    private static Row Line(string icon, UiText text, Widget control) => new(14)
    {
        new Icon(icon, 44), new Label(text, TextStyle.Heading with { Size = 24 }).Growing(),
        control is Stepper ? control.Sized(330, 58) : control,
    };

    private static Widget BuildControlsPage()
    {
        var keys = new Grid(2, gap: 8);
        foreach (var (text, actions) in ControlTexts.All)
        {
            var line = new Row(6) { new Label(text, TextStyle.Body with { Size = 20, Weight = 700 }).Growing() };
            foreach (var action in actions) line.Add(new KeyHint(action, 36));
            keys.Add(line.Padded(new(10, 0)));
        }
        return new ScrollView { keys }.Sized(height: PageHeight);
    }

    private static void ChangeQuality(int way)
    {
        if (PerformanceManager.Instance is not { } manager) return;
        var levels = Enum.GetValues<PerformanceManager.QualityLevel>().Length;
        // Adding the count keeps the remainder from going negative: with 3 levels, a step back
        // from 0 gives (0 - 1 + 3) % 3 = 2, the last.
        manager.SetQualityLevel((manager.GetQualityLevel() + way + levels) % levels);
        manager.DisableAutoGraphics();
    }

    private static void ChangeSounds(int way)
    {
        var choices = Enum.GetValues<GameSounds>().Length;
        // Steps from the clamped value, so a bad number in the save is replaced by a valid one
        // here.
        Save.currentSelectedGameSounds = (SoundsChosen + way + choices) % choices;
        OnChangeSoundsInGame?.Invoke((GameSounds)Save.currentSelectedGameSounds);
    }

    private static void ToggleRadio(bool on)
    {
        // Stored before the event, so listeners that read the save find the new value.
        Save.CarRadioEnabled = on;
        OnOptionsRadioToggled?.Invoke(on);
    }
}

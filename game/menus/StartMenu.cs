/*
 * Runs the start panel: a screen with buttons, music, and a postcard camera, while the HUD is held
 * hidden. OnCreated builds and opens it all; the play button only calls Begin, and whoever handles
 * that is expected to call Close. Close starts the screen's closing, the camera's flight home and
 * the fading of the music, and the object is destroyed through the screen's callback. Only that
 * destruction releases the HUD. The sound button and the options screen stay in step through
 * OnChangeSoundsInGame.
 */
using Engine.Audio;
using Engine.Platform;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Saves;

namespace Game.Menus;

/// <summary>The first thing that a player sees of the town: its name over postcards of it, and a big button to go in.</summary>
public sealed class StartMenu : Component
{
    private const float MusicVolume = 0.7f, MusicFade = 1.5f;

    private readonly SoundSource _music = new() { Clip = Sounds.Menu, Loop = true, Volume = MusicVolume, Group = SoundsManager.Music };
    private readonly Screen _screen = new() { Name = "start", Dim = 0, OnBack = PauseMenu.AskToQuit };
    private readonly StateButton _sounds = new("sound", "sound_off") { Colour = Theme.Accent };
    private PostcardCamera _camera = null!;
    /// <summary>What comes back when he turns the sound on again.</summary>
    private GameSounds _heard;

    /// <summary>The player wants to play.</summary>
    public required Action Begin { get; init; }

    public string Community { get; init; } = Links.Community;

    public bool IsOpen => _screen.IsOpen;

    /// <summary>
    /// Does nothing once the screen is shut, so PausePanelHandler can call it at every unpause, not
    /// just the first.
    /// </summary>
    public void Close()
    {
        if (!IsOpen) return;
        _screen.Close(Object.Destroy);
        _camera.FlyHome();
        _music.FadeOut(MusicFade);
    }

    protected override void OnCreated()
    {
        GameHud.Hidden.Take(this);
        // The camera gets a scene object of its own because FlyHome starts just as Close hands
        // this object over to be destroyed.
        _camera = new SceneObject("Postcards").Add<PostcardCamera>();
        var play = new Button(MenuTexts.Play, () => Begin(), icon: "play") { Beckons = true }.Sized(340, 92);
        play.TextStyle = TextStyle.Button with { Size = 40, OutlineWidth = 3.4f };
        _screen.FirstFocus = play;
        _screen.Add(new Column(4)
        {
            new Label(MenuTexts.Title, TextStyle.Huge with { Size = 86 }) { Align = TextAlign.Centre },
            new Label(MenuTexts.Tagline, TextStyle.Hud with { Size = 26 }) { Align = TextAlign.Centre },
        }.At(Anchor.Top, 0, 56));
        _screen.Add(new Column(16) { Across = Across.Centre }.With(
            play,
            new Row(16)
            {
                new Button(MenuTexts.Options, () => OptionsMenuController.Open(OptionsMenuController.Page.Game), icon: "settings", colour: Theme.Gem).Sized(230, 64),
                new Button(MenuTexts.Quit, PauseMenu.AskToQuit, icon: "exit", colour: Theme.Danger).Sized(230, 64),
            }).At(Anchor.Bottom, 0, -64));
        _screen.Add(new Row(12)
        {
            _sounds, new IconButton("language", LocalizationResource.NextLanguage) { Colour = Theme.Accent },
        }.At(Anchor.TopEnd, -24, 20));
        if (Browser.CanOpen(Community))
            _screen.Add(new Button(MenuTexts.Community, () => Browser.Open(Community), icon: "chat", colour: Theme.Xp).Sized(270, 64).At(Anchor.BottomStart, 24, -20));
        _screen.Add(new Label(Version, TextStyle.Hud with { Size = 17, OutlineWidth = 2 }).At(Anchor.BottomEnd, -22, -14));
        // State 0 is sound on, 1 is off. With choice 2 heard, a press gives state 1 and sends None
        // while _heard stays 2; the next press gives state 0 and sends 2 again.
        _sounds.States.OnStateChange += state => OptionsMenuController.ChangeSounds(state == 0 ? _heard : GameSounds.None);
        OptionsMenuController.OnChangeSoundsInGame += ShowSounds;
        // Subscribing brings no current value, so the saved one is shown by hand.
        ShowSounds((GameSounds)SaveDataManager.SaveData.currentSelectedGameSounds);
        GameWindow.Canvas.Open(_screen);
        _music.Play();
    }

    /// <summary>
    /// Also covers an end without Close, which is why the music is faded here too.
    /// </summary>
    protected override void OnDestroyed()
    {
        GameHud.Hidden.Release(this);
        _music.FadeOut(MusicFade);
        _screen.Destroy();
    }

    private void ShowSounds(GameSounds choice)
    {
        // None is not remembered, or there would be nothing to return to. If None was saved from
        // the start, _heard keeps the enum's value 0.
        if (choice != GameSounds.None) _heard = choice;
        // SetState raises no event, so this doesn't lead back into ChangeSounds.
        _sounds.SetState(choice == GameSounds.None ? 1 : 0);
    }

    private static UiText Version => $"v{BuildDataAsset.Instance.GameVersion} b{BuildDataAsset.Instance.BuildNumber}";
}

/*
 * Shows the radio in the HUD while the hero drives, and turns key presses and buttons into calls
 * on Radio. Sound and song choice stay with the controller; its signals come back here to set the
 * name, needle and switch. OnFrame does the timing: it closes the panel after a while and tells a
 * short press from a long one. The widgets are built in the constructor, hung into the HUD on the
 * first frame, and shown or hidden as he enters or leaves a car.
 */
using Engine.UI;
using Game.Hud;
using Game.Menus;
using Game.Saves;

namespace Game.Vehicles;

/// <summary>
/// The radio on the dashboard. Its key opens the panel, then goes to the next song; held down, it turns the radio off
/// or on.
/// </summary>
public sealed class CarRadioUIController : Component
{
    private const float BoxWidth = 268, WideCard = 400, HoldTime = 0.6f, TimeOpen = 7, WheelWidth = 262;
    private const int LettersOfSong = 14;

    private readonly Label _songName = new("", TextStyle.Hud with { Size = 17 }) { Align = TextAlign.Centre };
    private readonly RadioDial _marker = new() { Height = 22 };
    private readonly StateButton _power = new("sound_off", "sound") { Colour = Theme.Accent };
    private readonly Panel _radioBox;
    private readonly Widget _root;
    /// <summary>
    /// Seconds the key has been down, and seconds until the panel closes. Both stand still while
    /// the radio is hidden or time is stopped.
    /// </summary>
    private float _held, _open;

    public required CarRadioController Radio { get; init; }

    public CarRadioUIController()
    {
        // Radio is not set yet while this runs, so the arrow buttons read it only when pressed.
        _radioBox = new Panel(BoxStyle.Panel with { Face = Theme.Ink.Mix(Theme.Accent, 0.15f), Edge = Theme.Ink, Outline = Theme.Paper, OutlineWidth = 3, Radius = 24, Drop = 4, Shadow = 8 })
        {
            new Column(6)
            {
                _songName.Filling(height: false),
                new Row(6)
                {
                    new IconButton("arrow_left", () => Radio!.PlayPrevious()) { Directional = true, Colour = Theme.Primary, ReachedByKeys = false }.Sized(38, 42),
                    _marker.Growing(),
                    new IconButton("arrow_right", () => Radio!.PlayNext()) { Directional = true, Colour = Theme.Primary, ReachedByKeys = false }.Sized(38, 42),
                    _power.Sized(38, 42),
                },
            }.Filling(),
        }.Sized(BoxWidth).Padded(new(14, 10, 14, 14));
        // State 1 is on and 0 is off, the same numbers that Refresh sets.
        _power.States.OnStateChange += state => Switch(state == 1);
        // Its button stays where it is while the panel comes and goes.
        _root = new Row(10) { Across = Across.End }.With(
            new Row(10)
            {
                new IconButton("radio", () => UI_ShowRadio(!_radioBox.Visible)) { Colour = Theme.Xp, ReachedByKeys = false }.Sized(56, 61),
                new KeyHint(PlayerActions.Radio, 34),
            }, _radioBox);
        _radioBox.Visible = _root.Visible = false;
    }

    public void UI_ShowRadio(bool state)
    {
        _radioBox.Visible = state;
        _open = TimeOpen;
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Radio].Add(_root);

    protected override void OnActivated()
    {
        CarRadioController.OnSongChange += CarRadioController_OnSongChange;
        CarRadioController.OnSwitched += Refresh;
        EnterExitPlayer.OnPlayerEnteredAVehicle += Show;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += Hide;
    }

    /// <summary>
    /// The widgets hang in the HUD, so they are taken down from here by hand.
    /// </summary>
    protected override void OnDestroyed() => _root.Destroy();

    protected override void OnFrame()
    {
        // Beside the wheel for fingers, where there is one.
        _root.Shift = new Vector2(GameWindow.Input.WantsScreenControls ? WheelWidth : 0, 0);
        if (!_root.Visible || Clock.TimeScale == 0) return;
        // A card that asks him something needs the room.
        var isAsked = GameHud.Instance?[HudPlace.Prompt].Size.X > WideCard;
        // The countdown runs only while the panel is visible, because && stops at the first false.
        if (_radioBox.Visible && ((_open -= Clock.FrameTime) < 0 || isAsked)) _radioBox.Visible = false;
        var key = PlayerActions.Radio;
        // True in just one frame per hold: at 0.58, a frame of 0.03 gives 0.61, which passes 0.6
        // and switches. From then on _held is no longer below HoldTime, so holding on doesn't
        // switch back, and the release below isn't taken for a press.
        if (key.Held && _held < HoldTime && (_held += Clock.FrameTime) >= HoldTime) Switch(!Radio.RadioEnabled);
        if (!key.Released) return;
        if (_held < HoldTime) Press();
        _held = 0;
    }

    private void Press()
    {
        // With the panel closed, a press only opens it; the next one, while it is open, changes
        // the song.
        if (_radioBox.Visible) Radio.PlayNext();
        UI_ShowRadio(true);
    }

    private void Switch(bool on)
    {
        SaveDataManager.SaveData.CarRadioEnabled = on;
        // Must come before ToggleRadio, which reads the flag: the other way round, turning on
        // would end in Stop. It also brings the button up to date, through OnSwitched and Refresh.
        Radio.SetEnabled(on);
        Radio.ToggleRadio(on);
        UI_ShowRadio(true);
    }

    private void Refresh()
    {
        _power.SetState(Radio.RadioEnabled ? 1 : 0);
        _songName.Alpha = _marker.Alpha = Radio.RadioEnabled ? 1 : 0.4f;
    }

    private void CarRadioController_OnSongChange(string songName, int currentSongIndex, int totalSongs)
    {
        _songName.Text = Shorten(songName);
        // The cast avoids whole-number division, which would always give 0. Song 3 of 12 lands at
        // 0.25 and the last, 11, at about 0.92. The total is never 0 here, as an empty list raises
        // no signal.
        _marker.Tune((float)currentSongIndex / totalSongs);
        // Who looks for a song is not done yet.
        _open = TimeOpen;
    }

    /// <summary>As much of a song's name as a radio has room for.</summary>
    public static string Shorten(string songName) => songName[..Math.Min(songName.Length, LettersOfSong)].ToUpperInvariant() + " ...";

    private void Show(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        _root.Visible = true;
        // OnFrame skips the key while the radio is hidden, so a press cut short by getting out
        // would still be counted.
        _held = 0;
        // The controller loads the saved setting without raising OnSwitched, so it is read here.
        Refresh();
        // The name of the song is worth a glance.
        if (Radio.RadioEnabled) UI_ShowRadio(true);
    }

    /// <summary>
    /// The panel inside keeps its own visibility and remaining time for the next drive.
    /// </summary>
    private void Hide(EnterExitPlayer player, EnterExitVehicle vehicle) => _root.Visible = false;
}

/*
 * Runs the car radio over one sound source that is silent, plays tuning noise or plays a song.
 * Entering a car, unpausing and the dashboard switch go through ToggleRadio, which starts
 * PlaySongOnTimeline or ends in Stop. StartSong swaps the noise for the song after a random wait,
 * and OnFrame steps to the next song when one has run out. The static signals tell listeners of
 * each change.
 */
using Engine.Audio;
using Engine.Platform;
using Game.Content;
using Game.Menus;
using Game.Saves;

namespace Game.Vehicles;

/// <summary>
/// Plays songs while the hero sits in a car: some noise first, as when one turns the knob, then the song. It stays off
/// when the player has turned it off.
/// </summary>
public sealed class CarRadioController : Component
{
    private const float Loudness = 0.7f;
    private static readonly MinMaxFloat Tuning = new(0.5f, 2);

    private readonly SoundSource _audioSource = new() { Volume = Loudness, Group = SoundsManager.Music };
    private Routine? _tuning;
    /// <summary>
    /// Picked at random once, in OnCreated; after that Step alone moves it, so a pause or a short
    /// walk comes back to the same song, from its beginning.
    /// </summary>
    private int _currentIndex;
    /// <summary>
    /// Still false during the noise, when IsPlaying is already true. OnFrame relies on the
    /// difference: noise that ends early must not count as a finished song.
    /// </summary>
    private bool _isPlayingSong;

    /// <summary>The song's name, its place in the list, and the length of the list.</summary>
    public static Signal<string, int, int> OnSongChange { get; set; } = new();
    /// <summary>On or off, at the dashboard or in the options.</summary>
    public static Signal OnSwitched { get; set; } = new();
    public static Signal OnRadioPlay { get; set; } = new();
    public static Signal OnRadioStop { get; set; } = new();

    public static CarRadioController? Instance { get => field.Alive(); private set; }

    public IReadOnlyList<Clip> RadioSongs { get; init; } = Sounds.Radio;
    public Clip RadioTransitionSound { get; init; } = Sounds.RadioTuning;

    public bool RadioEnabled { get; private set; }
    public bool IsPlaying { get; private set; }
    public bool PlayerInVehicle { get; private set; }

    /// <summary>
    /// True is a request: with the radio off or the hero on foot it falls through to Stop, which
    /// raises OnRadioStop even if nothing was playing.
    /// </summary>
    public void ToggleRadio(bool state)
    {
        if (state && RadioEnabled && PlayerInVehicle) PlaySongOnTimeline();
        else Stop();
    }

    public void PlaySongOnTimeline()
    {
        if (!RadioEnabled || RadioSongs.Count == 0) return;
        // A StartSong still waiting from an earlier call would otherwise cut into the new noise
        // with the old song.
        _tuning?.Stop();
        _isPlayingSong = false;
        _audioSource.Stop();
        _audioSource.Clip = RadioTransitionSound;
        // Starts somewhere in the first half, so at least half the noise is left: a clip of 6
        // seconds begins between 0 and 3.
        _audioSource.Time = Chance.Looks.NextSingle() * RadioTransitionSound.Length / 2;
        _audioSource.Play();
        IsPlaying = true;
        _tuning = Run(StartSong(RadioSongs[_currentIndex]));
        // Listeners hear of the song while the noise still plays, up to 2 seconds before its first
        // note.
        OnSongChange.Invoke(RadioSongs[_currentIndex].Name, _currentIndex, RadioSongs.Count);
        AmbientSoundsPlayer.Quiet.Take(this);
        OnRadioPlay.Invoke();
    }

    public void PlayNext() => Step(1);
    public void PlayPrevious() => Step(-1);
    /// <param name="share">1 is as loud as a radio should be.</param>
    public void SetVolume(float share) => _audioSource.Volume = Loudness * Math.Clamp(share, 0, 1);
    /// <summary>
    /// Changes the flag and tells listeners, but neither starts nor stops sound; that takes a
    /// ToggleRadio afterwards, as on unpausing.
    /// </summary>
    public void SetEnabled(bool state)
    {
        RadioEnabled = state;
        OnSwitched.Invoke();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Facts.Tell("radio", static () => Instance is { IsPlaying: true } radio ? radio._audioSource.Clip!.Name : "off");
        RadioEnabled = SaveDataManager.SaveData.CarRadioEnabled;
        // Each drive begins with another song.
        if (RadioSongs.Count > 0) _currentIndex = Chance.Looks.Next(RadioSongs.Count);
    }

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += EnterExitPlayer_OnPlayerEnteredAVehicle;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += EnterExitPlayer_OnPlayerExitedFromAVehicle;
        PausePanelHandler.OnPause += PausePanelHandler_OnPause;
        PausePanelHandler.OnUnpause += PausePanelHandler_OnUnpause;
        OptionsMenuController.OnOptionsRadioToggled += SetEnabled;
    }

    protected override void OnDeactivated() => Stop();

    /// <summary>The station goes on by itself.</summary>
    protected override void OnFrame()
    {
        if (_isPlayingSong && !_audioSource.IsPlaying) PlayNext();
    }

    private void Step(int way)
    {
        if (RadioSongs.Count == 0) return;
        // Adding Count keeps the sum from going negative: with 5 songs, back from 0 gives (0 - 1 +
        // 5) % 5 = 4. The index moves even while the radio is off, though nothing plays then.
        _currentIndex = (_currentIndex + way + RadioSongs.Count) % RadioSongs.Count;
        PlaySongOnTimeline();
    }

    private void Stop()
    {
        _tuning?.Stop();
        // Cleared together with the source, or OnFrame would take the silence for the end of a
        // song and play the next.
        _isPlayingSong = IsPlaying = false;
        _audioSource.Stop();
        AmbientSoundsPlayer.Quiet.Release(this);
        OnRadioStop.Invoke();
    }

    private IEnumerable<Wait> StartSong(Clip song)
    {
        song.Prepare();
        yield return Wait.Seconds(Tuning.Random);
        _audioSource.Stop();
        _audioSource.Clip = song;
        _audioSource.Play();
        _isPlayingSong = true;
    }

    private void EnterExitPlayer_OnPlayerEnteredAVehicle(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        PlayerInVehicle = true;
        if (RadioEnabled) ToggleRadio(true);
    }

    private void EnterExitPlayer_OnPlayerExitedFromAVehicle(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        PlayerInVehicle = false;
        ToggleRadio(false);
    }

    private void PausePanelHandler_OnPause() => ToggleRadio(false);

    private void PausePanelHandler_OnUnpause()
    {
        if (RadioEnabled) ToggleRadio(true);
    }
}

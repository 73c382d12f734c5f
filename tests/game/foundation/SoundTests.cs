/*
 * Checks the volumes of the sound groups and the behaviour of the car radio. The constructor hooks
 * onto the radio's static events, which write song names and "stop" into _heard, and Dispose
 * unhooks them. GetIn and GetOut stand for the player at the car door, and Listen moves game time
 * and the mixer on together.
 */
using Engine.Audio;
using Game.Foundation;
using Game.Saves;
using Game.Vehicles;

namespace Tests.Game.Foundation;

public sealed class SoundTests : GameTest
{
    private static readonly Clip[] Songs = [Beep("first"), Beep("second"), Beep("third")];

    private readonly List<string> _heard = [];

    public SoundTests()
    {
        CarRadioController.OnSongChange += NoteSong;
        CarRadioController.OnRadioStop += NoteStop;
    }

    [Theory]
    [InlineData(GameSounds.AllSounds, 0, 0, 0)]
    [InlineData(GameSounds.OnlySFX, 0, 0, -80)]
    [InlineData(GameSounds.OnlyVoices, -80, -80, 0)]
    [InlineData(GameSounds.None, -80, -80, -80)]
    public void The_choice_of_sounds_turns_groups_off_and_is_kept(GameSounds choice, float gameplay, float car, float voice)
    {
        SoundsManager.Instance.ChangeSoundsInGame(choice);
        SaveDataManager.Instance.Save();
        GameLoop.Reset();
        // Asking for the instance creates the manager after the reset, and that is what applies
        // the saved choice to the groups.
        _ = SoundsManager.Instance;
        Assert.Equal((gameplay, car, voice), (Level("Gameplay"), Level("Machines"), Level("Voice")));
    }

    [Fact]
    public void Music_stays_as_soft_as_it_was_made_when_sounds_come_back()
    {
        PlayerSettings.MusicVolume = 0.5f;
        SoundsManager.Instance.ChangeSoundsInGame(GameSounds.None);
        Assert.Equal(SoundGroup.Silence, Level("Music"));
        SoundsManager.Instance.ChangeSoundsInGame(GameSounds.AllSounds);
        // Half the volume is -12 decibels, which fits 40 × log10(0.5) = -12.04. The choice of
        // sounds must not overwrite it.
        Assert.Equal(-12, Level("Music"), 0.1);
        // Zero has no logarithm, so it is mapped to the level of silence.
        PlayerSettings.MusicVolume = 0;
        Assert.Equal(SoundGroup.Silence, Level("Music"));
    }

    [Fact]
    public void The_radio_plays_only_in_a_car_and_goes_on_by_itself()
    {
        var radio = BuildRadio();
        radio.ToggleRadio(true);
        // Turned on in the street the radio stays still and only reports a stop.
        Assert.Equal(["stop"], _heard);
        GetIn();
        Assert.True(AmbientSoundsPlayer.Quiet.Any);
        Listen(5);
        // "stop" is one of the entries, so more than two different ones means at least two songs,
        // the later of them started without a call.
        Assert.True(_heard.Distinct().Count() > 2);
        GetOut();
        Assert.False(AmbientSoundsPlayer.Quiet.Any);
    }

    [Fact]
    public void A_song_that_was_about_to_start_does_not_follow_the_player_into_the_street()
    {
        var radio = BuildRadio();
        GetIn();
        // He leaves before any time has passed. The song due after the transition noise has to be
        // dropped, so nothing may play four seconds later.
        GetOut();
        Listen(4);
        Assert.False(radio.IsPlaying);
        Assert.Equal("stop", _heard[^1]);
        Assert.Equal(0, Mixer.Main.Playing);
    }

    [Fact]
    public void A_radio_that_was_turned_off_stays_off()
    {
        // Set before the radio is built. Getting in must then report nothing, not even a stop.
        Save.CarRadioEnabled = false;
        BuildRadio();
        GetIn();
        Assert.Empty(_heard);
    }

    [Fact]
    public void The_list_of_songs_has_no_end()
    {
        var radio = BuildRadio();
        var seen = new HashSet<string>();
        for (var i = 0; i < 3; i++)
        {
            radio.PlayNext();
            seen.Add(_heard[^1]);
        }
        Assert.Equal(3, seen.Count);
        // One back and one forward leads to the third song again, which is _heard[2] because each
        // call notes one name.
        radio.PlayPrevious();
        radio.PlayNext();
        Assert.Equal(_heard[2], _heard[^1]);
    }

    /// <summary>
    /// "salty evenings" has just fourteen characters with its space, and the fifteenth is cut. The
    /// dots follow in any case, even after an empty name.
    /// </summary>
    [Theory]
    [InlineData("ring road", "RING ROAD ...")]
    [InlineData("salty evenings", "SALTY EVENINGS ...")]
    [InlineData("salty evenings!", "SALTY EVENINGS ...")]
    [InlineData("", " ...")]
    public void The_radio_has_room_for_fourteen_letters(string song, string shown) => Assert.Equal(shown, CarRadioUIController.Shorten(song));

    private static CarRadioController BuildRadio() =>
        new SceneObject("radio").Add(new CarRadioController { RadioSongs = Songs, RadioTransitionSound = Beep("noise") });

    /// <summary>
    /// 4410 samples at 44100 a second last a tenth of a second, so songs end soon while a test
    /// listens.
    /// </summary>
    private static Clip Beep(string name) => new(name, new short[4410], 1, 44100);
    private static float Level(string group) => Mixer.Main.Group(group).Decibels;
    /// <summary>
    /// Both arguments are null, so a listener that begins to read them will fail in these tests.
    /// </summary>
    private static void GetIn() => EnterExitPlayer.ForceCallEnterEvent(null!, null!);
    private static void GetOut() => EnterExitPlayer.ForceCallExitEvent(null!, null!);

    /// <summary>
    /// Each step gives the game and the mixer the same 0.05 seconds. If one ran ahead, songs would
    /// end at other times than the radio's waits expect. Skip moves playback on without filling a
    /// buffer.
    /// </summary>
    private static void Listen(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.05f)
        {
            Frames(1, 0.05f);
            Mixer.Main.Update(0.05f);
            Mixer.Main.Skip(0.05f);
        }
    }

    private void NoteSong(string name, int index, int count) => _heard.Add(name);
    private void NoteStop() => _heard.Add("stop");

    public override void Dispose()
    {
        CarRadioController.OnSongChange -= NoteSong;
        CarRadioController.OnRadioStop -= NoteStop;
        base.Dispose();
    }
}

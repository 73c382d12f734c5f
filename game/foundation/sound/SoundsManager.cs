using Engine.Audio;
using Game.Saves;

namespace Game.Foundation;

/// <summary>
/// The game's four groups of sounds. The player's choice turns them off, and while a person speaks the others step back.
/// </summary>
public sealed class SoundsManager : SceneSingleton<SoundsManager>
{
    private const float GameplayBehindVoices = 8, MachinesBehindVoices = 10;

    /// <summary>Plain sounds, and whatever is played without a group.</summary>
    public static SoundGroup Gameplay { get; } = Mixer.Main.Group("Gameplay");

    public static SoundGroup Music { get; } = Mixer.Main.Group("Music");

    /// <summary>What runs on by itself, such as engines: silent while time stands still.</summary>
    public static SoundGroup Machines { get; } = Mixer.Main.Group("Machines");

    /// <summary>Whoever plays in this group is listened to.</summary>
    public static SoundGroup Voice { get; } = Mixer.Main.Group("Voice");

    public void ChangeSoundsInGame(GameSounds sound)
    {
        SaveDataManager.SaveData.currentSelectedGameSounds = (int)sound;
        if (!Enum.IsDefined(sound)) return;
        Gameplay.Decibels = Machines.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlySFX ? 0 : SoundGroup.Silence;
        SetMusic(PlayerSettings.MusicVolume);
        Voice.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlyVoices ? 0 : SoundGroup.Silence;
    }

    /// <param name="volume">0 to 1, as on a slider.</param>
    public void SetMusic(float volume) => Music.Decibels = Gameplay.Decibels <= SoundGroup.Silence || volume <= 0 ? SoundGroup.Silence : 40 * MathF.Log10(volume);

    /// <summary>Every frame. From a minimised window nobody wants to hear anything.</summary>
    public static void HoldWhatRests()
    {
        Gameplay.IsHeld = Music.IsHeld = Voice.IsHeld = App.IsPaused;
        Machines.IsHeld = App.IsPaused || Clock.TimeScale == 0;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Mixer.Main.DefaultGroup = Gameplay;
        Gameplay.StepBackFor(Voice, GameplayBehindVoices);
        Music.StepBackFor(Voice, GameplayBehindVoices);
        Machines.StepBackFor(Voice, MachinesBehindVoices);
        ChangeSoundsInGame((GameSounds)SaveDataManager.SaveData.currentSelectedGameSounds);
    }
}

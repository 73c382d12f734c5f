using Engine.Audio;
using Engine;
using Game.Menus;
using Game.Saves;

namespace Game.Foundation;

/// <summary>
/// The game's four groups of sounds. The player's choice turns them off, and while somebody speaks the others step back.
/// </summary>
public sealed class SoundsManager : SceneSingleton<SoundsManager>
{
    private const float GameplayBehindVoices = 8, CarBehindVoices = 10;

    /// <summary>Plain sounds, and whatever is played without a group.</summary>
    public static SoundGroup Gameplay { get; } = Mixer.Main.Group("Gameplay");

    public static SoundGroup Music { get; } = Mixer.Main.Group("Music");

    /// <summary>What runs on by itself, such as engines: silent while time stands still.</summary>
    public static SoundGroup Car { get; } = Mixer.Main.Group("Car");

    /// <summary>Whoever plays in this group is listened to.</summary>
    public static SoundGroup Voice { get; } = Mixer.Main.Group("Voice");

    public GameSounds currentGameSounds { get; private set; }

    public int GetCurrentSoundInGameIndex() => (int)currentGameSounds;

    public void ChangeSoundsInGame(GameSounds sound)
    {
        currentGameSounds = sound;
        SaveDataManager.SaveData.currentSelectedGameSounds = (int)sound;
        if (!Enum.IsDefined(sound)) return;
        Gameplay.Decibels = Car.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlySFX ? 0 : SoundGroup.Silence;
        SetMusic(PlayerSettings.MusicVolume);
        Voice.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlyVoices ? 0 : SoundGroup.Silence;
    }

    /// <param name="volume">0 to 1, as on a slider.</param>
    public void SetMusic(float volume) => Music.Decibels = Gameplay.Decibels <= SoundGroup.Silence || volume <= 0 ? SoundGroup.Silence : 40 * MathF.Log10(volume);

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Mixer.Main.DefaultGroup = Gameplay;
        Gameplay.StepBackFor(Voice, GameplayBehindVoices);
        Music.StepBackFor(Voice, GameplayBehindVoices);
        Car.StepBackFor(Voice, CarBehindVoices);
        ChangeSoundsInGame((GameSounds)SaveDataManager.SaveData.currentSelectedGameSounds);
    }

    protected override void OnActivated() => OptionsMenuController.OnChangeSoundsInGame += ChangeSoundsInGame;
}

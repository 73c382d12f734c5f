using System.Numerics;
using Engine.Audio;
using Engine;
using Game.Menus;
using Game.Saves;

namespace Game.Foundation;

/// <summary>
/// Plays the game's sounds in three groups: game, cars and voices. The player's choice turns groups off, and while
/// somebody speaks the others step back.
/// </summary>
public sealed class SoundsManager : SceneSingleton<SoundsManager>
{
    private const float ToVoice = 0.2f, FromVoice = 0.4f;

    /// <summary>The group of plain sounds and music.</summary>
    public static SoundGroup Gameplay { get; } = Mixer.Main.Group("Gameplay");

    private static readonly SoundGroup Car = Mixer.Main.Group("Car"), Voice = Mixer.Main.Group("Voice");
    private static readonly Snapshot DefaultSnapshot = new("Everything"), VoiceSnapshot = new("Voices in front", (Gameplay, -8), (Car, -10));

    private bool _isPlayingVoice;

    public GameSounds currentGameSounds { get; private set; }

    public SoundGroup GetDefaultMixerGroup() => Gameplay;
    public SoundGroup GetCarMixerGroup() => Car;
    /// <summary>Whoever plays in this group is listened to.</summary>
    public SoundGroup GetVoiceMixerGroup() => Voice;

    public int GetCurrentSoundInGameIndex() => (int)currentGameSounds;

    public void Play2DSound(Clip? clip, float volume = 1, float pitch = 1, SoundGroup? mixerGroup = null)
    {
        Mixer.Main.PlayOnce(clip, volume, pitch, mixerGroup ?? Gameplay);
        MakeRoomFor(clip, mixerGroup);
    }

    public void Play3DSound(Clip? clip, float volume, float minDistance, float maxDistance, Vector3 position, float spatialBlend = 1, SoundGroup? mixerGroup = null)
    {
        Mixer.Main.PlayOnceAt(clip, position, volume, 1, mixerGroup ?? Gameplay, minDistance, maxDistance, spatialBlend);
        MakeRoomFor(clip, mixerGroup);
    }

    public void ChangeSoundsInGame(GameSounds sound)
    {
        currentGameSounds = sound;
        SaveDataManager.SaveData.currentSelectedGameSounds = (int)sound;
        if (!Enum.IsDefined(sound)) return;
        Gameplay.Decibels = Car.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlySFX ? 0 : SoundGroup.Silence;
        Voice.Decibels = sound is GameSounds.AllSounds or GameSounds.OnlyVoices ? 0 : SoundGroup.Silence;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Mixer.Main.DefaultGroup = Gameplay;
        Mixer.Main.BlendTo(DefaultSnapshot, 0);
        ChangeSoundsInGame((GameSounds)SaveDataManager.SaveData.currentSelectedGameSounds);
    }

    protected override void OnActivated() => OptionsMenuController.OnChangeSoundsInGame += ChangeSoundsInGame;
    private void MakeRoomFor(Clip? clip, SoundGroup? group)
    {
        if (clip is null || group != Voice || _isPlayingVoice) return;
        _isPlayingVoice = true;
        Mixer.Main.BlendTo(VoiceSnapshot, ToVoice);
        Run(GiveRoomBack(clip.Length));
    }

    private IEnumerable<Wait> GiveRoomBack(float length)
    {
        yield return Wait.Seconds(length);
        Mixer.Main.BlendTo(DefaultSnapshot, FromVoice);
        _isPlayingVoice = false;
    }
}

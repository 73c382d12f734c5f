using Engine.Audio;

namespace Game.Foundation;

/// <summary>Turns what the player does not want to hear off: game, cars and voices are groups of their own.</summary>
public static class SoundChoice
{
    public static SoundGroup Gameplay { get; } = Mixer.Main.Group("Gameplay");

    public static void Follow()
    {
        OptionsMenuController.OnChangeSoundsInGame += Apply;
        Apply((GameSounds)SaveDataManager.SaveData.currentSelectedGameSounds);
    }

    private static void Apply(GameSounds choice)
    {
        var effects = choice is GameSounds.AllSounds or GameSounds.OnlySFX ? 0 : SoundGroup.Silence;
        Gameplay.Decibels = Mixer.Main.Group("Car").Decibels = effects;
        Mixer.Main.Group("Voice").Decibels = choice is GameSounds.AllSounds or GameSounds.OnlyVoices ? 0 : SoundGroup.Silence;
    }
}

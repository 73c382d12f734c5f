using Engine.Audio;

namespace Game.Foundation;

/// <summary>Where a sound of the surroundings belongs.</summary>
public enum SoundPlace { Town, Sea, Harbour, Desert }

/// <summary>A bed that always lies under everything, or something that is heard now and then.</summary>
public sealed class AmbientSound
{
    public required SoundPlace Place { get; init; }
    public required IReadOnlyList<Clip> Clips { get; init; }
    public float Volume { get; init; } = 1;

    /// <summary>Loops as long as one is there; else one of the clips is played once in a while.</summary>
    public bool IsContinuous { get; init; }
    /// <summary>Seconds between two calls.</summary>
    public MinMaxFloat Pause { get; init; } = new(5, 15);
}

public sealed class AmbientSounds : DataAsset
{
    public required AmbientSound[] Sounds { get; init; }
}

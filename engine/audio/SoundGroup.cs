namespace Engine.Audio;

/// <summary>Sounds that are turned up and down together, through a parameter known by its name.</summary>
public sealed class SoundGroup(string parameter)
{
    public const float Silence = -80;

    public string Parameter { get; } = parameter;

    /// <summary>0 leaves the sounds as they are; -80 and below is silence.</summary>
    public float Decibels { get; set; }

    /// <summary>What the mixer's present snapshot adds.</summary>
    internal float SnapshotDecibels { get; set; }
    internal float SnapshotStart { get; set; }

    internal float Gain
    {
        get
        {
            var sum = Decibels + SnapshotDecibels;
            return sum <= Silence ? 0 : MathF.Pow(10, sum / 20);
        }
    }
}

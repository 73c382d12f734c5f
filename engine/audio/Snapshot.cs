namespace Engine.Audio;

/// <summary>A balance between groups, in decibels. A group that isn't named stays at 0.</summary>
public sealed record Snapshot(string Name, params (SoundGroup Group, float Decibels)[] Levels)
{
    internal float Of(SoundGroup group)
    {
        foreach (var (named, decibels) in Levels)
            if (named == group)
                return decibels;
        return 0;
    }
}

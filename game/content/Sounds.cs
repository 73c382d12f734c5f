using Engine.Audio;
using Engine.Platform;

namespace Game.Content;

/// <summary>Every sound of the game by its name. The names are listed in SoundList.cs.</summary>
public static partial class Sounds
{
    internal static Clip One(string name) => new(AssetFolder.PathOf($"sounds/{name}.ogg"));

    internal static Takes Several(string name, int count) =>
        new([.. Enumerable.Range(1, count).Select(take => One($"{name}.{take}"))]);
}

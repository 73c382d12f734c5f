namespace Engine;

/// <summary>
/// All luck of the game, from two sources: what only pleases eye and ear must not change who crosses the street.
/// Seeded, the same play comes out the same.
/// </summary>
public static class Chance
{
    /// <summary>Who, where, how much: whatever can change the play. Ask it on the game's own thread only.</summary>
    public static Random Rules { get; private set; } = new();

    /// <summary>Sounds, faces, sparks.</summary>
    public static Random Looks { get; private set; } = new();

    /// <summary>What both were last seeded with, if they were.</summary>
    public static int? Seed { get; private set; }

    public static void StartFrom(int seed) => (Seed, Rules, Looks) = (seed, new(seed), new(~seed));

    /// <summary>Each scene begins with the same luck, however long the one before it lasted.</summary>
    internal static void StartAnew()
    {
        if (Seed is { } seed) StartFrom(seed);
    }

    internal static void Reset() => (Seed, Rules, Looks) = (null, new(), new());
}

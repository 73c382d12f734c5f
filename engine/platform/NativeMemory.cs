using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>
/// Keeps what graphics and physics hold outside the managed heap from growing with each scene: the C library of Linux
/// gives large blocks back only if it is told to.
/// </summary>
public static partial class NativeMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;
    // What comes and goes with every frame is smaller than a block, and less than the slack: asking the system for it
    // each time would stop all processors. (Drawing without a graphics card takes pieces of 64 KB.) Larger blocks than
    // these would leave holes wherever houses were taken down, some 60 MB after a drive.
    private const int LargeBlock = 128 << 10, Slack = 32 << 20;

    private static readonly bool CanTrim = OperatingSystem.IsLinux();

    /// <summary>
    /// Call in the program's first line. Threads that are there already keep the arenas they have, and once there are more
    /// than eight the limit no longer counts: each scene then leaves some megabytes behind.
    /// </summary>
    public static void KeepTidy() => Try(static () =>
    {
        SetOption(MapThreshold, LargeBlock);
        SetOption(TrimThreshold, Slack);
        SetOption(MostArenas, 2);
    });

    /// <summary>Hands unused memory back, as after a scene is gone. Takes some milliseconds.</summary>
    public static void Trim() => Try(static () => Trim(0));

    private static void Try(Action action)
    {
        if (!CanTrim) return;
        try
        {
            action();
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint left);
}

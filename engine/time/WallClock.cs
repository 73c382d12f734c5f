#pragma warning disable RS0030 // This is the one place that all others are sent to.

namespace Engine;

/// <summary>The time on the player's wall, which goes on while the game is closed.</summary>
public static class WallClock
{
    private static DateTime? _start;

    /// <summary>How far developers have turned it forward.</summary>
    public static TimeSpan Ahead { get; set; }

    public static DateTime UtcNow => (_start is { } start ? start.AddSeconds(Clock.RealNow) : DateTime.UtcNow) + Ahead;

    /// <summary>From now on it counts the game's own seconds, from this moment on.</summary>
    public static void StartAt(DateTime utc) => _start = utc.AddSeconds(-Clock.RealNow);

    internal static void Reset() => (_start, Ahead) = (null, TimeSpan.Zero);
}

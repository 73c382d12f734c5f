using System.Globalization;

namespace Game.Foundation;

/// <summary>Moments as the saved game holds them: whole Unix seconds as text, "0" for never.</summary>
public static class UnixTime
{
    public static string ToUnixTime(this DateTime dateTime) =>
        new DateTimeOffset(dateTime.ToUniversalTime()).ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture);

    /// <summary>0 for text that is no time.</summary>
    public static long Parse(string? text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;

    /// <summary>
    /// When something happened. A moment that lies in the future was noted by a clock that was wrong: it counts as
    /// now, and is noted so, or whatever waits for it would wait for years.
    /// </summary>
    public static DateTime Past(ref string noted)
    {
        // Some look every frame.
        var (now, seconds) = (WallClock.UtcNow, Parse(noted));
        if (seconds <= (now - DateTime.UnixEpoch).TotalSeconds) return DateTime.UnixEpoch.AddSeconds(Math.Max(0, seconds));
        noted = now.ToUnixTime();
        return now;
    }
}

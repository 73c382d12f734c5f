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
}

using System.Globalization;

namespace Engine.Storage;

/// <summary>
/// Small values that outlive the process, one file a key, in the platform's usual folder or where the
/// setting CITY_SAVE_FOLDER says. They are read back at once, and reach the disk a little later.
/// </summary>
public static class Preferences
{
    public const string FolderSetting = "CITY_SAVE_FOLDER";

    private static readonly PatientWriter Writer = new(SafeFile.Write);

    public static string Folder { get; set; } =
        Environment.GetEnvironmentVariable(FolderSetting) is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify), "SunwashedCity");

    /// <summary>For what can be made anew at any time. It stays where it is when the saved game is looked for elsewhere.</summary>
    public static string CacheFolder { get; set; } = Path.Combine(Folder, "cache");

    /// <summary>Waits until everything is on the disk.</summary>
    public static void Flush() => Writer.Finish();

    /// <summary>Whether the disk is full, locked or gone for this one; what it held before is kept.</summary>
    public static bool WasRefused(string key) => Writer.WasRefused(PathOf(key));

    /// <summary>See <see cref="SafeFile.SetAsideAs"/>.</summary>
    public static string? SetAsideAs(string key) => SafeFile.SetAsideAs(PathOf(key));

    public static void Delete(string key)
    {
        Flush();
        SafeFile.Delete(PathOf(key));
    }

    public static string GetString(string key, string fallback = "") => Read(key, static text => text) ?? fallback;
    public static void SetString(string key, string value) => Writer.Write(PathOf(key), value);

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>The newest copy that can be parsed; see <see cref="SafeFile.Read{T}"/>.</summary>
    public static T? Read<T>(string key, Func<string, T> parse) where T : class
    {
        var path = PathOf(key);
        return Writer.Waiting(path) is { } coming ? parse(coming) : SafeFile.Read(path, parse);
    }

    private static string PathOf(string key)
    {
        if (key.AsSpan().ContainsAny(Path.GetInvalidFileNameChars()) || key is "" or "." or "..")
            throw new ArgumentException($"'{key}' can't be a preference's key.", nameof(key));
        return Path.Combine(Folder, key + ".txt");
    }
}

using System.Text.Json;
using Engine.Platform;
using Engine.Storage;

namespace Game.Services;

/// <summary>
/// Where values from outside come from: a JSON object in remote-values.json beside the saved game, or at the
/// address in the setting CITY_REMOTE_VALUES. Members that are no known key, or no plain value, are left out.
/// </summary>
public static class RemoteValuesFile
{
    public const string AddressSetting = "CITY_REMOTE_VALUES";
    private const string FileName = "remote-values.json";
    private const string CacheKey = "RemoteValuesCache";
    private static readonly TimeSpan CacheLifetime = TimeSpan.FromHours(12);

    private static string? Address => Environment.GetEnvironmentVariable(AddressSetting) is { Length: > 0 } address ? address : null;

    /// <summary>What came from the address before, however long ago.</summary>
    public static Dictionary<Configs, string> ReadCache() =>
        (Address is null ? null : Parse(Preferences.GetString(CacheKey, "{}"), CacheKey)) ?? [];

    /// <summary>None when there is nothing to be had, or when what came is no JSON object.</summary>
    public static async Task<Dictionary<Configs, string>?> Fetch(bool ignoreCache)
    {
        if (Address is { } address)
        {
            if (!ignoreCache && IsCacheFresh()) return ReadCache();
            var fetched = await Web.GetText(address).ConfigureAwait(false);
            if (fetched is null || Parse(fetched, "The remote document") is not { } values) return ReadCache();
            Preferences.SetString(CacheKey, fetched);
            return values;
        }
        var path = Path.Combine(Preferences.Folder, FileName);
        return File.Exists(path) ? Parse(File.ReadAllText(path), path) : [];
    }

    /// <summary>One from the future was written by a clock that was wrong, and says nothing about its age.</summary>
    private static bool IsCacheFresh()
    {
        var cache = new FileInfo(Path.Combine(Preferences.Folder, CacheKey + ".txt"));
        var age = WallClock.UtcNow - cache.LastWriteTimeUtc;
        return cache.Exists && age >= TimeSpan.Zero && age < CacheLifetime;
    }

    private static Dictionary<Configs, string>? Parse(string text, string source)
    {
        try
        {
            using var document = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("It is no object.");
            var values = new Dictionary<Configs, string>();
            foreach (var member in document.RootElement.EnumerateObject())
            {
                try
                {
                    if (!Enum.GetNames<Configs>().Contains(member.Name) || member.Value.ValueKind == JsonValueKind.Null) continue;
                    values[Enum.Parse<Configs>(member.Name)] =
                        member.Value.ValueKind == JsonValueKind.String ? member.Value.GetString()! : member.Value.GetRawText();
                }
                catch (InvalidOperationException e)
                {
                    // Half a character, which is valid JSON and no text.
                    Log.Warn($"{source} holds a value that is left out: {e.Message}");
                }
            }
            return values;
        }
        catch (JsonException e)
        {
            Log.Warn($"{source} can't be read and is left out: {e.Message}");
            return null;
        }
    }
}

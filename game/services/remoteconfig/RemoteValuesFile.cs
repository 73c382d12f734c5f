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

    /// <summary>None when there is nothing to be had, or when what came is no JSON object.</summary>
    public static async Task<Dictionary<Configs, string>?> Fetch(bool ignoreCache)
    {
        if (Environment.GetEnvironmentVariable(AddressSetting) is { Length: > 0 } address)
        {
            var cache = Path.Combine(Preferences.Folder, CacheKey + ".txt");
            if (!ignoreCache && File.Exists(cache) && WallClock.UtcNow - File.GetLastWriteTimeUtc(cache) < CacheLifetime)
                return Parse(Preferences.GetString(CacheKey), CacheKey);
            var fetched = await Web.GetText(address).ConfigureAwait(false);
            if (fetched is null || Parse(fetched, "The remote document") is not { } values) return Parse(Preferences.GetString(CacheKey, "{}"), CacheKey);
            Preferences.SetString(CacheKey, fetched);
            return values;
        }
        var path = Path.Combine(Preferences.Folder, FileName);
        return File.Exists(path) ? Parse(File.ReadAllText(path), path) : [];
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
                if (!Enum.GetNames<Configs>().Contains(member.Name) || member.Value.ValueKind == JsonValueKind.Null) continue;
                values[Enum.Parse<Configs>(member.Name)] =
                    member.Value.ValueKind == JsonValueKind.String ? member.Value.GetString()! : member.Value.GetRawText();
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

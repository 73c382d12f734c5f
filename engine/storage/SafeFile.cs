using System.Globalization;

namespace Engine.Storage;

/// <summary>
/// A text file that survives a crash, a full disk and a pulled plug: each write goes to a temporary file,
/// is flushed, and only then takes the old one's place; the old one is kept as the previous good copy.
/// </summary>
public static class SafeFile
{
    private const string PreviousEnding = ".previous";
    private const string NewEnding = ".new";

    /// <summary>False, with a line in the log, when the disk refuses; the old file is then untouched.</summary>
    public static bool Write(string path, string text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using (var stream = new FileStream(path + NewEnding, FileMode.Create, FileAccess.Write))
            {
                using var writer = new StreamWriter(stream, leaveOpen: true);
                writer.Write(text);
                writer.Flush();
                stream.Flush(flushToDisk: true);
            }
            // Between these two moves the previous copy is the record: reading looks there too.
            if (File.Exists(path)) File.Move(path, path + PreviousEnding, overwrite: true);
            File.Move(path + NewEnding, path, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not write {path}: {e.Message}. What was saved before is kept.");
            return false;
        }
    }

    /// <summary>
    /// The newest copy that <paramref name="parse"/> accepts, or null when there is none. A copy that it
    /// refuses by throwing is set aside for the player to rescue, never overwritten.
    /// </summary>
    public static T? Read<T>(string path, Func<string, T> parse) where T : class
    {
        foreach (var copy in new[] { path, path + PreviousEnding })
        {
            if (!File.Exists(copy)) continue;
            string text;
            try
            {
                text = File.ReadAllText(copy);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Out of reach is not broken: it may be whole again in a moment.
                Log.Error($"{copy} can't be opened: {e.Message}");
                continue;
            }
            try
            {
                return parse(text);
            }
            catch (Exception e)
            {
                SetAside(copy, e.Message);
            }
        }
        return null;
    }

    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + PreviousEnding);
    }

    private static void SetAside(string copy, string reason)
    {
        var place = $"{copy}.unreadable-{WallClock.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        try
        {
            File.Move(copy, place, overwrite: true);
            Log.Error($"{copy} can't be read ({reason}). It was set aside as {place}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{copy} can't be read ({reason}), nor set aside ({e.Message}).");
        }
    }
}

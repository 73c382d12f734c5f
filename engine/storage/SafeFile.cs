using System.Collections.Concurrent;
using System.Diagnostics;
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
    /// <summary>Virus scanners, backups and the like let go of a file within moments.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    /// <summary>Copies that could not be opened. They may be good, and must not be overwritten.</summary>
    private static readonly ConcurrentDictionary<string, string> Unopened = [];
    private static readonly ConcurrentDictionary<string, string> PlacesAside = [];

    /// <summary>False, with a line in the log, when the disk refuses; the old file is then untouched.</summary>
    public static bool Write(string path, string text)
    {
        foreach (var copy in CopiesOf(path))
        {
            if (!Unopened.TryRemove(copy, out var reason) || !File.Exists(copy) || SetAside(path, copy, reason)) continue;
            Unopened[copy] = reason;
            return false;
        }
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
            // Between these two moves the new copy is the record: reading looks there too.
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
    /// refuses by throwing is set aside for the player to rescue, never overwritten. So is one that stays out of reach,
    /// as soon as something else is to be written there.
    /// </summary>
    public static T? Read<T>(string path, Func<string, T> parse) where T : class
    {
        var waited = Stopwatch.StartNew();
        foreach (var copy in CopiesOf(path))
        {
            if (!File.Exists(copy) || Open(copy, waited) is not { } text) continue;
            try
            {
                return parse(text);
            }
            catch (Exception e)
            {
                // What was cut off while it was written never was the record.
                if (copy != path + NewEnding) SetAside(path, copy, e.Message);
            }
        }
        return null;
    }

    /// <summary>The name of the file that holds what could not be read from here, if there was such a thing since the start.</summary>
    public static string? SetAsideAs(string path) => PlacesAside.GetValueOrDefault(path);

    public static void Delete(string path)
    {
        foreach (var copy in CopiesOf(path)) File.Delete(copy);
    }

    private static string[] CopiesOf(string path) => [path, path + NewEnding, path + PreviousEnding];

    private static string? Open(string copy, Stopwatch waited)
    {
        while (true)
        {
            try
            {
                var text = File.ReadAllText(copy);
                Unopened.TryRemove(copy, out _);
                return text;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (waited.Elapsed < Patience)
                {
                    Thread.Sleep(50);
                    continue;
                }
                Log.Error($"{copy} can't be opened: {e.Message}");
                Unopened[copy] = e.Message;
                return null;
            }
        }
    }

    private static bool SetAside(string path, string copy, string reason)
    {
        var place = $"{copy}.unreadable-{WallClock.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        try
        {
            File.Move(copy, place, overwrite: true);
            PlacesAside.TryAdd(path, Path.GetFileName(place));
            Log.Error($"{copy} can't be read ({reason}). It was set aside as {place}.");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{copy} can't be read ({reason}), nor set aside ({e.Message}).");
            return false;
        }
    }
}

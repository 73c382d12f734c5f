using Engine.Storage;

namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Plain English lines for players who report a problem and developers who read one.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>
    /// Why the game ends. It is also kept in log.txt beside the saved game, since whoever starts the game by its icon
    /// sees no console.
    /// </summary>
    public static void LastWords(string text)
    {
        Error(text);
        try
        {
            Directory.CreateDirectory(Preferences.Folder);
            File.AppendAllText(Path.Combine(Preferences.Folder, "log.txt"), $"{WallClock.UtcNow:u} {text}{Environment.NewLine}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Error($"This could not be noted in log.txt: {e.Message}");
        }
    }

    private static void Write(LogLevel level, string text)
    {
        // Standard output belongs to reports that other programs read.
        Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        Written?.Invoke(level, text);
    }
}

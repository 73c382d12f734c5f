namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Plain English lines for players who report a problem and developers who read one.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    private static void Write(LogLevel level, string text)
    {
        // Standard output belongs to reports that other programs read.
        Console.Error.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        Written?.Invoke(level, text);
    }
}

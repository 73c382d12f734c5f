namespace Engine.Platform;

/// <summary>What the desktop speaks, as two small letters, or nothing where it does not say.</summary>
public static class DesktopLanguage
{
    private static readonly string[] Settings = ["LC_ALL", "LC_MESSAGES", "LANG"];

    public static string? Code => Settings.Select(Environment.GetEnvironmentVariable)
        .FirstOrDefault(static value => value is { Length: >= 2 })?[..2].ToLowerInvariant();
}

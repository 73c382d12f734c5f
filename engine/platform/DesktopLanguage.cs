using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>What the desktop speaks, as two small letters, or nothing where it does not say.</summary>
public static unsafe partial class DesktopLanguage
{
    private const int LongestName = 85;
    private static readonly string[] Settings = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>A game that is started by a double click on Windows or a Mac finds no such settings.</summary>
    public static string? Code => (Settings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(IsName)
        ?? (OperatingSystem.IsWindows() ? AskWindows() : OperatingSystem.IsMacOS() ? AskMac() : null))?[..2].ToLowerInvariant();

    private static bool IsName(string? value) => value is { Length: >= 2 };

    private static string? AskWindows()
    {
        var name = stackalloc char[LongestName];
        var length = LCIDToLocaleName(GetUserDefaultUILanguage(), name, LongestName, 0);
        return length > 2 ? new string(name, 0, length - 1) : null;
    }

    private static string? AskMac()
    {
        try
        {
            using var defaults = Process.Start(new ProcessStartInfo("/usr/bin/defaults", ["read", "-g", "AppleLocale"]) { RedirectStandardOutput = true });
            var name = defaults?.StandardOutput.ReadToEnd().Trim();
            return IsName(name) ? name : null;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return null;
        }
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32")]
    private static partial int LCIDToLocaleName(uint locale, char* name, int length, uint flags);
}

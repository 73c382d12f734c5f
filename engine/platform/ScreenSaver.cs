using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>Desktops darken and lock the screen when keyboard and mouse rest; they don't see that a gamepad is used.</summary>
internal static partial class ScreenSaver
{
    private const float BetweenCalls = 10;

    private static double _next;

    /// <summary>The player has touched something, just now.</summary>
    public static void Postpone()
    {
        if (Clock.RealNow < _next) return;
        _next = Clock.RealNow + BetweenCalls;
        if (OperatingSystem.IsWindows()) PostponeOnWindows();
        else if (OperatingSystem.IsMacOS()) PostponeOnMac();
        else if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 }) WaylandIdling.Postpone();
        else LinuxDisplay.Wake();
    }

    private static void PostponeOnWindows()
    {
        const uint displayRequired = 2;
        SetThreadExecutionState(displayRequired);
    }

    private static void PostponeOnMac()
    {
        try
        {
            using var caffeinate = Process.Start("/usr/bin/caffeinate", ["-u"]);
        }
        catch (Win32Exception e)
        {
            Log.Warn($"The screen may darken while a gamepad is used: {e.Message}");
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}

using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Platform;

/// <summary>The player's own browser.</summary>
public static class Browser
{
    /// <summary>Only encrypted pages: the desktop would also start programs and open files.</summary>
    public static bool CanOpen(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps;

    public static void Open(string address)
    {
        if (!CanOpen(address)) throw new ArgumentException($"'{address}' is no encrypted page.", nameof(address));
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(new Uri(address).AbsoluteUri) { UseShellExecute = true });
        }
        catch (Win32Exception e)
        {
            Log.Warn($"There is no browser for {address}: {e.Message}");
        }
    }
}

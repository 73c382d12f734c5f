using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>Looks, before a window is opened, whether one can be: the window library itself would crash.</summary>
internal static unsafe class LinuxDisplay
{
    private static nint _x11, _display;

    /// <summary>
    /// Throws when there can be no window. The connection is kept for good: a display without any client starts afresh,
    /// and would turn the real window away meanwhile.
    /// </summary>
    public static void Check()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11)
            || !NativeLibrary.TryLoad("libGL.so.1", out var gl)
            || !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            throw new WindowException("The system lacks a library for windows, graphics or typefaces. On Debian or Ubuntu: sudo apt install libx11-6 libgl1 libgl1-mesa-dri libfontconfig1");

        var open = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay");
        var choose = (delegate* unmanaged<nint, int, int*, int*, nint>)NativeLibrary.GetExport(gl, "glXChooseFBConfig");
        var display = open(null);
        if (display == 0)
            throw new WindowException("There is no display to open a window on. Start the game from a desktop session, or under a virtual screen: xvfb-run ./play");
        int found;
        var configurations = choose(display, 0, null, &found);
        if (configurations == 0 || found == 0)
            throw new WindowException("The display has no OpenGL graphics driver. On Debian or Ubuntu: sudo apt install libgl1-mesa-dri");
        (_x11, _display) = (x11, display);
    }

    /// <summary>As if a key had been touched.</summary>
    public static void Wake()
    {
        if (_display == 0) return;
        ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(_x11, "XResetScreenSaver"))(_display);
        ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(_x11, "XFlush"))(_display);
    }
}

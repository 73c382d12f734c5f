using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>The game's own connection to the display, for what the window library leaves out.</summary>
internal static unsafe partial class LinuxDisplay
{
    private const string X11 = "libX11.so.6", Gl = "libGL.so.1";

    private static delegate* unmanaged[Cdecl]<nint, nint, int> _complain;

    /// <summary>0 before a window was looked for. It is kept for good: a display without any client starts afresh, and would turn the real window away meanwhile.</summary>
    public static nint Connection { get; private set; }

    /// <summary>Throws when there can be no window: the window library itself would crash.</summary>
    public static void Check()
    {
        if (!NativeLibrary.TryLoad(X11, out _) || !NativeLibrary.TryLoad(Gl, out _) || !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            throw new WindowException("The system lacks a library for windows, graphics or typefaces. On Debian or Ubuntu: sudo apt install libx11-6 libgl1 libgl1-mesa-dri libfontconfig1");
        Connection = XOpenDisplay(null);
        if (Connection == 0)
            throw new WindowException("There is no display to open a window on. Start the game from a desktop session, or under a virtual screen: xvfb-run ./play");
        XSetIOErrorHandler(&Lose);
        _complain = XSetErrorHandler(&Refuse);
        if (glXChooseFBConfig(Connection, 0, null, out var found) == 0 || found == 0)
            throw new WindowException("The display has no OpenGL graphics driver. On Debian or Ubuntu: sudo apt install libgl1-mesa-dri");
    }

    /// <summary>As if a key had been touched.</summary>
    public static void Wake()
    {
        if (Connection == 0) return;
        XResetScreenSaver(Connection);
        XFlush(Connection);
    }

    /// <summary>The desktop went down without a word, and the display's library ends the game when this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Lose(nint display)
    {
        App.Quit();
        return 0;
    }

    /// <summary>Somebody took the window away, or the like. The library's own answer is to say so and end the game.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Refuse(nint display, nint complaint)
    {
        App.Quit();
        return _complain(display, complaint);
    }

    [LibraryImport(X11)]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport(X11)]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, int> XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);

    [LibraryImport(X11)]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport(X11)]
    private static partial int XFlush(nint display);

    [LibraryImport(Gl)]
    private static partial nint glXChooseFBConfig(nint display, int screen, int* wanted, out int found);
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Platform;

public sealed class WindowException(string message) : Exception(message);

/// <summary>The game's window. There is one.</summary>
public static unsafe class Window
{
    /// <summary>GLFW's numbers stand for: no OpenGL, not this version, no such picture format.</summary>
    private static readonly string[] MeansNoWindow = ["Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    /// <summary>Opens the window, or throws <see cref="WindowException"/> saying in plain words why there is none.</summary>
    public static void Open(string title, int width, int height, bool fullScreen = false)
    {
        if (OperatingSystem.IsLinux())
            LinuxDisplay.Check();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        // Else the library would only wait for the window while it is minimised, and nobody could tell the game to end.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new WindowException("The window could not be opened. The graphics driver must support OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        if (fullScreen)
            ToggleFullScreen();
    }

    public static bool IsOpen => Raylib.IsWindowReady();
    public static bool WantsToClose => Raylib.WindowShouldClose();
    public static bool HasFocus => Raylib.IsWindowFocused();
    public static bool IsMinimised => Raylib.IsWindowMinimized();
    public static bool IsFullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
    /// <summary>In pixels. Nothing must be divided by the 0 that Windows gives for a minimised window.</summary>
    public static int Width => Math.Max(1, Raylib.GetRenderWidth());
    public static int Height => Math.Max(1, Raylib.GetRenderHeight());
    public static Vector2 Size => new(Width, Height);

    public static void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public static void ToggleFullScreen() => Raylib.ToggleBorderlessWindowed();

    /// <summary>Waits for the screen before showing each picture, so that none is torn.</summary>
    public static void SetVerticalSync(bool on)
    {
        if (on)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    public static void BeginFrame() => Raylib.BeginDrawing();

    /// <summary>Shows what was drawn and takes in what keyboard, mouse and gamepad did.</summary>
    public static void EndFrame() => Raylib.EndDrawing();

    /// <summary>Instead of a picture that nobody would see.</summary>
    public static void Rest()
    {
        Thread.Sleep(100);
        Raylib.PollInputEvents();
    }

    /// <summary>Saves what is drawn so far in this frame as a .png file.</summary>
    public static void SavePicture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var picture = Raylib.LoadImageFromScreen();
        var saved = Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
        if (!saved)
            Log.Warn($"The picture {path} could not be written.");
    }

    public static void Close() => Raylib.CloseWindow();

    /// <summary>The window library reports a failure in words alone and then crashes on it, so the game ends here.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (!Raylib.IsWindowReady() && MeansNoWindow.Any(message.Contains))
        {
            Log.LastWords($"The window could not be opened: there is no usable display or no OpenGL 3.3 graphics driver. ({message})");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Error)
            Log.Error(message);
    }
}

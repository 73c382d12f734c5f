using System.Diagnostics;
using Engine.Animation;
using Engine.Audio;
using Engine.Input;
using Engine.Platform;
using Engine.Rendering;
using Engine.UI;

namespace Game;

/// <summary>
/// The window with all that the player sees, hears and touches. Without an open window everything here
/// still answers, so that the game can run unseen.
/// </summary>
public static class GameWindow
{
    public const string Title = "Sunwashed City";

    private static readonly Stopwatch Watch = new();
    private static ISoundOutput? _sound;
    private static bool _followsDesktop;

    public static InputHub Input { get; } = new();
    public static Canvas Canvas { get; } = new(Input);
    public static Renderer? Renderer { get; private set; }

    public static int Width => Renderer is null ? 1280 : Window.Width;
    public static int Height => Renderer is null ? 720 : Window.Height;

    public static bool IsFullScreen => Renderer is not null && Window.IsFullScreen;

    /// <summary>What the last frame took, in milliseconds.</summary>
    public static double StepMilliseconds { get; private set; }
    public static double DrawMilliseconds { get; private set; }

    /// <param name="player">Who plays, if it is not the player at this computer: then its mouse, keys and other windows don't count.</param>
    /// <param name="recording">The file that takes all sound instead of the loudspeakers.</param>
    public static void Open(int width = 1280, int height = 720, bool fullScreen = false, IInputSource? player = null, string? recording = null)
    {
        Window.Open(Title, width, height, fullScreen);
        WindowIcon.Show("palm");
        Renderer = new Renderer { Settings = RenderSettings.Low };
        _sound = recording is null ? new SoundDevice() : new SoundRecorder(recording);
        _followsDesktop = player is null;
        Input.AddSource(player ?? new WindowInput());
        Input.FocusLost += () => App.SetFocus(false);
        ScreenSounds.PlayFor(Canvas);
        Canvas.Project = point =>
        {
            var seen = Cameras.View.WorldToScreen(point, Window.Size);
            return seen.Z < 0 ? null : (new(seen.X, seen.Y), seen.Z);
        };
    }

    /// <summary>One frame of everything. Drawing may be left out where no window shows it.</summary>
    public static void Frame(float seconds, bool draw = true)
    {
        if (_followsDesktop)
        {
            App.SetFocus(Window.HasFocus);
            App.SetPaused(Window.IsMinimised);
        }
        Input.Update(seconds);
        Canvas.Update(seconds);
        // The mouse turns the view until a panel, or the player, needs the pointer. While the game loads, there is none to turn.
        var isShown = Cameras.OnAir is not null && !LoadingScreen.IsInFront;
        Input.MouseCaptured = isShown && !Input.KeepsScreenControls && Canvas.TopScreen is null && !PlayerActions.FreePointer.Held && Input.LastDevice != Device.Touch;
        Animator.Viewpoint = Cameras.View.Position;
        Watch.Restart();
        GameLoop.Advance(seconds);
        StepMilliseconds = Watch.Elapsed.TotalMilliseconds;
        HearFromCamera();
        SoundsManager.HoldWhatRests();
        _sound?.Update(seconds);
        if (draw) Draw();
    }

    public static void Draw(Action? whileShown = null)
    {
        Watch.Restart();
        Window.BeginFrame();
        Renderer!.Draw(RenderWorld.Main, Cameras.View, Window.Width, Window.Height, Clock.Now);
        Canvas.Draw(Window.Width, Window.Height);
        whileShown?.Invoke();
        Window.EndFrame();
        DrawMilliseconds = Watch.Elapsed.TotalMilliseconds;
    }

    public static void Close()
    {
        _sound?.Dispose();
        Window.Close();
    }

    private static void HearFromCamera()
    {
        var view = Cameras.View;
        Mixer.Main.Listener = new Listener(view.Position, view.Right);
    }
}

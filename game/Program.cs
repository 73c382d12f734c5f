/*
 * Runs the program from its arguments to its exit code. Main either makes the city's data and
 * leaves, or locks the preferences folder, starts the preparations, opens the window and hands
 * over to Play. Play runs frame after frame until the app is quitting, which a closed window or a
 * signal can bring about. Exit code 1 means that the folder's lock wasn't had, no window opened or
 * play ended in a fault.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Platform;
using Engine.Rendering;
using Engine.Storage;
using Game.Minigames;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game;

public static class Program
{
    public static int Main(string[] arguments)
    {
        Engine.Platform.NativeMemory.KeepTidy();
        // Matches only as the sole argument; with another beside it the game starts as usual.
        if (arguments is ["--make-city"])
        {
            MakeCity();
            return 0;
        }
        // Held until Main returns, so Play's closing steps still run under the lock.
        using var saves = FolderLock.Take(Preferences.Folder);
        if (saves is null)
        {
            Log.LastWords($"{GameWindow.Title} is already running.");
            return 1;
        }
        // The city is drawn up while the window opens.
        CityScene.Prepare();
        Renderer.Prepare();
        Background.Run(DataAssets.NameAll);
        Background.Run(SaveFormat.Learn<SaveData>);
        CityFeatures.ReadAhead();
        try
        {
            GameWindow.Open(fullScreen: arguments.Contains("--fullscreen"));
        }
        catch (WindowException e)
        {
            Log.LastWords(e.Message);
            return 1;
        }
        Window.SetVerticalSync(true);
        foreach (var link in arguments.Where(static argument => argument.StartsWith(DeepLinks.LinkDomian))) DeepLinks.Receive(link);
        return Play() ? 0 : 1;
    }

    /// <summary>For the build of the game: leaves beside the program what the first start would have to work out.</summary>
    private static void MakeCity()
    {
        Preferences.CacheFolder = CityCache.ShippedFolder;
        new CityBuilder(CityScene.Plan).Build();
        // Read only for the work its getter does; the result is dropped.
        _ = CityMap.Picture;
    }

    /// <summary>However the game ends, by the player, the desktop or a fault, what he has reached is saved.</summary>
    private static bool Play()
    {
        // Shared with End, which runs on another thread, hence the Volatile access.
        var isToldToEnd = false;
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        try
        {
            GameStart.Begin();
            // Without power nobody could forget it.
            MinigameTrip.ForgetVisit();
            CityScene.PrepareArrival();
            var clock = Stopwatch.StartNew();
            var last = 0.0;
            while (!App.IsQuitting)
            {
                var now = clock.Elapsed.TotalSeconds;
                // Seconds since the last frame began: 2.016 after 2.000 gives 0.016.
                GameWindow.Frame((float)(now - last), draw: !Window.IsMinimised);
                last = now;
                if (Window.IsMinimised) Window.Rest();
                if (Window.WantsToClose || Volatile.Read(ref isToldToEnd)) App.Quit();
            }
            return true;
        }
        catch (Exception e)
        {
            Log.LastWords($"The game can't go on. What you reached is saved. Please report this: {e}");
            return false;
        }
        finally
        {
            // After a fault the loop has not done this itself.
            App.Quit();
            GameWindow.Close();
        }

        void End(PosixSignalContext signal)
        {
            // Holds off the default, which would end the process before the loop could leave
            // through the finally block.
            signal.Cancel = true;
            Volatile.Write(ref isToldToEnd, true);
        }
    }
}

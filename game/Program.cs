using System.Diagnostics;
using Engine;
using Engine.Platform;
using Game.Services;
using Game.World;

namespace Game;

public static class Program
{
    public static int Main(string[] arguments)
    {
        // The city is drawn up while the window opens.
        CityScene.Prepare();
        try
        {
            GameWindow.Open(fullScreen: arguments.Contains("--fullscreen"));
        }
        catch (WindowException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        Window.SetVerticalSync(true);
        foreach (var link in arguments.Where(static argument => argument.StartsWith(DeepLinks.LinkDomian))) DeepLinks.Receive(link);
        GameStart.Begin();
        var clock = Stopwatch.StartNew();
        var last = 0.0;
        while (!App.IsQuitting)
        {
            var now = clock.Elapsed.TotalSeconds;
            GameWindow.Frame((float)(now - last));
            last = now;
            if (Window.WantsToClose) App.Quit();
        }
        GameWindow.Close();
        return 0;
    }
}

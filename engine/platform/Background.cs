#pragma warning disable RS0030 // This is the one place that all others are sent to.

namespace Engine.Platform;

/// <summary>Work on other threads that the game waits for.</summary>
public static class Background
{
    /// <summary>Done when the call returns, so that nothing depends on how fast this machine is. For scripted plays.</summary>
    public static bool AtOnce { get; set; }

    public static Task<T> Run<T>(Func<T> work)
    {
        if (!AtOnce) return Task.Run(work);
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception e)
        {
            return Task.FromException<T>(e);
        }
    }

    public static Task Run(Action work) => Run(() => { work(); return true; });
}

namespace Engine;

/// <summary>Runs game code so that one failing component does not stop the others.</summary>
public static class Guard
{
    /// <summary>Told of every exception that game code let go. A test or a scripted play fails here.</summary>
    public static event Action<Exception>? Failed;

    public static void Call<T>(T target, Action<T> action) where T : class
    {
        try
        {
            action(target);
        }
        catch (Exception e)
        {
            Report(e, target);
        }
    }

    public static void Report(Exception e, object? where)
    {
        Log.Error($"{where}: {e}");
        Failed?.Invoke(e);
    }
}

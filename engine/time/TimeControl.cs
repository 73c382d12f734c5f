namespace Engine;

/// <summary>Who stops or slows the game. Each owner gives back only what he took.</summary>
public static class TimeControl
{
    private static readonly Dictionary<object, float> SlowMotions = [];

    /// <summary>The game stands still while anyone holds this.</summary>
    public static Holds Pause { get; } = new();

    public static float Scale
    {
        get
        {
            if (Pause.Any) return 0;
            var scale = 1f;
            foreach (var (owner, factor) in SlowMotions)
                if (owner is not IDestroyable { IsDestroyed: true }) scale *= factor;
            return scale;
        }
    }

    public static void Slow(object owner, float factor) => SlowMotions[owner] = factor;
    public static void EndSlow(object owner) => SlowMotions.Remove(owner);

    internal static void Reset()
    {
        Pause.Clear();
        SlowMotions.Clear();
    }
}

namespace Engine;

/// <summary>What the desktop does to the game: other windows in front, minimising, closing.</summary>
public static class App
{
    public static event Action<bool>? FocusChanged;
    public static event Action<bool>? PauseChanged;
    /// <summary>The last chance to say what is still to be said.</summary>
    public static event Action? Quitting;
    /// <summary>Everybody has said it: now it can be written down.</summary>
    public static event Action? Leaving;

    public static bool HasFocus { get; private set; } = true;
    public static bool IsPaused { get; private set; }
    public static bool IsQuitting { get; private set; }

    /// <summary>Asks the game to end after this frame.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Tell(Quitting);
        Tell(Leaving);
    }

    public static void SetFocus(bool focused)
    {
        if (focused == HasFocus) return;
        HasFocus = focused;
        FocusChanged?.Invoke(focused);
    }

    public static void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        IsPaused = paused;
        PauseChanged?.Invoke(paused);
    }

    /// <summary>One that fails takes no other's last words away.</summary>
    private static void Tell(Action? handlers)
    {
        foreach (var handler in handlers?.GetInvocationList() ?? []) Guard.Call((Action)handler, static call => call());
    }

    internal static void Reset() => (HasFocus, IsPaused, IsQuitting) = (true, false, false);
}

namespace Engine;

/// <summary>What the desktop does to the game: other windows in front, minimising, closing.</summary>
public static class App
{
    public static Signal<bool> FocusChanged { get; set; } = new();
    public static Signal<bool> PauseChanged { get; set; } = new();
    /// <summary>The last chance to say what is still to be said.</summary>
    public static Signal Quitting { get; set; } = new();
    /// <summary>All listeners have said it: now it can be written down.</summary>
    public static Signal Leaving { get; set; } = new();

    public static bool HasFocus { get; private set; } = true;
    public static bool IsPaused { get; private set; }
    public static bool IsQuitting { get; private set; }

    /// <summary>Asks the game to end after this frame.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Quitting.Invoke();
        Leaving.Invoke();
    }

    public static void SetFocus(bool focused)
    {
        if (focused == HasFocus) return;
        HasFocus = focused;
        FocusChanged.Invoke(focused);
    }

    public static void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        IsPaused = paused;
        PauseChanged.Invoke(paused);
    }

    internal static void Reset() => (HasFocus, IsPaused, IsQuitting) = (true, false, false);
}

namespace Game.Navigation;

/// <summary>What the player does with the full map. Subscribe while active.</summary>
public static class FullMapSharedEvents
{
    public static Signal OnMapOpen { get; set; } = new();
    public static Signal OnMapClose { get; set; } = new();
    /// <summary>He put the pin there.</summary>
    public static Signal<Vector3> OnLocationSet { get; set; } = new();
    /// <summary>He wants to be led to the pin.</summary>
    public static Signal OnNavigationStartPressed { get; set; } = new();
    /// <summary>He wants to be led to the pin after all else.</summary>
    public static Signal OnWaypointAdded { get; set; } = new();

    public static void RaiseOnMapOpen() => OnMapOpen.Invoke();
    public static void RaiseOnMapClose() => OnMapClose.Invoke();
    public static void RaiseOnLocationSet(Vector3 location) => OnLocationSet.Invoke(location);
    public static void RaiseOnNavigationStartPressed() => OnNavigationStartPressed.Invoke();
    public static void RaiseOnWaypointAdded() => OnWaypointAdded.Invoke();
}

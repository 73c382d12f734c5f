using System.Numerics;

namespace Game.Navigation;

/// <summary>What the player does with the full map. Subscribe while active.</summary>
public static class FullMapSharedEvents
{
    public static event Action? OnMapOpen;
    public static event Action? OnMapClose;
    /// <summary>He put the pin there.</summary>
    public static event Action<Vector3>? OnLocationSet;
    /// <summary>He wants to be led to the pin.</summary>
    public static event Action? OnNavigationStartPressed;

    public static void RaiseOnMapOpen() => OnMapOpen?.Invoke();
    public static void RaiseOnMapClose() => OnMapClose?.Invoke();
    public static void RaiseOnLocationSet(Vector3 location) => OnLocationSet?.Invoke(location);
    public static void RaiseOnNavigationStartPressed() => OnNavigationStartPressed?.Invoke();
}

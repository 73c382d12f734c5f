using Engine;

namespace Game.City;

public enum CopSystemState { Idle = 0, InChase = 1, Arrested = 2 }

public enum CopSystemChaseType { vehicle = 0, foot = 1 }

/// <summary>What began a chase; the event log knows it by these names.</summary>
public enum CopSystemStart { HitCops = 0, StoleCar = 1 }

/// <summary>Where the police tell the rest of the game what happens. Subscribe while active.</summary>
public static class CopSystemSharedEvents
{
    /// <summary>The state before and the state now.</summary>
    public static event Action<CopSystemState, CopSystemState>? OnCopChaseStateChanged;
    /// <summary>The wanted stars before and now; there may be more than five.</summary>
    public static event Action<int, int>? OnCopStarsChanged;
    public static event Action<int>? OnCrimeScoreChanged;
    public static event Action<SceneObject>? OnCopVehicleDestroyed;
    public static event Action<CopSystemChaseType>? OnChaseTypeChanged;
    public static event Action? OnPlayerArrested;
    public static event Action? OnPlayerRespawned;
    /// <summary>The coins and the experience just paid.</summary>
    public static event Action<int, int>? OnPlayerEvaded;

    public static void RaiseOnCopChaseStateChanged(CopSystemState lastState, CopSystemState newState) => OnCopChaseStateChanged?.Invoke(lastState, newState);
    public static void RaiseOnCopStarsChanged(int lastStars, int currentStars) => OnCopStarsChanged?.Invoke(lastStars, currentStars);
    public static void RaiseOnCrimeScoreChanged(int currentScore) => OnCrimeScoreChanged?.Invoke(currentScore);
    public static void RaiseOnCopVehicleDestroyed(SceneObject vehicle) => OnCopVehicleDestroyed?.Invoke(vehicle);
    public static void RaiseOnChaseTypeChanged(CopSystemChaseType newType) => OnChaseTypeChanged?.Invoke(newType);
    public static void RaiseOnPlayerArrested() => OnPlayerArrested?.Invoke();
    public static void RaiseOnPlayerRespawned() => OnPlayerRespawned?.Invoke();
    public static void RaiseOnPlayerEvaded(int rewardCoins, int rewardExperience) => OnPlayerEvaded?.Invoke(rewardCoins, rewardExperience);
}

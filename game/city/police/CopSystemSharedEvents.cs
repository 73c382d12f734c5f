namespace Game.City;

public enum CopSystemState { Idle = 0, InChase = 1, Arrested = 2 }

public enum CopSystemChaseType { vehicle = 0, foot = 1 }

/// <summary>What began a chase; the event log knows it by these names.</summary>
public enum CopSystemStart { HitCops = 0, StoleCar = 1 }

/// <summary>Where the police tell the rest of the game what happens. Subscribe while active.</summary>
public static class CopSystemSharedEvents
{
    /// <summary>The state before and the state now.</summary>
    public static Signal<CopSystemState, CopSystemState> OnCopChaseStateChanged { get; set; } = new();
    /// <summary>The wanted stars before and now; there may be more than five.</summary>
    public static Signal<int, int> OnCopStarsChanged { get; set; } = new();
    public static Signal<int> OnCrimeScoreChanged { get; set; } = new();
    public static Signal<SceneObject> OnCopVehicleDestroyed { get; set; } = new();
    public static Signal<CopSystemChaseType> OnChaseTypeChanged { get; set; } = new();
    public static Signal OnPlayerArrested { get; set; } = new();
    public static Signal OnPlayerRespawned { get; set; } = new();
    /// <summary>The coins and the experience just paid.</summary>
    public static Signal<int, int> OnPlayerEvaded { get; set; } = new();

    public static void RaiseOnCopChaseStateChanged(CopSystemState lastState, CopSystemState newState) => OnCopChaseStateChanged.Invoke(lastState, newState);
    public static void RaiseOnCopStarsChanged(int lastStars, int currentStars) => OnCopStarsChanged.Invoke(lastStars, currentStars);
    public static void RaiseOnCrimeScoreChanged(int currentScore) => OnCrimeScoreChanged.Invoke(currentScore);
    public static void RaiseOnCopVehicleDestroyed(SceneObject vehicle) => OnCopVehicleDestroyed.Invoke(vehicle);
    public static void RaiseOnChaseTypeChanged(CopSystemChaseType newType) => OnChaseTypeChanged.Invoke(newType);
    public static void RaiseOnPlayerArrested() => OnPlayerArrested.Invoke();
    public static void RaiseOnPlayerRespawned() => OnPlayerRespawned.Invoke();
    public static void RaiseOnPlayerEvaded(int rewardCoins, int rewardExperience) => OnPlayerEvaded.Invoke(rewardCoins, rewardExperience);
}

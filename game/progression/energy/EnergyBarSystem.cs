using Game.Saves;

namespace Game.Progression;

/// <summary>The hero's strength for the day. What tires or feeds him says so here.</summary>
public static class EnergyBarSystem
{
    public const float MaximumEnergy = 900;

    private const float NoStrength = 0.5f;

    public static Signal<float> OnCurrentEnergyLoad { get; set; } = new();
    public static Signal<float> OnEnergyChanged { get; set; } = new();
    /// <summary>Carries what is left of his speed. Comes after <see cref="OnEnergyChanged"/>.</summary>
    public static Signal<float> OnEnergyEmpty { get; set; } = new();
    public static Signal OnEnergyFull { get; set; } = new();

    public static float CurrentEnergy => SaveDataManager.SaveData.currentEnergy;

    public static void AnnounceLoaded() => OnCurrentEnergyLoad.Invoke(CurrentEnergy);

    public static void Change(float by)
    {
        var before = CurrentEnergy;
        if (by == 0 || by > 0 && before >= MaximumEnergy || by < 0 && before <= 0) return;
        SaveDataManager.SaveData.currentEnergy = Math.Clamp(before + by, 0, MaximumEnergy);
        OnEnergyChanged.Invoke(CurrentEnergy);
        if (by < 0 && CurrentEnergy <= 0) OnEnergyEmpty.Invoke(NoStrength);
        if (by > 0 && CurrentEnergy >= MaximumEnergy) OnEnergyFull.Invoke();
    }

    public static void GainPercent(float percent) => Change(percent / 100 * MaximumEnergy);
}

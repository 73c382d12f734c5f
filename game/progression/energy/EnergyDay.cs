using System.Globalization;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.World;

namespace Game.Progression;

/// <summary>Play tires the hero, little by little; the time for which the game was closed has been his sleep.</summary>
public sealed class EnergyDay : Component
{
    public const string Feature = "io.korvane.energySystem";

    /// <summary>He yawns aloud when so much of his strength is left.</summary>
    private const float Yawns = 0.1f * EnergyBarSystem.MaximumEnergy;

    private float _untilLoss;

    public static Signal<bool> OnEnergySystemStateChange { get; set; } = new();

    /// <summary>He gets tired: not before the player has begun to play.</summary>
    public static bool IsActive { get; private set; }

    private static SaveData Save => SaveDataManager.SaveData;
    private static EnergySettings Settings => EnergySettings.Instance;

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Energy of the day").Add<EnergyDay>();

    public void EnableSystem()
    {
        if (!FeaturesManager.Instance.IsActive(Feature)) return;
        _untilLoss = Settings.energyLossRate;
        SetActive(true);
        Rest();
    }

    protected override void OnActivated() => PausePanelHandler.OnFirstUnpause += EnableSystem;
    protected override void OnDeactivated() => SetActive(false);

    protected override void OnFirstFrame()
    {
        if (FeaturesManager.Instance.IsActive(Feature)) return;
        (Save.lastTimeClosed, Save.currentEnergy) = ("", EnergyBarSystem.MaximumEnergy);
        Object.Active = false;
    }

    protected override void OnFrame()
    {
        // A newcomer has enough to think about.
        if (!IsActive || FTUEHandler.IsTeaching || (_untilLoss -= Clock.FrameTime) > 0) return;
        _untilLoss += Settings.energyLossRate;
        var (before, after) = (EnergyBarSystem.CurrentEnergy, EnergyBarSystem.CurrentEnergy - Settings.energyLossAmount);
        // What he has begun he can finish.
        if (after <= 0 && !Moments.IsAtLeisure) return;
        EnergyBarSystem.Change(-Settings.energyLossAmount);
        if (before > Yawns && after <= Yawns) SnackBar.I?.Show(new(EnergyTexts.Yawning, EnergyTexts.LastJob, "energy", 5));
    }

    /// <summary>What so many hours away give back.</summary>
    public static float StrengthFor(double hours, EnergySettings settings)
    {
        if (settings.refillType == RefillType.FullWait) return hours >= settings.refillTimeInHours ? EnergyBarSystem.MaximumEnergy : 0;
        var rests = settings.minimumRestTime > 0 ? Math.Floor(hours / settings.minimumRestTime) : 0;
        return (float)(Math.Clamp(rests, 0, 10) * EnergyBarSystem.MaximumEnergy / 10);
    }

    private static void Rest()
    {
        // A moment that can't be read gives no rest, and takes nothing. Coming back from a minigame he has not slept.
        if (!Save.IsAwake && DateTime.TryParse(Save.lastTimeClosed, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var closed))
            EnergyBarSystem.Change(StrengthFor((WallClock.UtcNow - closed.ToUniversalTime()).TotalHours, Settings));
        Save.IsAwake = true;
        EnergyBarSystem.AnnounceLoaded();
    }

    private static void SetActive(bool active)
    {
        if (IsActive == active) return;
        IsActive = active;
        OnEnergySystemStateChange.Invoke(active);
    }
}

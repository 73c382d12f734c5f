using Game.Progression;

namespace Game.Services;

// One class for each optional part of the game, so that it can be found in the scene by its type.

public sealed class AchievementFeatureElement : FeatureElementBase;
public sealed class AlienMissionFeatureElement : FeatureElementBase;
public sealed class AudioAdsFeature : FeatureElementBase;
public sealed class BoxingMinigameFeatureElement : FeatureElementBase;
public sealed class CarsRewardsFeatureElement : FeatureElementBase;
public sealed class ChemicalDeliveryMissionFeature : FeatureElementBase;
public sealed class DailyRewardsFeatureElement : FeatureElementBase;
public sealed class DesertLevelUnlockFeatureElement : FeatureElementBase;
public sealed class DriftMissionFeatureElement : FeatureElementBase;
public sealed class EnergySystemFeatureElement : FeatureElementBase;
public sealed class FTUEFeatureElement : FeatureElementBase;
public sealed class GoldenBoxingMissionFeatureElement : FeatureElementBase;
public sealed class GoldenChickenMissionFeatureElement : FeatureElementBase;
public sealed class GoldenDriftMissionFeatureElement : FeatureElementBase;
public sealed class GoldenPizzaMissionFeatureElement : FeatureElementBase;
public sealed class GoldenTankWarsMissionFeatureElement : FeatureElementBase;
public sealed class GoldenTaxiMissionFeatureElement : FeatureElementBase;
public sealed class HiddenCarsFeatureElement : FeatureElementBase;
public sealed class IndustrialLevelUnlockFeatureElement : FeatureElementBase;
public sealed class LevelingCarRewardsFeatureElement : FeatureElementBase;
public sealed class MiniGamesQuickAccessFeatureElement : FeatureElementBase;
public sealed class RacingMissionFeatureElement : FeatureElementBase;
public sealed class ScoringSystemFeature : FeatureElementBase;
public sealed class TankFeatureElement : FeatureElementBase;
public sealed class TankWarsMissionFeatureElement : FeatureElementBase;
public sealed class TPSFeatureElement : FeatureElementBase;

/// <summary>What no value from outside switches is on.</summary>
public sealed class UnswitchedFeature : FeatureElementBase
{
    protected override void SwitchOff() => feature.active = true;
}

public sealed class GameBalanceFeatureElement : FeatureElementBase
{
    public ResourcesContainerAsset dataContainer { get; init; } = ResourcesContainerAsset.Instance;
}

/// <summary>Which cars the hero may take without asking.</summary>
public sealed class StealCarsFeatureElement : FeatureElementBase
{
    public bool onlyStealPlayerCars { get; init; }
    public bool onlyStealTrafficCars { get; init; }
    public bool stealAllCars { get; init; } = true;
}

public sealed class OrvelPassFeatureElement : FeatureElementBase
{
    /// <summary>The season from outside as a JSON object; none when the game's own season runs.</summary>
    public string? SeasonDocument { get; internal set; }
}

/// <summary>The store: which of its price lists is shown.</summary>
public sealed class IAPFeatureElement : FeatureElementBase
{
    public IAPOffersType PriceTier { get; set; }
    public bool UsingTheNewIAPStore { get; private set; } = true;

    public override void HandleMe(IABTest test)
    {
        if (test is IAPOffersStore offers) PriceTier = offers.PriceTier;
        if (test is IAPStoreV3Test store) UsingTheNewIAPStore = store.UsingTheNewIAPStore;
    }

    /// <summary>The store is on in every group; the tests only choose what it sells.</summary>
    protected override void SwitchOff() { }
}

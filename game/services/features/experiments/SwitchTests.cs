/*
 * Turns a remote text into the active flag of a feature. SwitchTest.Apply handles "none", asks
 * IsOn about other texts and reports the result if a property name was given; VariantTest replaces
 * only IsOn. The sealed classes mostly just bind a config key to a property name.
 */
namespace Game.Services;

/// <summary>Yes or no. "none" is no as well, and keeps the player out of every group.</summary>
public abstract class SwitchTest(Configs configKey, string? userProperty = null) : FeatureAppServicesABTest(configKey)
{
    protected override void Apply(string value)
    {
        var isOutside = value.Trim() == "none";
        // "none" is ruled out before IsOn is asked. VariantTest.IsOn would take it for the name of
        // a variant and switch the feature on.
        Element.feature.active = !isOutside && IsOn(value);
        // Reports "True" or "False", not the text received: a variant "B" arrives as "True".
        if (userProperty is not null && !isOutside) EventLog.UserProperty(userProperty, Element.feature.active.ToString());
    }

    protected virtual bool IsOn(string value) => new ConfigValue(value).BooleanValue;
}

/// <summary>Any text but "false" is the name of a variant, and switches on.</summary>
public abstract class VariantTest(Configs configKey, string? userProperty = null) : SwitchTest(configKey, userProperty)
{
    /// <summary>
    /// Surrounding spaces are ignored, and blank text is off just like "false".
    /// </summary>
    protected override bool IsOn(string value) => value.Trim() is not ("false" or "");
}

public sealed class AlienMissionBasicTestAppServices() : SwitchTest(Configs.AlienMission, "AlienMission");
public sealed class BoxingMinigameBasicTestAppServices() : SwitchTest(Configs.BoxingMinigame, "BoxingMinigame");
/// <summary>
/// Without a property name the test switches the feature but reports no group.
/// </summary>
public sealed class EnergySystemBasicTestAppServices() : SwitchTest(Configs.EnergyBar);
public sealed class FTUEFeatureBascTestAppServices() : SwitchTest(Configs.FTUEEnable);
public sealed class OrvelPassBasicTestAppServices() : SwitchTest(Configs.OrvelPass, "OrvelPass");
public sealed class MiniGamesQuickAccessAppServices() : SwitchTest(Configs.MiniGamesQuickAccess, "MiniGamesQuickAccess");
public sealed class TPSMissionBasicTestAppServices() : SwitchTest(Configs.TPSMinigame, "TPSMinigame");

public sealed class AudioAdsEnableDisableAppServices() : VariantTest(Configs.audio_ads, "audio_ads");
/// <summary>
/// The reported name differs from the config key here, so renaming one does not rename the other.
/// </summary>
public sealed class CarsRewardsBaicTestAppServices() : VariantTest(Configs.leveling_cars_rewards, "CarsRewards");
public sealed class ChemicalDeliveryMissionBasicTest() : VariantTest(Configs.ChemicalDelivery, "ChemicalDelivery");
public sealed class DriftMissionBasicTestAppServices() : VariantTest(Configs.drift_mission, "DriftMission");
public sealed class GoldenBoxingMissionBasicTest() : VariantTest(Configs.GoldenBoxing, "GoldenBoxing");
public sealed class GoldenChickenMissionBasicTest() : VariantTest(Configs.GoldenChicken, "GoldenChicken");
public sealed class GoldenDriftMissionBasicTest() : VariantTest(Configs.GoldenDrift, "GoldenDrift");
public sealed class GoldenPizzaMissionBasicTest() : VariantTest(Configs.GoldenPizza, "GoldenPizza");
public sealed class GoldenTankWarsMissionBasicTest() : VariantTest(Configs.GoldenTankWars, "GoldenTankWars");
public sealed class GoldenTaxiMissionBasicTest() : VariantTest(Configs.GoldenTaxi, "GoldenTaxi");
public sealed class ScoringSystemDisableAppServices() : VariantTest(Configs.scoring_system, "scoring_system");
public sealed class TankWarsMissionBasicTestAppServices() : VariantTest(Configs.TankWarGame, "TankWarGame");
/// <summary>
/// Reads the same key as CarsRewardsBaicTestAppServices, which already reports the group; this one
/// only switches its own feature.
/// </summary>
public sealed class LevelingCarRewardsTestAppServices() : VariantTest(Configs.leveling_cars_rewards);

/// <summary>Reports the name of the variant instead of whether there is one.</summary>
public sealed class RacingMissionBasicTestAppServices() : VariantTest(Configs.RacingMission)
{
    protected override void Apply(string value)
    {
        // No property name goes to the base constructor, so this call only sets the flag. Passing
        // one would report "True" or "False" besides the variant's name.
        base.Apply(value);
        EventLog.UserProperty("RacingMission", value);
    }
}

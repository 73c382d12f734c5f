/*
 * These tests carry data rather than a plain yes or no: a price factor, area levels, a car list
 * and a season. The base class calls Apply with the remote value and, if that throws one of the
 * exceptions it catches, with the default. Each Apply therefore checks its input before storing
 * it.
 */
using System.Globalization;
using System.Text.Json;
using Game.Progression;

namespace Game.Services;

/// <summary>What all car prices are multiplied by.</summary>
public sealed class CarsPriceFeatureTestAppServices() : FeatureAppServicesABTest(Configs.cars_price_coefficient)
{
    protected override bool RespectsOverride => false;

    protected override void Apply(string value)
    {
        var coefficient = (float)new ConfigValue(value).DoubleValue;
        // Written as a negated range so that NaN, which fails both comparisons, is refused as
        // well. 0 and 1000.5 throw, 1000 passes.
        if (coefficient is not (> 0 and <= 1000)) throw new FormatException($"{value} makes no price.");
        ((GameBalanceFeatureElementSO)Element.feature).CarsPriceCoefficient = coefficient;
    }
}

/// <summary>The levels at which the parts of an area open. The area is always there.</summary>
public abstract class AreaLevelsTest(Configs configKey) : FeatureAppServicesABTest(configKey)
{
    protected override void Apply(string value)
    {
        var feature = (AreaUnlockFeatureElementSO)Element.feature;
        // Set before the document is read, so the area is on even when the text can't be parsed.
        feature.active = true;
        var areas = RemoteDocuments.Read<List<AreasData>>(value);
        // One null entry or missing name rejects the whole list, before anything is reported or
        // stored.
        if (areas.Exists(static area => area?.Name is null)) throw new FormatException("An area has no name.");
        foreach (var area in areas)
            if (area.Name.Contains("A/B")) EventLog.UserProperty(area.Name, area.level.ToString(CultureInfo.InvariantCulture));
        feature.SetAreasData(areas);
    }
}

public sealed class DesertLevelUnlockDesertTestAppServices() : AreaLevelsTest(Configs.desert_unlock);
public sealed class IndustrialLevelUnlockTestAppServices() : AreaLevelsTest(Configs.industrial_unlock);

/// <summary>Which car the player is given at which level. An empty map leaves the game's own.</summary>
public sealed class LevelingCarsListTestAppServices() : FeatureAppServicesABTest(Configs.leveling_cars_list)
{
    protected override bool RespectsOverride => false;

    protected override void Apply(string value)
    {
        var cars = RemoteDocuments.Read<Dictionary<int, CarIdName>>(value);
        if (cars.Values.Any(static car => string.IsNullOrEmpty(car?.id))) throw new FormatException("A car has no id.");
        // An empty map returns normally, so the base class does not go on to try the default.
        if (cars.Count > 0) ((LevelingCarRewardsElementSO)Element.feature).SetUpData(cars);
    }
}

/// <summary>A season from outside in place of the game's own.</summary>
public sealed class OrvelPassDataAppServices() : FeatureAppServicesABTest(Configs.OrvelPassData)
{
    public static void PrintDataJson() => RemoteDocuments.Print(OrvelPassRewardsHolder.Instance.Season);

    protected override bool RespectsOverride => false;

    protected override void Apply(string value)
    {
        using var document = JsonDocument.Parse(value);
        if (document.RootElement.ValueKind != JsonValueKind.Object) throw new FormatException("A season is an object.");
        // An object without this property is accepted and changes nothing; the default is not
        // tried then. The text itself is kept, since the parsed document is disposed on return.
        if (document.RootElement.TryGetProperty("OrvelPassEntries", out _)) ((OrvelPassFeatureElement)Element).SeasonDocument = value;
    }
}

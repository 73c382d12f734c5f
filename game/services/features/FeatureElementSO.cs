using Game.Progression;
using Game.Vehicles;

namespace Game.Services;

/// <summary>
/// What is known of one optional part of the game. Shared by everyone who asks; whether it is
/// <see cref="active"/> is decided anew in each process.
/// </summary>
public class FeatureElementSO : DataAsset
{
    public string featureName { get; init; } = "";
    /// <summary>Compared exactly, capitals included.</summary>
    public string ID { get; init; } = "";
    public bool active { get; set; }
    /// <summary>The values given here rule: no test changes them.</summary>
    public bool overrideValues { get; init; }
    /// <summary>Announced to the player when it is on.</summary>
    public bool useFeaturePanel { get; init; }
    public StageProp[] featureImage { get; init; } = [];
    public StringLocalized featureTitleLocal { get; init; } = new();
    public StringLocalized featureDescriptionLocal { get; init; } = new();
}

/// <summary>Numbers that tune the whole game from outside.</summary>
public sealed class GameBalanceFeatureElementSO : FeatureElementSO
{
    public const string BalanceId = "io.korvane.gamebalance";

    public float CarsPriceCoefficient { get; set; } = 1;

    public static float CurrentCarsPriceCoefficient =>
        FeaturesManager.Instance.CheckID(BalanceId)?.feature is GameBalanceFeatureElementSO balance ? balance.CarsPriceCoefficient : 1;
}

/// <summary>The player's level that opens a part of the map.</summary>
public sealed record AreasData(string Name, int level);

public abstract class AreaUnlockFeatureElementSO : FeatureElementSO
{
    public IReadOnlyList<AreasData> AreasLevel { get; set; } = [];

    /// <summary>The last area whose name contains the given one counts; 0 when there is none.</summary>
    public int GetAreaUnlockLevel(string name) => AreasLevel.LastOrDefault(area => area.Name.Contains(name))?.level ?? 0;

    public void SetAreasData(IReadOnlyList<AreasData> areas) => AreasLevel = areas;

    public void GenereatDataJson() => RemoteDocuments.Print(AreasLevel);
}

public sealed class DesertLevelUnlockFeatureElementSO : AreaUnlockFeatureElementSO;
public sealed class IndustrialLevelUnlockFeatureElementSO : AreaUnlockFeatureElementSO;

/// <summary>A car as a document from outside names it.</summary>
public sealed record CarIdName(string id, string name);

public sealed class LevelingCarRewardsElementSO : FeatureElementSO
{
    public required ReawrdedCarsHolderSO reawrdedCarsHolderSO { get; init; }

    public void SetUpData(IReadOnlyDictionary<int, CarIdName> cars) =>
        reawrdedCarsHolderSO.RewardedCarsWithRequiredLevels = cars.ToDictionary(static pair => pair.Key, static pair => new EntityId(pair.Value.id));

    public void GenereatDataJson() => RemoteDocuments.Print(reawrdedCarsHolderSO.RewardedCarsWithRequiredLevels.ToDictionary(
        static pair => pair.Key, static pair => new CarIdName(pair.Value.value, CarsPrefabsContainer.Instance.GetVehicle(pair.Value)?.Name ?? "")));
}

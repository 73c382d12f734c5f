using Game.Foundation;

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
    public string featureImage { get; init; } = "";
    public StringLocalized featureTitleLocal { get; init; } = new();
    public StringLocalized featureDescriptionLocal { get; init; } = new();
}

public sealed class GameBalanceFeatureElementSO : FeatureElementSO
{
    public const string BalanceId = "io.korvane.gamebalance";

    public float CarsPriceCoefficient { get; set; } = 1;

    public static float CurrentCarsPriceCoefficient =>
        FeaturesManager.Instance.CheckID(BalanceId)?.feature is GameBalanceFeatureElementSO balance ? balance.CarsPriceCoefficient : 1;
}

namespace Game.Vehicles;

/// <summary>Rules for getting in and out.</summary>
public sealed class EnterExitSettings : DataAsset
{
    private static EnterExitSettings? _instance;

    public static EnterExitSettings instance => _instance ??= DataAssets.First<EnterExitSettings>() ?? new EnterExitSettings();

    /// <summary>Engines go on running in a car that the hero left.</summary>
    public bool keepEnginesAlive { get; init; } = true;

    /// <summary>Kilometres an hour; the player can't get out of a faster car.</summary>
    public float enterExitSpeedLimit { get; init; } = 20;
}

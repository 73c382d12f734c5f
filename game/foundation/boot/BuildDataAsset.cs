namespace Game.Foundation;

/// <summary>Which game this is, for a player who reports a fault.</summary>
public sealed class BuildDataAsset : SingletonAsset<BuildDataAsset>
{
    public string GameVersion { get; init; } = "";
    public string BuildNumber { get; init; } = "";
}

/*
 * Holds the version and build number, both as text.
 */
namespace Game.Content;

public static class Build
{
    [AssetName("Build Data DataAsset")]
    public static BuildDataAsset Data { get; } = new() { GameVersion = "0.1", BuildNumber = "1" };
}

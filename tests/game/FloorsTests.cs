using System.Text.RegularExpressions;
using Engine.Platform;

namespace Tests.Game;

/// <summary>The folders of the game stand on floors. Each knows its neighbours and what is below, never what is above.</summary>
public sealed partial class FloorsTests
{
    private static readonly string[][] Floors =
    [
        ["foundation", "world", "content", "saves"],
        // What every feature uses, and what the player always has in hand.
        ["services", "hud", "menus", "avatar", "vehicles"],
        ["city", "navigation", "progression", "missions", "ads", "diary"],
        ["minigames", "racing", "boxing", "shooter", "tankwars"],
        ["testing", "stages"],
    ];

    /// <summary>Scripts and cheats reach in from anywhere, and are told things from anywhere.</summary>
    private const string KnownToAll = "testing";

    private static readonly string[] MayLookUp =
    [
        // The saved game consists of the features' own records, and says so when the disk refuses it.
        "SaveData", "PlayerData", "SaveDataManager",
        // The event log hears of the language, and of how long loading took.
        "LocalizationResource", "LoadingScreen",
        // An optional part of the game names the data that it tunes.
        "FeatureElements", "FeatureElementSO", "DataTests",
        // Coins, gems and level always stand on the screen; news wait there until he has time, whatever he does.
        "GameHud", "CurrencyCounter", "LevelBar", "Moments",
        // The buttons for fingers change with what he sits in, and go when he is exhausted.
        "UIMobileControlsManager",
        // His cars are handed over as all that he buys, stand at his houses, are whole when the police let him go, and are refilled by a sponsor.
        "VehiclesInGameHandler", "FakeCarsHandler", "VehicleHealth", "VehicleFuel_UIController",
        // A car out of the sea faces the way that the player was led.
        "CarRecovery",
        // The story counts races and aliens, too; feats count the stunts that are scored.
        "StoryDeeds", "GameplayAchievementManager",
    ];

    [Fact]
    public void Nobody_knows_what_is_on_the_floors_above()
    {
        var game = Path.Combine(AssetFolder.Root, "..", "game");
        var lookingUp = (
            from floor in Enumerable.Range(0, Floors.Length)
            from folder in Floors[floor]
            where folder != "content" // names the types that it describes
            from file in Directory.GetFiles(Path.Combine(game, folder), "*.cs", SearchOption.AllDirectories)
            from Match use in Usings().Matches(File.ReadAllText(file))
            let used = use.Groups[1].Value.ToLowerInvariant()
            where used != KnownToAll && Array.FindIndex(Floors, names => names.Contains(used)) > floor
            select (File: Path.GetFileNameWithoutExtension(file), Uses: used)).ToArray();

        var unexplained = lookingUp.Where(static use => !MayLookUp.Contains(use.File)).Select(static use => $"{use.File} knows {use.Uses}, which stands above it").ToArray();
        Assert.Empty(unexplained);
        // An exception that has become needless goes.
        Assert.Empty(MayLookUp.Except(lookingUp.Select(static use => use.File)));
    }

    [Fact]
    public void Each_folder_stands_on_a_floor()
    {
        var folders = Directory.GetDirectories(Path.Combine(AssetFolder.Root, "..", "game")).Select(static path => Path.GetFileName(path)!);
        Assert.Empty(folders.Except(["bin", "obj", .. Floors.SelectMany(static names => names)]));
    }

    [GeneratedRegex(@"^using (?:\w+ = )?Game\.(\w+)", RegexOptions.Multiline)]
    private static partial Regex Usings();
}

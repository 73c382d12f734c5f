using System.Text.RegularExpressions;
using Engine.Platform;

namespace Tests.Game;

public sealed partial class FloorsTests
{
    private static readonly string[] MayBeUsed = ["Foundation", "Content", "Services", "Saves", "World"];

    /// <summary>All features stand on these two folders, which therefore know none of them.</summary>
    [Theory]
    [InlineData("foundation")]
    [InlineData("world")]
    public void The_ground_floor_knows_nothing_of_the_rooms_above(string folder)
    {
        var files = Directory.GetFiles(Path.Combine(AssetFolder.Root, "..", "game", folder), "*.cs", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        var above = from file in files
            from Match use in Usings().Matches(File.ReadAllText(file))
            where !MayBeUsed.Contains(use.Groups[1].Value)
            select $"{Path.GetFileName(file)} uses {use.Groups[1].Value}";
        Assert.Empty(above);
    }

    [GeneratedRegex(@"^using Game\.(\w+)", RegexOptions.Multiline)]
    private static partial Regex Usings();
}

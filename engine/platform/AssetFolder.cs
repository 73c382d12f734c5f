namespace Engine.Platform;

/// <summary>Finds the files that ship with the game, whether it runs from the sources or from an installed folder.</summary>
public static class AssetFolder
{
    public static string Root { get; set; } = Locate();

    public static string PathOf(string relative) => Path.Combine(Root, relative);

    private static string Locate()
    {
        foreach (var start in new[] { AppContext.BaseDirectory, Environment.CurrentDirectory })
            for (var folder = new DirectoryInfo(start); folder is not null; folder = folder.Parent)
                if (File.Exists(Path.Combine(folder.FullName, "assets", "palette.json")))
                    return Path.Combine(folder.FullName, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }
}

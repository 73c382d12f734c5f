using System.Text.Json;

namespace Engine.UI;

/// <summary>The one look of all screens: colours by their name in the palette, text styles and boxes.</summary>
public static class Theme
{
    private static readonly Lazy<Dictionary<string, Color>> _palette = new(LoadPalette);

    public static Color Colour(string name) =>
        _palette.Value.TryGetValue(name, out var colour) ? colour
        : throw new ArgumentException($"The palette has no colour \"{name}\".");

    public static readonly Color Ink = Colour("ui_ink");
    public static readonly Color Paper = Colour("ui_panel");
    public static readonly Color Primary = Colour("ui_primary");
    public static readonly Color Accent = Colour("ui_accent");
    public static readonly Color Danger = Colour("ui_danger");
    public static readonly Color Gold = Colour("ui_gold");
    public static readonly Color Gem = Colour("ui_gem");
    public static readonly Color Xp = Colour("ui_xp");
    public static readonly Color Quiet = Ink.Mix(Paper, 0.45f);

    private static Dictionary<string, Color> LoadPalette()
    {
        using var file = File.OpenRead(UiFiles.Path("palette.json"));
        return JsonSerializer.Deserialize<Dictionary<string, string>>(file)!
            .ToDictionary(entry => entry.Key, entry => Color.Parse(entry.Value));
    }
}

/// <summary>Where the typeface, the icons and the palette lie, whatever folder the game was started from.</summary>
public static class UiFiles
{
    private static readonly Lazy<string> _root = new(Find);

    public static string Path(params ReadOnlySpan<string> parts) =>
        System.IO.Path.Combine([_root.Value, .. parts]);

    private static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = System.IO.Path.GetDirectoryName(folder))
        {
            var assets = System.IO.Path.Combine(folder, "assets");
            if (File.Exists(System.IO.Path.Combine(assets, "palette.json"))) return assets;
        }
        throw new DirectoryNotFoundException("The folder \"assets\" with palette.json was not found above the program.");
    }
}

using Engine.Rendering;

namespace Engine.UI;

/// <summary>The colours of all screens, by their part in the palette.</summary>
public static class Theme
{
    public static readonly Color Ink = Colour("ui_ink");
    public static readonly Color Paper = Colour("ui_panel");
    public static readonly Color Primary = Colour("ui_primary");
    public static readonly Color Accent = Colour("ui_accent");
    public static readonly Color Danger = Colour("ui_danger");
    public static readonly Color Gold = Colour("ui_gold");
    public static readonly Color Gem = Colour("ui_gem");
    public static readonly Color Xp = Colour("ui_xp");

    /// <summary>For what can't be used now, and for what stays behind.</summary>
    public static readonly Color Quiet = Ink.Mix(Paper, 0.62f);

    public static Color Colour(string paletteName)
    {
        var shown = Colours.Srgb(paletteName) * 255;
        return new((byte)MathF.Round(shown.X), (byte)MathF.Round(shown.Y), (byte)MathF.Round(shown.Z));
    }
}

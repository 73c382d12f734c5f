using Engine.Platform;
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine.UI;

/// <summary>The game's typeface in three weights, or a system font that knows Arabic where it was not fetched.</summary>
public sealed class Fonts : FontMapper
{
    private static readonly (int Weight, string File)[] Faces =
        [(600, "Cairo_600SemiBold.ttf"), (700, "Cairo_700Bold.ttf"), (900, "Cairo_900Black.ttf")];

    private readonly Dictionary<int, SKTypeface> _loaded = [];

    public static Fonts Shared { get; } = new();

    private Fonts() => Default = this;

    public SKTypeface Get(int weight)
    {
        if (_loaded.TryGetValue(weight, out var typeface)) return typeface;
        var nearest = Faces.MinBy(face => Math.Abs(face.Weight - weight));
        return _loaded[weight] = SKTypeface.FromFile(AssetFolder.PathOf($"fonts/{nearest.File}")) ?? SystemFont(weight);
    }

    /// <summary>What the typeface itself leaves from one line to the next, in letter sizes.</summary>
    public float NaturalLineHeight(int weight)
    {
        using var font = new SKFont(Get(weight), 1);
        return font.Metrics.Descent - font.Metrics.Ascent + font.Metrics.Leading;
    }

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Get(style.FontWeight);

    private static SKTypeface SystemFont(int weight)
    {
        const int ArabicLetter = 0x0645;
        var bold = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return SKFontManager.Default.MatchCharacter(null, bold, ["ar"], ArabicLetter) ?? SKTypeface.Default;
    }
}

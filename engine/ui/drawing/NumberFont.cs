/*
 * Measures single characters of a text style so that numbers can be laid out and painted one
 * character at a time. Get shares an instance between styles of equal size, weight and line
 * height, since colour and outline change no measure here. The constructor has to set the font
 * before it looks for the widest digit, because Width measures with it.
 */
using SkiaSharp;

namespace Engine.UI;

/// <summary>The measures of the digits in one text style.</summary>
internal sealed class NumberFont
{
    private static readonly Dictionary<(float, int, float), NumberFont> Known = [];

    private readonly Dictionary<char, float> _widths = [];
    private readonly float _digitWidth;

    public static NumberFont Get(TextStyle style)
    {
        var key = (style.Size, style.Weight, style.LineHeight);
        return Known.TryGetValue(key, out var font) ? font : Known[key] = new(style);
    }

    private NumberFont(TextStyle style)
    {
        Font = new SKFont(Fonts.Shared.Get(style.Weight), style.Size) { Subpixel = true, Hinting = SKFontHinting.None };
        for (var digit = '0'; digit <= '9'; digit++) _digitWidth = MathF.Max(_digitWidth, Width(digit));
        var metrics = Font.Metrics;
        Height = style.Size * style.LineHeight;
        // Centres the capitals in the line: height 60 and cap height 28 put the baseline at 44,
        // with letters from 16 to 44.
        Baseline = Height / 2 + metrics.CapHeight / 2;
    }

    public SKFont Font { get; }
    public float Height { get; }
    public float Baseline { get; }

    public float Advance(char character) => char.IsAsciiDigit(character) ? _digitWidth : Width(character);

    /// <summary>Narrow digits stand in the middle of their place.</summary>
    public float Indent(char character) => char.IsAsciiDigit(character) ? (_digitWidth - Width(character)) / 2 : 0;

    private float Width(char character) =>
        _widths.TryGetValue(character, out var width) ? width : _widths[character] = Font.MeasureText(character.ToString());
}

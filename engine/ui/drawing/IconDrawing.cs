using System.Globalization;
using SkiaSharp;

namespace Engine.UI;

/// <summary>
/// Icons are small drawings in assets/icons, on a field of 64 by 64. One shape a line, painted from back to front:
/// <code>
/// ui_gold circle 32 32 24              centre, radius
/// white   box 10 12 44 30 6            left, top, width, height, corner
/// white   path M10 10 L20 20 Z         as in SVG
/// ui_ink  line 4 M10 10 L20 20         width, then the path; round ends
/// white   soft 4 M10 10 L20 20 Z       a filled path with its corners rounded
/// turn -15                             turns what follows about the middle
/// </code>
/// A colour may be lightened or darkened ("ui_gold+30", "ui_gold-20") or be translucent ("white*40").
/// The whole drawing gets one strong outline with a drop edge, which is what makes a family of them.
/// </summary>
public sealed class IconDrawing
{
    private const float Field = 64;
    private const float Outline = 3.4f;
    private const float Drop = 2.2f;

    private readonly record struct Layer(Color Colour, SKPath Shape);

    private readonly List<Layer> _layers;

    private IconDrawing(List<Layer> layers) => _layers = layers;

    /// <param name="plain">Without the outline, as a white shape to be tinted.</param>
    public void Paint(SKCanvas canvas, int pixels, bool plain)
    {
        canvas.Scale(pixels / Field);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (!plain)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = Outline * 2;
            paint.Color = Theme.Ink.ToSkia();
            foreach (var drop in (ReadOnlySpan<float>)[Drop, 0])
            {
                canvas.Save();
                canvas.Translate(0, drop);
                foreach (var layer in _layers)
                {
                    if (layer.Colour.A == 255) canvas.DrawPath(layer.Shape, paint);
                }
                canvas.Restore();
            }
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var layer in _layers)
        {
            paint.Color = (plain ? Color.White : layer.Colour).ToSkia();
            canvas.DrawPath(layer.Shape, paint);
        }
    }

    public static IconDrawing Read(string file)
    {
        var layers = new List<Layer>();
        var turn = SKMatrix.Identity;
        foreach (var line in File.ReadLines(file))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "turn")
            {
                turn = SKMatrix.CreateRotationDegrees(Number(words[1]), Field / 2, Field / 2);
                continue;
            }
            var shape = Shape(words);
            shape.Transform(turn);
            layers.Add(new(ParseColour(words[0]), shape));
        }
        return new(layers);
    }

    private static SKPath Shape(string[] words)
    {
        using var builder = new SKPathBuilder();
        switch (words[1])
        {
            case "circle":
                builder.AddCircle(Number(words[2]), Number(words[3]), Number(words[4]));
                return builder.Detach();
            case "box":
                var (x, y) = (Number(words[2]), Number(words[3]));
                var corner = words.Length > 6 ? Number(words[6]) : 0;
                builder.AddRoundRect(new(x, y, x + Number(words[4]), y + Number(words[5])), corner, corner);
                return builder.Detach();
            case "path":
                return SKPath.ParseSvgPathData(string.Join(' ', words[2..]));
            case "line" or "soft":
                using (var pen = new SKPaint
                {
                    Style = words[1] == "soft" ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Stroke,
                    StrokeWidth = Number(words[2]),
                    StrokeCap = SKStrokeCap.Round,
                    StrokeJoin = SKStrokeJoin.Round,
                })
                using (var path = SKPath.ParseSvgPathData(string.Join(' ', words[3..])))
                {
                    return pen.GetFillPath(path);
                }
            default:
                throw new FormatException($"An icon has no shape \"{words[1]}\".");
        }
    }

    private static Color ParseColour(string word)
    {
        var change = word.AsSpan().IndexOfAny('+', '-', '*');
        if (change < 0) return Theme.Colour(word);
        var colour = Theme.Colour(word[..change]);
        var amount = Number(word[(change + 1)..]) / 100;
        return word[change] switch
        {
            '+' => colour.Lighter(amount),
            '-' => colour.Darker(amount),
            _ => colour.Fade(amount),
        };
    }

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}

/*
 * Measures a text once and can then paint it or hand out its letters as one shape. Plain numbers
 * and empty texts get only a size and leave Block null; other texts are broken into lines by a
 * TextBlock. TextPainter tells the two ways of drawing apart by that null, and stores the finished
 * sprite and its scale back into the layout.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine.UI;

/// <summary>A text that was measured and broken into lines, with the picture it was painted into.</summary>
public sealed class TextLayout
{
    internal TextLayout(string number, TextStyle style)
    {
        (Text, Style) = (number, style);
        var font = NumberFont.Get(style);
        var width = 0f;
        foreach (var character in number) width += font.Advance(character);
        Size = new(width, font.Height);
    }

    internal TextLayout(string text, TextStyle style, float maxWidth, TextAlign align, bool rightToLeft)
    {
        (Text, Style, MaxWidth) = (text, style, maxWidth);
        if (text.Length == 0)
        {
            // An empty text still has the height of a line, so its place does not collapse.
            Size = new(0, NumberFont.Get(style).Height);
            return;
        }
        // The range starts at Hebrew and runs on through Arabic, so it covers more than the
        // variable's name says. A single such letter anywhere makes the whole block run from right
        // to left.
        var arabic = text.AsSpan().IndexOfAnyInRange('\u0590', '\u08FF') >= 0;
        // Start and End follow the rightToLeft argument and not the script found above: Start is
        // left when it is false and right when it is true. An infinite width becomes null, which
        // means no wrapping.
        Block = new TextBlock
        {
            BaseDirection = arabic ? TextDirection.RTL : TextDirection.LTR,
            MaxWidth = float.IsFinite(maxWidth) ? maxWidth : null,
            Alignment = (align, rightToLeft) switch
            {
                (TextAlign.Centre, _) => TextAlignment.Center,
                (TextAlign.Start, false) or (TextAlign.End, true) => TextAlignment.Left,
                _ => TextAlignment.Right,
            },
        };
        Markup.AddTo(Block, text, style);
        Size = new(MathF.Ceiling(Block.MeasuredWidth), Block.MeasuredHeight);
        Left = Block.MeasuredPadding.Left;
    }

    public string Text { get; }
    public TextStyle Style { get; }
    public Vector2 Size { get; }

    internal TextBlock? Block { get; }
    internal float MaxWidth { get; }

    /// <summary>Where the longest line begins inside the width that was offered.</summary>
    internal float Left { get; }
    internal Sprite? Sprite { get; set; }
    internal float SpriteScale { get; set; }

    /// <summary>
    /// Paints the letters as shapes: every outline first and every face after, so that no outline cuts a neighbour.
    /// </summary>
    internal void Paint(SKCanvas canvas, TextBlock block)
    {
        // The list is needed because the shapes are used twice, for backdrops and for faces. A
        // lazy query would build them again for the second loop and leave the first set
        // undisposed.
        var runs = block.Lines.SelectMany(line => line.Runs)
            // The end of a line is no letter, though typefaces have a box for it.
            .Where(run => run.RunKind != FontRunKind.TrailingWhitespace).Select(run => (run.Style.TextColor, Shape: ShapeOf(run))).ToList();
        using var paint = new SKPaint { IsAntialias = true };
        if (Style.OutlineWidth > 0 || Style.Drop > 0)
        {
            foreach (var (_, shape) in runs) PaintBackdrop(canvas, Style, shape);
        }
        foreach (var (colour, shape) in runs)
        {
            paint.Color = colour;
            canvas.DrawPath(shape, paint);
            // The faces are the last use of a shape, so it can be released here but not in the
            // backdrop loop.
            shape.Dispose();
        }
    }

    /// <summary>All letters as shapes, whatever their colours.</summary>
    internal SKPath Shape()
    {
        using var whole = new SKPathBuilder();
        // Without a block there are no runs, and the result is an empty path.
        foreach (var run in Block?.Lines.SelectMany(static line => line.Runs).Where(static run => run.RunKind != FontRunKind.TrailingWhitespace) ?? [])
        {
            using var shape = ShapeOf(run);
            whole.AddPath(shape);
        }
        return whole.Detach();
    }

    private static SKPath ShapeOf(FontRun run)
    {
        using var shape = new SKPathBuilder();
        using var font = new SKFont(run.Typeface, run.Style.FontSize) { Subpixel = true, Hinting = SKFontHinting.None };
        for (var i = 0; i < run.Glyphs.Length; i++)
        {
            using var glyph = font.GetGlyphPath(run.Glyphs[i]);
            // Glyph paths start at their own origin and must be moved to their place in the block.
            // A glyph without an outline gives null and is left out.
            if (glyph is not null) shape.AddPath(glyph, run.GlyphPositions[i].X, run.GlyphPositions[i].Y);
        }
        return shape.Detach();
    }

    internal static void PaintBackdrop(SKCanvas canvas, TextStyle style, SKPath shape)
    {
        // Half of a stroke falls inside the letter, so the width is doubled: an outline of 3 needs
        // a stroke of 6 to show 3 outside.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = style.Outline.ToSkia(),
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = style.OutlineWidth * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(shape, paint);
        if (style.Drop <= 0) return;
        canvas.Save();
        // The second copy lies lower by the drop, which makes the outline thicker at the bottom
        // edge.
        canvas.Translate(0, style.Drop);
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }
}

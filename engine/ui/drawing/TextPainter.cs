/*
 * Chooses between two ways of drawing a text. Lay makes a layout without a block for plain
 * numbers, and Draw sets those from cached glyph sprites; other texts become one sprite that the
 * layout itself remembers. Sprites are painted at the painter's resting scale and again when that
 * scale changes or the atlas has wiped them. Every sprite has a margin around its letters, which
 * drawing subtracts again.
 */
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine.UI;

/// <summary>
/// Texts in every script, each painted once and kept. Plain numbers are put together from single digits instead, all of
/// the same width, so that a running counter neither paints nor trembles.
/// </summary>
public sealed class TextPainter(Atlas atlas)
{
    private const string NumberCharacters = "0123456789.,:+-−×x/% ";

    private readonly record struct TextKey(string Text, TextStyle Style, float MaxWidth, TextAlignment Alignment, float Scale);
    /// <summary>
    /// The whole style is part of the key, since its colours are painted into the glyph, unlike the
    /// measures in NumberFont.
    /// </summary>
    private readonly record struct GlyphKey(char Character, TextStyle Style, float Scale, bool Backdrop);

    private readonly Dictionary<GlyphKey, Sprite> _glyphs = [];

    /// <summary>Lays a text out; <paramref name="maxWidth"/> of infinity keeps it on one line.</summary>
    public static TextLayout Lay(string text, TextStyle style, float maxWidth, TextAlign align, bool rightToLeft)
    {
        // One other character is enough to leave this path: "1,250" is a number, "12 km" is not.
        // Numbers ignore maxWidth and align and stay on one line.
        if (text.Length > 0 && text.AsSpan().IndexOfAnyExcept(NumberCharacters) < 0) return new(text, style);
        return new(text, style, maxWidth, align, rightToLeft);
    }

    /// <summary>Draws the text with the top left of its lines at a point.</summary>
    public void Draw(Painter painter, TextLayout layout, Vector2 at, Color tint)
    {
        if (layout.Text.Length == 0) return;
        var scale = painter.PixelsPerUnit;
        if (layout.Block is not { } block)
        {
            // All backdrops go first, so that the outline of a digit does not cover the face of
            // the one before it.
            if (layout.Style.OutlineWidth > 0 || layout.Style.Drop > 0) DrawGlyphs(painter, layout, at, tint, backdrop: true);
            DrawGlyphs(painter, layout, at, tint, backdrop: false);
            return;
        }

        // A layout that is kept between frames goes straight to its sprite, without building a key
        // or asking the atlas.
        if (layout.Sprite is not { Valid: true } || layout.SpriteScale != scale) PaintText(layout, block, scale);
        painter.Sprite(layout.Sprite!, at - new Vector2(Margin(layout.Style)), tint);
    }

    private void PaintText(TextLayout layout, TextBlock block, float scale)
    {
        var margin = Margin(layout.Style);
        var key = new TextKey(layout.Text, layout.Style, layout.MaxWidth, block.Alignment, scale);
        layout.Sprite = atlas.Get(key, Pixels(layout.Size.X), Pixels(layout.Size.Y), canvas =>
        {
            canvas.Scale(scale);
            // The block places its lines inside the width offered. Taking Left away brings the
            // longest line to the margin: a line of 80 set right in 200 has Left 120, and the
            // sprite need only be 80 wide plus margins.
            canvas.Translate(margin - layout.Left, margin);
            layout.Paint(canvas, block);
        });
        layout.SpriteScale = scale;

        int Pixels(float units) => (int)MathF.Ceiling((units + 2 * margin) * scale) + 1;
    }

    private void DrawGlyphs(Painter painter, TextLayout layout, Vector2 at, Color tint, bool backdrop)
    {
        var (style, scale) = (layout.Style, painter.PixelsPerUnit);
        var margin = Margin(style);
        var font = NumberFont.Get(style);
        var x = at.X - margin;
        foreach (var character in layout.Text)
        {
            if (character != ' ') painter.Sprite(Glyph(character, style, scale, backdrop), new Vector2(x, at.Y - margin), tint);
            // Spaces draw nothing but still move the pen on.
            x += font.Advance(character);
        }
    }

    private Sprite Glyph(char character, TextStyle style, float scale, bool backdrop)
    {
        var key = new GlyphKey(character, style, scale, backdrop);
        return _glyphs.TryGetValue(key, out var known) && known.Valid ? known : PaintGlyph(key);
    }

    private Sprite PaintGlyph(GlyphKey key)
    {
        var (character, style, scale, backdrop) = key;
        var font = NumberFont.Get(style);
        var margin = Margin(style);
        // With an advance of 20, a margin of 10 and a scale of 1.5 this is 40 * 1.5 + 1 = 61
        // pixels.
        var width = (int)MathF.Ceiling((font.Advance(character) + 2 * margin) * scale) + 1;
        var height = (int)MathF.Ceiling((font.Height + 2 * margin) * scale) + 1;
        return _glyphs[key] = atlas.Get(key, width, height, canvas =>
        {
            canvas.Scale(scale);
            // A text path starts at the left end of its baseline, so the pen moves down by the
            // baseline and past the indent of a narrow digit.
            canvas.Translate(margin + font.Indent(character), margin + font.Baseline);
            using var path = font.Font.GetTextPath(character.ToString());
            if (backdrop) TextLayout.PaintBackdrop(canvas, style, path);
            else
            {
                using var paint = new SKPaint { IsAntialias = true, Color = style.Colour.ToSkia() };
                canvas.DrawPath(path, paint);
            }
        });
    }

    /// <summary>
    /// Room for the outline, the drop and strokes that reach past the measured box: size 40,
    /// outline 3 and drop 2 give 13. Painting and drawing must use the same margin, or the text
    /// shifts.
    /// </summary>
    private static float Margin(TextStyle style) => style.OutlineWidth + style.Drop + style.Size * 0.2f;
}

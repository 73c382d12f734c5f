/*
 * Draws rounded boxes of any size as up to nine quads cut from one small painted patch. Draw
 * limits the radius, gets the patch for that style and scale, and stretches only its middle row
 * and column, so corners and outline keep their thickness. Get reuses a patch while its sprite is
 * valid; otherwise PaintPatch computes the sizes and lets the atlas run Paint. Patch sizes are in
 * pixels, rectangles in units, and the scale converts between them.
 */
using SkiaSharp;

namespace Engine.UI;

/// <summary>Paints each style once, as a small patch with a middle that stretches to any size.</summary>
public sealed class BoxPainter(Atlas atlas)
{
    private const int Middle = 4;

    private readonly record struct Key(BoxStyle Style, float Scale);
    private readonly record struct Patch(Sprite Sprite, int Cap, int TopCap, int BottomCap, int Margin);

    private readonly Dictionary<Key, Patch> _patches = [];

    public void Draw(Painter painter, Rect rect, BoxStyle style, Color tint)
    {
        if (rect.Width < 0.5f || rect.Height < 0.5f) return;

        // A radius larger than the box would make the caps overlap; whole steps keep the number of patches small.
        var largest = MathF.Floor(MathF.Min(rect.Width, rect.Height - style.Drop) / 2);
        // For a box of 200 by 40 with a drop of 7, the limit is floor(33 / 2) = 16, so a radius of
        // 22 becomes 16. The changed style is part of the key and gets its own patch.
        if (style.Radius > largest) style = style with { Radius = MathF.Max(0, largest) };
        var scale = painter.PixelsPerUnit;
        var patch = Get(style, scale);

        var corner = painter.Snap(rect.Position);
        rect = new(corner, painter.Snap(new(rect.Right, rect.Bottom)) - corner);
        var margin = patch.Margin / scale;
        // Grown by the margin, so that the shadow falls outside and the box itself still fills the
        // rectangle asked for.
        rect = new(rect.X - margin, rect.Y - margin, rect.Width + 2 * margin, rect.Height + 2 * margin);
        var cap = MathF.Min(patch.Cap / scale, rect.Width / 2);
        var (top, bottom) = (patch.TopCap / scale, patch.BottomCap / scale);
        // When the caps are taller than the box, both shrink in proportion: 20 and 30 in a height
        // of 40 become 16 and 24. The middle row is then empty and skipped below.
        var squeeze = MathF.Min(1, rect.Height / (top + bottom));
        (top, bottom) = (top * squeeze, bottom * squeeze);

        Span<float> xs = [rect.X, rect.X + cap, rect.Right - cap, rect.Right];
        Span<float> ys = [rect.Y, rect.Y + top, rect.Bottom - bottom, rect.Bottom];
        var (sprite, uv) = (patch.Sprite, patch.Sprite.Uv);
        Span<float> us = [0, patch.Cap, patch.Cap + Middle, sprite.Width];
        Span<float> vs = [0, patch.TopCap, patch.TopCap + Middle, sprite.Height];
        var (perX, perY) = (uv.Width / sprite.Width, uv.Height / sprite.Height);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (width, height) = (xs[column + 1] - xs[column], ys[row + 1] - ys[row]);
                if (width <= 0.001f || height <= 0.001f) continue;
                // The stretched parts read from inside the middle, away from the caps' colours.
                var (insetX, insetY) = (column == 1 ? 1.5f : 0, row == 1 ? 1.5f : 0);
                // Of the 4 middle pixels, 1.5 are left out on each side, so one pixel's width is
                // stretched and filtering does not reach the caps.
                var part = new Rect(uv.X + (us[column] + insetX) * perX, uv.Y + (vs[row] + insetY) * perY,
                    (us[column + 1] - us[column] - 2 * insetX) * perX, (vs[row + 1] - vs[row] - 2 * insetY) * perY);
                painter.Quad(sprite.Texture, part, new(xs[column], ys[row], width, height), tint);
            }
        }
    }

    private Patch Get(BoxStyle style, float scale)
    {
        var key = new Key(style, scale);
        // The atlas may have wiped the page since, so a remembered patch counts only while its
        // sprite is valid.
        return _patches.TryGetValue(key, out var known) && known.Sprite.Valid ? known : PaintPatch(key, style, scale);
    }

    private Patch PaintPatch(Key key, BoxStyle style, float scale)
    {
        // Room for the shadow: at 18 and scale 1 the margin is 27. The shadow is shifted down 6.3
        // with a blur sigma of 7.2, which leaves 20.7 below, nearly three sigmas.
        var margin = (int)MathF.Ceiling(style.Shadow * scale * 1.5f);
        var cap = (int)MathF.Ceiling(MathF.Max(style.Radius, style.OutlineWidth + 1) * scale) + margin + 1;
        // Only the bottom cap holds the drop. Radius 22, drop 7 and no shadow at scale 1 give caps
        // of 23 and 30, and a patch of 50 by 57.
        var bottom = cap + (int)MathF.Ceiling(style.Drop * scale);
        var (width, height) = (2 * cap + Middle, cap + bottom + Middle);
        var sprite = atlas.Get(key, width, height, canvas => Paint(canvas, style, scale, new(margin, margin, width - margin, height - margin)));
        return _patches[key] = new(sprite, cap, cap, bottom, margin);
    }

    private static void Paint(SKCanvas canvas, BoxStyle style, float scale, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var radius = style.Radius * scale;
        if (style.Shadow > 0)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, style.Shadow * scale * 0.4f);
            paint.MaskFilter = blur;
            paint.Color = Theme.Ink.Fade(0.38f).ToSkia();
            var shadow = box;
            shadow.Offset(0, style.Shadow * scale * 0.35f);
            canvas.DrawRoundRect(shadow, radius, radius, paint);
            // The fills that follow must be sharp, and the filter is disposed at the end of this
            // block.
            paint.MaskFilter = null;
        }

        var outline = style.OutlineWidth * scale;
        var inside = SKRect.Inflate(box, -outline, -outline);
        var innerRadius = MathF.Max(0, radius - outline);
        // An opaque face can simply cover a box filled with the outline colour; through a
        // translucent one that colour would show, so only the ring is drawn.
        if (outline > 0 && style.Face.A == 255) Fill(box, radius, style.Outline);
        else if (outline > 0)
        {
            paint.Color = style.Outline.ToSkia();
            using SKRoundRect outer = new(box, radius), inner = new(inside, innerRadius);
            canvas.DrawRoundRectDifference(outer, inner, paint);
        }
        if (style.Drop > 0) Fill(inside, innerRadius, style.Edge);
        var face = inside;
        // The face ends higher than the edge painted under it, leaving the edge visible as a strip
        // along the bottom.
        face.Bottom -= style.Drop * scale;
        if (style.Gloss <= 0)
        {
            Fill(face, innerRadius, style.Face);
            return;
        }
        Fill(face, innerRadius, style.Face.Lighter(style.Gloss));
        // The second fill starts 3.5 units lower, so the lighter first one stays visible as a line
        // on top.
        face.Top += 3.5f * scale;
        Fill(face, MathF.Max(0, innerRadius - 1 * scale), style.Face);

        void Fill(SKRect rect, float corner, Color colour)
        {
            paint.Color = colour.ToSkia();
            canvas.DrawRoundRect(rect, corner, corner, paint);
        }
    }
}

internal static class SkiaColours
{
    public static SKColor ToSkia(this Color colour) => new(colour.R, colour.G, colour.B, colour.A);
}

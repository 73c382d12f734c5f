/*
 * Computes the effect sprites and packs them into one texture, a cell for each in the order of the
 * Sprite enum. Paint fills the sheet from Shape, which answers opacity and brightness for a point
 * of the cell; PlaceOf tells the canvas where a sprite lies. Both derive the cell from the enum's
 * number, so they must change together.
 */
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Small white shapes that effects tint.</summary>
public enum Sprite { Dot, Puff, Cloud, Ring, Star, Square, Spark, Drop, Leaf, Band, Solid, Splat, Chevron }

/// <summary>Paints all sprites into one texture, so that every effect can share a draw call.</summary>
internal static class SpriteSheet
{
    /// <summary>
    /// Four by four cells give room for 16 sprites; one more would make Paint write past the end of
    /// its array.
    /// </summary>
    private const int Columns = 4, Cell = 64, Size = Columns * Cell;

    public static (Vector2 Low, Vector2 High) PlaceOf(Sprite sprite)
    {
        var corner = new Vector2((int)sprite % Columns, (int)sprite / Columns) * Cell;
        // A pixel of margin keeps filtering from picking up the neighbouring cell. Solid shrinks
        // to the middle two pixels, from 31 to 33, far from any neighbour.
        var inset = new Vector2(sprite == Sprite.Solid ? Cell / 2f - 1 : 1);
        return ((corner + inset) / Size, (corner + new Vector2(Cell) - inset) / Size);
    }

    public static uint Paint()
    {
        var pixels = new byte[Size * Size * 4];
        foreach (var sprite in Enum.GetValues<Sprite>())
            for (var y = 0; y < Cell; y++)
                for (var x = 0; x < Cell; x++)
                {
                    var at = (((int)sprite / Columns * Cell + y) * Size + (int)sprite % Columns * Cell + x) * 4;
                    // Pixel centres run from about -0.98 to 0.98, y growing downwards: -1 is the
                    // edge that Quad puts on top.
                    var place = new Vector2(x + 0.5f, y + 0.5f) / (Cell / 2f) - Vector2.One;
                    var (opacity, light) = Shape(sprite, place);
                    // Colours are stored multiplied by opacity, as they are blended.
                    pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(Math.Clamp(opacity * light, 0, 1) * 255);
                    pixels[at + 3] = (byte)(Math.Clamp(opacity, 0, 1) * 255);
                }
        return Textures.Create(Size, Size, pixels, mipmaps: true, GL.ClampToEdge);
    }

    /// <summary>
    /// Outlines that use the angle repeat a whole number of times around, five for Star, so no seam
    /// shows where Atan2 jumps between pi and -pi.
    /// </summary>
    private static (float Opacity, float Light) Shape(Sprite sprite, Vector2 p)
    {
        var away = p.Length();
        var angle = MathF.Atan2(p.Y, p.X);
        return sprite switch
        {
            Sprite.Dot => (Soft(0.9f - away, 0.12f), 1),
            Sprite.Puff => (Soft(0.92f - away, 0.75f), 1 - 0.2f * (p.Y * 0.5f + 0.5f)),
            Sprite.Cloud => (Soft(Lumps(p), 0.35f), 1 - 0.32f * (p.Y * 0.5f + 0.5f)),
            Sprite.Ring => (Soft(0.14f - MathF.Abs(away - 0.76f), 0.1f), 1),
            Sprite.Star => (Soft(0.42f + 0.42f * MathF.Pow(MathF.Abs(MathF.Cos(angle * 2.5f + MathF.PI / 4)), 1.6f) - away, 0.08f), 1),
            Sprite.Square => (Soft(0.8f - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)), 0.06f), 1),
            Sprite.Spark => (Soft((1 - MathF.Abs(p.Y)) * 0.35f - MathF.Abs(p.X), 0.25f), 1),
            Sprite.Drop => (Soft(0.5f - new Vector2(p.X * (1.2f - p.Y * 0.55f), p.Y * 0.62f).Length(), 0.08f), 1),
            Sprite.Leaf => (Soft(0.42f * (1 - p.Y * p.Y) - MathF.Abs(p.X), 0.06f), MathF.Abs(p.X) < 0.05f ? 0.8f : 1),
            Sprite.Band => (Soft(0.96f - MathF.Abs(p.X), 0.16f), 1),
            Sprite.Splat => (Soft(0.56f + 0.16f * MathF.Sin(angle * 5 + 1) + 0.12f * MathF.Sin(angle * 9) - away, 0.06f), 1),
            Sprite.Chevron => (Soft(0.2f - MathF.Abs(p.Y + 0.25f - MathF.Abs(p.X) * 0.7f), 0.08f) * Soft(0.86f - MathF.Abs(p.X), 0.08f), 1),
            _ => (1, 1),
        };
    }

    /// <summary>A heap of balls, for thick smoke.</summary>
    private static float Lumps(Vector2 p)
    {
        // The largest depth wins, which joins the balls into one outline. They reach at most 0.52
        // + 0.4 = 0.92, within the cell.
        var inside = 0.55f - p.Length();
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + 0.4f);
            inside = MathF.Max(inside, 0.3f + 0.05f * (i % 3) - (p - new Vector2(cos, sin) * 0.52f).Length());
        }
        return inside;
    }

    /// <summary>
    /// Takes the depth behind the outline, negative outside, and is opaque from the depth edge on.
    /// Dot at 0.84 from the middle gives 0.06 / 0.12 = 0.5.
    /// </summary>
    private static float Soft(float inside, float edge) => Math.Clamp(inside / edge, 0, 1);
}

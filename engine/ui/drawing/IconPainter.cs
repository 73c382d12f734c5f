/*
 * Turns icon files and ring measures into atlas sprites, kept by the values that decide their
 * pixels. Get and Ring answer from their dictionaries while the sprite is valid; otherwise they
 * paint it through the atlas and overwrite the entry. Parsed drawings are kept apart from sprites,
 * so an icon that must be painted again is not read from disk again.
 */
using Engine.Platform;
using SkiaSharp;

namespace Engine.UI;

/// <summary>Paints icons and rings at the size in which they are shown, once each.</summary>
public sealed class IconPainter(Atlas atlas)
{
    private readonly record struct Key(string Name, int Pixels, bool Plain);

    private readonly Dictionary<string, IconDrawing> _drawings = [];
    private readonly Dictionary<Key, Sprite> _sprites = [];
    private readonly Dictionary<(float, float, float), Sprite> _rings = [];

    /// <param name="plain">Without the outline, as a white shape to be tinted.</param>
    public Sprite Get(string name, float size, float pixelsPerUnit, bool plain = false)
    {
        // Rounded up to whole pixels, so requests that end at the same count share a sprite: 20
        // units at 1.5 and 30 units at 1 both give 30.
        var key = new Key(name, (int)MathF.Ceiling(size * pixelsPerUnit), plain);
        return _sprites.TryGetValue(key, out var known) && known.Valid ? known : Paint(key);
    }

    private Sprite Paint(Key key)
    {
        return _sprites[key] = atlas.Get(key, key.Pixels, key.Pixels, canvas => Find(key.Name).Paint(canvas, key.Pixels, key.Plain));
    }

    /// <summary>A white ring to be tinted; as wide as its radius it is a disc.</summary>
    public Sprite Ring(float size, float width, float pixelsPerUnit)
    {
        var key = (size, width, pixelsPerUnit);
        return _rings.TryGetValue(key, out var known) && known.Valid ? known : PaintRing(key);
    }

    private Sprite PaintRing((float Size, float Width, float Scale) key)
    {
        var (size, width, pixelsPerUnit) = key;
        var pixels = (int)MathF.Ceiling(size * pixelsPerUnit);
        return _rings[key] = atlas.Get(key, pixels, pixels, canvas =>
        {
            var stroke = width * pixelsPerUnit;
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = stroke };
            // A stroke lies half on each side of its circle, so the radius gives up half of it: 40
            // pixels with a stroke of 6 give radius 17, whose outer edge is at 20.
            canvas.DrawCircle(pixels / 2f, pixels / 2f, (pixels - stroke) / 2, paint);
        });
    }

    private IconDrawing Find(string name)
    {
        if (_drawings.TryGetValue(name, out var known)) return known;
        var file = AssetFolder.PathOf($"icons/{name}.icon");
        if (!File.Exists(file))
        {
            Log.Warn($"There is no icon \"{name}\" in assets/icons.");
            file = AssetFolder.PathOf("icons/question.icon");
        }
        // The question mark is stored under the missing name too, so the warning comes once for
        // each name.
        return _drawings[name] = IconDrawing.Read(file);
    }
}

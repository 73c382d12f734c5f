/*
 * Draws one icon file at three sizes and hands them to the window in a single call, so that each
 * place that shows the icon can use a close size.
 */
using Engine.Platform;
using Raylib_cs;
using SkiaSharp;

namespace Engine.UI;

/// <summary>The picture by which taskbars and lists of windows know the game.</summary>
public static unsafe class WindowIcon
{
    private static readonly int[] Sizes = [24, 48, 128];

    /// <param name="name">One of the drawings in assets/icons.</param>
    public static void Show(string name)
    {
        var drawing = IconDrawing.Read(AssetFolder.PathOf($"icons/{name}.icon"));
        var pictures = stackalloc Image[Sizes.Length];
        for (var i = 0; i < Sizes.Length; i++) pictures[i] = Paint(drawing, Sizes[i]);
        Raylib.SetWindowIcons(pictures, Sizes.Length);
        // These pixels are native memory that no garbage collector frees, so each picture is
        // released by hand, after the call that reads it.
        for (var i = 0; i < Sizes.Length; i++) Raylib.UnloadImage(pictures[i]);
    }

    private static Image Paint(IconDrawing drawing, int size)
    {
        var picture = Raylib.GenImageColor(size, size, default);
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        drawing.Paint(surface.Canvas, size, plain: false);
        // Skia draws with premultiplied alpha, while Raylib's image holds straight alpha; reading
        // converts it. A row is size * 4 bytes, 96 for the smallest.
        surface.ReadPixels(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)picture.Data, size * 4, 0, 0);
        return picture;
    }
}

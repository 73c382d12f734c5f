using SkiaSharp;

namespace Engine.UI;

/// <summary>A picture from the bytes of a file, such as one that came over the network. It fills its place and loses its edges.</summary>
public sealed class Photograph(byte[] file) : Widget
{
    private Sprite? _sprite;

    /// <summary>Whether the bytes are a picture at all.</summary>
    public static bool CanRead(byte[] file)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(file));
        return codec is { Info: { Width: > 0 and <= 4096, Height: > 0 and <= 4096 } };
    }

    protected override void Paint(Painter painter)
    {
        if (_sprite is not { Valid: true })
        {
            var (width, height) = ((int)(Size.X * painter.PixelsPerUnit), (int)(Size.Y * painter.PixelsPerUnit));
            _sprite = painter.Paint(this, width, height, canvas => Draw(canvas, width, height));
        }
        painter.Quad(_sprite.Texture, _sprite.Uv, Inside, Color.White);
    }

    private void Draw(SKCanvas canvas, int width, int height)
    {
        using var picture = SKImage.FromEncodedData(file);
        if (picture is null) return;
        var scale = MathF.Max((float)width / picture.Width, (float)height / picture.Height);
        var (shownWidth, shownHeight) = (picture.Width * scale, picture.Height * scale);
        using var clip = new SKRoundRect(new SKRect(0, 0, width, height), height * 0.06f);
        canvas.ClipRoundRect(clip, antialias: true);
        canvas.DrawImage(picture, SKRect.Create((width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}

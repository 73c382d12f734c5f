using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>A picture that the game computed, for screens to show: 4 bytes a pixel, the first row is the top one.</summary>
public sealed class PixelPicture(int width, int height, byte[] pixels)
{
    private byte[]? _pixels = pixels;

    /// <summary>Goes to the graphics card when first asked for.</summary>
    public uint Texture
    {
        get
        {
            if (_pixels is null) return field;
            field = Textures.Create(width, height, _pixels, mipmaps: true, GL.ClampToEdge);
            _pixels = null;
            return field;
        }
    }
}

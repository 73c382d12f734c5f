/*
 * Uploads pixel bytes as a 2D OpenGL texture and sets its sampling. Create leaves the new texture
 * bound, and SetSampling changes whichever texture is bound to that target at the time.
 */
namespace Engine.Rendering.Gl;

internal static unsafe class Textures
{
    /// <summary>A texture of bytes with 1 or 4 channels.</summary>
    public static uint Create(int width, int height, ReadOnlySpan<byte> pixels, bool mipmaps, int wrap = GL.Repeat)
    {
        // Length alone picks the format: for 4 by 4 pixels, 16 bytes mean one channel; otherwise
        // four are read, which takes 64.
        var single = pixels.Length == width * height;
        uint id;
        GL.GenTextures(1, &id);
        GL.BindTexture(GL.Texture2D, id);
        GL.PixelStorei(GL.UnpackAlignment, 1); // rows are packed without gaps
        fixed (byte* start = pixels)
            GL.TexImage2D(GL.Texture2D, 0, single ? GL.R8 : GL.Rgba8, width, height, 0, single ? GL.Red : GL.Rgba, GL.UnsignedByte, start);
        GL.PixelStorei(GL.UnpackAlignment, 4);
        if (mipmaps)
            GL.GenerateMipmap(GL.Texture2D);
        // A mipmap filter on a texture without its smaller levels would leave it incomplete.
        SetSampling(mipmaps ? GL.LinearMipmapLinear : GL.Linear, GL.Linear, wrap);
        return id;
    }

    public static void SetSampling(int small, int large, int wrap)
    {
        GL.TexParameteri(GL.Texture2D, GL.MinFilter, small);
        GL.TexParameteri(GL.Texture2D, GL.MagFilter, large);
        GL.TexParameteri(GL.Texture2D, GL.WrapS, wrap);
        GL.TexParameteri(GL.Texture2D, GL.WrapT, wrap);
    }
}

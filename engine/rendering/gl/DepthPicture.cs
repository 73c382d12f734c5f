/*
 * Makes a depth texture that compares as it is sampled, and a framebuffer that draws into it.
 * Begin empties one square and aims drawing at it, while Copy fills a square with the depths of
 * another picture, to which later drawing adds. Both leave this picture's framebuffer bound.
 */
namespace Engine.Rendering.Gl;

/// <summary>A picture of distances alone, which shaders compare with as a shadow map.</summary>
internal sealed unsafe class DepthPicture : IDisposable
{
    private readonly uint _frame;

    public uint Texture { get; }

    public DepthPicture(int width, int height)
    {
        uint id;
        GL.GenTextures(1, &id);
        Texture = id;
        GL.BindTexture(GL.Texture2D, id);
        GL.TexImage2D(GL.Texture2D, 0, GL.DepthComponent16, width, height, 0, GL.DepthComponent, GL.UnsignedInt, null);
        Textures.SetSampling(GL.Linear, GL.Linear, GL.ClampToEdge);
        GL.TexParameteri(GL.Texture2D, GL.CompareMode, GL.CompareRefToTexture);
        // A sampler gives 1 where the reference is at most the stored depth: 0.4 against 0.5
        // passes, 0.6 fails.
        GL.TexParameteri(GL.Texture2D, GL.CompareFunc, (int)GL.LessOrEqual);
        GL.GenFramebuffers(1, &id);
        _frame = id;
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.FramebufferTexture2D(GL.Framebuffer, GL.DepthAttachment, GL.Texture2D, Texture, 0);
        // Without a colour attachment, colour output has to be off, or the framebuffer counts as
        // incomplete.
        GL.DrawBuffer(GL.Zero);
        GL.ReadBuffer(GL.Zero);
    }

    /// <summary>Empties a square of the picture and draws into it.</summary>
    public void Begin(int left, int top, int size)
    {
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.Viewport(left, top, size, size);
        GL.Enable(GL.ScissorTest);
        // A clear ignores the viewport but keeps to the scissor, which spares the neighbouring
        // squares.
        GL.Scissor(left, top, size, size);
        GL.Clear(GL.DepthBufferBit);
        GL.Disable(GL.ScissorTest);
    }

    /// <summary>Lays a copy of another picture into this one, and draws on there.</summary>
    public void Copy(DepthPicture other, int left, int size)
    {
        GL.BindFramebuffer(GL.ReadFramebuffer, other._frame);
        GL.BindFramebuffer(GL.DrawFramebuffer, _frame);
        // Depth can be copied with Nearest alone. With left and size both 1024, the square lands
        // on columns 1024 to 2047.
        GL.BlitFramebuffer(0, 0, size, size, left, 0, left + size, size, GL.DepthBufferBit, (uint)GL.Nearest);
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.Viewport(left, 0, size, size);
    }

    public void Dispose()
    {
        var (frame, texture) = (_frame, Texture);
        GL.DeleteFramebuffers(1, &frame);
        GL.DeleteTextures(1, &texture);
    }
}

/*
 * Keeps a colour texture in one framebuffer and, when several samples are asked for, draws into a
 * second one with multisampled storage. The order is Bind, drawing, Resolve, and then reading
 * Texture or calling ShowInWindow. With one sample, drawing goes straight into the texture and
 * Resolve has nothing to do.
 */
namespace Engine.Rendering.Gl;

/// <summary>A picture that can be drawn into and then read as a texture.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    /// <summary>
    /// The smooth pair stays 0 with one sample, and _depth stays 0 without depth.
    /// </summary>
    private readonly uint _frame, _smoothFrame, _depth, _smoothColour;

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Texture { get; }

    public RenderTarget(int width, int height, int samples = 1, bool depth = true)
    {
        (Width, Height, Samples) = (Math.Max(1, width), Math.Max(1, height), samples);
        uint id;
        GL.GenTextures(1, &id);
        Texture = id;
        GL.BindTexture(GL.Texture2D, id);
        GL.TexImage2D(GL.Texture2D, 0, GL.Rgba8, Width, Height, 0, GL.Rgba, GL.UnsignedByte, null);
        Textures.SetSampling(GL.Linear, GL.Linear, GL.ClampToEdge);

        GL.GenFramebuffers(1, &id);
        _frame = id;
        GL.BindFramebuffer(GL.Framebuffer, _frame);
        GL.FramebufferTexture2D(GL.Framebuffer, GL.ColorAttachment0, GL.Texture2D, Texture, 0);
        if (samples > 1)
        {
            GL.GenFramebuffers(1, &id);
            _smoothFrame = id;
            GL.BindFramebuffer(GL.Framebuffer, _smoothFrame);
            _smoothColour = Attach(GL.ColorAttachment0, GL.Rgba8);
        }
        // Attach works on the framebuffer bound last, so depth joins the smooth one if there is
        // one, and otherwise _frame: the same that Bind chooses.
        if (depth)
            _depth = Attach(GL.DepthAttachment, GL.DepthComponent24);
        if (GL.CheckFramebufferStatus(GL.Framebuffer) != GL.FramebufferComplete)
            throw new Engine.Platform.WindowException("The graphics driver cannot draw into pictures of this kind.");
        GL.BindFramebuffer(GL.Framebuffer, 0);
    }

    /// <summary>A plain target of the wanted size: the old one if it fits.</summary>
    public static RenderTarget Reuse(RenderTarget? old, int width, int height)
    {
        // Sizes are raised to 1 as in the constructor; otherwise a wish for 0 by 0 would never
        // equal the 1 by 1 target, and each call would build anew.
        if (old is not null && (old.Width, old.Height) == (Math.Max(1, width), Math.Max(1, height)))
            return old;
        // The old target is gone after this, so the caller must go on with the returned one.
        old?.Dispose();
        return new RenderTarget(width, height, depth: false);
    }

    public void Bind()
    {
        GL.BindFramebuffer(GL.Framebuffer, Samples > 1 ? _smoothFrame : _frame);
        GL.Viewport(0, 0, Width, Height);
    }

    /// <summary>Brings the samples of each pixel together, after which the texture is current.</summary>
    public void Resolve()
    {
        if (Samples <= 1)
            return;
        GL.BindFramebuffer(GL.ReadFramebuffer, _smoothFrame);
        GL.BindFramebuffer(GL.DrawFramebuffer, _frame);
        // Samples can be merged only between rectangles of equal size.
        GL.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, GL.ColorBufferBit, (uint)GL.Nearest);
    }

    /// <summary>Stretches the picture over the window.</summary>
    public void ShowInWindow(int width, int height)
    {
        GL.BindFramebuffer(GL.ReadFramebuffer, _frame);
        GL.BindFramebuffer(GL.DrawFramebuffer, 0);
        // Reads the single-sample picture, so Resolve has to come first when there are several
        // samples. Linear smooths the change of size.
        GL.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, GL.ColorBufferBit, (uint)GL.Linear);
    }

    private uint Attach(uint place, int format)
    {
        uint id;
        GL.GenRenderbuffers(1, &id);
        GL.BindRenderbuffer(GL.Renderbuffer, id);
        GL.RenderbufferStorageMultisample(GL.Renderbuffer, Samples > 1 ? Samples : 0, (uint)format, Width, Height);
        GL.FramebufferRenderbuffer(GL.Framebuffer, place, GL.Renderbuffer, id);
        return id;
    }

    public void Dispose()
    {
        // Names that were never made are 0, which the driver skips.
        var buffers = stackalloc uint[] { _depth, _smoothColour };
        GL.DeleteRenderbuffers(2, buffers);
        var frames = stackalloc uint[] { _frame, _smoothFrame };
        GL.DeleteFramebuffers(2, frames);
        var texture = Texture;
        GL.DeleteTextures(1, &texture);
    }
}

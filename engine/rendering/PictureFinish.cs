/*
 * Runs full-screen passes over a drawn picture. For the window, a picture with one sample is
 * smoothed and graded in a single pass at its own size and then stretched, while a multisampled
 * one is graded straight into the window. ShowIn smooths and copies into another target without
 * glow, and Through redraws with any shader. Each entry point turns the depth test off and leaves
 * it on at the end, whatever it was before.
 */
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Brings the finished picture to where it is shown: smooth edges, size, glow, colour grade.</summary>
internal sealed unsafe class PictureFinish
{
    private const float Vignette = 0.32f, Shine = 0.55f;

    private readonly ShaderProgram _plain = new("picture.vert", "grade.frag");
    private readonly ShaderProgram _glowing = new("picture.vert", "grade.frag", "GLOW");
    private readonly ShaderProgram _topDown = new("picture.vert", "grade.frag", "TOP_DOWN");
    private readonly ShaderProgram _smooth = new("picture.vert", "smooth.frag");
    private readonly ShaderProgram _smoothAndGraded = new("picture.vert", "smooth.frag", "GRADED");
    private readonly ShaderProgram _smoothAndGlowing = new("picture.vert", "smooth.frag", "GRADED", "GLOW");
    private readonly Blur _blur = new();
    /// <summary>
    /// Shared by ShowInWindow and ShowIn: the next SmoothEdges pass draws over it, so its content
    /// must be used up before then.
    /// </summary>
    private RenderTarget? _smoothed;

    public void ShowInWindow(RenderTarget picture, int width, int height, bool glows)
    {
        GL.Disable(GL.DepthTest);
        // Blurred at a fifth of the window's size, 384 by 216 for 1920 by 1080. Null also selects
        // the programs built without GLOW, so program and bound textures stay in step.
        var glow = glows ? _blur.Apply(picture.Texture, width / 5, height / 5, bright: 0.86f) : null;
        // All is done while the picture is still small: without a graphics card each pixel counts.
        if (picture.Samples == 1)
            SmoothEdges(picture, glow is null ? _smoothAndGraded : _smoothAndGlowing, glow).ShowInWindow(width, height);
        else
            Grade(picture, glow, width, height);
        GL.Enable(GL.DepthTest);
    }

    private void Grade(RenderTarget picture, RenderTarget? glow, int width, int height)
    {
        GL.BindFramebuffer(GL.Framebuffer, 0);
        GL.Viewport(0, 0, width, height);
        var program = glow is null ? _plain : _glowing;
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        if (glow is not null)
            program.Texture("glow", 1, glow.Texture);
        program.Set("amounts", Shine, Vignette);
        ScreenTriangle.Draw();
    }

    /// <summary>The same for a picture that screens or boards in the world show. The first row is the top one.</summary>
    public void ShowIn(RenderTarget target, RenderTarget picture)
    {
        GL.Disable(GL.DepthTest);
        picture = SmoothEdges(picture, _smooth);
        // Must follow SmoothEdges, which can leave its own target bound; the copy would otherwise
        // not land in this one.
        target.Bind();
        _topDown.Use();
        _topDown.Texture("picture", 0, picture.Texture);
        _topDown.Set("amounts", 0);
        ScreenTriangle.Draw();
        GL.Enable(GL.DepthTest);
    }

    /// <summary>A new picture in place of the given one.</summary>
    public static RenderTarget Through(string shader, RenderTarget picture)
    {
        GL.Disable(GL.DepthTest);
        using var program = new ShaderProgram("picture.vert", shader);
        var redrawn = new RenderTarget(picture.Width, picture.Height, depth: false);
        redrawn.Bind();
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        program.Set("amounts", 1f / picture.Width, 1f / picture.Height);
        ScreenTriangle.Draw();
        // Only now, since the draw above still reads it. The caller gives up the old picture and
        // owns the returned one.
        picture.Dispose();
        GL.Enable(GL.DepthTest);
        return redrawn;
    }

    private RenderTarget SmoothEdges(RenderTarget picture, ShaderProgram program, RenderTarget? glow = null)
    {
        // Several samples have already smoothed the edges, so the picture comes back untouched,
        // and program and glow are ignored.
        if (picture.Samples > 1)
            return picture;
        _smoothed = RenderTarget.Reuse(_smoothed, picture.Width, picture.Height);
        _smoothed.Bind();
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        if (glow is not null)
            program.Texture("glow", 1, glow.Texture);
        // The size of one pixel comes first, then vignette before shine, the reverse of the order
        // in Grade. Swapping them here would exchange the two effects.
        program.Set("amounts", 1f / picture.Width, 1f / picture.Height, Vignette, Shine);
        ScreenTriangle.Draw();
        return _smoothed;
    }
}

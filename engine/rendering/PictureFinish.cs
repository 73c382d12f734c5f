using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Brings the finished picture to where it is shown: smooth edges, size, glow, colour grade.</summary>
internal sealed class PictureFinish
{
    private const float Vignette = 0.32f;

    private readonly ShaderProgram _plain = new("picture.vert", "grade.frag");
    private readonly ShaderProgram _glowing = new("picture.vert", "grade.frag", "GLOW");
    private readonly ShaderProgram _topDown = new("picture.vert", "grade.frag", "TOP_DOWN");
    private readonly ShaderProgram _smooth = new("picture.vert", "smooth.frag");
    private readonly ShaderProgram _smoothAndGraded = new("picture.vert", "smooth.frag", "GRADED");
    private readonly Blur _glow = new();
    private RenderTarget? _smoothed;

    public unsafe void ShowInWindow(RenderTarget picture, int width, int height, bool glow)
    {
        GL.Disable(GL.DepthTest);
        if (!glow && picture.Samples == 1)
        {
            // All is done while the picture is still small. Without a graphics card each pixel counts.
            SmoothEdges(picture, _smoothAndGraded).ShowInWindow(width, height);
            GL.Enable(GL.DepthTest);
            return;
        }
        picture = SmoothEdges(picture, _smooth);
        var shine = glow ? _glow.Apply(picture.Texture, width / 5, height / 5, bright: 0.86f) : null;
        GL.BindFramebuffer(GL.Framebuffer, 0);
        GL.Viewport(0, 0, width, height);
        var program = shine is null ? _plain : _glowing;
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        if (shine is not null)
            program.Texture("glow", 1, shine.Texture);
        program.Set("amounts", 0.55f, Vignette);
        ScreenTriangle.Draw();
        GL.Enable(GL.DepthTest);
    }

    /// <summary>The same for a picture that screens or boards in the world show. The first row is the top one.</summary>
    public unsafe void ShowIn(RenderTarget target, RenderTarget picture)
    {
        GL.Disable(GL.DepthTest);
        picture = SmoothEdges(picture, _smooth);
        target.Bind();
        _topDown.Use();
        _topDown.Texture("picture", 0, picture.Texture);
        _topDown.Set("amounts", 0);
        ScreenTriangle.Draw();
        GL.Enable(GL.DepthTest);
    }

    private RenderTarget SmoothEdges(RenderTarget picture, ShaderProgram program)
    {
        if (picture.Samples > 1)
            return picture;
        _smoothed = RenderTarget.Reuse(_smoothed, picture.Width, picture.Height);
        _smoothed.Bind();
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        program.Set("amounts", 1f / picture.Width, 1f / picture.Height, Vignette);
        ScreenTriangle.Draw();
        return _smoothed;
    }
}

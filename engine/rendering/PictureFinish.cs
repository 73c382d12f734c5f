using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Brings the finished picture to the window: size, glow, colour grade.</summary>
internal sealed unsafe class PictureFinish
{
    private readonly ShaderProgram _plain = new("picture.vert", "grade.frag");
    private readonly ShaderProgram _glowing = new("picture.vert", "grade.frag", "GLOW");
    private readonly ShaderProgram _blur = new("picture.vert", "blur.frag");
    private readonly uint _empty;
    private readonly ShaderProgram _smooth = new("picture.vert", "smooth.frag");
    private RenderTarget? _first, _second, _smoothed;

    public PictureFinish()
    {
        uint id;
        GL.GenVertexArrays(1, &id);
        _empty = id;
    }

    public void Show(RenderTarget picture, uint frame, int width, int height, bool glow)
    {
        GL.Disable(GL.DepthTest);
        if (picture.Samples == 1)
            picture = SmoothEdges(picture);
        var shine = glow ? Blur(picture.Texture, width / 5, height / 5, bright: 0.86f) : null;
        GL.BindFramebuffer(GL.Framebuffer, frame);
        GL.Viewport(0, 0, width, height);
        var program = shine is null ? _plain : _glowing;
        program.Use();
        program.Texture("picture", 0, picture.Texture);
        if (shine is not null)
            program.Texture("glow", 1, shine.Texture);
        program.Set("amounts", 0.55f, 0.32f);
        Cover();
        GL.Enable(GL.DepthTest);
    }

    private RenderTarget SmoothEdges(RenderTarget picture)
    {
        if (_smoothed is null || (_smoothed.Width, _smoothed.Height) != (picture.Width, picture.Height))
        {
            _smoothed?.Dispose();
            _smoothed = new RenderTarget(picture.Width, picture.Height, depth: false);
        }
        _smoothed.Bind();
        _smooth.Use();
        _smooth.Texture("picture", 0, picture.Texture);
        _smooth.Set("amounts", 1f / picture.Width, 1f / picture.Height);
        Cover();
        return _smoothed;
    }

    /// <summary>A small soft copy; with a threshold only what is brighter.</summary>
    public RenderTarget Blur(uint texture, int width, int height, float bright = 0)
    {
        if (_first is null || (_first.Width, _first.Height) != (width, height))
        {
            _first?.Dispose();
            _second?.Dispose();
            (_first, _second) = (new RenderTarget(width, height, depth: false), new RenderTarget(width, height, depth: false));
        }
        Pass(texture, _second!, 1f / width, 0, bright);
        Pass(_second!.Texture, _first, 0, 1f / height, 0);
        Pass(_first.Texture, _second, 2.2f / width, 0, 0);
        Pass(_second.Texture, _first, 0, 2.2f / height, 0);
        return _first;
    }

    private void Pass(uint from, RenderTarget to, float x, float y, float bright)
    {
        to.Bind();
        _blur.Use();
        _blur.Texture("picture", 0, from);
        _blur.Set("amounts", x, y, bright);
        Cover();
    }

    private void Cover()
    {
        GL.BindVertexArray(_empty);
        GL.DrawArrays(GL.Triangles, 0, 3);
    }
}

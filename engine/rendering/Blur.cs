using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Makes small soft copies of a picture.</summary>
internal sealed class Blur
{
    private readonly ShaderProgram _blur = new("picture.vert", "blur.frag");
    private RenderTarget? _large, _first, _second;

    /// <summary>Only what is brighter than the threshold is kept. The result is good until the next call.</summary>
    public RenderTarget Apply(uint texture, int width, int height, float bright)
    {
        // Half the size is enough for what the first pass has softened.
        _large = RenderTarget.Reuse(_large, width, height);
        _first = RenderTarget.Reuse(_first, width / 2, height / 2);
        _second = RenderTarget.Reuse(_second, width / 2, height / 2);
        Pass(_blur, texture, _large, 1f / width, 0, bright);
        Pass(_blur, _large.Texture, _first, 0, 1f / height, 0);
        Pass(_blur, _first.Texture, _second, 2.2f / width, 0, 0);
        Pass(_blur, _second.Texture, _first, 0, 2.2f / height, 0);
        return _first;
    }

    private static unsafe void Pass(ShaderProgram program, uint from, RenderTarget to, float x, float y, float bright)
    {
        to.Bind();
        program.Use();
        program.Texture("picture", 0, from);
        program.Set("amounts", x, y, bright);
        ScreenTriangle.Draw();
    }
}

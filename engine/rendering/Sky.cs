using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Sky, sun and clouds behind everything else.</summary>
internal sealed unsafe class Sky
{
    private readonly ShaderProgram _program = new("sky.vert", "sky.frag");
    private readonly uint _clouds = PaintedTextures.Clouds();
    private readonly uint _empty;

    public Sky()
    {
        uint id;
        GL.GenVertexArrays(1, &id);
        _empty = id;
    }

    public void Draw(in CameraView view, float aspect)
    {
        _program.Use();
        _program.Texture("clouds", 0, _clouds);
        _program.Set("viewShape", aspect, MathF.Tan(view.FieldOfView / 2));
        GL.BindVertexArray(_empty);
        GL.DepthMask(0);
        GL.DrawArrays(GL.Triangles, 0, 3);
        GL.DepthMask(1);
    }
}

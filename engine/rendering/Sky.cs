/*
 * Fills the background with one screen-covering triangle, its view rays shaped by aspect and field
 * of view.
 */
using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>Sky, sun and clouds behind everything else.</summary>
internal sealed unsafe class Sky
{
    private readonly ShaderProgram _program = new("sky.vert", "sky.frag");
    private readonly uint _clouds = PaintedTextures.Clouds();

    public void Draw(in CameraView view, float aspect)
    {
        _program.Use();
        _program.Texture("clouds", 0, _clouds);
        _program.Set("viewShape", aspect, MathF.Tan(view.FieldOfView / 2));
        // Depth writes stop for this draw only; left off, later surfaces would record no depth.
        GL.DepthMask(0);
        ScreenTriangle.Draw();
        GL.DepthMask(1);
    }
}

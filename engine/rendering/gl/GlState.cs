/*
 * Take sends off the 2D drawing, notes the viewport and sets up depth and culling; GiveBack
 * returns to the window with that viewport and no bindings. They go in pairs, as there is room for
 * one viewport.
 */
using Raylib_cs;

namespace Engine.Rendering.Gl;

/// <summary>The renderer shares the window with the 2D drawing of the screens: each finds the settings it expects.</summary>
internal static unsafe class GlState
{
    private static readonly int[] Viewport = new int[4];

    public static void Take()
    {
        // Raylib gathers its drawing in a batch; sent later, it would meet the settings below.
        Rlgl.DrawRenderBatchActive();
        fixed (int* viewport = Viewport)
            GL.GetIntegerv(GL.ViewportPlace, viewport);
        GL.ClearColor(0, 0, 0, 0);
        GL.Disable(GL.Blend);
        GL.Enable(GL.DepthTest);
        GL.DepthFunc(GL.LessOrEqual);
        GL.DepthMask(1);
        GL.Enable(GL.CullFaceTest);
        GL.CullFace(GL.Back);
        GL.BlendFunc(GL.SrcAlpha, GL.OneMinusSrcAlpha);
    }

    public static void GiveBack()
    {
        GL.BindFramebuffer(GL.Framebuffer, 0);
        GL.Viewport(Viewport[0], Viewport[1], Viewport[2], Viewport[3]);
        GL.BindVertexArray(0);
        GL.UseProgram(0);
        // Runs from unit 3 down to 0, which leaves unit 0 active.
        for (uint unit = 4; unit-- > 0;)
        {
            GL.ActiveTexture(GL.Texture0 + unit);
            GL.BindTexture(GL.Texture2D, 0);
        }
        GL.BindBuffer(GL.ArrayBuffer, 0);
        GL.Disable(GL.DepthTest);
        GL.Enable(GL.Blend);
        GL.BlendFunc(GL.SrcAlpha, GL.OneMinusSrcAlpha);
    }
}

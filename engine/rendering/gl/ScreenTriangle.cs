namespace Engine.Rendering.Gl;

/// <summary>One triangle over the whole picture, whose corners the vertex shader makes up.</summary>
internal static unsafe class ScreenTriangle
{
    private static uint _array;

    public static void Draw()
    {
        if (_array == 0)
            fixed (uint* id = &_array)
                GL.GenVertexArrays(1, id);
        GL.BindVertexArray(_array);
        GL.DrawArrays(GL.Triangles, 0, 3);
    }
}

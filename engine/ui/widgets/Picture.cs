namespace Engine.UI;

/// <summary>A texture that something else drew, such as a render of the world.</summary>
public sealed class Picture(Func<uint> texture) : Widget
{
    protected override void Paint(Painter painter)
    {
        if (texture() is not 0 and var id) painter.Quad(id, new(0, 0, 1, 1), Inside, Color.White);
    }
}

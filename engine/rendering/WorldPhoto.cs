using Engine.Rendering.Gl;

namespace Engine.Rendering;

/// <summary>A picture of a world that screens and boards can show: a shop's preview, a mirror, a camera feed.</summary>
/// <remarks>Ask the renderer to take it. Colours are multiplied by opacity; the first row is the top one.</remarks>
public sealed class WorldPhoto(int width, int height) : IDisposable
{
    internal RenderTarget Taken { get; } = new(width, height, samples: 4);
    internal RenderTarget Finished { get; set; } = new(width, height, depth: false);

    public uint Texture => Finished.Texture;

    /// <summary>Leaves out the sky, so that only the things themselves are seen.</summary>
    public bool ClearBackground { get; init; }

    public void Dispose()
    {
        Taken.Dispose();
        Finished.Dispose();
    }
}

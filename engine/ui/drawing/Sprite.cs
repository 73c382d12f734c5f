namespace Engine.UI;

/// <summary>A picture painted once into a texture. It stays valid until its page of the atlas is needed again.</summary>
public sealed class Sprite
{
    public required uint Texture { get; init; }
    public required Rect Uv { get; init; }

    /// <summary>Size in pixels of the screen.</summary>
    public required int Width { get; init; }
    public required int Height { get; init; }

    public bool Valid { get; internal set; } = true;
}

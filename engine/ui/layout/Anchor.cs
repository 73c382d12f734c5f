namespace Engine.UI;

/// <summary>Nine points of a rectangle. Start is the left side, and the right one in right-to-left languages.</summary>
public readonly record struct Anchor(float X, float Y)
{
    public static readonly Anchor TopStart = new(0, 0), Top = new(0.5f, 0), TopEnd = new(1, 0);
    public static readonly Anchor Start = new(0, 0.5f), Centre = new(0.5f, 0.5f), End = new(1, 0.5f);
    public static readonly Anchor BottomStart = new(0, 1), Bottom = new(0.5f, 1), BottomEnd = new(1, 1);

    public Anchor Mirrored => new(1 - X, Y);
}

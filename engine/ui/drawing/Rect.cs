/*
 * Does the rectangle arithmetic for placing and clipping; Shrink and Intersect stop at a size of
 * zero instead of turning negative.
 */
namespace Engine.UI;

/// <summary>A rectangle with its origin at the top left; y grows downwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 at, Vector2 size) : this(at.X, at.Y, size.X, size.Y) { }

    public Vector2 Position => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public float Right => X + Width;
    public float Bottom => Y + Height;

    /// <summary>
    /// The right and bottom edges are outside, so a point on the seam between two neighbours
    /// belongs to one of them.
    /// </summary>
    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Bottom;
    public Rect Shrink(Insets by) =>
        new(X + by.Left, Y + by.Top, MathF.Max(0, Width - by.Across), MathF.Max(0, Height - by.Down));
    public Rect Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    public bool Meets(Rect other) => Intersect(other) is { Width: > 0, Height: > 0 };

    public Rect Intersect(Rect other)
    {
        var x = MathF.Max(X, other.X);
        var y = MathF.Max(Y, other.Y);
        // Rectangles that lie apart give no negative size: 0 to 10 against 20 to 30 gives x 20 and
        // width 0.
        return new(x, y, MathF.Max(0, MathF.Min(Right, other.Right) - x), MathF.Max(0, MathF.Min(Bottom, other.Bottom) - y));
    }
}

/*
 * Holds a margin for each side and their sums by axis; Mirrored swaps left and right only, and a
 * plain number converts to four equal margins.
 */
namespace Engine.UI;

/// <summary>Space kept free inside a widget's border.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all) : this(all, all, all, all) { }
    public Insets(float across, float down) : this(across, down, across, down) { }

    public float Across => Left + Right;
    public float Down => Top + Bottom;
    public Insets Mirrored => new(Right, Top, Left, Bottom);

    public static implicit operator Insets(float all) => new(all);
}

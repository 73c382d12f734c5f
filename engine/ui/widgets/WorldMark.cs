using System.Numerics;

namespace Engine.UI;

/// <summary>Holds a label over something in the world: it follows on the screen, shrinks with distance and hides behind the camera.</summary>
public sealed class WorldMark : Widget
{
    private readonly Func<Vector3?> _follow;

    /// <param name="follow">Where it is now; null while it should not show.</param>
    public WorldMark(Func<Vector3?> follow)
    {
        _follow = follow;
        PassesInput = true;
        Pivot = new(0.5f, 1);
    }

    /// <summary>At this distance it has its full size.</summary>
    public float FullSizeAt { get; init; } = 12;
    public float SmallestScale { get; init; } = 0.45f;
    public float VisibleTo { get; init; } = 80;

    protected override void BeforeDraw()
    {
        Scale = 0;
        if (Host is not { } canvas || _follow() is not { } at || canvas.Project(at) is not { } seen || seen.Distance > VisibleTo) return;
        Scale = Math.Clamp(FullSizeAt / MathF.Max(0.1f, seen.Distance), SmallestScale, 1);
        Shift = seen.Pixel / canvas.PixelsPerUnit - Bounds.Position - Size * Pivot;
        // It goes softly, not at a line.
        Alpha = Math.Clamp((VisibleTo - seen.Distance) / (VisibleTo * 0.15f), 0, 1);
    }
}

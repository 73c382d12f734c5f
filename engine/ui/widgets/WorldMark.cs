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

    /// <summary>Where it can be read: what hangs a little beside it is drawn in.</summary>
    public Func<Rect>? Readable { get; init; }

    protected override void BeforeDraw()
    {
        Scale = 0;
        if (Host is not { } canvas || _follow() is not { } at || canvas.Project(at) is not { } seen || seen.Distance > VisibleTo) return;
        Scale = Math.Clamp(FullSizeAt / MathF.Max(0.1f, seen.Distance), SmallestScale, 1);
        Shift = seen.Pixel / canvas.PixelsPerUnit - Bounds.Position - Size * Pivot;
        if (Readable?.Invoke() is { } readable) Shift += DrawnIn(readable, Scale);
        // It goes softly, not at a line.
        Alpha = Math.Clamp((VisibleTo - seen.Distance) / (VisibleTo * 0.15f), 0, 1);
        if (Readable is not null) Alpha *= LeftFree();
    }

    /// <summary>What can be read gives way where something newer is to be read, which lies further back.</summary>
    private float LeftFree()
    {
        const float gone = 0.25f;
        var (own, covered) = (OnParent, 0f);
        foreach (var other in Parent!)
        {
            if (other == this) break;
            if (other is not WorldMark { Readable: not null, Scale: > 0, Alpha: > 0 } newer) continue;
            var both = own.Intersect(newer.OnParent);
            covered = MathF.Max(covered, both.Width * both.Height / (own.Width * own.Height));
        }
        return MathF.Max(0, 1 - covered / gone);
    }

    private Rect OnParent => new(Bounds.Position + Shift + Size * Pivot * (1 - Scale), Size * Scale);

    private Vector2 DrawnIn(Rect readable, float scale)
    {
        var half = Size * scale / 2;
        var middle = Bounds.Position + Shift + Size * Pivot - new Vector2(0, half.Y);
        var inside = Vector2.Clamp(middle, readable.Position + half, Vector2.Max(readable.Position + half, new Vector2(readable.Right, readable.Bottom) - half));
        // Who is far out of the picture is not heard of.
        return MathF.Abs(inside.X - middle.X) > Size.X ? default : inside - middle;
    }
}

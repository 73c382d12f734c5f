namespace Engine.UI;

/// <summary>Holds a label over something in the world: it follows on the screen, shrinks with distance and hides behind the camera.</summary>
public sealed class WorldMark : Widget
{
    private const float Breath = 6, Glide = 12;

    private readonly Func<Vector3?> _follow;
    private readonly List<Rect> _taken = [];
    private Vector2 _aside;
    private float _sinceDrawn;
    private bool _wasShown;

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

    /// <summary>Fades where something newer is to be read.</summary>
    public bool GivesWay { get; init; } = true;

    /// <summary>What lies over the world there: the mark steps aside.</summary>
    public Func<IEnumerable<Widget>>? CoveredBy { get; init; }

    protected override void BeforeDraw()
    {
        Scale = 0;
        if (Host is not { } canvas || _follow() is not { } at || canvas.Project(at) is not { } seen || seen.Distance > VisibleTo) return;
        Scale = Math.Clamp(FullSizeAt / MathF.Max(0.1f, seen.Distance), SmallestScale, 1);
        Shift = seen.Pixel / canvas.PixelsPerUnit - Bounds.Position - Size * Pivot;
        if (Readable?.Invoke() is { } readable)
        {
            // Who is out of the picture is not heard of.
            if (seen.Pixel.X < 0 || seen.Pixel.X > canvas.Size.X * canvas.PixelsPerUnit) Scale = 0;
            else Shift += DrawnIn(readable, Scale);
        }
        // It goes softly, not at a line.
        Alpha = Math.Clamp((VisibleTo - seen.Distance) / (VisibleTo * 0.15f), 0, 1);
        if (Readable is not null && GivesWay) Alpha *= LeftFree();
    }

    /// <summary>What can be read gives way where something newer is to be read.</summary>
    private float LeftFree()
    {
        const float gone = 0.25f;
        var (own, covered) = (OnParent, 0f);
        var siblings = Parent!.Children;
        for (var i = siblings.Count - 1; siblings[i] != this; i--)
        {
            if (siblings[i] is not WorldMark { Readable: not null, Scale: > 0, Alpha: > 0 } newer) continue;
            var both = own.Intersect(newer.OnParent);
            covered = MathF.Max(covered, both.Width * both.Height / (own.Width * own.Height));
        }
        return MathF.Max(0, 1 - covered / gone);
    }

    private Rect OnParent => new(Bounds.Position + Shift + Size * Pivot * (1 - Scale), Size * Scale);

    private Vector2 DrawnIn(Rect readable, float scale)
    {
        var size = Size * scale;
        var from = Bounds.Position + Shift + (Size - size) * Pivot;
        _taken.Clear();
        foreach (var cover in CoveredBy?.Invoke() ?? []) _taken.Add(cover.OnCanvas.Grow(Breath));
        var wish = Vector2.Clamp(from, readable.Position, Vector2.Max(readable.Position, new Vector2(readable.Right, readable.Bottom) - size));
        // It comes where there is room, and glides there when something else comes.
        _aside += (FreeRoom.Nearest(new(wish, size), readable, _taken) - wish - _aside) * (_wasShown ? MathF.Min(1, Glide * _sinceDrawn) : 1);
        (_sinceDrawn, _wasShown) = (0, true);
        return wish + _aside - from;
    }

    protected override void OnFrame(float seconds) => _sinceDrawn += seconds;
}

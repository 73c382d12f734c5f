/*
 * Lines up visible children along one axis, which Row and Column choose through the constructor.
 * Along, Cross and Join translate between that axis and x and y, so the layout is written once for
 * both. Arrange first sums what the children without Grow need, then settles the free room, the
 * gap or a squeeze, and only then places each child.
 */
namespace Engine.UI;

public enum Across { Start, Centre, End, Stretch }

/// <summary>Widgets one after another. What is left over goes to those that grow, else it stays free by <see cref="Spread"/>.</summary>
public abstract class Stack(bool vertical) : Widget
{
    public float Gap { get; set; } = 12;
    public Across Across { get; set; } = Across.Centre;

    /// <summary>Where the widgets gather when there is room: 0 at the start, 1 at the end.</summary>
    public float Gather { get; set; }

    /// <summary>Spreads the free room between the widgets instead.</summary>
    public bool Spread { get; set; }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var (along, across, count) = (0f, 0f, 0);
        var left = Along(room);
        foreach (var child in this)
        {
            if (!child.Visible) continue;
            var size = child.Measure(vertical ? new(room.X, left) : new(left, room.Y));
            along += Along(size);
            // Each child is measured against what those before it left over, never less than 0.
            left = MathF.Max(0, left - Along(size) - Gap);
            across = MathF.Max(across, Cross(size));
            count++;
        }
        return Join(along + Gap * Math.Max(0, count - 1), across);
    }

    protected override void Arrange(Rect content)
    {
        var (total, shares, count) = (0f, 0f, 0);
        foreach (var child in this)
        {
            if (!child.Visible) continue;
            count++;
            shares += child.Grow;
            // Growing children add only their share here, since their length comes from the room
            // the others leave.
            if (child.Grow == 0) total += Along(child.Measure(content.Size));
        }
        if (count == 0) return;
        var free = Along(content.Size) - total - Gap * (count - 1);
        // Only one of the two takes effect: a negative rest becomes a factor for flexible
        // children, and growing ones then get length 0.
        var squeeze = free < 0 ? Squeeze(content.Size, -free) : 1;
        free = MathF.Max(0, free);
        var gap = Gap;
        var at = 0f;
        // Three children with 60 free get 30 more in each of the 2 gaps. A single child has no gap
        // to widen, so Gather places it.
        if (shares == 0 && Spread && count > 1) gap += free / (count - 1);
        else if (shares == 0) at = free * Gather;

        foreach (var child in this)
        {
            if (!child.Visible) continue;
            // A growing child is measured at its final length, because its cross size may depend
            // on it, as with wrapped text.
            var wish = child.Measure(child.Grow > 0
                ? Join(free * child.Grow / shares, Cross(content.Size))
                : content.Size);
            // With 90 free, children of Grow 1 and 2 get 30 and 60.
            var along = child.Grow > 0 ? free * child.Grow / shares : Along(wish) * (IsFlexible(child) ? squeeze : 1);
            var stretches = Across == Across.Stretch || (vertical ? child.FillsWidth : child.FillsHeight);
            var across = stretches ? Cross(content.Size) : MathF.Min(Cross(wish), Cross(content.Size));
            var side = Across switch { Across.Centre => 0.5f, Across.End => 1f, _ => 0f };
            // Mirroring a column swaps start and end across it; 0.5 stays in the middle.
            if (vertical && Mirrored) side = 1 - side;
            // A mirrored row still counts from its first child, but measures from the right edge.
            var begin = !vertical && Mirrored ? content.Width - at - along : at;
            child.Place(new(content.Position + Join(begin, (Cross(content.Size) - across) * side), Join(along, across)), Mirrored);
            at += along + gap;
        }
    }

    /// <summary>Where the room is too small, what has no fixed size gives way; texts then shrink.</summary>
    private float Squeeze(Vector2 room, float missing)
    {
        var flexible = 0f;
        foreach (var child in this)
        {
            if (child.Visible && child.Grow == 0 && IsFlexible(child)) flexible += Along(child.Measure(room));
        }
        // Flexible children of 200 in all with 50 missing shrink to 0.75. If they can't cover what
        // is missing, all keep their size and run over the end; this also keeps 0 out of the
        // division.
        return flexible <= missing ? 1 : 1 - missing / flexible;
    }

    /// <summary>
    /// NaN stands for a size that was not set along the axis.
    /// </summary>
    private bool IsFlexible(Widget child) => float.IsNaN(vertical ? child.Height : child.Width);

    private float Along(Vector2 size) => vertical ? size.Y : size.X;
    private float Cross(Vector2 size) => vertical ? size.X : size.Y;
    private Vector2 Join(float along, float across) => vertical ? new(across, along) : new(along, across);
}

public sealed class Row : Stack
{
    public Row(float gap = 12) : base(vertical: false) => Gap = gap;
}

/// <summary>
/// Unlike a row, it stretches its children across unless Across is changed afterwards.
/// </summary>
public sealed class Column : Stack
{
    public Column(float gap = 12) : base(vertical: true) => (Gap, Across) = (gap, Across.Stretch);
}

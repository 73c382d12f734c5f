namespace Engine.UI;

/// <summary>A ring that drains or fills, around an icon or a number: cooldowns, timers over parked cars.</summary>
public sealed class ProgressRing : Widget
{
    public ProgressRing(float size = 72, string? icon = null)
    {
        Width = Height = size;
        if (icon is not null) Add(new Icon(icon, size * 0.56f).At(Anchor.Centre));
    }

    public float Value { get; set; } = 1;
    public Color Colour { get; set; } = Theme.Gold;
    /// <summary>One looks through its middle, at whatever it lies around.</summary>
    public bool IsOpen { get; init; }

    public override Rect? Covers => IsOpen ? null : Inside;

    protected override void Paint(Painter painter)
    {
        var width = Size.X * 0.15f;
        var ring = painter.Icons.Ring(Size.X - 6, width, painter.PixelsPerUnit);
        if (IsOpen) painter.Pie(ring.Texture, ring.Uv, Inside.Grow(-3), 1, Theme.Ink.Fade(0.55f));
        else painter.Boxes.Draw(painter, Inside, new(Theme.Ink.Mix(Theme.Paper, 0.22f)) { Radius = 99, OutlineWidth = 3 }, Color.White);
        painter.Pie(ring.Texture, ring.Uv, Inside.Grow(-3), Value, Colour);
    }
}

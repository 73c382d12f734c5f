namespace Engine.UI;

/// <summary>A line through points in its own units: a route on a map, a course.</summary>
public sealed class Polyline : Widget
{
    public List<Vector2> Points { get; } = [];
    public float Thickness { get; set; } = 8;
    public Color Colour { get; set; } = Theme.Primary;
    public Color Outline { get; set; } = Theme.Ink;
    public float OutlineWidth { get; set; } = 3;
    public bool Closed { get; init; }

    protected override void Paint(Painter painter)
    {
        if (OutlineWidth > 0) painter.Line(Points, Thickness + 2 * OutlineWidth, Outline, Closed);
        painter.Line(Points, Thickness, Colour, Closed);
    }
}

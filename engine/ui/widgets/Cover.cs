namespace Engine.UI;

/// <summary>One colour over everything inside its place: fades to black, flashes, bars above and below a film.</summary>
public sealed class Cover : Widget
{
    public Cover(Color colour)
    {
        Colour = colour;
        this.Filling();
    }

    public Color Colour { get; set; }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) => painter.Fill(Inside, Colour);
}

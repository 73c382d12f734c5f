/*
 * Paints a styled box behind its children and keeps them clear of its border through padding.
 */
namespace Engine.UI;

/// <summary>A box with things on it. Pointers stop here.</summary>
public class Panel : Widget
{
    public Panel(BoxStyle? style = null)
    {
        Style = style ?? BoxStyle.Panel;
        BlocksInput = true;
        var border = Style.OutlineWidth;
        // The lower side also leaves room for the style's Drop, so content stays centred on the
        // face above it.
        Padding = new(border + 16, border + 14, border + 16, border + 14 + Style.Drop);
    }

    public BoxStyle Style { get; set; }
    public Color Tint { get; set; } = Color.White;

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, Style, Tint);
}

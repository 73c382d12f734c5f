/*
 * Paints a round box under one icon that fills the padded inside, and dims both while the button
 * can't be used. The height exceeds the width by Drop, which leaves room for the lower edge.
 */
namespace Engine.UI;

/// <summary>A round button that only shows an icon.</summary>
public sealed class IconButton : PressableWidget
{
    private const float Drop = 5;

    private readonly Icon _icon;

    public IconButton(string icon, Action? clicked = null)
    {
        Clicked = clicked;
        (Width, Height) = (68, 68 + Drop);
        Add(_icon = new Icon(icon).Filling());
        // The extra Drop below keeps the icon's room square: 68 - 22 = 46 across and 73 - 27 = 46
        // down.
        Padding = new(11, 11, 11, 11 + Drop);
    }

    public Color Colour { get; set; } = Theme.Primary;
    public string Drawing { get => _icon.Drawing; set => _icon.Drawing = value; }

    /// <summary>For arrows: points the other way in right-to-left languages.</summary>
    public bool Directional { get => _icon.Directional; set => _icon.Directional = value; }

    protected override void Paint(Painter painter)
    {
        var usable = InteractableInTree;
        _icon.Alpha = usable ? 1 : 0.6f;
        var colour = usable ? Colour : Theme.Quiet;
        // The radius follows the real width, so other sizes stay round if their height is also 5
        // more.
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(colour) with { Radius = Size.X / 2, Drop = Drop }, Color.White);
    }
}

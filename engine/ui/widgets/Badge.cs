/*
 * Shows a short text on a rounded red box that hangs 10 units out over the top end corner of its
 * parent. The height is fixed, and the width follows the label.
 */
namespace Engine.UI;

/// <summary>A small red mark on a corner: how much waits there, or just that something does.</summary>
public sealed class Badge : Widget
{
    private static readonly BoxStyle Style = new(Theme.Danger) { Radius = 99, OutlineWidth = 3, Gloss = 0.3f };

    private readonly Label _label;

    public Badge(UiText text)
    {
        PassesInput = true;
        Height = 32;
        Padding = new(9, 0, 9, 2);
        Add(_label = new Label(text, TextStyle.Hud with { Size = 18, OutlineWidth = 0, Drop = 0 }) { Align = TextAlign.Centre }.Filling());
        this.At(Anchor.TopEnd, 10, -10);
    }

    public UiText Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>
    /// The content is at least 32 - 18 = 14 wide; with the padding that equals the height, so a
    /// single digit or no text still gives a round mark.
    /// </summary>
    protected override Vector2 MeasureContent(Vector2 room) =>
        Vector2.Max(new(Height - Padding.Across, 0), base.MeasureContent(room));

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, Style, Color.White);
}

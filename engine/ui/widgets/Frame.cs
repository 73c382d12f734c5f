/*
 * Assembles a panel, a ribbon that lies half over its top edge and an optional close button. Its
 * own parts go in through base.Add, because Add leads to the column inside the panel.
 */
namespace Engine.UI;

/// <summary>A panel with its title on a ribbon, and a round button that closes it. What is added stands in a column.</summary>
public sealed class Frame : Widget
{
    private const float Ribbon = 64;

    private readonly Column _body = new(14);
    private readonly Panel _panel = new();

    public Frame(UiText title, Action? close = null, string? icon = null)
    {
        // The ribbon's lower half covers the top 32 units; 26 more stay free beneath it.
        _panel.Padding = new(30, Ribbon / 2 + 26, 30, 34);
        _panel.Add(_body.Filling());
        base.Add(_panel.Filling());
        Padding = new(0, Ribbon / 2, 0, 0);

        var heading = new Row(10) { Gather = 0.5f };
        if (icon is not null) heading.Add(new Icon(icon, 42));
        heading.Add(new Label(title, TextStyle.Title with { Size = 32, OutlineWidth = 3.2f, Drop = 2 }));
        var style = BoxStyle.Button(Theme.Accent) with { Radius = 20, OutlineWidth = 5 };
        // The offset of -32 cancels the frame's top padding, so the ribbon begins at the frame's
        // upper border.
        base.Add(new Panel(style) { heading.Filling() }.Padded(new(34, 3, 34, 12)).At(Anchor.Top, 0, -Ribbon / 2)
            .Sized(float.NaN, Ribbon));
        if (close is not null)
        {
            base.Add(new IconButton("close", close) { Colour = Theme.Danger }.Sized(58, 63).At(Anchor.TopEnd, 12, -16));
        }
    }

    public override void Add(Widget child) => _body.Add(child);

    /// <summary>
    /// Only the panel counts, so a long title does not widen the frame.
    /// </summary>
    protected override Vector2 MeasureContent(Vector2 room) => _panel.Measure(room);
}

/*
 * Builds a row of an optional icon and a label, and paints a box beneath them in its own colour or
 * a quiet one. Text and style are kept in the label alone, so the properties reach through to it.
 */
namespace Engine.UI;

/// <summary>A coloured button with a text, an icon before it, or both.</summary>
public sealed class Button : PressableWidget
{
    private readonly Label _label;
    private readonly Icon? _icon;

    public Button(UiText text, Action? clicked = null, string? icon = null, Color? colour = null)
    {
        Clicked = clicked;
        Colour = colour ?? Theme.Primary;
        Padding = new(26, 6, 26, 13);
        Height = 68;
        // Gathering at 0.5 centres icon and text together as one group.
        var row = new Row(10) { Gather = 0.5f };
        // Only drawings whose name begins with "arrow_" turn around in mirrored layouts.
        if (icon is not null) row.Add(_icon = new Icon(icon, 40) { Directional = icon.StartsWith("arrow_", StringComparison.Ordinal) });
        row.Add(_label = new Label(text, TextStyle.Button) { Align = TextAlign.Centre });
        Add(row.Filling());
    }

    public Color Colour { get; set; }
    public UiText Text { get => _label.Text; set => _label.Text = value; }
    public TextStyle TextStyle { get => _label.Style; set => _label.Style = value; }

    protected override void Paint(Painter painter)
    {
        // Asked anew at each paint, so the look follows the state without a notice to the button.
        var usable = InteractableInTree;
        _label.Alpha = usable ? 1 : 0.75f;
        if (_icon is not null) _icon.Alpha = _label.Alpha;
        painter.Boxes.Draw(painter, Inside, BoxStyle.Button(usable ? Colour : Theme.Quiet), Color.White);
    }
}

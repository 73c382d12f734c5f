using Engine.Input;

namespace Engine.UI;

/// <summary>The key or gamepad button for an action, drawn as a cap, whichever the player uses now. Fingers are shown the picture on their button, or nothing.</summary>
public sealed class KeyHint : Widget
{
    private static readonly BoxStyle Cap = new(Theme.Paper) { Radius = 10, OutlineWidth = 3, Drop = 5, Edge = Theme.Paper.Darker(0.28f) };

    private readonly InputAction _action;
    private readonly Label _label = new("", TextStyle.Heading with { Size = 20 }) { Align = TextAlign.Centre };
    private (Device, IReadOnlyList<Control>)? _shown;
    private readonly Icon? _picture;
    private bool _isEmpty = true;

    public KeyHint(InputAction action, float size = 42)
    {
        _action = action;
        Height = size;
        Padding = new(12, 0, 12, 6);
        Add(_label.At(Anchor.Centre));
    }

    /// <summary>What is on the button for fingers.</summary>
    public string? OnScreen
    {
        init
        {
            if (value is not null) Add(_picture = new Icon(value, Height) { Visible = false }.At(Anchor.Centre));
        }
    }

    /// <summary>For devices that have no button for this: what leads to it.</summary>
    public InputAction? Otherwise { get; init; }

    protected override Vector2 MeasureContent(Vector2 room) =>
        base.MeasureContent(room) with { X = MathF.Max(Height - Padding.Across, _label.Measure(room).X) };

    protected override void OnFrame(float seconds)
    {
        var device = Host?.Input.LastDevice ?? Device.Keyboard;
        if ((device, _action.Controls) == _shown) return;
        _shown = (device, _action.Controls);
        var label = device == Device.Touch ? null : LabelOf(_action, device) ?? (Otherwise is null ? null : LabelOf(Otherwise, device));
        _isEmpty = label is null;
        _label.Text = label ?? "";
        if (_picture is not null) _picture.Visible = device == Device.Touch;
    }

    private static string? LabelOf(InputAction action, Device device)
    {
        foreach (var control in action.Controls)
            if (Controls.DeviceOf(control) == Device.Gamepad == (device == Device.Gamepad)) return Controls.Label(control);
        return null;
    }

    protected override void Paint(Painter painter)
    {
        if (!_isEmpty) painter.Boxes.Draw(painter, Inside, Cap, Color.White);
    }
}

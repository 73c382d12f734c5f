using System.Numerics;
using Engine.Input;

namespace Engine.UI;

/// <summary>The key or gamepad button for an action, drawn as a cap, whichever the player uses now.</summary>
public sealed class KeyHint : Widget
{
    private static readonly BoxStyle Cap = new(Theme.Paper) { Radius = 10, OutlineWidth = 3, Drop = 5, Edge = Theme.Paper.Darker(0.28f) };

    private readonly InputAction _action;
    private readonly Label _label = new("", TextStyle.Heading with { Size = 20 }) { Align = TextAlign.Centre };
    private IReadOnlyList<Control>? _controls;
    private bool _pad;

    public KeyHint(InputAction action, float size = 42)
    {
        _action = action;
        Height = size;
        Padding = new(12, 0, 12, 6);
        Add(_label.At(Anchor.Centre));
    }

    protected override Vector2 MeasureContent(Vector2 room) =>
        base.MeasureContent(room) with { X = MathF.Max(Height - Padding.Across, _label.Measure(room).X) };

    protected override void OnFrame(float seconds)
    {
        var pad = Host?.Input.LastDevice == Device.Gamepad;
        if (pad == _pad && _action.Controls == _controls) return;
        (_pad, _controls) = (pad, _action.Controls);
        var control = _action.Controls.FirstOrDefault(c => Controls.DeviceOf(c) == Device.Gamepad == pad, _action.Controls[0]);
        _label.Text = Controls.Label(control);
    }

    protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, Cap, Color.White);
}

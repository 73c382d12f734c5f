using Engine.Input;

namespace Engine.UI;

/// <summary>The key or gamepad button for an action, drawn as a cap, whichever the player uses now. Fingers are shown the picture on their button, or nothing.</summary>
public sealed class KeyHint : Widget
{
    private static readonly Insets Around = new(12, 0, 12, 6);
    private static readonly BoxStyle Cap = new(Theme.Paper) { Radius = 10, OutlineWidth = 3, Drop = 5, Edge = Theme.Paper.Darker(0.28f) };

    private readonly InputAction _action;
    private readonly Label _label = new("", TextStyle.Heading with { Size = 20 }) { Align = TextAlign.Centre };
    private (Device, IReadOnlyList<Control>, bool)? _shown;
    private readonly Icon? _picture;
    private bool _isEmpty = true, _isDead, _isForFingers;

    public KeyHint(InputAction action, float size = 42)
    {
        _action = action;
        Height = size;
        Padding = Around;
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

    /// <summary>Without a key there is nothing to make room for; one that is dead for a moment keeps its place.</summary>
    protected override Vector2 MeasureContent(Vector2 room) =>
        _isForFingers ? Vector2.Zero : base.MeasureContent(room) with { X = MathF.Max(Height - Padding.Across, _label.Measure(room).X) };

    protected override void OnFrame(float seconds)
    {
        var device = Host?.Input.LastDevice ?? Device.Keyboard;
        // Where the buttons stay on the screen, a click is a finger.
        if (_picture is not null && device != Device.Gamepad && Host is { Input.KeepsScreenControls: true }) device = Device.Touch;
        // A key that means something else for the moment is not shown. Behind a panel none counts, and yet all will again;
        // those of a panel that closes will be there when it opens the next time.
        if (Host is { TopScreen: null } && !IsOnPanel) _isDead = KeyOf(_action, device) is { } own && !_action.Hears(own);
        if ((device, _action.Controls, _isDead) == _shown) return;
        _shown = (device, _action.Controls, _isDead);
        var key = _isDead || device == Device.Touch ? null : KeyOf(_action, device) ?? (Otherwise is null ? null : KeyOf(Otherwise, device));
        _isEmpty = key is null;
        _label.Text = key is { } shown ? Controls.Label(shown) : "";
        if (_picture is not null) _picture.Visible = device == Device.Touch;
        _isForFingers = device == Device.Touch && _picture is null;
        Padding = _isForFingers ? default : Around;
        Relayout();
    }

    private bool IsOnPanel
    {
        get
        {
            for (var holder = Parent; holder is not null; holder = holder.Parent)
                if (holder is Screen) return true;
            return false;
        }
    }

    private static Control? KeyOf(InputAction action, Device device)
    {
        foreach (var control in action.Controls)
            if (Controls.DeviceOf(control) == Device.Gamepad == (device == Device.Gamepad)) return control;
        return null;
    }

    public override Rect? Covers => _isEmpty ? null : Inside;

    protected override void Paint(Painter painter)
    {
        if (!_isEmpty) painter.Boxes.Draw(painter, Inside, Cap, Color.White);
    }
}

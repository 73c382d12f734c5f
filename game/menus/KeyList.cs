using Engine.Input;
using Engine.UI;

namespace Game.Menus;

/// <summary>Keys under a heading. What the player's device has no button for is left out.</summary>
public sealed class KeyList : Widget
{
    private readonly List<(Widget Line, InputAction[] Actions)> _lines = [];
    private readonly InputAction? _otherwise;
    private Device? _device;

    /// <param name="otherwise">What leads to each of them where it has no button of its own.</param>
    public KeyList(StringLocalized title, (StringLocalized Text, InputAction[] Actions)[] list, InputAction? otherwise = null)
    {
        _otherwise = otherwise;
        var column = new Column(1);
        column.Add(new Label(title, TextStyle.Heading with { Size = 24, Colour = Theme.Accent }));
        foreach (var (text, actions) in list)
        {
            var keys = new Row(5);
            foreach (var action in actions) keys.Add(new KeyHint(action, 28) { Otherwise = otherwise });
            // Keys lie on the desk as they lie, whatever the language.
            var line = new Row(6) { new Label(text, TextStyle.Body with { Size = 17, Weight = 700 }).Growing(), keys.NeverMirrored() };
            column.Add(line);
            _lines.Add((line, actions));
        }
        Add(column.Filling(height: false));
    }

    protected override void OnFrame(float seconds)
    {
        var device = GameWindow.Input.LastDevice;
        if (device == _device) return;
        _device = device;
        foreach (var (line, actions) in _lines) line.Visible = device != Device.Gamepad || actions.Any(IsOnGamepad) || _otherwise is not null;
    }

    private static bool IsOnGamepad(InputAction action) => action.Controls.Any(static control => Controls.DeviceOf(control) == Device.Gamepad);
}

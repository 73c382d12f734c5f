namespace Engine.Input;

/// <summary>A finger on the glass, or the mouse pointer (which is there even when no button is down).</summary>
public readonly record struct Pointer(int Id, Vector2 Position, bool Down)
{
    public const int Mouse = 0;
}

/// <summary>Where input comes from: the window, or a script. It writes what it sees into the hub once a frame.</summary>
public interface IInputSource
{
    void Read(InputHub hub, float deltaTime);
}

/// <summary>
/// The state of all devices in this frame. Sources write into it, actions and the screens read from it.
/// Read presses in a frame callback: a fixed step may run twice, or not at all, within one frame.
/// </summary>
public sealed class InputHub(params IReadOnlyList<IInputSource> sources)
{
    private const float PressedAt = 0.5f;

    private readonly List<IInputSource> _sources = [.. sources];
    private readonly float[] _values = new float[Controls.Count];
    private readonly float[] _before = new float[Controls.Count];
    private readonly bool[] _used = new bool[Controls.Count];
    private readonly List<Pointer> _pointers = [];
    private readonly List<InputAction> _actions = [];
    private bool _isPressed;

    public event Action? GamepadUnplugged;
    public event Action? FocusLost;
    public event Action<Device>? DeviceChanged;

    /// <summary>What the player used last: decides about hints and on-screen controls.</summary>
    public Device LastDevice { get; private set; } = Device.Keyboard;

    /// <summary>How far the view was dragged in this frame, in pixels: mouse, look area and all other sources together.</summary>
    public Vector2 Look { get; private set; }
    /// <summary>How quickly the player wants his view to turn; 1 is usual.</summary>
    public float LookSpeed { get; set; } = 1;
    public float Wheel { get; private set; }
    public IReadOnlyList<Pointer> Pointers => _pointers;

    /// <summary>Hides the pointer and keeps it in the window; its movement then turns the view.</summary>
    public bool MouseCaptured { get; set; }

    /// <summary>Sticks and buttons stay on the screen: many a touch screen passes for a mouse.</summary>
    public bool KeepsScreenControls { get; set; }

    /// <summary>
    /// On-screen sticks and buttons are for a player with a finger, or with a free mouse pointer.
    /// </summary>
    public bool WantsScreenControls => KeepsScreenControls || LastDevice == Device.Touch || (LastDevice == Device.Mouse && !MouseCaptured);

    /// <summary>Something went down in the frame before: a panel that came up since then was opened by the player.</summary>
    internal bool WasPressed { get; private set; }

    internal List<InputPlace> Places { get; } = [];

    /// <summary>A place for actions; it comes after those that are there already.</summary>
    public InputPlace Place(Func<bool> isOpen)
    {
        var place = new InputPlace(this, isOpen);
        Places.Add(place);
        return place;
    }

    /// <summary>An action that belongs nowhere, and is heard everywhere.</summary>
    public InputAction Action(string name, params IReadOnlyList<Control> controls) => Action(name, null, controls);

    internal InputAction Action(string name, InputPlace? place, IReadOnlyList<Control> controls)
    {
        var action = new InputAction(this, name, place, controls);
        _actions.Add(action);
        return action;
    }

    public void AddSource(IInputSource source) => _sources.Add(source);
    public void RemoveSource(IInputSource source) => _sources.Remove(source);

    public void Update(float deltaTime)
    {
        foreach (var action in _actions) action.Advance();
        _values.CopyTo(_before, 0);
        Array.Clear(_values);
        _pointers.Clear();
        Look = default;
        Wheel = 0;
        foreach (var source in _sources) source.Read(this, deltaTime);

        (WasPressed, _isPressed) = (_isPressed, false);
        for (var i = 0; i < _values.Length; i++)
        {
            if (_values[i] < PressedAt) _used[i] = false;
            else if (_before[i] < PressedAt)
            {
                _isPressed = true;
                Notice(Controls.DeviceOf((Control)i));
            }
        }
    }

    public float Value(Control control) => _used[(int)control] ? 0 : _values[(int)control];

    /// <summary>The component that answers a press takes it: for all others the control counts as up until it is let go.</summary>
    public void Use(Control control)
    {
        if (_values[(int)control] >= PressedAt) _used[(int)control] = true;
    }

    /// <summary>The list under the pointer turned, so the camera does not.</summary>
    public void UseWheel() => Wheel = 0;

    // For sources.

    public void Set(Control control, float value) =>
        _values[(int)control] = MathF.Max(_values[(int)control], Math.Clamp(value, 0, 1));

    internal bool IsGamepadUsed => _values.AsSpan((int)Control.PadSouth).ContainsAnyInRange(PressedAt, 1);

    /// <summary>As the sources wrote it in this frame, taken or not.</summary>
    internal bool RawHeld(Control control) => _values[(int)control] >= PressedAt;

    public void AddLook(Vector2 pixels) => Look += pixels * LookSpeed;
    public void AddWheel(float steps) => Wheel += steps;

    /// <summary>A later source replaces a pointer of the same id.</summary>
    public void SetPointer(Pointer pointer)
    {
        var known = _pointers.FindIndex(other => other.Id == pointer.Id);
        if (known < 0) _pointers.Add(pointer);
        else _pointers[known] = pointer;
    }

    public void Notice(Device device)
    {
        if (device == LastDevice) return;
        LastDevice = device;
        DeviceChanged?.Invoke(device);
    }

    public void LoseFocus() => FocusLost?.Invoke();

    public void LoseGamepad() => GamepadUnplugged?.Invoke();
}

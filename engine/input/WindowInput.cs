/*
 * Writes one frame of real device state from Raylib into the hub. The hub clears its values before
 * it calls Read, so a held control must be written anew each frame, and one that no source writes
 * counts as up. Read settles focus and mouse capture first and stops there without focus; then
 * come keys, mouse, touches and gamepads. InputHub.Set keeps the largest value, so two keys or
 * several gamepads can drive one control.
 */
using Raylib_cs;

namespace Engine.Input;

/// <summary>Reads keyboard, mouse, touch and gamepads from the game's window.</summary>
public sealed class WindowInput : IInputSource
{
    private const int MostGamepads = 4;
    private const float DeadZone = 0.25f;
    /// <summary>Who plays by keys doesn't want to be walked by a worn gamepad that lies beside them.</summary>
    private const float MeantAt = 0.5f;

    /// <summary>
    /// Enter stands here twice, and either key holds it. Run fills in letters, digits and function
    /// keys, which needs both enums to number them in the same unbroken order.
    /// </summary>
    private static readonly (Control Control, KeyboardKey Key)[] Keys =
    [
        .. Run(Control.A, 26, KeyboardKey.A),
        .. Run(Control.Digit0, 10, KeyboardKey.Zero),
        .. Run(Control.F1, 12, KeyboardKey.F1),
        (Control.Up, KeyboardKey.Up), (Control.Down, KeyboardKey.Down),
        (Control.Left, KeyboardKey.Left), (Control.Right, KeyboardKey.Right),
        (Control.Space, KeyboardKey.Space), (Control.Enter, KeyboardKey.Enter), (Control.Enter, KeyboardKey.KpEnter),
        (Control.Escape, KeyboardKey.Escape), (Control.Tab, KeyboardKey.Tab),
        (Control.Backspace, KeyboardKey.Backspace), (Control.Delete, KeyboardKey.Delete),
        (Control.Home, KeyboardKey.Home), (Control.End, KeyboardKey.End),
        (Control.PageUp, KeyboardKey.PageUp), (Control.PageDown, KeyboardKey.PageDown),
        (Control.LeftShift, KeyboardKey.LeftShift), (Control.RightShift, KeyboardKey.RightShift),
        (Control.LeftControl, KeyboardKey.LeftControl), (Control.RightControl, KeyboardKey.RightControl),
        (Control.LeftAlt, KeyboardKey.LeftAlt), (Control.RightAlt, KeyboardKey.RightAlt),
        (Control.Minus, KeyboardKey.Minus), (Control.Equals, KeyboardKey.Equal), (Control.Comma, KeyboardKey.Comma),
        (Control.Period, KeyboardKey.Period), (Control.Slash, KeyboardKey.Slash), (Control.Backquote, KeyboardKey.Grave),
    ];

    private static readonly (Control Control, MouseButton Button)[] MouseButtons =
    [
        (Control.MouseLeft, MouseButton.Left), (Control.MouseRight, MouseButton.Right),
        (Control.MouseMiddle, MouseButton.Middle), (Control.MouseBack, MouseButton.Back),
        (Control.MouseForward, MouseButton.Forward),
    ];

    private static readonly (Control Control, GamepadButton Button)[] PadButtons =
    [
        (Control.PadSouth, GamepadButton.RightFaceDown), (Control.PadEast, GamepadButton.RightFaceRight),
        (Control.PadWest, GamepadButton.RightFaceLeft), (Control.PadNorth, GamepadButton.RightFaceUp),
        (Control.PadUp, GamepadButton.LeftFaceUp), (Control.PadDown, GamepadButton.LeftFaceDown),
        (Control.PadLeft, GamepadButton.LeftFaceLeft), (Control.PadRight, GamepadButton.LeftFaceRight),
        (Control.PadLeftShoulder, GamepadButton.LeftTrigger1), (Control.PadRightShoulder, GamepadButton.RightTrigger1),
        (Control.PadLeftStickPress, GamepadButton.LeftThumb), (Control.PadRightStickPress, GamepadButton.RightThumb),
        (Control.PadStart, GamepadButton.MiddleRight), (Control.PadSelect, GamepadButton.MiddleLeft),
    ];

    /// <summary>
    /// Starts as true, so a window without focus at the first Read is reported as a loss.
    /// </summary>
    private bool _focused = true;
    /// <summary>
    /// The gamepad that last brought the pad controls from idle to used, or -1; only its loss is
    /// reported.
    /// </summary>
    private int _padInUse = -1;
    private bool _captured;
    private (Vector2 Corner, Vector2 Size) _place;

    public void Read(InputHub hub, float deltaTime)
    {
        var nowFocused = (bool)Raylib.IsWindowFocused();
        if (_focused && !nowFocused) hub.LoseFocus();
        _focused = nowFocused;
        // Comes before the return below, so that the cursor is freed as soon as the window loses
        // focus. Coming back counts as a new capture.
        CaptureMouse(hub.MouseCaptured && _focused, out var justCaptured);
        if (!_focused) return;

        var isAnyDown = false;
        foreach (var (control, key) in Keys)
        {
            if (!Raylib.IsKeyDown(key)) continue;
            hub.Set(control, 1);
            isAnyDown = true;
        }
        // Raylib hears of a missed release only through an event, so this matters just while it
        // still takes some key for down.
        if (isAnyDown && OperatingSystem.IsLinux()) LinuxKeyboard.PassOnReleases();
        // Between two slow frames a key can go down and up again; it was pressed all the same.
        while (Raylib.GetKeyPressed() is var pressed and not 0)
        {
            // A key caught only here is down for this one frame, since the hub clears its values
            // before the next.
            foreach (var (control, key) in Keys)
                if ((int)key == pressed) hub.Set(control, 1);
        }
        ReadMouse(hub, justCaptured);
        ReadTouches(hub);
        ReadGamepads(hub);
        if (hub.IsGamepadUsed) Platform.ScreenSaver.Postpone();
    }

    private void ReadMouse(InputHub hub, bool justCaptured)
    {
        foreach (var (control, button) in MouseButtons)
        {
            if (Raylib.IsMouseButtonDown(button)) hub.Set(control, 1);
        }
        hub.AddWheel(Raylib.GetMouseWheelMove());
        // A free mouse is a pointer and leaves the view alone; a captured one turns the view and
        // gives no pointer.
        if (!hub.MouseCaptured)
        {
            hub.SetPointer(new(Pointer.Mouse, Raylib.GetMousePosition(), Raylib.IsMouseButtonDown(MouseButton.Left)));
            return;
        }
        // Capturing moves the pointer to the middle of the window, and a desktop that puts the window elsewhere pushes it along: the player did neither.
        var place = (Raylib.GetWindowPosition(), Platform.Window.Size);
        if (!justCaptured && place == _place) hub.AddLook(Raylib.GetMouseDelta());
        _place = place;
    }

    private static void ReadTouches(InputHub hub)
    {
        // A single touch is also reported as the mouse; with its button down it has been read already.
        if (Raylib.IsMouseButtonDown(MouseButton.Left)) return;
        var count = Raylib.GetTouchPointCount();
        for (var i = 0; i < count; i++)
        {
            // Ids move up by one because 0 is Pointer.Mouse: touch 0 becomes pointer 1 and does
            // not replace the mouse.
            hub.SetPointer(new(1 + Raylib.GetTouchPointId(i), Raylib.GetTouchPosition(i), true));
            hub.Notice(Device.Touch);
        }
    }

    /// <summary>All of them: the first may be a steering wheel or a tablet, which the window library knows no buttons of.</summary>
    private void ReadGamepads(InputHub hub)
    {
        for (var pad = 0; pad < MostGamepads; pad++)
        {
            if (!Raylib.IsGamepadAvailable(pad)) continue;
            // Must be asked before this gamepad is read: all pads write into the same controls, so
            // only the change from unused to used shows that this one did it. If two start in the
            // same frame, the lower number is remembered.
            var isOtherUsed = hub.IsGamepadUsed;
            ReadGamepad(hub, pad);
            if (!isOtherUsed && hub.IsGamepadUsed) _padInUse = pad;
        }
        // One that lies on the desk may fall asleep.
        if (_padInUse < 0 || Raylib.IsGamepadAvailable(_padInUse)) return;
        // Forgotten before the event, so that one loss is told only once.
        _padInUse = -1;
        hub.LoseGamepad();
    }

    private static void ReadGamepad(InputHub hub, int pad)
    {
        foreach (var (control, button) in PadButtons)
        {
            if (Raylib.IsGamepadButtonDown(pad, button)) hub.Set(control, 1);
        }
        // A trigger at -1 gives 0, at 0.5 it gives 0.75, and fully pulled 1.
        hub.Set(Control.PadLeftTrigger, Trigger(pad, GamepadAxis.LeftTrigger));
        hub.Set(Control.PadRightTrigger, Trigger(pad, GamepadAxis.RightTrigger));
        ReadStick(hub, pad, GamepadAxis.LeftX, GamepadAxis.LeftY, Control.PadLeftStickUp);
        ReadStick(hub, pad, GamepadAxis.RightX, GamepadAxis.RightY, Control.PadRightStickUp);
    }

    /// <summary>Triggers rest at -1. What has none says 0, and would be half pulled for good.</summary>
    private static float Trigger(int pad, GamepadAxis axis) =>
        Raylib.GetGamepadAxisMovement(pad, axis) is var pulled and not 0 ? (pulled + 1) / 2 : 0;

    private static void ReadStick(InputHub hub, int pad, GamepadAxis xAxis, GamepadAxis yAxis, Control up)
    {
        var stick = new Vector2(Raylib.GetGamepadAxisMovement(pad, xAxis), Raylib.GetGamepadAxisMovement(pad, yAxis));
        var length = stick.Length();
        // The stick must go further until the gamepad is the device used last. Returning here also
        // keeps a length of 0 out of the division below.
        if (length <= (hub.LastDevice == Device.Gamepad ? DeadZone : MeantAt)) return;
        // Keeps the direction and stretches what lies beyond the dead zone to the range from 0 to
        // 1, so a length of 0.625 becomes (0.625 - 0.25) / 0.75 = 0.5.
        stick *= MathF.Min(1, (length - DeadZone) / (1 - DeadZone)) / length;
        // Set turns negative values into 0, so only one side of each opposite pair moves. The four
        // controls must follow each other in the enum as up, down, left, right.
        hub.Set(up, -stick.Y);
        hub.Set(up + 1, stick.Y);
        hub.Set(up + 2, -stick.X);
        hub.Set(up + 3, stick.X);
    }

    private void CaptureMouse(bool capture, out bool justCaptured)
    {
        justCaptured = capture && !_captured;
        // Raylib is called only on a change, and justCaptured holds for just the one frame in
        // which capture begins.
        if (capture == _captured) return;
        _captured = capture;
        if (capture) Raylib.DisableCursor();
        else Raylib.EnableCursor();
    }

    private static IEnumerable<(Control, KeyboardKey)> Run(Control first, int count, KeyboardKey key) =>
        Enumerable.Range(0, count).Select(i => (first + i, key + i));
}

/*
 * Gives each input one enum value, and finds the device, the parsed name and the label that belong
 * to it. The order of the members carries meaning: the methods of Controls compare and subtract
 * values, so a new member belongs in the block of its device and outside the runs that become
 * letters, digits or arrows. InputAction holds lists of these values and asks its hub about each
 * one.
 */
namespace Engine.Input;

/// <summary>Everything a player can press or push, whatever the device. Sticks count as four controls each.</summary>
public enum Control
{
    /// <summary>
    /// Stays first and so equals zero, the value that a failed Enum.TryParse leaves behind.
    /// </summary>
    None,

    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Up, Down, Left, Right,
    Space, Enter, Escape, Tab, Backspace, Delete, Home, End, PageUp, PageDown,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    Minus, Equals, Comma, Period, Slash, Backquote,

    MouseLeft, MouseRight, MouseMiddle, MouseBack, MouseForward,

    PadSouth, PadEast, PadWest, PadNorth,
    PadUp, PadDown, PadLeft, PadRight,
    PadLeftShoulder, PadRightShoulder, PadLeftTrigger, PadRightTrigger,
    PadLeftStickPress, PadRightStickPress, PadStart, PadSelect,
    /// <summary>
    /// Both sticks and PadUp to PadRight keep the order up, down, left, right, because Label turns
    /// the distance from the first into an index for Arrow.
    /// </summary>
    PadLeftStickUp, PadLeftStickDown, PadLeftStickLeft, PadLeftStickRight,
    PadRightStickUp, PadRightStickDown, PadRightStickLeft, PadRightStickRight,
}

public enum Device { Keyboard, Mouse, Gamepad, Touch }

public static class Controls
{
    /// <summary>
    /// The values run from 0 without gaps, so this is also one more than the highest value.
    /// </summary>
    internal static readonly int Count = Enum.GetValues<Control>().Length;

    /// <summary>
    /// The first match wins, so the highest block is tested first: PadSouth also lies above
    /// MouseLeft, yet must come out as Gamepad. None counts as Keyboard, and Touch is never
    /// returned.
    /// </summary>
    public static Device DeviceOf(Control control) => control switch
    {
        >= Control.PadSouth => Device.Gamepad,
        >= Control.MouseLeft => Device.Mouse,
        _ => Device.Keyboard,
    };

    /// <summary>A control by its name in a script or a settings file; "1", "Esc" and "Shift" are understood as well.</summary>
    public static bool TryParse(string word, out Control control)
    {
        // The one-character pattern relies on the digits standing in a row: "7" gives Digit0 + 7,
        // which is Digit7.
        control = word.ToLowerInvariant() switch
        {
            [>= '0' and <= '9' and var digit] => Control.Digit0 + (digit - '0'),
            "esc" => Control.Escape,
            "shift" => Control.LeftShift,
            "ctrl" or "control" => Control.LeftControl,
            "alt" => Control.LeftAlt,
            "return" => Control.Enter,
            "lmb" => Control.MouseLeft,
            "rmb" => Control.MouseRight,
            _ => Control.None,
        };
        // A longer word that begins with a digit stops here, because Enum.TryParse also reads
        // numbers: "12" would become the member with value 12, which is L.
        if (control != Control.None || word.Length == 0 || char.IsAsciiDigit(word[0])) return control != Control.None;
        return Enum.TryParse(word, ignoreCase: true, out control) && control != Control.None;
    }

    /// <summary>What stands on the key, for hints and the options.</summary>
    public static string Label(Control control) => control switch
    {
        >= Control.A and <= Control.Z => KeyCaps.On((char)('A' + (control - Control.A))),
        >= Control.Digit0 and <= Control.Digit9 => ((int)(control - Control.Digit0)).ToString(),
        Control.Escape => "Esc",
        Control.LeftShift or Control.RightShift => "Shift",
        Control.LeftControl or Control.RightControl => "Ctrl",
        Control.LeftAlt or Control.RightAlt => "Alt",
        Control.Up => "↑",
        Control.Down => "↓",
        Control.Left => "←",
        Control.Right => "→",
        Control.Minus => KeyCaps.On('-'),
        Control.Equals => KeyCaps.On('='),
        Control.Comma => KeyCaps.On(','),
        Control.Period => KeyCaps.On('.'),
        Control.Slash => KeyCaps.On('/'),
        Control.Backquote => KeyCaps.On('`'),
        Control.MouseLeft => "LMB",
        Control.MouseRight => "RMB",
        Control.MouseMiddle => "MMB",
        Control.PadSouth => "A",
        Control.PadEast => "B",
        Control.PadWest => "X",
        Control.PadNorth => "Y",
        Control.PadLeftShoulder => "LB",
        Control.PadRightShoulder => "RB",
        Control.PadLeftTrigger => "LT",
        Control.PadRightTrigger => "RT",
        Control.PadStart => "Menu",
        Control.PadSelect => "View",
        Control.PadLeftStickPress => "L3",
        Control.PadRightStickPress => "R3",
        >= Control.PadUp and <= Control.PadRight => "+" + Arrow(control - Control.PadUp),
        >= Control.PadLeftStickUp and <= Control.PadLeftStickRight => "L" + Arrow(control - Control.PadLeftStickUp),
        >= Control.PadRightStickUp and <= Control.PadRightStickRight => "R" + Arrow(control - Control.PadRightStickUp),
        _ => control.ToString(),
    };

    /// <summary>
    /// Takes the distance from the first of four directions: PadLeft - PadUp is 2, which gives the
    /// left arrow.
    /// </summary>
    private static char Arrow(int way) => "↑↓←→"[way];
}

using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine.Input;

/// <summary>What the display knows about the keyboard, and the window library doesn't tell.</summary>
internal static unsafe partial class LinuxKeyboard
{
    private const string X11 = "libX11.so.6";
    private const int MostLayouts = 4, Keys = 256, BeforeFirst = 8;
    /// <summary>In place of a window: whichever has the keyboard. One that was just closed would be an error.</summary>
    private const nuint ToFocus = 1;
    private const uint CoreKeyboard = 0x100, FirstDeadKey = 0xFE50;
    /// <summary>Keys that wait for a letter to stand on, in the display's order.</summary>
    private const string DeadKeys = "`´^~¯˘˙¨";

    private static readonly byte[] Held = new byte[Keys / 8];

    /// <summary>The character that a key gives by itself, or 0. Beside an Arabic layout there is mostly a Latin one.</summary>
    public static uint SymbolAt(int place)
    {
        if (LinuxDisplay.Connection == 0) return 0;
        // Its first byte is the layout in use.
        var state = stackalloc byte[32];
        XkbGetState(LinuxDisplay.Connection, CoreKeyboard, state);
        for (var i = 0; i < MostLayouts; i++)
        {
            var symbol = (uint)XkbKeycodeToKeysym(LinuxDisplay.Connection, (byte)(place + BeforeFirst), (*state + i) % MostLayouts, 0);
            if (symbol - FirstDeadKey < DeadKeys.Length) return DeadKeys[(int)(symbol - FirstDeadKey)];
            if (KeyCaps.IsLatin(symbol)) return symbol;
        }
        return 0;
    }

    /// <summary>
    /// Tells the window what was let go. While the desktop has the keyboard to itself, as for Alt+Tab or the keys for louder
    /// and softer, the window never hears of it, and he would run on.
    /// </summary>
    public static void PassOnReleases()
    {
        if (LinuxDisplay.Connection == 0) return;
        var held = stackalloc byte[Held.Length];
        XQueryKeymap(LinuxDisplay.Connection, held);
        for (var key = BeforeFirst; key < Keys; key++)
        {
            if ((Held[key / 8] & ~held[key / 8] & 1 << key % 8) == 0) continue;
            XGetInputFocus(LinuxDisplay.Connection, out var window, out _);
            XSendEvent(LinuxDisplay.Connection, ToFocus, 0, 0, new() { Kind = KeyEvent.Release, Window = window, Key = key });
            XFlush(LinuxDisplay.Connection);
        }
        new Span<byte>(held, Held.Length).CopyTo(Held);
    }

    /// <summary>As the display's library has it, of which little matters here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct KeyEvent
    {
        public const int Release = 3;

        [FieldOffset(0)] public int Kind;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(84)] public int Key;
    }

    [LibraryImport(X11)]
    private static partial int XkbGetState(nint display, uint device, byte* state);

    [LibraryImport(X11)]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte key, int layout, int level);

    [LibraryImport(X11)]
    private static partial int XQueryKeymap(nint display, byte* held);

    [LibraryImport(X11)]
    private static partial int XGetInputFocus(nint display, out nuint window, out int revertTo);

    [LibraryImport(X11)]
    private static partial int XFlush(nint display);

    [LibraryImport(X11)]
    private static partial int XSendEvent(nint display, nuint window, int propagate, nint mask, in KeyEvent message);
}

using System.Runtime.InteropServices;

namespace Engine.Input;

/// <summary>What is printed on the keys. The game knows them by their places on an English keyboard; a French W lies elsewhere.</summary>
internal static unsafe partial class KeyCaps
{
    /// <summary>The rows from left to right, and the number that all systems give to the first place of each.</summary>
    private static readonly (string Keys, int First)[] Rows = [("QWERTYUIOP", 16), ("ASDFGHJKL", 30), ("ZXCVBNM,.", 44)];

    private static readonly Func<int, uint> Ask = OperatingSystem.IsWindows() ? AskWindows : OperatingSystem.IsLinux() ? LinuxKeyboard() : static _ => 0;
    private static readonly Dictionary<char, string> Known = [];

    public static string On(char english)
    {
        if (!Known.TryGetValue(english, out var cap)) Known[english] = cap = Read(english).ToString();
        return cap;
    }

    private static char Read(char english)
    {
        foreach (var (keys, first) in Rows)
            if (keys.IndexOf(english) is >= 0 and var place && Ask(first + place) is var printed && IsLatin(printed))
                return char.ToUpperInvariant((char)printed);
        return english;
    }

    private static bool IsLatin(uint character) => character is > ' ' and <= '~';

    private static uint AskWindows(int place) => MapVirtualKey(MapVirtualKey((uint)place, 3), 2) & 0xFFFF;

    private static Func<int, uint> LinuxKeyboard()
    {
        const int mostLayouts = 4, beforeFirst = 8;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11)) return static _ => 0;
        var display = ((delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay"))(null);
        if (display == 0) return static _ => 0;
        var symbolOf = NativeLibrary.GetExport(x11, "XkbKeycodeToKeysym");
        return place =>
        {
            // Beside an Arabic layout there is mostly a Latin one.
            for (var layout = 0; layout < mostLayouts; layout++)
                if ((uint)((delegate* unmanaged<nint, byte, int, int, nuint>)symbolOf)(display, (byte)(place + beforeFirst), layout, 0) is var symbol && IsLatin(symbol))
                    return symbol;
            return 0;
        };
    }

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint code, uint kind);
}

using System.Runtime.InteropServices;

namespace Engine.Input;

/// <summary>What is printed on the keys. The game knows them by their places on an English keyboard; a French W lies elsewhere.</summary>
internal static partial class KeyCaps
{
    /// <summary>The rows from left to right, and the number that all systems give to the first place of each.</summary>
    private static readonly (string Keys, int First)[] Rows = [("-=", 12), ("QWERTYUIOP", 16), ("ASDFGHJKL", 30), ("`", 41), ("ZXCVBNM,./", 44)];

    private static readonly Dictionary<char, string> Known = [];

    public static string On(char english)
    {
        if (!Known.TryGetValue(english, out var cap)) Known[english] = cap = Read(english).ToString();
        return cap;
    }

    /// <summary>Whoever reads the English name of a key finds it more easily than one in another script, which is mostly printed beside it.</summary>
    public static bool IsLatin(uint character) => character is > ' ' and <= '~' or > 0xA0 and <= 0xFF;

    private static char Read(char english)
    {
        foreach (var (keys, first) in Rows)
            if (keys.IndexOf(english) is >= 0 and var place && Ask(first + place) is var printed && IsLatin(printed))
                return char.ToUpperInvariant((char)printed);
        return english;
    }

    private static uint Ask(int place) =>
        OperatingSystem.IsLinux() ? LinuxKeyboard.SymbolAt(place)
        : OperatingSystem.IsWindows() ? MapVirtualKey(MapVirtualKey((uint)place, 3), 2) & 0xFFFF
        : 0;

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint code, uint kind);
}

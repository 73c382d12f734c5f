/*
 * Lists the labels that sort players by level, minutes and area.
 */
using Game.Services;

namespace Game.Content;

public static class Dimensions
{
    /// <summary>
    /// Both bounds in TimeAsStrings count as inside, so the ranges meet without overlap: "1-5"
    /// covers 1 to 4, and 5 belongs to "5-15".
    /// </summary>
    public static GameCustomDimensions GameCustomDimensions { get; } = new()
    {
        CutomDimensions01 = ["Level-1-2", "Level-3-5", "Level-6-10", "Level-11-20", "Level-21-40", "Level-41-9999"],
        CutomDimensions02 = ["Minutes-0-4", "Minutes-5-14", "Minutes-15-29", "Minutes-30-59", "Minutes-60-179", "Minutes-180-599", "Minutes-600-999999"],
        TimeAsStrings = [new("0-1", 0, 0), new("1-5", 1, 4), new("5-15", 5, 14), new("15-30", 15, 29), new("30-60", 30, 59), new("60-180", 60, 179), new("over 180", 180, int.MaxValue)],
        CutomDimensions03 = ["Village", "Desert", "Industrial"],
    };
}

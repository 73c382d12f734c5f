/*
 * Names the eight winds and lists them clockwise, 45 degrees apart: east, at 90, has index 90 / 45
 * = 2.
 */
namespace Game.Content;

public static class CompassTexts
{
    /// <summary>
    /// Has to stay above Directions, which would otherwise be filled with nulls.
    /// </summary>
    public static readonly StringLocalized
        North = new("N", "ش"), NorthEast = new("NE", "ش ق"), East = new("E", "ق"), SouthEast = new("SE", "ج ق"),
        South = new("S", "ج"), SouthWest = new("SW", "ج غ"), West = new("W", "غ"), NorthWest = new("NW", "ش غ");

    /// <summary>From north with the sun.</summary>
    public static readonly StringLocalized[] Directions = [North, NorthEast, East, SouthEast, South, SouthWest, West, NorthWest];
}

namespace Game.World;

/// <summary>What stands in the city's squares and along its shore.</summary>
static class TownDecor
{
    public static Decor[] Things { get; } =
    [
        // The market round the wind tower.
        .. Decor.Circle(-44, 231, 18, 9, 20, "stall_fruit", "stall_spice", "stall_cloth", "stall_pottery"),
        .. Decor.Circle(-44, 231, 12.5f, 6, 50, "bench_stone", "pot_large"),
        new("fountain", -30, 219), new("carpet_rack", -57, 246, 45), new("carpet_red", -61, 238, 30), new("carpet_blue", -27, 246, 330),

        // The corniche: shade, seats that look at the sea.
        new("pergola", -404, 306, 160), new("table_set", -392, 312), new("table_set", -384, 316),
        new("pergola", -236, 326, 190), new("pergola", -96, 309, 190), new("table_set", -86, 311), new("table_set", -104, 314),
        new("signpost", -302, 323), new("signpost", 40, 303),
    ];

    public static Rail[] Rails { get; } =
    [
        new("balustrade", new(-500, 329), new(-440, 321), new(-300, 345), new(-170, 333), new(-40, 315), new(64, 323)),
        new("wall_low", new(-470, 17), new(-345, 13), new(-190, 5), new(-78, -7)),
        Rail.Along("balustrade", "ring", 2644, 2730, 10.6f), Rail.Along("balustrade", "ring", 2644, 2730, -10.6f),
    ];
}

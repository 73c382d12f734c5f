/*
 * Lays out by hand the ground patches and the objects of the town's yards and the two beaches, as
 * two arrays built once when the class is first used. Ground and objects are tied together only by
 * their coordinates: a pitch, garden or grove moved in one array has to be moved in the other as
 * well. Small helpers expand a corner or a start point into repeated pieces, such as pitch lines,
 * crop rows, benches and palms, and their results are spread into the arrays. X grows eastwards
 * and z southwards, so northern edges have the smaller z.
 */
using static Game.World.GroundKind;

namespace Game.World;

/// <summary>What the townspeople made of the open ground behind the northern houses, and of the beaches beside the town.</summary>
static class TownYards
{
    /// <summary>The first ones lie on top.</summary>
    public static Patch[] Grounds { get; } =
    [
        .. Chalk(-338, 34, -298, 56), Patch.Rectangle("football pitch", Dirt, -341, 31, -295, 59),
        Patch.Trail("way to the western beach", 1.8f, new(-420, 76), new(-450, 84), new(-472, 104), new(-504, 112)),
        Patch.Rectangle("vegetable garden", Dirt, -226, 32.5f, -198, 46),
        Patch.Round("playground", Dirt, -86, 38, 10),
        Patch.Rectangle("date grove", Dirt, 58, 14, 126, 38),
        Patch.Round("potter's yard", Dirt, 352, 28, 11),
        Patch.Trail("yard path", 1.8f, new(-398, 44), new(-350, 60), new(-290, 61), new(-262, 42), new(-238, 50), new(-190, 49), new(-135, 38), new(-100, 47), new(-66, 44),
            new(-30, 45), new(20, 37), new(52, 40), new(135, 46), new(180, 51), new(222, 45), new(290, 43), new(335, 36), new(420, 27)),
    ];

    /// <summary>
    /// Each entry names a part, then x, z and mostly a heading in degrees. Positions are chosen to
    /// fit the patches above. The goals stand at x -339 and -297, one unit outside the chalked goal
    /// lines at -338 and -298 and still on the dirt, which runs from -341 to -295. The grove's nine
    /// columns of step 7.6 start at 62 and end at 62 + 8 * 7.6 = 122.8, inside the patch that ends
    /// at 126; its three rows end at z 33.2, before 38.
    /// </summary>
    public static Decor[] Things { get; } =
    [
        new("goal", -339, 45, 90), new("goal", -297, 45, 270), new("bench_wood", -324, 59.5f), new("bench_wood", -312, 59.5f), new("bicycle", -331, 60, 70),

        // Washing day.
        new("roof_laundry", -270, 47, 20), new("roof_laundry", -262, 51, 8), new("roof_laundry", -272, 53, 14), new("table_set", -256, 46), new("pot_flowers", -254, 49), new("tree_round", -250, 52),

        .. Bed(-223.5f, 35), .. Bed(-223.5f, 37.6f), .. Bed(-223.5f, 40.2f), .. Bed(-223.5f, 42.8f), new("scarecrow", -206, 38.9f, 200), new("trough", -199, 35, 90), new("crates", -199.5f, 43, 10),

        // The fishermen mend their boats.
        new("boat_drying", -170, 30, 70), new("boat_drying", -163, 33, 95), new("net_rack", -154, 28, 170), new("net_rack", -148, 30, 195), new("boat_fishing", -176, 38, 100, 0.1f), new("barrels", -158, 36),
        new("crates", -165, 38, 30), new("table_set", -150, 35), new("amphoras", -143, 33), new("net_rack", -182, 32, 100),

        new("swings", -91, 36, 160), new("slide", -83, 42, 250), new("swings", -81, 33, 200), new("bench_wood", -94, 43, 60), new("bench_wood", -77, 39, 280), new("tree_round", -88, 46), new("tree_blossom", -76, 46),

        // A house that nobody remembers.
        .. Decor.Row(-40, 22, -27, 22, 3, 0, 0, "ruin_wall"), .. Decor.Row(-41.5f, 24, -41.5f, 34, 3, 90, 0, "ruin_wall"), .. Decor.Row(-26, 24, -26, 31, 3, 270, 0, "ruin_wall"), new("ruin_wall", -36, 29, 4), new("ruin_wall", -38.5f, 35.5f, 180),
        new("palm_pair", -33, 26, 40), new("amphoras", -38, 26), new("agave", -29, 33), new("bush_flowers", -30, 24),

        .. Grove(62, 18, 9, 3, 7.6f),

        // A caravan rests outside the wall.
        new("tent_long", 176, 26, 180), new("tent_round", 188, 30, 230), new("tent_round", 165, 31, 130), new("campfire", 176, 35), new("cushions", 171, 37, 60), new("cushions", 181, 37, 300),
        new("camel_resting", 163, 40, 60), new("camel_resting", 190, 40, 250), new("camel_standing", 195, 34, 200),

        // Films under the stars.
        new("cinema_screen", 258, 12, 180), .. Seats(249, 24), .. Seats(249, 27.5f), .. Seats(249, 31), new("beach_kiosk", 276, 26, 270), new("crates", 276, 31, 10),

        new("roof_dome", 352, 22), new("stall_pottery", 343, 26, 140), .. Decor.Row(346, 33, 360, 33, 1.4f, 0, 0, "pot_empty", "pot_large", "pot_empty", "amphoras"), .. Decor.Row(347, 31, 359, 31, 1.6f, 0, 0, "pot_empty", "pot_empty", "amphoras"),

        // The western beach.
        new("goal", -486, 96, 170), new("goal", -491, 126, 350), new("volleyball_net", -498, 150, 100), new("boat_drying", -516, 66, 30), new("net_rack", -508, 62, 20), new("net_rack", -512, 74, 80), new("boat_fishing", -520, 80, 60, 0.1f),
        new("tent_round", -490, 62, 160), new("campfire", -492, 69), new("cushions", -496, 70, 90), new("table_set", -482, 66), new("surfboards", -500, 160, 240),
        new("beach_kiosk", -474, 108, 75), new("table_set", -480, 102, 20), new("parasol_red", -480, 114), new("bicycle", -470, 102, 30), new("lifeguard_tower", -522, 118, 270), new("sandcastle", -524, 100, 40),
        new("boat_rowing", -446, 72, 30), new("boat_rowing", -442, 75, 44), new("net_rack", -436, 70, 120), new("bush_flowers", -452, 92), new("agave", -462, 84), new("agave", -444, 104, 70), new("palm_pair", -458, 126, 60),

        // The eastern beach, where the dunes begin.
        new("tent_long", 508, 208, 200), new("tent_round", 520, 214, 250), new("campfire", 508, 218), new("cushions", 503, 219, 60), new("cushions", 513, 221, 300), new("surfboards", 497, 212, 150), new("palm_pair", 498, 204), new("palm_1", 524, 206),
        new("parasol_red", 500, 236), new("lounger", 502, 238, 170), new("parasol_blue", 512, 240), new("lounger", 514, 242, 180), new("boat_rowing", 520, 246, 120), new("volleyball_net", 484, 232, 40),
    ];

    /// <summary>The lines of a pitch between its corners, one goal in the west and one in the east.</summary>
    private static Patch[] Chalk(float west, float north, float east, float south)
    {
        // All outer lines grow inwards from the corners by this width, so the chalk never leaves
        // the given rectangle. The half-way line lies half to each side of the middle, from
        // -318.07 to -317.93 for the pitch above.
        const float line = 0.14f;
        // The corners -338, 34 and -298, 56 give the middle -318, 45, the same z at which both
        // goals stand. The circle keeps its radius of 3.4 whatever the corners are, so a pitch
        // less than about 7.1 across would have it cut the outer lines.
        var (x, z) = ((west + east) / 2, (north + south) / 2);
        return
        [
            Patch.Rectangle("northern side line", Salt, west, north, east, north + line), Patch.Rectangle("southern side line", Salt, west, south - line, east, south),
            Patch.Rectangle("western goal line", Salt, west, north, west + line, south), Patch.Rectangle("eastern goal line", Salt, east - line, north, east, south),
            Patch.Rectangle("half-way line", Salt, x - line / 2, north, x + line / 2, south), Patch.Ring("middle circle", Salt, x, z, 3.4f, 3.4f + line),
        ];
    }

    /// <summary>
    /// A bed is 21 long: from x -223.5 it reaches -202.5, within the garden that spans -226 to
    /// -198. The beds are called 2.6 apart in z, and the scarecrow at 38.9 stands midway between
    /// the second and the third, at 37.6 and 40.2.
    /// </summary>
    private static Decor[] Bed(float x, float z) => Decor.Row(x, z, x + 21, z, 3, 0, 0, "crop_row");

    /// <summary>
    /// A row of benches spans 18, so one that starts at 249 has its middle at 258, the x of the
    /// cinema screen. Another start or length moves the audience off the axis of the screen.
    /// </summary>
    private static Decor[] Seats(float x, float z) => Decor.Row(x, z, x + 18, z, 3.6f, 0, 0, "bench_wood");

    /// <summary>Date palms in rows, with vegetables in their shade.</summary>
    private static Decor[] Grove(float x, float z, int columns, int rows, float step) =>
        [.. from row in Enumerable.Range(0, rows) from column in Enumerable.Range(0, columns)
            select new Decor((row + column) % 3 == 0 ? "palm_3" : "palm_1", x + column * step, z + row * step, (row * 5 + column) * 47),
         .. Decor.Row(x + 4, z + 3.8f, x + (columns - 1) * step, z + 3.8f, 3, 0, 0, "crop_row"), .. Decor.Row(x + 4, z + 3.8f + step, x + (columns - 1) * step, z + 3.8f + step, 3, 0, 0, "crop_row")];
}

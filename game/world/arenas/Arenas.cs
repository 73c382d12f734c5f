/*
 * Describes four arenas purely as data: bounds, ground, roads and decor by coordinates, which a
 * city plan can be made from. Each layout is created once, when the class is initialised, and the
 * same instance is handed out on every read. Initialisers run from top to bottom, so the shared
 * point arrays must stay above the layouts that use them, or those would receive null. Container
 * walls keep step between their tiers: the upper rows, at 2.6, are spaced 18.6 or 24.8, three or
 * four times the 6.2 below, so change these numbers together.
 */
using static Game.World.GroundKind;

namespace Game.World;

/// <summary>The grounds of the minigames: small places drawn like the city itself.</summary>
public static class Arenas
{
    /// <summary>
    /// Corners of a square 1800 wide, given in order around its edge. It serves as the region of
    /// all four layouts and as the building zone of the boxing square; the drift circuit has a
    /// narrower strip of its own for houses. It reaches far past the widest bounds here, 230 from
    /// the centre, so that one ground covers an arena right up to its edge and no layout needs an
    /// outline to fit. The array is shared: writing to one of its points would change it for
    /// whoever still holds it, and a layout with larger bounds must still fit within 900 each way.
    /// </summary>
    private static readonly Vector2[] Everywhere = [new(-900, -900), new(900, -900), new(900, 900), new(-900, 900)];

    /// <summary>A square in the old town where the ring is put up in the evening.</summary>
    public static Layout BoxingSquare { get; } = new()
    {
        Name = "boxing square",
        Bounds = (-70, -70, 70, 70),
        Regions = [new(Area.Village, Sand, true, Everywhere)],
        Patches = [Patch.Round("square", Paving, 0, 0, 26)],
        Roads =
        [
            new("north", RoadKind.Alley, new(-68, -34), new(0, -38), new(68, -34)), new("south", RoadKind.Alley, new(-68, 34), new(0, 38), new(68, 34)),
            new("west", RoadKind.Alley, new(-36, -36), new(-38, 36)), new("east", RoadKind.Alley, new(36, -36), new(38, 36)),
        ],
        Zones = [new(BuildingStyle.OldTown, Everywhere) { HighestStoreys = 3 }],
        Decor =
        [
            .. Decor.Circle(0, 0, 19, 8, 22, "palm_1", "palm_2"), .. Decor.Circle(0, 0, 22, 12, 0, "planter_round", "bench_wood", "stall_fruit"),
        ],
    };

    /// <summary>Sand between walls of containers, with cover to fight for.</summary>
    public static Layout TankGround { get; } = new()
    {
        Name = "tank ground",
        Bounds = (-110, -105, 110, 105),
        Regions = [new(Area.Desert, Sand, false, Everywhere)],
        Reliefs = [new(20, 40, true, new(-140, -130), new(0, -145), new(140, -130)), new(20, 40, true, new(145, -120), new(150, 120)), new(18, 40, true, new(-140, 120), new(-145, -120))],
        Patches = [Patch.Round("middle", Concrete, 0, 0, 10)],
        Decor =
        [
            // Walls, one container high and here and there two.
            .. Decor.Row(-43.5f, -41, 44, -41, 6.2f, 90, 0, "container_blue", "container_rust", "container_orange"),
            .. Decor.Row(-43.5f, 41, 44, 41, 6.2f, 90, 0, "container_green", "container_white", "container_red"),
            .. Decor.Row(-47.8f, -38, -47.8f, 38.5f, 6.2f, 0, 0, "container_rust", "container_blue", "container_white"),
            .. Decor.Row(47.6f, -38, 47.6f, 38.5f, 6.2f, 0, 0, "container_orange", "container_green", "container_rust"),
            .. Decor.Row(-31, -41, 40, -41, 18.6f, 90, 2.6f, "container_red", "container_white"), .. Decor.Row(-37, 41, 40, 41, 24.8f, 90, 2.6f, "container_blue", "container_orange"),
            .. Decor.Row(-47.8f, -25.6f, -47.8f, 30, 18.6f, 0, 2.6f, "container_green"), .. Decor.Row(47.6f, -32, 47.6f, 30, 24.8f, 0, 2.6f, "container_white"),
            new("watch_tower", -54, -47, 135), new("watch_tower", 54, -47, 225), new("watch_tower", 54, 47, 315), new("watch_tower", -54, 47, 45),
            .. Decor.Row(-42, -45, 42, -45, 12, 180, 0, "banner_race"), .. Decor.Row(-42, 45, 42, 45, 12, 0, 0, "banner_race"), new("billboard", -20, -46, 180), new("billboard", 22, 46), new("rock_arch", 76, 4, 90),

            // Cover: the middle is open and tempting, the corners are quiet.
            new("container_rust", -12, -11, 45), new("container_blue", 12, 11, 45), new("container_white", 12, -12, 315), new("container_green", -12, 12, 315),
            new("rock_tall", -27, -2, 20), new("rock_tall", 27, 2, 200), new("rock_medium", -25, 3), new("rock_medium", 25, -3, 90),
            new("wagon_box", -2, -26, 80, -0.2f), new("wagon_tank", 2, 26, 100, -0.2f),
            new("container_orange", -30, 20, 20), new("container_orange", -30, 20, 20, 2.6f), new("container_red", 30, -20, 200), new("container_red", 30, -20, 200, 2.6f),
            new("pipes", -24, -20, 30), new("pipes", 24, 20, 210), new("rock_medium", -38, -19, 40), new("rock_medium", 38, 19, 130), new("rock_medium", 16, -33, 10), new("rock_medium", -16, 33, 80),

            // The desert beyond.
            .. Decor.Circle(0, 0, 74, 11, 10, "rock_small", "cactus_column", "rock_medium", "cactus_column"), new("rock_table", -78, -30, 40), new("cliff_spire", 70, -66, 70),
        ],
    };

    /// <summary>
    /// Thirty points once around the circuit, some 26 to 29 apart. The first is not repeated at the
    /// end, unlike in the coast below: both users close the line themselves, which adds the last
    /// leg of about 27.5 from (136, 67) back to (110, 76). The road and the run-off patch are both
    /// drawn from this array, so they move together when a point is moved. The green patches,
    /// palms, rocks and lamp masts have coordinates of their own and stay where they are; after a
    /// change, check that none of them has ended up on the track.
    /// </summary>
    private static readonly Vector2[] DriftLine =
    [
        new(110, 76), new(82, 79), new(54, 77), new(25, 76), new(-3, 76), new(-32, 78), new(-61, 78), new(-89, 75), new(-116, 67), new(-138, 52),
        new(-153, 28), new(-150, 1), new(-131, -20), new(-105, -33), new(-84, -52), new(-74, -78), new(-55, -96), new(-27, -100), new(-1, -87), new(14, -66),
        new(18, -37), new(21, -9), new(45, 6), new(71, -1), new(95, -14), new(123, -18), new(148, -6), new(160, 19), new(156, 46), new(136, 67),
    ];

    /// <summary>A circuit of long bends between the last houses and the sea.</summary>
    public static Layout DriftCircuit { get; } = new()
    {
        Name = "drift circuit",
        Bounds = (-225, -185, 230, 146),
        Regions = [new(Area.Village, Sand, false, Everywhere)],
        // An island: from above, land that ends anywhere else looks cut off.
        Coast =
        [
            new(-214, -206, 14), new(-226, -60, 16), new(-218, 60, 14), new(-170, 112, 14), new(-60, 120, 16), new(70, 114, 16), new(190, 116, 14), new(222, 70, 16),
            new(214, -30, 14), new(230, -120, 16), new(210, -206, 14), new(-214, -206, 14),
        ],
        Roads =
        [
            new("circuit", RoadKind.Ring, DriftLine) { Closed = true },
            new("shore", RoadKind.Street, new(-190, -152), new(0, -158), new(195, -150)),
        ],
        Patches =
        [
            // Nothing grows between the asphalt and the walls.
            Patch.Along("run-off", Dirt, Curve.Through(DriftLine, closed: true), 11.5f),
            Patch.Round("oasis", Grass, -22, 22, 27), Patch.Round("garden", Grass, 104, 28, 19), Patch.Round("grove", Grass, -28, -62, 16), Patch.Round("orchard", Grass, -96, 22, 22),
        ],
        Zones = [new(BuildingStyle.OldTown, new(-195, -185), new(200, -185), new(200, -122), new(-195, -122)) { HighestStoreys = 3 }],
        Decor =
        [
            .. Decor.Row(-150, 104, 150, 104, 15, 0, 0, "palm_1", "parasol_red", "palm_3", "parasol_yellow", "palm_2", "beach_kiosk"), new("lighthouse", 178, 88),
            .. Decor.Row(-104, 62, 100, 62, 34, 180, 0, "lamp_mast"), .. Decor.Circle(104, 28, 15, 6, 0, "palm_1", "bush_flowers", "palm_pair"), new("fountain", 104, 28),
            .. Decor.Circle(-28, -62, 13, 7, 0, "palm_2", "bush_flowers", "palm_4"), .. Decor.Circle(-96, 22, 19, 9, 0, "palm_pair", "bush_green", "palm_3", "bush_flowers"),
            .. Decor.Circle(-22, 22, 24, 9, 20, "palm_1", "bush_yellow", "palm_4"), new("billboard", -40, 60, 90), new("billboard", 40, 60, 90),

            // Beyond the outer bends.
            new("rock_tall", -186, 40, 30), new("rock_medium", -182, 47), new("palm_pair", -180, 62), new("cliff_spire", -188, -6, 70), new("palm_3", -176, -24), new("rock_table", -160, -52, 40), new("palm_pair", -140, -48),
            new("rock_medium", -130, -42, 30), new("palm_4", -116, -46), new("rock_flat", -110, -58, 80),
            new("rock_medium", -104, -96, 60), new("palm_4", -92, -106), new("rock_tall", -70, -122, 110), new("palm_pair", 6, -116), new("rock_medium", 28, -102, 20), new("palm_1", 38, -84), new("rock_flat", 40, -48),
            new("rock_tall", 88, -46, 20), new("rock_medium", 148, -38, 70), new("cliff_spire", 186, -22, 160), new("palm_pair", 184, 4), new("rock_medium", 186, 52, 30), new("palm_3", 180, 60),
            .. Decor.Row(60, -50, 170, -60, 22, 0, 0, "palm_3", "palm_pair", "bush_green"), .. Decor.Row(-180, -60, -120, -90, 17, 0, 0, "palm_1", "palm_2"),
        ],
    };

    /// <summary>A yard behind the warehouses, full of things to hide behind.</summary>
    public static Layout PaintballYard { get; } = new()
    {
        Name = "paintball yard",
        Bounds = (-80, -80, 80, 80),
        Regions = [new(Area.Industrial, Gravel, true, Everywhere)],
        Patches = [new("yard", Concrete, new(-34, -30), new(34, -30), new(34, 30), new(-34, 30))],
        Decor =
        [
            .. Decor.Row(-24, -25, 24, -25, 8, 0, 0, "banner_race"), .. Decor.Row(-24, 25, 24, 25, 8, 180, 0, "banner_race"), new("race_tower", -33, -26, 45), new("stand_roof", 0, 28.5f), new("stand_roof", 0, -28.5f, 180),

            // No player gets out, and no ball either.
            .. Decor.Row(-24.8f, -23, 25, -23, 6.2f, 90, 0, "container_blue", "container_white", "container_orange"),
            .. Decor.Row(-24.8f, 23, 25, 23, 6.2f, 90, 0, "container_green", "container_red", "container_rust"),
            .. Decor.Row(-28.4f, -18.6f, -28.4f, 19, 6.2f, 0, 0, "container_rust", "container_blue", "container_white"),
            .. Decor.Row(28.4f, -18.6f, 28.4f, 19, 6.2f, 0, 0, "container_orange", "container_green", "container_red"),
            .. Decor.Row(-18.6f, -23, 20, -23, 18.6f, 90, 2.6f, "container_red", "container_green"), .. Decor.Row(-12.4f, 23, 20, 23, 18.6f, 90, 2.6f, "container_blue", "container_orange"),
            new("warehouse_rust", -16, -42, 180), new("warehouse_blue", 18, -42, 180), new("warehouse_green", -16, 42), new("warehouse_sand", 18, 42),

            // A crooked lane leads past the middle, with a roof's height of steel on both sides.
            new("container_orange", -4.5f, -3, 25), new("container_blue", 5, 3.5f, 25), new("forklift", 0.5f, 9, 200), new("pipes", -1, -11, 80),
            new("container_white", -16, 8, 90), new("container_green", 16, -8, 90), new("container_red", 15, 13, 0), new("container_rust", -15, -13, 0),
            new("wall_splashed", -11, 2, 30), new("wall_splashed", 11, -2, 30), new("wall_splashed", -8, 13, 80), new("wall_splashed", 8, -14, 80), new("wall_splashed", 20, 2, 0), new("wall_splashed", -21, -3, 0),
            new("cable_drum", -21, -8), new("cable_drum", 21, 8), new("pallets", -9, -8, 20), new("pallets", 9, 9, 60), new("barrels", -22, 15, 10), new("barrels", 22, -15, 190),
            new("tyres", 3, -18), new("tyres", -3, 18), new("sacks", 13, 4, 40), new("sacks", -13, -4, 220), new("cargo_pallet", -6, 7, 15), new("cargo_pallet", 6, -6, 15),
        ],
    };
}

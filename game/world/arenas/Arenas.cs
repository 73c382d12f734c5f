using System.Numerics;
using static Game.World.GroundKind;

namespace Game.World;

/// <summary>The grounds of the minigames: small places drawn like the city itself.</summary>
public static class Arenas
{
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
            .. Decor.Circle(0, 0, 18, 8, 22, "lamp_double", "palm_2"), .. Decor.Circle(0, 0, 22, 12, 0, "planter_round", "bench_wood", "stall_fruit"),
            new("string_lights_10", 0, -6, 0, 6), new("string_lights_10", 0, 6, 0, 6),
        ],
    };

    /// <summary>Sand between walls of containers, with cover to fight for.</summary>
    public static Layout TankGround { get; } = new()
    {
        Name = "tank ground",
        Bounds = (-90, -90, 90, 90),
        Regions = [new(Area.Desert, Sand, false, Everywhere)],
        Reliefs = [new(20, 40, true, new(-120, -120), new(0, -135), new(120, -120)), new(20, 40, true, new(130, -120), new(135, 120)), new(18, 40, true, new(-130, 120), new(-135, -120))],
        Patches = [Patch.Round("middle", Concrete, 0, 0, 12)],
        Decor =
        [
            .. Decor.Row(-48, -50, 48, -50, 6.4f, 0, 0, "container_blue", "container_rust", "container_orange"),
            .. Decor.Row(-48, 50, 48, 50, 6.4f, 0, 0, "container_green", "container_white", "container_red"),
            .. Decor.Circle(0, 0, 26, 6, 30, "rock_table", "crates", "rock_medium"), .. Decor.Circle(0, 0, 14, 4, 45, "container_rust", "container_blue"),
            .. Decor.Circle(0, 0, 40, 9, 10, "rock_small", "barrels", "tyres", "cactus_column"), new("watch_tower", 0, -62), new("rock_arch", 62, 0, 90),
        ],
    };

    /// <summary>A twisting circuit by the sea.</summary>
    public static Layout DriftCircuit { get; } = new()
    {
        Name = "drift circuit",
        Bounds = (-130, -100, 130, 100),
        Regions = [new(Area.Village, Sand, false, Everywhere)],
        Coast = [new(-900, 78, 12), new(-60, 84, 14), new(70, 80, 14), new(900, 86, 12), new(900, -900), new(-900, -900)],
        Roads =
        [
            new("circuit", RoadKind.Ring,
                new(-90, 40), new(-30, 52), new(30, 40), new(84, 46), new(104, 8), new(74, -22), new(34, -6), new(6, -30), new(34, -62),
                new(-10, -76), new(-58, -58), new(-44, -20), new(-84, -14)) { Closed = true },
        ],
        Decor =
        [
            .. Decor.Row(-90, 70, 90, 70, 18, 0, 0, "palm_1", "parasol_red", "palm_3", "parasol_yellow"), .. Decor.Circle(62, 12, 6, 7, 0, "tyres"),
            .. Decor.Circle(-10, -50, 7, 7, 0, "tyres"), .. Decor.Circle(-56, 14, 7, 6, 0, "palm_2", "bush_flowers"), new("lighthouse", 118, 62),
        ],
    };

    /// <summary>A yard of crates and walls behind the warehouses.</summary>
    public static Layout PaintballYard { get; } = new()
    {
        Name = "paintball yard",
        Bounds = (-80, -80, 80, 80),
        Regions = [new(Area.Industrial, Gravel, true, Everywhere)],
        Patches = [new("yard", Concrete, new(-34, -34), new(34, -34), new(34, 34), new(-34, 34))],
        Decor =
        [
            new("warehouse_rust", -16, -42, 180), new("warehouse_blue", 18, -42, 180), new("warehouse_green", -16, 42), new("warehouse_sand", 18, 42),
            .. Decor.Row(-38, -28, -38, 28, 6.4f, 90, 0, "container_blue", "container_white", "container_orange"),
            .. Decor.Row(38, -28, 38, 28, 6.4f, 90, 0, "container_green", "container_red", "container_rust"),
            .. Decor.Circle(0, 0, 9, 4, 0, "crates", "wall_low"), .. Decor.Circle(0, 0, 19, 8, 20, "pallets", "cable_drum", "barrels", "pipes"),
            .. Decor.Circle(0, 0, 27, 6, 0, "wall_low", "tyres", "crates"), new("forklift", 4, 3, 40),
        ],
    };
}

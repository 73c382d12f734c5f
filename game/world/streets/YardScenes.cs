/*
 * Holds ready-made layouts of props as plain data. Each inner array is one scene, and each entry
 * names a part and gives its place in metres, to both sides of a middle at zero. Town and Harbour
 * are separate sets to pick a scene from. Nothing is placed or measured here, so the numbers alone
 * must keep a scene within Width and Depth.
 */
namespace Game.World;

/// <summary>What one finds behind the houses: corners in which somebody has just been busy. Each fits into nine metres by eight.</summary>
static class YardScenes
{
    /// <summary>
    /// From the middle that makes 4.5 metres to either side and 4 to front and back. The outermost
    /// places lie at 4 and 3, which leaves a margin for the size of the things themselves.
    /// </summary>
    public const float Width = 9, Depth = 8;

    /// <summary>
    /// Built once, so each reader gets the same arrays: whoever changed an element would change
    /// that scene for all later readers.
    /// </summary>
    public static Thing[][] Town { get; } =
    [
        // Vegetables behind a fence.
        [new("crop_row", -2.2f, 1.6f), new("crop_row", 0.8f, 1.6f), new("crop_row", -2.2f, 0), new("crop_row", 0.8f, 0), new("crop_row", -2.2f, -1.6f), new("crop_row", 0.8f, -1.6f), new("scarecrow", 2.8f, 0.8f, 20), new("trough", 3.2f, -2, 85),
            new("fence_picket", -2.4f, 2.9f), new("fence_picket", 0.6f, 2.9f), new("tree_round", -4, -3)],
        // Washing day.
        [new("roof_laundry", 0, 1.4f), new("roof_laundry", 0.4f, -0.8f, 6), new("bench_wood", -3, -0.4f, 80), new("pot_flowers", -3.2f, 1.4f), new("tree_blossom", 3.6f, -2.6f)],
        // Tea in the shade.
        [new("roof_seat", 0, 0), new("palm_2", -2.6f, 1.8f, 200), new("pot_flowers", -2.2f, -1.6f), new("pot_blue", 2.2f, -1.5f), new("table_set", 3.4f, 1.4f, 30), new("bush_flowers", -3.4f, -2.4f)],
        // Somebody keeps hens.
        [new("coop", -1.8f, 0.6f, 8), new("hay_bales", 1.8f, 1.4f, 12), new("trough", 0.8f, -1.4f, 10), new("fence_picket", -2.4f, -2.8f), new("fence_picket", 0.6f, -2.8f), new("tree_round", 3.6f, -1)],
        // And somebody repairs whatever is brought.
        [new("tyres", -2.4f, 1.2f), new("barrels", 1.8f, 1.6f, 40), new("crates", 0, 1.8f, 10), new("bicycle", -0.8f, -0.8f, 60), new("bench_wood", 2.4f, -1.4f, 200), new("pallets", -2.8f, -1.6f, 25), new("agave", 3.6f, 0.6f)],
        // Children's corner.
        [new("swings", -1.6f, 0.4f, 10), new("slide", 2.2f, 0.6f, 190), new("bench_wood", 0, -2.6f, 180), new("tree_blossom", -3.8f, -2.4f), new("bush_yellow", 3.6f, -2.6f)],
        // Carpets take the air.
        [new("carpet_rack", -0.8f, 1, 5), new("carpet_red", 1.8f, -0.6f, 20), new("carpet_blue", -1.6f, -1.4f, 340), new("amphoras", 3.2f, 1.6f), new("palm_4", -3.6f, -0.6f)],
    ];

    /// <summary>
    /// Has the same form as Town, so that the same code can take a scene from either.
    /// </summary>
    public static Thing[][] Harbour { get; } =
    [
        [new("container_rust", -2, 1.4f, 90), new("container_blue", -2, -1.4f, 92), new("cargo_pallet", 3, 1.6f, 10), new("cargo_pallet", 3.2f, -0.4f, 70), new("barrels", 2.8f, -2.4f)],
        [new("forklift", -1.8f, 0.4f, 40), new("cargo_pallet", 1.2f, 1.4f), new("cargo_pallet", 2.8f, 1.2f, 15), new("pallets", 1.4f, -1.2f, 30), new("crates", 3, -1.6f)],
        [new("pipes", -0.6f, 1.6f, 90), new("cable_drum", -2, -1.4f), new("cable_drum", 0.2f, -1.8f, 60), new("tyres", 2.4f, -1.2f), new("barrels", 3.2f, 1.4f, 50)],
    ];
}

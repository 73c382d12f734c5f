/*
 * Maps the name of a kit part to how large the thing is and what it is made of, and turns that
 * material into the sound of its breaking. A lookup in All gives a Breakable; its Debris then goes
 * to SoundOf, while its Size decides the pay. Ten shared presets keep like things alike, and a
 * thing that fits none of them gets its own value in the table.
 */
using Engine.Audio;
using Game.City;

namespace Game.Content;

/// <summary>
/// Wood comes first and so is the zero value: a Breakable that was never filled in counts as
/// wooden.
/// </summary>
public enum Debris { Wood, Metal, Stone, Plants, Water }

/// <summary>How hard a thing of the streets stands, and what it is made of.</summary>
public readonly record struct Breakable(DestructibleSize Size, Debris Debris);

/// <summary>Everything in the streets that a car can knock over, by the name of its part in the kit. What it pays by its size stands in <see cref="Economy"/>.</summary>
public static class Breakables
{
    /// <summary>
    /// These must stay above All. Static fields are filled from top to bottom, so a table placed
    /// before them would copy empty Breakables. The names only label a pair of size and material:
    /// Seat also serves the desert signpost, as a medium wooden thing.
    /// </summary>
    private static readonly Breakable
        Post = new(DestructibleSize.Large, Debris.Metal), Sign = new(DestructibleSize.Medium, Debris.Metal), Tin = new(DestructibleSize.Small, Debris.Metal),
        Pot = new(DestructibleSize.Small, Debris.Plants), Planter = new(DestructibleSize.Medium, Debris.Plants), Light = new(DestructibleSize.Small, Debris.Wood),
        Seat = new(DestructibleSize.Medium, Debris.Wood), Stall = new(DestructibleSize.VeryLarge, Debris.Wood), Clay = new(DestructibleSize.Small, Debris.Stone),
        Rail = new(DestructibleSize.Large, Debris.Stone);

    /// <summary>
    /// Keys are matched exactly, case included. A key written twice throws nothing here, because
    /// the indexer lets the later entry replace the earlier one.
    /// </summary>
    public static readonly Dictionary<string, Breakable> All = new()
    {
        ["lamp_street"] = Post, ["lamp_double"] = Post, ["lamp_road"] = Post, ["traffic_light"] = Post, ["telescope"] = Post,
        ["sign_oneway"] = Sign, ["sign_parking"] = Sign, ["sign_slow"] = Sign, ["sign_stop"] = Sign, ["signpost"] = Sign, ["signpost_desert"] = Seat, ["post_track"] = Seat, ["scarecrow"] = Light, ["cactus_column"] = Planter, ["fence_mesh"] = Sign,
        ["hydrant"] = new(DestructibleSize.Medium, Debris.Water),
        ["bin_street"] = Tin, ["bin_big"] = Sign, ["bicycle"] = Tin, ["barrels"] = Sign, ["tyres"] = Tin, ["traffic_cone"] = Tin,
        ["pot_blue"] = Pot, ["pot_flowers"] = Pot, ["pot_large"] = Planter, ["planter_long"] = Planter, ["planter_round"] = new(DestructibleSize.Large, Debris.Plants), ["pot_empty"] = Clay, ["amphoras"] = Clay, ["bones"] = Clay,
        ["crates"] = Light, ["sacks"] = Light, ["carpet_rack"] = Light, ["camp_chest"] = Light, ["lounger"] = Light, ["surfboards"] = Light,
        ["parasol_blue"] = Light, ["parasol_red"] = Light, ["parasol_yellow"] = Light, ["pallets"] = Seat, ["cargo_pallet"] = Seat, ["cable_drum"] = Seat,
        ["fence_picket"] = Light, ["hay_bales"] = Light, ["trough"] = Light, ["banner_race"] = Tin, ["race_arrow_left"] = Sign, ["race_arrow_right"] = Sign, ["tyre_wall"] = Sign, ["coop"] = Stall,
        ["police_booth"] = Stall, ["bench_wood"] = Seat, ["bench_stone"] = Rail, ["table_set"] = Seat, ["railing"] = Sign,
        ["stall_fruit"] = Stall, ["stall_spice"] = Stall, ["stall_cloth"] = Stall, ["stall_pottery"] = Stall,
    };

    /// <summary>
    /// Five materials share three sounds. A hydrant is Water and so breaks like metal; pot_blue is
    /// Plants and breaks like stone. Wood, and any value added to Debris without a case here, ends
    /// in the last arm.
    /// </summary>
    public static Takes SoundOf(Debris debris) => debris switch
    {
        Debris.Metal or Debris.Water => Sounds.BreakMetal,
        Debris.Stone or Debris.Plants => Sounds.BreakStone,
        _ => Sounds.BreakWood,
    };
}

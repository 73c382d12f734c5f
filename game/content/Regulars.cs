namespace Game.Content;

/// <summary>A person at a thing of the streets.</summary>
/// <param name="Does">A state of <see cref="Movements.Extras"/> or <see cref="Movements.Guests"/>.</param>
/// <param name="Right">Metres, as the thing stands.</param>
/// <param name="Seat">How high he sits; 0 if he stands.</param>
/// <param name="TurnDegrees">Against the thing's own direction.</param>
/// <param name="Share">At how many of these things he is found, from 0 to 1.</param>
public readonly record struct Regular(string Does, float Right, float Ahead, float Seat, float TurnDegrees, float Share)
{
    /// <summary>Only where people walk: these things also stand beside country roads, and in yards that the player doesn't see.</summary>
    public bool OnPavement { get; init; }

    /// <summary>Only in narrow lanes without shops, where hardly anything else gathers people.</summary>
    public bool InLane { get; init; }
}

/// <summary>Where people are always found: by the name of the part at which they stand or sit.</summary>
public static class Regulars
{
    private static readonly Regular[]
        Stall = [new("Sell", 0.25f, -0.95f, 0, 0, 1), new("Choose", -0.5f, 1.2f, 0, 180, 0.6f)],
        Bench = [new("Rest", -0.42f, 0, 0.47f, 0, 0.5f), new("Chat", 0.42f, 0, 0.47f, 0, 0.4f)],
        // Where two shops meet there is room between the goods.
        Shop = [new("Sell", 1.5f, 0.5f, 0, 0, 0.5f), new("Choose", 0.3f, 1.35f, 0, 170, 0.3f)],
        // At the kerb, with the street behind them: no others are seen sooner by those who drive.
        Lamp = [new("Wait", 0.75f, -0.5f, 0, 285, 0.6f) { OnPavement = true }, new("Haggle", -0.5f, -0.6f, 0, 80, 0.45f) { OnPavement = true }],
        // In the shade of a palm, two who met on the way.
        Shade = [new("Haggle", 0.95f, 0.5f, 0, 155, 0.16f) { OnPavement = true }, new("Wait", 0.9f, -0.55f, 0, 25, 0.16f) { OnPavement = true }],
        AtDoor = [new("Wait", 0.8f, 0.15f, 0, 10, 0.3f) { OnPavement = true }],
        // Neighbours who stepped out of their doors.
        Lane = [new("Haggle", 0.85f, 0.1f, 0, 80, 0.2f) { InLane = true }, new("Wait", 1.8f, 0.15f, 0, 285, 0.13f) { InLane = true }],
        Cargo = [new("Load", 0.2f, 1.35f, 0, 180, 0.3f)],
        Sunbed = [new("Rest", 0.12f, -0.1f, 0.36f, 270, 0.45f)],
        // Beside the way in, those who only came to watch.
        Entrance = [new("Haggle", -3, -1.9f, 0, 70, 1), new("Wait", -1.9f, -1.5f, 0, 255, 1), new("Wait", 3, -1.8f, 0, 20, 0.6f)],
        Gate = [new("Haggle", -1.4f, 1.6f, 0, 70, 0.9f), new("Wait", -0.4f, 2.1f, 0, 255, 0.7f)];

    public static readonly Dictionary<string, Regular[]> All = new()
    {
        ["stall_fruit"] = Stall, ["stall_spice"] = Stall, ["stall_cloth"] = Stall, ["stall_pottery"] = Stall,
        ["beach_kiosk"] = [new("Sell", 0.3f, -0.5f, 0, 0, 1)],
        ["lamp_double"] = Lamp, ["lamp_street"] = Lamp, ["lamp_road"] = Lamp,
        ["tree_pit"] = Shade,
        ["bench_wood"] = Bench, ["bench_stone"] = Bench,
        ["table_set"] = [new("Chat", -0.75f, 0, 0.47f, 90, 0.75f), new("Dine", 0.75f, 0, 0.47f, 270, 0.7f)],
        ["telescope"] = [new("Look Out", 0, -0.7f, 0, 0, 0.8f), new("Wait", 0.9f, -0.5f, 0, 330, 0.6f)],
        ["lounger"] = Sunbed,
        ["bicycle"] = AtDoor, ["amphoras"] = AtDoor, ["pot_large"] = AtDoor, ["sacks"] = [new("Load", -0.75f, 0.25f, 0, 90, 0.4f) { OnPavement = true }],
        ["crates"] = [new("Load", -0.8f, 0.3f, 0, 90, 0.7f)],
        ["pot_flowers"] = Lane, ["pot_blue"] = Lane, ["pot_empty"] = Lane,
        ["net_rack"] = [new("Load", 0.3f, 0.8f, 0, 180, 0.8f)], ["boat_drying"] = [new("Load", 1.4f, 0.3f, 0, 90, 0.9f)],
        ["cargo_pallet"] = Cargo, ["pallets"] = Cargo,
        ["forklift"] = [new("Drive", 0, -0.25f, 0.97f, 0, 0.8f), new("Haggle", 1.3f, 0.4f, 0, 250, 0.5f)],
        ["office_harbour"] = Gate,
        ["gate_drift"] = Entrance, ["gate_paintball"] = Entrance, ["gate_tankwars"] = Entrance,
        ["shop_cafe"] = [new("Chat", 0.05f, 0.7f, 0.42f, 90, 0.6f), new("Dine", 1.05f, 0.85f, 0.42f, 270, 0.6f)],
        ["shop_barber"] = [new("Rest", -0.55f, 0.1f, 0.54f, 180, 0.6f), new("Sell", 1.1f, 0.6f, 0, 20, 0.5f)],
        ["shop_bakery"] = Shop, ["shop_cloth"] = Shop, ["shop_fish"] = Shop, ["shop_fruit"] = Shop, ["shop_lamps"] = Shop, ["shop_phone"] = Shop, ["shop_spice"] = Shop,
        ["shop_sweets"] = Shop, ["shop_tools"] = Shop,
    };
}

using Game.Vehicles;

namespace Game.Content;

/// <param name="Count">How many of them the town has.</param>
/// <param name="Haste">Share of the speed limit that their drivers keep to.</param>
public sealed record TrafficCar(CarDesign Design, int Count, float Haste, params string[] Paints);

/// <summary>Who else is on the road. How many drive at once is up to the TrafficController.</summary>
public static class TrafficCars
{
    public static readonly TrafficCar[] All =
    [
        new(Cars.Corniche, 7, 1, "limewash", "teal", "sand", "container_red", "container_blue", "steel", "plaster_rose"),
        new(Cars.Minnow, 6, 0.95f, "turquoise", "ui_gold", "container_red", "limewash", "bougainvillea", "container_blue"),
        new(Cars.Taxi, 5, 1.1f, "taxi"),
        new(Cars.Patrol, 2, 1, "limewash"),
        new(Cars.Porter, 4, 0.9f, "container_blue", "rust", "limewash", "sand_dark"),
        new(Cars.Camel, 3, 0.9f, "limewash", "sand", "teal"),
        new(Cars.Errand, 3, 0.85f, "terracotta", "turquoise", "ui_gold"),
        new(Cars.Sultana, 3, 0.8f, "plaster", "turquoise", "plaster_rose"),
        new(Cars.DuneFox, 3, 1, "sand", "limewash", "teal_dark"),
        new(Cars.Bus, 2, 0.75f, "teal", "ui_primary"),
        new(Cars.Titan, 2, 0.7f, "container_blue", "container_red"),
    ];
}

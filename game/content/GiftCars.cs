using Game.Vehicles;

namespace Game.Content;

/// <summary>Cars that aren't sold, so that a player who is given one cannot have it already. What they cost is only what they are worth.</summary>
public static class GiftCars
{
    /// <summary>For the level after the one that opens the desert.</summary>
    public static CarDesign SandFlea { get; } = new("offroader")
    {
        Title = new("Sand Flea", "برغوث الرمل"), PriceCoins = 9000, Stats = new(1, 4, 4, 4, 3, 2), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, SpringFrequency = 1.5f, Paint = "terracotta",
    };

    public static CarDesign Admiral { get; } = new("saloon")
    {
        Title = new("Admiral", "أميرال"), PriceCoins = 20000, Stats = new(4, 4, 4, 3, 4, 3),
        Engine = Sounds.SaloonEngine, Horn = Sounds.HornTune, HasTwinExhaust = true, SpringFrequency = 1.9f, Paint = "sea_deep",
    };

    public static CarDesign Comet { get; } = new("muscle")
    {
        Title = new("Comet", "مذنب"), PriceCoins = 40000, Stats = new(5, 5, 3, 6, 5, 2),
        Engine = Sounds.ClassicEngine, HasTwinExhaust = true, SpringFrequency = 1.8f, Paint = "ui_xp",
    };

    public static CarDesign Oryx { get; } = new("sports")
    {
        Title = new("Oryx", "مها"), PriceCoins = 70000, Stats = new(6, 5, 5, 5, 5, 1),
        Engine = Sounds.SportEngine, HasTwinExhaust = true, SpringFrequency = 2.3f, Paint = "limewash",
    };

    public static CarDesign Simoom { get; } = new("supercar")
    {
        Title = new("Simoom", "سَموم"), PriceCoins = 160000, Stats = new(6, 6, 6, 6, 6, 1), Drive = WheelType.AWD,
        Engine = Sounds.SportEngine, HasTwinExhaust = true, SpringFrequency = 2.5f, Paint = "black",
    };

    /// <summary>For a week of daily visits.</summary>
    public static CarDesign Sardine { get; } = new("delivery")
    {
        Title = new("Sardine", "سردينة"), PriceCoins = 7000, Stats = new(2, 4, 6, 3, 3, 0), Drive = WheelType.FWD,
        Engine = Sounds.SmallEngine, SpringFrequency = 2, Paint = "turquoise",
    };

    /// <summary>For a month of them.</summary>
    public static CarDesign Caravan { get; } = new("pickup")
    {
        Title = new("Caravan", "قافلة"), PriceCoins = 25000, Stats = new(4, 5, 3, 4, 5, 4), Drive = WheelType.AWD,
        Engine = Sounds.DieselEngine, HasTwinExhaust = true, SpringFrequency = 1.6f, Paint = "bougainvillea",
    };

    /// <summary>At the end of a season.</summary>
    public static CarDesign Monsoon { get; } = new("muscle")
    {
        Title = new("Monsoon", "ريح موسمية"), PriceCoins = 50000, Stats = new(5, 6, 4, 6, 5, 3),
        Engine = Sounds.ClassicEngine, HasTwinExhaust = true, SpringFrequency = 1.8f, Paint = "ui_gem",
    };
}

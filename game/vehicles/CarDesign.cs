using Engine.Audio;
using Game.Content;
using Game.Services;

namespace Game.Vehicles;

/// <summary>A kind of car as a designer describes it: a body, a character and a price.</summary>
public sealed class CarDesign(string shape) : DataAsset
{
    private readonly string _shape = shape;

    public VehicleShape Shape => VehicleCatalogue.Find(_shape);

    /// <summary>What the dealer calls it.</summary>
    public required StringLocalized Title { get; init; }
    public uint PriceCoins { get; init; }
    /// <summary>What it costs today: prices are tuned from outside.</summary>
    public uint Price => PriceToday(PriceCoins);
    /// <summary>Also to be had for a look at a sponsor's card.</summary>
    public bool ForACard { get; init; }
    public required StatsData Stats { get; init; }
    public WheelType Drive { get; init; } = WheelType.RWD;
    public EngineSound Engine { get; init; } = Sounds.SaloonEngine;
    /// <summary>The first one is how its owner presses it; those who wait behind others have several ways.</summary>
    public Takes Horn { get; init; } = Sounds.HornSmall;

    /// <summary>Stops with air brakes, and warns people who stand behind it.</summary>
    public bool IsHeavy { get; init; }

    /// <summary>A second tail pipe across from the first.</summary>
    public bool HasTwinExhaust { get; init; }

    /// <summary>Swings a second on its springs: 1.5 wallows, 2.5 is a race car.</summary>
    public float SpringFrequency { get; init; } = 1.7f;

    /// <summary>Palette name or #RRGGBB; the model's own colour if none is given.</summary>
    public string? Paint { get; init; }

    /// <summary>What paint shops offer for it beside its own colour; none for cars that belong to a service.</summary>
    public IReadOnlyList<string> Shelf { get; init; } = CarPaints.Shelf;
    public bool CanBePainted => Shelf.Count > 0;

    public static uint PriceToday(uint coins) => (uint)Math.Min(uint.MaxValue, coins * (double)GameBalanceFeatureElementSO.CurrentCarsPriceCoefficient);

    /// <summary>Its own colour, then the shelf. Saved games count along this list.</summary>
    public IReadOnlyList<string> Colours => field ??= [Paint ?? Shape.Paint, .. Shelf];
}

using Game.Progression;

namespace Game.Content;

/// <summary>An hour and a half of play tires the hero out; each quarter of an hour away gives him a tenth of his strength.</summary>
public static class Energy
{
    public static EnergySettings Settings { get; } = new()
    {
        refillType = RefillType.OvertimeRest, energyLossRate = 6,
        Offers = [new(30), new(60, Gems: 5), new(100, Gems: 8)],
    };
}

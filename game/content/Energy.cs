using Game.Progression;

namespace Game.Content;

/// <summary>Three hours of play tire the hero out; each quarter of an hour away gives him a tenth of his strength.</summary>
public static class Energy
{
    public static EnergySettings Settings { get; } = new()
    {
        refillType = RefillType.OvertimeRest, energyLossRate = 12,
        Offers = [new(30), new(60, Gems: 5), new(100, Gems: 8)],
    };
}

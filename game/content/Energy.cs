using Game.Progression;

namespace Game.Content;

/// <summary>Half an hour of play tires the hero out; each quarter of an hour away gives him a tenth of his strength.</summary>
public static class Energy
{
    public static EnergySettings Settings { get; } = new()
    {
        refillType = RefillType.OvertimeRest, energyLossRate = 2,
        Offers = [new(50), new(50, Gems: 5), new(100, Gems: 8)],
    };
}

namespace Game.Progression;

public enum RefillType
{
    /// <summary>All of it, after a long rest.</summary>
    FullWait = 0,
    /// <summary>A tenth for each short one.</summary>
    OvertimeRest = 1,
}

/// <summary>How a day in town tires the hero, and what gives him strength.</summary>
public sealed class EnergySettings : SingletonAsset<EnergySettings>
{
    public RefillType refillType { get; init; } = RefillType.FullWait;
    public float refillTimeInHours { get; init; } = 6;
    public float minimumRestTime { get; init; } = 0.25f;
    /// <summary>Seconds of play between two losses.</summary>
    public float energyLossRate { get; init; } = 1;
    public float energyLossAmount { get; init; } = 1;
    public IReadOnlyList<EnergyOffer> Offers { get; init; } = [];
}

/// <summary>Strength for sale.</summary>
/// <param name="Percent">Of all that he can have.</param>
/// <param name="Gems">0 is paid by a sponsor, who shows his card.</param>
public sealed record EnergyOffer(int Percent, uint Gems = 0);

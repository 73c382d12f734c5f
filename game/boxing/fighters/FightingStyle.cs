using Engine.Animation;
using Game.Foundation;

namespace Game.Boxing;

public enum HandType { Left = 0, Right = 1 }

public enum AttackType { Jab = 0, Cross = 1, PowerPunch = 2, Parry = 3 }

public enum AIFightingCharacterDifficulty { Easy = 0, Medium = 1, Hard = 2 }

/// <summary>Who stands in the ring, and what he can do there.</summary>
public sealed class FightingStyle : DataAsset
{
    public required StringLocalized characterName { get; init; }
    public required Outfit Wears { get; init; }
    /// <summary>Of the gloves, from the palette.</summary>
    public string Colour { get; init; } = "container_red";

    public float health { get; init; } = 100;
    public float energy { get; init; } = 50;
    public float dmg { get; init; } = 10;
    public float powerAttackMultiplier { get; init; } = 2.4f;
    public float crossAttackMultiplier { get; init; } = 1.5f;
    /// <summary>Seconds for one punch.</summary>
    public float attackCooldown { get; init; } = 0.62f;
    public float attackEnergyCost { get; init; } = 7;
    /// <summary>Energy regained in a second of rest.</summary>
    public float Breath { get; init; } = 9;
    /// <summary>Seconds after which punches no longer count as one series.</summary>
    public float comboResetTime { get; init; } = 1.6f;
    public float WalkSpeed { get; init; } = 2.1f;

    // Only for those whom the game moves.
    public AIFightingCharacterDifficulty difficulty { get; init; }
    public float hitTakenRecoveryTime { get; init; } = 0.5f;
    public (float Shortest, float Longest) BlockTime { get; init; } = (0.7f, 1.3f);
    /// <summary>Seconds between his decisions to punch.</summary>
    public float Hesitation { get; init; } = 0.5f;
    public int coinsReward { get; init; } = 100;
    public int expReward { get; init; } = 20;
}

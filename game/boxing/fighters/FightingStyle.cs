using Engine.Animation;

namespace Game.Boxing;

public enum HandType { Left = 0, Right = 1 }

public enum AttackType { Jab = 0, Cross = 1, PowerPunch = 2, Parry = 3 }

public enum AIFightingCharacterDifficulty { Easy = 0, Medium = 1, Hard = 2 }

/// <summary>Who stands in the ring, and what he can do there.</summary>
public sealed class FightingStyle : DataAsset
{
    public required StringLocalized characterName { get; init; }
    public required Outfit Wears { get; init; }
    /// <summary>How broad and how tall he is against others.</summary>
    public (float Width, float Height) Build { get; init; } = (1, 1);
    /// <summary>Of the gloves, from the palette.</summary>
    public string Colour { get; init; } = "container_red";

    public float health { get; init; } = 100;
    public float energy { get; init; } = 50;
    public float dmg { get; init; } = 10;
    public float powerAttackMultiplier { get; init; } = 1.5f;
    public float crossAttackMultiplier { get; init; } = 1.3f;
    /// <summary>Seconds for one punch.</summary>
    public float attackCooldown { get; init; } = 0.62f;
    public float attackEnergyCost { get; init; } = 7;
    /// <summary>Energy regained in a second of rest.</summary>
    public float Breath { get; init; } = 9;
    /// <summary>Seconds after which punches no longer count as one series.</summary>
    public float comboResetTime { get; init; } = 1.6f;
    /// <summary>Whether two punches that sat make room for a heavier one.</summary>
    public bool KnowsCross => difficulty != AIFightingCharacterDifficulty.Easy;
    public float WalkSpeed { get; init; } = 2.1f;

    // Only for those whom the game moves.
    public AIFightingCharacterDifficulty difficulty { get; init; }
    public float hitTakenRecoveryTime { get; init; } = 0.5f;
    public (float Shortest, float Longest) BlockTime { get; init; } = (0.7f, 1.3f);
    /// <summary>How many punches he throws before he takes a look.</summary>
    public (int Fewest, int Most) Series { get; init; } = (2, 3);
    /// <summary>Seconds of that look: the time to answer him.</summary>
    public float Pause { get; init; } = 1.2f;
    /// <summary>Whether he gets out of reach for his pause.</summary>
    public bool StepsBack { get; init; }
    /// <summary>How much of his way goes round the other one; 1 as much as towards him.</summary>
    public float Circling { get; init; } = 0.35f;
    /// <summary>How often he covers up after he was hit.</summary>
    public float CoversUp { get; init; } = 0.4f;
    /// <summary>How often he sees a punch coming in time to parry it.</summary>
    public float Foresight { get; init; }
    /// <summary>How often he takes his time for a heavy punch instead of a series.</summary>
    public float Charges { get; init; }
    public int coinsReward { get; init; } = 100;
    public int expReward { get; init; } = 20;
}

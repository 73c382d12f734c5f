namespace Game.Boxing;

/// <summary>What a boxer wants: the player's buttons, or a head of his own.</summary>
public interface IFightingWill
{
    /// <summary>Where to, in the world; at most 1 long.</summary>
    Vector3 Walk(FightingCharacter me);
    /// <summary>Whether he punches now. Asking takes the wish.</summary>
    bool TakePunch(FightingCharacter me);
    bool IsCharging { get; }
    bool WantsToBlock { get; }
}

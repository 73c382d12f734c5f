using Game.Progression;

namespace Game.Minigames;

/// <summary>What a minigame pays: more at higher levels, and gems where it is golden.</summary>
public static class MinigamePay
{
    /// <param name="coins">For a player at level 1, before the town's own factor.</param>
    public static (int Coins, int Gems) Give(Vector3 from, int pieces, int coins, int experience)
    {
        var pay = (Coins: ResourcesContainerAsset.Instance.AtLevel(coins), Gems: GameStateManager.IsGoldenMission ? Chance.Rules.Next(2, 11) : 0);
        CoinDropPool.Pour(from, pieces, pay.Coins);
        if (pay.Gems > 0) GemDropPool.Pour(from, Chance.Rules.Next(4, 7), pay.Gems);
        ExpManager.AddXP(experience);
        return pay;
    }
}

using Game.Missions;
using Game.Progression;

namespace Game.Minigames;

/// <summary>What a minigame pays: more at higher levels, and gems where it is golden.</summary>
public static class MinigamePay
{
    /// <summary>Pays him and tells the screens.</summary>
    /// <param name="coins">For a player at level 1, before the town's own factor.</param>
    /// <returns>What he gets, boosters included.</returns>
    public static (int Coins, int Experience, int Gems) Give(Vector3 from, int pieces, int coins, int experience)
    {
        coins = ResourcesContainerAsset.Instance.AtLevel(coins);
        var gems = GameStateManager.IsGoldenMission ? Chance.Rules.Next(2, 11) : 0;
        CoinDropPool.Pour(from, pieces, coins);
        if (gems > 0) GemDropPool.Pour(from, Chance.Rules.Next(4, 7), gems);
        ExpManager.AddXP(experience);
        MissionsSharedEvents.RaiseOnMissionReward(coins, experience, gems);
        var paid = BoostersHandler.Apply(coins, experience);
        return (paid.Coins, paid.Experience, gems);
    }
}

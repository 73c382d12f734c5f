/*
 * Adds experience to the saved PlayerExp and passes its level-up signal on without the level, for
 * listeners who only need to know that it happened.
 */
using Game.Saves;

namespace Game.Progression;

/// <summary>Gives the player experience: <c>ExpManager.AddXP(15)</c>.</summary>
public static class ExpManager
{
    public static Signal OnPlayerLevelUp { get; set; } = new();

    static ExpManager() => PlayerExp.OnLevelUpPlayer += static _ => OnPlayerLevelUp.Invoke();

    public static PlayerExp playerXp => SaveDataManager.SaveData.playerXP;

    public static void AddXP(int xp) => playerXp.GainXP(new RewardExp(xp), doSendEvents: true);
}

/*
 * Gives a debug page its text and its buttons. Write asks the feat, gift and clothing classes
 * afresh at each call, and Buttons pairs labels with calls into the same systems; nothing is kept
 * here, so what a press changes shows only once Write runs again.
 */
using Game.Progression;

namespace Game.Testing;

/// <summary>How far the player is, and short cuts to what he would have to earn.</summary>
public static class ProgressPage
{
    /// <summary>
    /// Feeds both the label and the call, so that "3 days of gifts" on the button matches what is
    /// asked for.
    /// </summary>
    private const int FewDays = 3;

    public static (string Name, Action Press)[] Buttons { get; } =
    [
        ("announce all feats", AchievementsManager.ForceFinishAll),
        ("show all feats done", AchievementsPanel.OpenFinished),
        ($"{FewDays} days of gifts", static () => DailyRewardManager.CheckForRewardXDays(FewDays)),
        ("take ready gifts", DailyRewardManager.ClaimAllReadyRewards),
        ("all clothes in shop", Wardrobe.UnlockAllClothes),
    ];

    public static string Write()
    {
        var feats = AchievementsManager.All;
        // A gift counts as taken only while its state, looked up by its index in Rewards, is
        // Collected.
        return $"""
            Feats: {feats.Count(static feat => feat.IsComplete)} of {feats.Count} done, {feats.Count(AchievementsManager.IsClaimable)} to be taken
            Gifts: {DailyRewardManager.Rewards.Index().Count(static gift => DailyRewardManager.StateOf(gift.Index) == DailyRewardState.Collected)} of {DailyRewardManager.Rewards.Count} taken, the next one in {DailyRewardManager.UntilNext}
            Clothes not yet in the shop: {ClothDataAssetsContainer.Instance.GetAllLockedItems().Count}
            """;
    }
}

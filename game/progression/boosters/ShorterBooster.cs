using Game.Content;
using Game.Menus;

namespace Game.Progression;

/// <summary>A new booster takes the place of the running one of its kind. The player loses no hours that way without knowing.</summary>
public static class ShorterBooster
{
    /// <param name="take">At once where nothing would be lost.</param>
    /// <param name="later">He would rather keep what he has.</param>
    public static void AskBefore(IEnumerable<Reward> rewards, Action take, Action? later = null)
    {
        var shorter = rewards.OfType<BoosterReward>().Where(static booster => BoostersHandler.SecondsLeft(booster.Kind) > booster.Hours * 3600)
            .MaxBy(static booster => BoostersHandler.SecondsLeft(booster.Kind) - booster.Hours * 3600);
        if (shorter is null) take();
        else Question.Ask(RewardTexts.LongerBooster, RewardTexts.LongerBoosterWhy.With(Write(BoostersHandler.SecondsLeft(shorter.Kind)), RewardTexts.Hours.Counted(shorter.Hours)),
            shorter.Icon, RewardTexts.Replace, RewardTexts.Later, take, later);
    }

    private static string Write(float seconds) => $"{(int)seconds / 3600}:{(int)seconds / 60 % 60:00}";
}

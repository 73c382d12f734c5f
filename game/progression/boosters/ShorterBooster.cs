using Engine.UI;
using Game.Content;
using Game.Menus;

namespace Game.Progression;

/// <summary>A new booster takes the place of the running one of its kind. The player loses no hours that way without knowing.</summary>
public static class ShorterBooster
{
    /// <param name="take">At once where nothing would be lost.</param>
    public static void AskBefore(IEnumerable<Reward> rewards, Action take)
    {
        if (FindShortest(rewards) is { } shorter) Ask(shorter, RewardTexts.Later, take);
        else take();
    }

    /// <summary>What comes with such a booster need not wait until the longer one is over.</summary>
    /// <param name="take">Carries what he takes.</param>
    public static void AskWhichOf(IReadOnlyList<Reward> rewards, Action<IReadOnlyList<Reward>> take)
    {
        Reward[] others = [.. rewards.Where(static reward => !IsShorter(reward))];
        if (others.Length > 0 && FindShortest(rewards) is { } shorter) Ask(shorter, RewardTexts.TakeOthers, () => take(rewards), () => take(others), static () => { });
        else AskBefore(rewards, () => take(rewards));
    }

    /// <summary>Taken now, it would end a longer one.</summary>
    public static bool IsShorter(Reward reward) => reward is BoosterReward booster && Loss(booster) > 0;

    private static BoosterReward? FindShortest(IEnumerable<Reward> rewards) => rewards.Where(IsShorter).Cast<BoosterReward>().MaxBy(Loss);
    private static float Loss(BoosterReward booster) => BoostersHandler.SecondsLeft(booster.Kind) - booster.Hours * 3600;

    private static void Ask(BoosterReward shorter, UiText no, Action take, Action? refused = null, Action? left = null) => Question.Ask(RewardTexts.LongerBooster,
        RewardTexts.LongerBoosterWhy.With(Write(BoostersHandler.SecondsLeft(shorter.Kind)), RewardTexts.Hours.Counted(shorter.Hours)),
        shorter.Icon, RewardTexts.Replace, no, take, refused, left: left);

    private static string Write(float seconds) => $"{(int)seconds / 3600}:{(int)seconds / 60 % 60:00}";
}

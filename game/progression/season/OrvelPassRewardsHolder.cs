using System.Text.Json;
using Game.Services;

namespace Game.Progression;

/// <summary>A season as a document from outside may have it: a ladder of rewards for each week.</summary>
public sealed record OrvelPassData(List<OrvelPassEntry?>? OrvelPassEntries, int RewardedAdsPerDay = 0);
public sealed record OrvelPassEntry(List<OrvelPassRewardEntry?>? RewardsList);
/// <param name="RewardId">Holds "Vip" for what only ticket holders get, "Common" for what every player gets.</param>
public sealed record OrvelPassRewardEntry(string? RewardId, int RewardLevel);

/// <summary>A reward of the season, and the name by which saved games know that it was taken.</summary>
public sealed record PassReward(string Id, Reward Gift);

/// <summary>A step of the ladder: something for every player, and something for those with a ticket.</summary>
public sealed record PassLevel(int Number, PassReward Common, PassReward Vip);

/// <summary>All that a season may give, and the season that comes with the game.</summary>
public sealed class OrvelPassRewardsHolder : SingletonAsset<OrvelPassRewardsHolder>
{
    public required IReadOnlyList<PassReward> AllRewards { get; init; }
    public required OrvelPassData Season { get; init; }
    public required Reward InsteadOfOldPrize { get; init; }
    public uint LevelPriceInGems { get; init; } = 30;

    /// <summary>The one from outside, if it can be played.</summary>
    public OrvelPassData FindSeason()
    {
        if ((FeaturesManager.Instance.CheckID(OrvelPassManager.Feature) as OrvelPassFeatureElement)?.SeasonDocument is not { } document) return Season;
        try
        {
            var season = RemoteDocuments.Read<OrvelPassData>(document);
            if (season.OrvelPassEntries is { Count: > 0 } weeks && weeks.TrueForAll(week => Ladder(week).Count > 0)) return season;
            Log.Warn("The season from outside has a week without rewards.");
        }
        catch (JsonException e)
        {
            Log.Warn($"The season from outside can't be read: {e.Message}");
        }
        return Season;
    }

    /// <summary>The steps of a week, as far as each has both its rewards.</summary>
    public IReadOnlyList<PassLevel> Ladder(OrvelPassEntry? week)
    {
        var (common, vip) = (new Dictionary<int, PassReward>(), new Dictionary<int, PassReward>());
        foreach (var entry in week?.RewardsList ?? [])
        {
            if (entry?.RewardId is not { } id || !id.Contains("Vip") && !id.Contains("Common")) continue;
            if (AllRewards.FirstOrDefault(reward => reward.Id == id) is not { } known)
            {
                Log.Error($"The season has no reward \"{id}\".");
                break;
            }
            (id.Contains("Vip") ? vip : common).TryAdd(entry.RewardLevel, NeverTwice(known));
        }
        var levels = new List<PassLevel>();
        while (common.TryGetValue(levels.Count + 1, out var usual) && vip.TryGetValue(levels.Count + 1, out var special))
            levels.Add(new PassLevel(levels.Count + 1, usual, special));
        return levels;
    }

    /// <summary>A prize that he has from an earlier season is worth coins in this one.</summary>
    private PassReward NeverTwice(PassReward reward) =>
        reward.Gift.IsOwned && !OrvelPassManager.Player.ClaimedRewards.Contains(reward.Id) ? reward with { Gift = InsteadOfOldPrize } : reward;
}

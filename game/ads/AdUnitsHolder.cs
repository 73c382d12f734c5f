namespace Game.Ads;

/// <summary>How often the player may be asked to look at a sponsor's card.</summary>
public sealed class AdUnitsHolder : SingletonAsset<AdUnitsHolder>
{
    public string interstitialID { get; init; } = "between-games";
    public string rewardedID { get; init; } = "for-a-gift";

    public string bannerID { get; init; } = "strip";

    /// <summary>Seconds between two cards that the player didn't ask for, also when he is arrested again and again.</summary>
    public int AD_FREQUENCY_SECONDS { get; init; } = 120;
    /// <summary>After so many refusals the next card comes in any case.</summary>
    public int CALLS_DECLINED_TO_SHOW_INTERSTITIAL { get; init; } = 3;
    /// <summary>0 switches cards for gifts off.</summary>
    public int LIMIT_REWARDED_PER_SESSION { get; init; } = 1;
    /// <summary>So many requests of a new player show nothing.</summary>
    public int INTERSTITIAL_SKIPS { get; init; }
}

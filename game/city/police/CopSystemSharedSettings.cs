namespace Game.City;

/// <summary>How the police are tuned.</summary>
public sealed class CopSystemSharedSettings : SingletonAsset<CopSystemSharedSettings>
{
    public int requiredCriminalScoreForStar { get; init; }
    /// <summary>Cars on the road for each star, as long as there are any left.</summary>
    public uint vehiclesCountForStar { get; init; }
    /// <summary>All police cars that the city has.</summary>
    public int CarsInStock { get; init; }
    /// <summary>Metres from the hero at which they come, out of his sight.</summary>
    public float NearestArrival { get; init; }
    public float entitySpawnRadius { get; init; }

    // Written anew from the game's balance before each use.
    public int evadeCoinRewardPerStarMin { get; set; }
    public int evadeCoinRewardPerStarMax { get; set; }
    public int evadeExperienceRewardPerStarMin { get; set; }
    public int evadeExperienceRewardPerStarMax { get; set; }
}

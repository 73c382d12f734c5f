using Game.City;

namespace Game.Content;

/// <summary>
/// How many policemen come, and from where. How fast they drive and run, what an arrest costs and when they lose him can be
/// tuned from outside: see <see cref="RemoteDefaults"/>. What counts as a crime is in <see cref="Offences"/>.
/// </summary>
public static class Police
{
    public static CopSystemSharedSettings CopSystemSharedSettings { get; } = new()
    {
        requiredCriminalScoreForStar = 100, vehiclesCountForStar = 2, CarsInStock = 8, NearestArrival = 30, entitySpawnRadius = 120,
    };
}

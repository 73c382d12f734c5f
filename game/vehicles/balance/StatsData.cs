namespace Game.Vehicles;

/// <summary>A car's character in six numbers from 0 to 6, as the dealer shows them.</summary>
public sealed record StatsData(int MaxSpeed, int Acceleration, int Handling, int Drift, int Boost, int Weight)
{
    public const int Most = 6;
}

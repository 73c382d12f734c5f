using Game.Vehicles;

namespace Game.Racing;

/// <param name="throttleValue">How much of their tyres they dare to use in bends.</param>
public sealed record DifficultyType(float throttleValue, StatsData Stats);

/// <summary>Rivals to match the player's car.</summary>
public sealed class AICarsDifficulty : DataAsset
{
    public required DifficultyType Easy { get; init; }
    public required DifficultyType Medium { get; init; }
    public required DifficultyType Hard { get; init; }

    public DifficultyType For(StatsData player) => player switch
    {
        { MaxSpeed: <= 3, Acceleration: <= 3 } => Easy,
        _ => (player.MaxSpeed + player.Acceleration) switch { >= 9 => Hard, >= 6 => Medium, _ => Easy },
    };
}

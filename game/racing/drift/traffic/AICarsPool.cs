namespace Game.Racing;

/// <summary>The few cars that share the circuit with the player. Those that aren't needed wait here unseen.</summary>
public sealed class AICarsPool : SceneSingleton<AICarsPool>
{
    public List<DriftMinigameAICar> Cars { get; } = [];

    public DriftMinigameAICar? GetCar()
    {
        foreach (var car in Cars)
            if (!car.Object.Active) return car;
        return null;
    }

    public void ReturnCar(DriftMinigameAICar car) => car.Object.Active = false;
}

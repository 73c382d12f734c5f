using Game.Minigames;
using Game.Saves;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Puts the hero into the car that he came in, set up for going sideways, and lines him up for the start.</summary>
public sealed class DriftMinigameCarEnterExitHandler : Component
{
    private const int Drift = 6, Acceleration = 4, Handling = 6;
    /// <summary>Slides last for as long as he feeds them.</summary>
    private const float LongDrifts = 5;

    private RaceCarPhysics? m_PlayerCar;

    /// <summary>Carries the car, ready but held until the start.</summary>
    public static Signal<RaceCarPhysics> OnCarEnter { get; set; } = new();

    public required DriftCircuit Circuit { get; init; }

    /// <summary>His own last one, or the one that every player has.</summary>
    public static CarDesign GetPlayerCar()
    {
        var cars = CarsPrefabsContainer.Instance;
        return cars.GetVehicle(new EntityId(SaveDataManager.SaveData.lastEnteredCarIDTest)) ?? cars.DefaultCar;
    }

    public void EnterCar()
    {
        m_PlayerCar.Alive()?.Object.Destroy();
        var stolen = MinigameTrip.StolenCar;
        var design = stolen?.Design ?? GetPlayerCar();
        var car = m_PlayerCar = CarFactory.Build(design, Circuit.Point(DriftCircuit.Grid), Circuit.YawAt(DriftCircuit.Grid), stolen is null ? CarsPrefabsContainer.IdOf(design) : null);
        stolen?.PaintOn(car.Get<CarModel>()!.Look);
        car.Object.Tag = "ActiveCar";
        ApplySettings(car);
        PlayerDriftMinigameController.Seat(car);
        car.Object.Add(new DriftMinigameCollissionDetection { Car = car });
        car.SetEngine(true);
        CarCamera.Instance.SetTarget(car);
        OnCarEnter.Invoke(car);
    }

    protected override void OnActivated() => DriftMinigameIntroCutsceneController.OnCutsceneStart += EnterCar;

    /// <summary>The car at home keeps its own character.</summary>
    private static void ApplySettings(RaceCarPhysics car)
    {
        var values = car.Get<CarSharedValuesController>()!;
        values.SetupStats(values.Stats with { Drift = Drift, Acceleration = Acceleration, Handling = Handling });
        car.Drift.TimeMultiplier = LongDrifts;
        // Its boost is earned, and no more than the paint suffers.
        car.Booster.useNitro = false;
        car.Get<VehicleFuelController>()!.useFuel = false;
        car.Object.Destroy(car.Get<PlayerVehicleDamageController>()!);
        car.Object.Destroy(car.Get<CrashWear>()!);
    }
}

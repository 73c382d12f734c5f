/*
 * Builds a drivable patrol car at each parking place of the plan and gives it two helpers.
 * EnterCopVehicleHandler listens for the player taking a seat and starts a chase if it is in its
 * own car. ReturnCopCarToOrigin puts the car back on its place at the first frame, after a respawn
 * and whenever the vehicle's GoHome is called.
 */
using Game.Content;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>The cars before the police station. The player can drive them, but shouldn't.</summary>
public static class ParkedPoliceCars
{
    public static void Furnish(CityPlan plan)
    {
        foreach (var place in plan.All(PlaceKind.ParkedPoliceCar))
        {
            // The place's name goes into the car's id, so places need different names for their
            // cars to be told apart.
            var car = CarFactory.Build(Cars.Patrol, place.Position, place.Yaw, $"police-{place.Name}");
            car.Get<VehicleEntity>()!.CanDriveWithoutPurchase = true;
            car.Object.Add(new EnterCopVehicleHandler { Vehicle = car.Get<EnterExitVehicle>()! });
            car.Object.Add(new ReturnCopCarToOrigin { Vehicle = car.Get<EnterExitVehicle>()!, Home = place });
        }
    }
}

/// <summary>Getting in is theft.</summary>
public sealed class EnterCopVehicleHandler : Component
{
    private const int Crime = 100;

    public required EnterExitVehicle Vehicle { get; init; }

    protected override void OnActivated() => EnterExitManager.Seated += Report;
    private void Report(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        // Seated reports whichever vehicle was entered, and each parked car has its own handler.
        // Without this test one theft would be reported by all of them.
        if (vehicle == Vehicle) Accuse();
    }

    private static void Accuse()
    {
        var police = CopSystemStateController.Instance;
        // Theft only opens a chase. During one, or under arrest, getting in adds no score and
        // leaves the recorded cause alone.
        if (police.CurrentState != CopSystemState.Idle) return;
        // The cause is set before the score is added, so that whatever the score sets off already
        // finds it.
        police.copSystemStart = CopSystemStart.StoleCar;
        Events.Design.CopChasing.StartChasing(nameof(CopSystemStart.StoleCar));
        Events.Design.Game.CopCarStolen();
        CopSystemController.Instance.AddCriminalScore(Crime);
    }
}

/// <summary>After an arrest the car stands where it belongs again.</summary>
public sealed class ReturnCopCarToOrigin : Component
{
    public required EnterExitVehicle Vehicle { get; init; }
    public required Place Home { get; init; }

    /// <summary>
    /// Hands the vehicle the same way home that the respawn event uses, so both put it on the same
    /// place.
    /// </summary>
    protected override void OnCreated() => Vehicle.GoHome = Return;
    protected override void OnActivated() => CopSystemSharedEvents.OnPlayerRespawned += Return;
    /// <summary>The player may have parked there yesterday.</summary>
    protected override void OnFirstFrame() => Return();
    private void Return() => Room.BringHome(Vehicle, Home);
}

namespace Game.Vehicles;

public enum VehicleSlowedState { Outside, InsideNotSlowed, InsideSlowed }

/// <summary>Tells whether a vehicle came into a zone slowly enough, as for a car wash or a customer at the kerb.</summary>
public sealed class VehicleSlowedTriggerHandler : Component
{
    /// <summary>Carries the vehicle and this handler's place.</summary>
    public event Action<VehicleEntity, Transform>? OnVehicleEnterSlowed;
    public event Action<VehicleEntity>? OnVehicleEnterNotSlowed;
    public event Action<VehicleEntity>? OnVehicleExit;

    /// <summary>Kilometres an hour.</summary>
    public float SpeedLimit { get; init; } = 50;
    /// <summary>Only the car that the hero drives counts.</summary>
    public bool ShouldCompareTag { get; init; }
    public string ActiveCarTag { get; init; } = "ActiveCar";
    public VehicleSlowedState State { get; private set; }

    /// <summary>To be bound to a zone's <see cref="TypeSpecificConditionalTriggerHandler"/> for <see cref="VehicleEntity"/>.</summary>
    public void OnTriggerChangeState(TriggerStateBase state)
    {
        if (state is not ScriptSpecificTriggerHandler_TriggerState { Script: VehicleEntity vehicle }) return;
        if (ShouldCompareTag && vehicle.Object.Tag != ActiveCarTag) return;
        if (!state.IsInside)
        {
            State = VehicleSlowedState.Outside;
            OnVehicleExit?.Invoke(vehicle);
        }
        else if (vehicle.Get<RaceCarPhysics>() is { } car && car.speed <= SpeedLimit)
        {
            State = VehicleSlowedState.InsideSlowed;
            OnVehicleEnterSlowed?.Invoke(vehicle, Transform);
        }
        else
        {
            State = VehicleSlowedState.InsideNotSlowed;
            OnVehicleEnterNotSlowed?.Invoke(vehicle);
        }
    }
}

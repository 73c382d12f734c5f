using Game.Vehicles;

namespace Game.Missions;

/// <summary>
/// Keeps a car where it is for a moment, though its driver would like to go on. It belongs to the car: whatever
/// becomes of the job, the car is free again when the time is over.
/// </summary>
public sealed class CarStop : Component
{
    private RaceCarPhysics Car => field ??= Get<RaceCarPhysics>()!;
    private Routine? _release;

    public static void Hold(EnterExitVehicle vehicle, float atMost) => vehicle.Object.GetOrAdd<CarStop>().Hold(atMost);
    public static void Release(EnterExitVehicle? vehicle) => vehicle.Alive()?.Get<CarStop>()?.Release();

    protected override void OnDeactivated() => Release();

    private void Hold(float atMost)
    {
        Car.Held.Take(this);
        _release?.Stop();
        _release = After(atMost, Release);
    }

    private void Release()
    {
        if (_release is null) return;
        _release.Stop();
        _release = null;
        Car.Held.Release(this);
    }
}

using Game.Progression;
using Game.Vehicles;

namespace Game.City;

/// <summary>Cars of the traffic shrug off cars, but not what is heavier. A player who destroys one is paid a little, and makes enemies.</summary>
public sealed class AIVehicleHealth : Component
{
    private const int Coins = 10, Experience = 2;

    public required AIVehicle Vehicle { get; init; }
    public required DestructableVehicleHealthController Health { get; init; }
    public required VehicleDestruction Destruction { get; init; }

    protected override void OnActivated() => Health.OnHealthStateChanged += Destroy;
    protected override void OnDeactivated() => Health.OnHealthStateChanged -= Destroy;

    private void Destroy(HealthState old, HealthState now)
    {
        if (now != HealthState.Dead) return;
        CoinDropPool.Pour(Transform.Position + Vector3.UnitY, Coins, Coins);
        ExpManager.AddXP(Experience);
        Offences.Commit();
        Destruction.DestructVehicle(Vehicle);
    }
}

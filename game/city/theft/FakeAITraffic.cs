using Game.Vehicles;

namespace Game.City;

/// <summary>A car of the traffic whose driver can be asked, not very politely, to get out.</summary>
public sealed class FakeAITraffic : Component, IStandIn
{
    /// <summary>Metres a second above which the hero doesn't try the door.</summary>
    private const float Slow = 2.5f;

    private EnterExitVehicle? _real;

    public required AIVehicle Vehicle { get; init; }

    public EnterExitVehicle? orignalVehicle
    {
        get
        {
            if (Vehicle.Velocity.Length() > Slow || Vehicle.IsInBarrier || CarTheftHandler.Instance is not { } theft || !theft.MaySteal(Vehicle.Kind.Design)) return null;
            if (_real.Alive() is not { Object.Active: false }) _real = theft.RealCarFor(Vehicle.Kind.Design);
            // The prompt hangs over where it would stand.
            _real?.Transform.Place(Transform.Position, Transform.Rotation);
            return _real;
        }
    }

    public void PlayerEnter()
    {
        if (_real is not { } real || CarTheftHandler.Instance is not { } theft) return;
        _real = null;
        (real.Model.Look.Paint, real.Model.Look.Mark) = (Vehicle.Look.Paint, Vehicle.Look.Mark);
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        TrafficController.Instance?.SetDisableCar(Vehicle);
        real.Transform.Place(position, rotation);
        real.Object.Active = true;
        real.Car.Body.Stop();
        theft.PullOut(real, Get<AIVehicleLook>()!.Who);
    }

    protected override void OnDeactivated() => _real = null;
}

/*
 * Remembers the tank's velocity at each physics step and, when it touches something tagged "Car"
 * with a movable body, uses that velocity to push the other away and take health from it.
 */
using Engine.Physics;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>Whatever a tank rams is shoved aside, and comes off worse.</summary>
public sealed class TankCollisionControl : Component, IContactListener, IHeavyHitter
{
    private const float Shove = 0.5f, RammingDamage = -40, Ramming = 1.5f;

    private Vector3 _pastVelocity;

    public required RaceCarPhysics Car { get; init; }
    public float DamageFactor => 10;

    protected override void OnStep() => _pastVelocity = Car.Body.Velocity;

    void IContactListener.OnContactEnter(in Contact contact)
    {
        var other = contact.Other;
        // The blow itself has slowed the tank already.
        var speed = _pastVelocity.Length();
        if (speed < Ramming || !other.Object.HasTagInParents("Car") || other.Rigidbody is not { IsKinematic: false } body) return;
        var way = Vector3.Normalize((body.Position - Transform.Position) with { Y = 0 } + Vector3.UnitY * 0.12f);
        // The second amount keeps the other from gaining more than 1.3 times the tank's speed. At
        // 10 m/s, a tank of 6500 kg could give 32500, but a car of 1200 kg gets only 15600, which
        // is 13 m/s.
        body.AddForce(way * MathF.Min(Shove * speed * Car.Body.Mass, body.Mass * speed * 1.3f), ForceMode.Impulse);
        if (other.Object.GetInParents<DestructableVehicleHealthController>() is not { } health) return;
        Log.Info($"Tank collided with car: {health.Object.Name}");
        // Set before the health changes, so that the hitter is already known when it does.
        health.currentHitter = Object;
        health.ChangeHealth(RammingDamage / DamageFactor);
    }
}

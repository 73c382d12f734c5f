using Engine;
using Engine.Physics;

namespace Game.Vehicles;

/// <summary>Tells when a car hits something while it is really fast.</summary>
public sealed class HighSpeedCollisionDetection : Component, IContactListener
{
    public event Action? OnHighSpeedCollision;

    /// <summary>Kilometres an hour.</summary>
    public float speedLimit { get; init; } = 100;

    public void OnContactEnter(in Contact contact) => OnCollideCallback();

    public void OnCollideCallback()
    {
        if (Get<RaceCarPhysics>() is { } car && car.speed > speedLimit) OnHighSpeedCollision?.Invoke();
    }
}

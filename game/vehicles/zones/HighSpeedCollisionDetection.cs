using Engine.Physics;

namespace Game.Vehicles;

/// <summary>Tells when a car hits something while it is really fast.</summary>
public sealed class HighSpeedCollisionDetection : Component
{
    public event Action? OnHighSpeedCollision;

    public required RaceCarPhysics Car { get; init; }
    /// <summary>Kilometres an hour.</summary>
    public float speedLimit { get; init; } = 100;
    /// <summary>Metres a second straight into something: a wall that it grazes does not count.</summary>
    public float HardestGraze { get; init; } = 9;

    public void OnCollideCallback()
    {
        if (Car.speed > speedLimit) OnHighSpeedCollision?.Invoke();
    }

    protected override void OnActivated() => Car.CollisionAction += Weigh;
    protected override void OnDeactivated() => Car.CollisionAction -= Weigh;

    private void Weigh(Contact contact)
    {
        if (contact.ImpactSpeed > HardestGraze) OnCollideCallback();
    }
}

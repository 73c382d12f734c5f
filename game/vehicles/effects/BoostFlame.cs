using Engine.Rendering;
using Game.Content;

namespace Game.Vehicles;

/// <summary>Fire from the exhaust while the car boosts.</summary>
public sealed class BoostFlame : Component
{
    private ParticleEmitter? _flame;

    public required RaceCarPhysics Car { get; init; }
    public required Vector3 Exhaust { get; init; }

    protected override void OnFrame()
    {
        if (Car.Booster.IsBoosting) (_flame ??= Light()).Play();
        else _flame?.Stop();
    }

    private ParticleEmitter Light()
    {
        var tail = new SceneObject("flame", Object);
        tail.Transform.LocalPosition = Exhaust;
        // Particles fly up from their emitter: here up is backwards.
        tail.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        return tail.Add(new ParticleEmitter(ParticleStyles.BoostFlame));
    }
}

using Engine.Physics;

namespace Game.Vehicles;

/// <summary>Lets a hit pass, changes it, or refuses it.</summary>
public abstract class DamageProcessorBase : Component
{
    /// <summary>The dealer's own health, if it has any.</summary>
    protected HealthControllerBase? Controller { get; private set; }

    public virtual bool ProcessDamage(SceneObject hitObject, ref float damage) => true;
    public virtual void SetupProcessor(HealthControllerBase controller) => Controller = controller;
    public virtual void OnDamageApplied(float damage) { }
}

/// <summary>Leaves its victims time to breathe between two hits.</summary>
public sealed class DamageDelayProcessor : DamageProcessorBase
{
    private double _lastHitTime = double.NegativeInfinity;

    public float DamageDelay { get; init; } = 1;

    public override bool ProcessDamage(SceneObject hitObject, ref float damage) => Clock.Now >= _lastHitTime + DamageDelay;
    public override void OnDamageApplied(float damage) => _lastHitTime = Clock.Now;
}

/// <summary>What stands upright does no harm to these layers: a car on its wheels does not hurt the road.</summary>
public sealed class IgnoreLayerRotationBasedDamageProcessor : DamageProcessorBase
{
    public required LayerMask CollisionIgnoreLayers { get; init; }

    public override bool ProcessDamage(SceneObject hitObject, ref float damage) =>
        Vector3.Dot(Vector3.UnitY, Transform.Up) <= 0.4f || !CollisionIgnoreLayers.Has(hitObject.Layer);
}

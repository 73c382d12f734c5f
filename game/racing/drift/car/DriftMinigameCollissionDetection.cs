using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Every crash into a wall or another car costs the player a part of his run.</summary>
public sealed class DriftMinigameCollissionDetection : Component
{
    public required RaceCarPhysics Car { get; init; }
    public LayerMask EnvironmentObsticlesLayer { get; init; } = LayerMask.Of(GameLayers.World, GameLayers.Edge);
    public LayerMask AiCarsLayer { get; init; } = LayerMask.Of(GameLayers.Vehicle);

    public static Signal<float> OnTakeDamage { get; set; } = new();

    /// <summary>False for a moment after each crash.</summary>
    public bool Damagable { get; private set; } = true;

    public void TakeDamage(int damage)
    {
        Damagable = false;
        After(DriftRules.Grace, () => Damagable = true);
        Cameras.Shake(0.4f, 0.5f);
        OnTakeDamage.Invoke(damage);
    }

    protected override void OnActivated() => Car.CollisionAction += Weigh;
    protected override void OnDeactivated() => Car.CollisionAction -= Weigh;

    private void Weigh(Contact contact)
    {
        // Wheels land on the ground all the time.
        if (!Damagable || contact.ImpactSpeed < DriftRules.Brush || MathF.Abs(contact.Normal.Y) > 0.7f) return;
        var layer = contact.Other.Object.Layer;
        var damage = (EnvironmentObsticlesLayer.Has(layer) ? DriftRules.Crash : 0) + (AiCarsLayer.Has(layer) ? DriftRules.Crash : 0);
        if (damage > 0) TakeDamage(damage);
    }
}

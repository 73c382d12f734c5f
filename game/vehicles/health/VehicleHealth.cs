using Engine.Physics;
using Game.City;
using Game.Services;

namespace Game.Vehicles;

/// <summary>The player's car: dead it no longer answers, and after an arrest it is whole again.</summary>
public sealed class PlayerVehicleHealthController : HealthController
{
    protected override void OnActivated()
    {
        OnHealthStateChanged += TakeControl;
        CopSystemSharedEvents.OnPlayerRespawned += ResetHealth;
    }

    protected override void OnDeactivated() => OnHealthStateChanged -= TakeControl;

    private void TakeControl(HealthState old, HealthState now)
    {
        if (now == HealthState.Dead) Get<RaceCarPhysics>()?.SetCanControl(false);
    }
}

/// <summary>Something far heavier than a car, such as a tank: its blows count so many times.</summary>
public interface IHeavyHitter
{
    float DamageFactor { get; }
}

/// <summary>A vehicle that can be wrecked: by tanks, and by cars only as far as they are a danger to it.</summary>
public sealed class DestructableVehicleHealthController : HealthControllerBase
{
    /// <summary>What the blow of an ordinary car counts: nothing for traffic, 0.7 for the police.</summary>
    public float ShareOfCars { get; init; }

    public override void ChangeHealth(float addHealthValue) => base.ChangeHealth(currentHitter is not { } hitter
        ? addHealthValue
        : addHealthValue * (hitter.Get<IHeavyHitter>()?.DamageFactor ?? ShareOfCars));

    protected override void OnActivated() => ResetHealth();
}

/// <summary>The player's car hurts what it rams. It spares others that he may drive: none of those is ever lost.</summary>
public sealed class PlayerVehicleDamageController : DamageControllerBase
{
    public override void Damage(SceneObject hitObject, float damage)
    {
        if (hitObject.GetInParents<PlayerVehicleHealthController>() is null) base.Damage(hitObject, damage);
    }

    protected override void OnFirstFrame() =>
        CollisionDamageModifier = -MathF.Abs((float)RemoteConfigs.GetNumber(Configs.playercar_dmg, double.IsFinite));
}

/// <summary>Police cars stop and surround; their bumpers do no damage.</summary>
public sealed class CopVehicleDamagerController : DamageControllerBase
{
    protected override void OnFirstFrame() => CollisionDamageModifier = 0;
}

/// <summary>Crashes leave their mark on the car itself, but never take it from under its driver.</summary>
public sealed class CrashWear : Component
{
    private const float Harmless = 5, LowestHealth = 12;

    public required RaceCarPhysics Car { get; init; }

    protected override void OnActivated() => Car.CollisionAction += Wear;
    protected override void OnDeactivated() => Car.CollisionAction -= Wear;

    private void Wear(Contact contact)
    {
        if (!Car.canControl || contact.ImpactSpeed < Harmless || Get<HealthControllerBase>() is not { } health) return;
        var loss = MathF.Min((contact.ImpactSpeed - Harmless) * 1.2f, health.Health - LowestHealth);
        if (loss <= 0) return;
        health.currentHitter = contact.Other.Object;
        health.ChangeHealth(-loss);
    }
}

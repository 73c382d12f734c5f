using Engine.Physics;

namespace Game.Vehicles;

/// <summary>Hurts what it touches, if that has health and no processor on the same object objects.</summary>
public abstract class DamageControllerBase : Component, IContactListener, ITriggerListener
{
    private DamageProcessorBase[] _processors = [];

    /// <summary>A change of health: below 0 it hurts.</summary>
    public virtual float DamageValue { get; set; } = -10;
    public bool CollisionDamage { get; init; }
    /// <summary>Health for each metre a second of a crash.</summary>
    public float CollisionDamageModifier { get; set; } = -1;
    public bool TriggerDamage { get; init; }

    public virtual void Damage(SceneObject hitObject, float damage)
    {
        if (hitObject.GetInParents<HealthControllerBase>() is not { } health) return;
        foreach (var processor in _processors)
            if (!processor.ProcessDamage(hitObject, ref damage)) return;
        health.currentHitter = Object;
        health.ChangeHealth(damage);
        foreach (var processor in _processors) processor.OnDamageApplied(damage);
    }

    public virtual void OnContactEnter(in Contact contact)
    {
        if (!CollisionDamage) return;
        DamageValue = contact.Speed * CollisionDamageModifier;
        Damage(contact.Other.Object, DamageValue);
    }

    public virtual void OnTriggerEnter(Collider own, Collider other)
    {
        if (TriggerDamage) Damage(other.Object, DamageValue);
    }

    protected override void OnCreated()
    {
        _processors = [.. Object.GetAll<DamageProcessorBase>()];
        if (Get<HealthControllerBase>() is { } own)
            foreach (var processor in _processors) processor.SetupProcessor(own);
    }
}

/// <summary>Plain damage.</summary>
public sealed class DamageController : DamageControllerBase;

using Engine.Physics;
using Game.Avatar;

namespace Game.Vehicles;

/// <summary>
/// A zone that holds back one kind of thing. Zones may overlap: a thing in several stays slow until it has left
/// the last one.
/// </summary>
public abstract class SlowZoneBase<T> : Component, ITriggerListener where T : Component
{
    /// <summary>Each with the zones that hold it, once for each of its colliders inside.</summary>
    private static readonly Dictionary<T, List<SlowZoneBase<T>>> Held = [];

    public virtual void OnTriggerEnter(Collider own, Collider other)
    {
        if (!GetComponentCheck(other, out var component)) return;
        if (!Held.TryGetValue(component, out var zones)) Held[component] = zones = [];
        zones.Add(this);
        ProcessSlowZone(component);
    }

    public virtual void OnTriggerExit(Collider own, Collider other)
    {
        if (!GetComponentCheck(other, out var component) || !Held.TryGetValue(component, out var zones) || !zones.Remove(this)) return;
        ProcessSlowZone(component);
    }

    protected abstract bool GetComponentCheck(Collider other, out T component);
    protected abstract void ToggleSlowZone(T component, bool zoneState);

    protected virtual void ProcessSlowZone(T component)
    {
        if (Held[component] is [.., var last])
        {
            last.ToggleSlowZone(component, true);
            return;
        }
        Held.Remove(component);
        ToggleSlowZone(component, false);
    }

    /// <summary>A zone that goes away lets go of all in it.</summary>
    protected override void OnDeactivated()
    {
        foreach (var (component, zones) in Held.ToArray())
            if (zones.RemoveAll(zone => zone == this) > 0) ProcessSlowZone(component);
    }
}

/// <summary>Holds cars to a speed.</summary>
public sealed class SlowVehicleZone : SlowZoneBase<RaceCarPhysics>
{
    /// <summary>Kilometres an hour.</summary>
    public float MaxSpeed { get; init; } = 20;

    protected override bool GetComponentCheck(Collider other, out RaceCarPhysics component) =>
        (component = other.Object.Get<RaceCarPhysics>()!) is not null;

    protected override void ToggleSlowZone(RaceCarPhysics component, bool zoneState) => component.SetSlowZone(zoneState, MaxSpeed);
}

/// <summary>Makes the hero stroll.</summary>
public sealed class SlowWalkZone : SlowZoneBase<PlayerController>
{
    protected override bool GetComponentCheck(Collider other, out PlayerController component) =>
        (component = other.Object.Get<PlayerController>()!) is not null;

    protected override void ToggleSlowZone(PlayerController component, bool zoneState) => component.SetSlowWalkZone(zoneState);
}

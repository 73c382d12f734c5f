/*
 * Decides whether a collider counts for a zone by searching its object and those around it for
 * components, and passes on what it finds. The base handler runs ConditionalCheck on a collider it
 * has not counted yet, then Describe to build the state for subscribers. One handler remembers its
 * find per collider between the two calls; the other searches again in Describe.
 */
using Engine.Physics;

namespace Game.Foundation;

/// <summary>Where to look for a component, seen from the collider that touched the zone.</summary>
public enum ScriptHolder { parent_child_sceneobject = 0, sceneObject = 1, parent = 2, child = 3 }

/// <summary>Asks for a component of a kind.</summary>
public readonly record struct TypeCondition(Type type, ScriptHolder scriptHolder = ScriptHolder.parent_child_sceneobject)
{
    public Component? Find(Collider other)
    {
        var thing = other.Object;
        // By default the nearest match upwards wins, the object itself included; what hangs below
        // is searched only if there is none.
        return scriptHolder switch
        {
            ScriptHolder.sceneObject or ScriptHolder.child => On(thing),
            ScriptHolder.parent => Above(thing),
            _ => Above(thing) ?? Below(thing),
        };
    }

    private Component? On(SceneObject thing)
    {
        foreach (var component in thing.Components)
            if (type.IsInstanceOfType(component) && !component.IsDestroyed) return component;
        return null;
    }

    private Component? Above(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
            if (On(at) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Goes depth first, a child's whole branch before the next child. The object itself is left
    /// out, as Above has looked there already.
    /// </summary>
    private Component? Below(SceneObject thing)
    {
        foreach (var child in thing.Transform.Children)
            if ((On(child.Object) ?? Below(child.Object)) is { } found) return found;
        return null;
    }
}

/// <summary>Lets pass what has a component of one kind, and hands that component on.</summary>
public class TypeSpecificConditionalTriggerHandler : ConditionalTriggerHandler
{
    private readonly Dictionary<Collider, Component> _found = [];

    public required Type type { get; init; }
    public ScriptHolder scriptHolder { get; init; }

    public override bool ConditionalCheck(Collider other)
    {
        if (new TypeCondition(type, scriptHolder).Find(other) is not { } found) return false;
        _found[other] = found;
        return true;
    }

    protected override TriggerStateBase Describe(TriggerStateBase state, Collider other)
    {
        // A counted collider is not checked again when it leaves, so this is what was found as it
        // came in.
        var script = _found[other];
        // When colliders are counted, only the last one out gets here, so no other entry is still
        // needed.
        if (state.State == CollisionState.Exit) _found.Clear();
        return new ScriptSpecificTriggerHandler_TriggerState(state.State, script);
    }
}

/// <summary>Lets pass what has at least one component of several kinds, and hands all of them on.</summary>
public sealed class MultiTypeSpecificConditionalTriggerHandler : ConditionalTriggerHandler
{
    private readonly List<Component> _components = [];

    public List<TypeCondition> typeConditions { get; init; } = [];
    public IReadOnlyList<Component> components => _components;

    public override bool ConditionalCheck(Collider other)
    {
        _components.Clear();
        foreach (var condition in typeConditions)
            if (condition.Find(other) is { } found) _components.Add(found);
        return _components.Count > 0;
    }

    protected override TriggerStateBase Describe(TriggerStateBase state, Collider other)
    {
        // A counted collider skips the check, so the list may still hold another one's components.
        // On exit the new search can come back empty.
        ConditionalCheck(other);
        // Copied, because the next check clears the list.
        return new MultiScriptSpecificTriggerHandler_TriggerState(state.State, [.. _components]);
    }
}

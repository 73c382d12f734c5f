namespace Game.Foundation;

public enum CollisionState { Enter = 0, Exit = 1, Outside = 2, Stay = 3 }

/// <summary>Where something stands to a zone.</summary>
public class TriggerStateBase(CollisionState state = CollisionState.Enter)
{
    public CollisionState State { get; set; } = state;
    public bool IsInside => State is CollisionState.Enter or CollisionState.Stay;
    public bool IsOutside => !IsInside;
}

/// <summary>Also carries the component for which the zone let it pass.</summary>
public sealed class ScriptSpecificTriggerHandler_TriggerState(CollisionState state, Component script) : TriggerStateBase(state)
{
    public Component Script { get; } = script;
}

/// <summary>Also carries all the components for which the zone let it pass.</summary>
public sealed class MultiScriptSpecificTriggerHandler_TriggerState(CollisionState state, IReadOnlyList<Component> scripts) : TriggerStateBase(state)
{
    public IReadOnlyList<Component> Scripts { get; } = scripts;
}

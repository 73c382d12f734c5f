namespace Game.Avatar;

/// <summary>A part of a playable figure. Its <see cref="BehaviourExecutionManager"/> calls it, in the figure's own order.</summary>
public abstract class OrderableComponent : Component
{
    public virtual void OrderedAwake() { }
    public virtual void OrderedOnDestroy() { }
    public virtual void OrderedOnEnable() { }
    public virtual void OrderedOnDisable() { }
    public virtual void OrderedStart() { }
    public virtual void OrderedUpdate() { }
    public virtual void OrderedLateUpdate() { }
    public virtual void OrderedFixedUpdate() { }
}

/// <summary>Calls the parts of a figure one after another, so that none meets another that is not ready.</summary>
public sealed class BehaviourExecutionManager(params OrderableComponent[] behaviours) : Component
{
    protected override void OnCreated() => Each(static b => b.OrderedAwake());
    protected override void OnDestroyed() => Each(static b => b.OrderedOnDestroy());
    protected override void OnActivated() => Each(static b => b.OrderedOnEnable());
    protected override void OnDeactivated() => Each(static b => b.OrderedOnDisable());
    protected override void OnFirstFrame() => Each(static b => b.OrderedStart());
    protected override void OnFrame() => Each(static b => b.OrderedUpdate());
    protected override void OnLateFrame() => Each(static b => b.OrderedLateUpdate());
    protected override void OnStep() => Each(static b => b.OrderedFixedUpdate());

    private void Each(Action<OrderableComponent> call)
    {
        foreach (var behaviour in behaviours) call(behaviour);
    }
}

/*
 * Turns the enter, stay and exit calls of physics zones into one event that carries the state and
 * the other collider. The base class stores a state before it raises the event, so a listener
 * finds it in currentState too. Two classes listen to physics and differ in what they let through;
 * the group listens to other controllers instead and reports in the same way, so groups can be
 * nested.
 */
using Engine.Physics;

namespace Game.Foundation;

/// <summary>Sits on the object of a zone and reports everything that comes and goes.</summary>
public abstract class ConditionalTriggerController : Component
{
    public event Action<TriggerStateBase, Collider>? triggerState;

    public TriggerStateBase currentState { get; private set; } = new(CollisionState.Outside);

    protected void Report(TriggerStateBase state, Collider other)
    {
        currentState = state;
        triggerState?.Invoke(state, other);
    }
}

/// <summary>Reports each that enters and each that leaves.</summary>
public sealed class DefaultTriggerController : ConditionalTriggerController, ITriggerListener
{
    public bool entered { get; private set; }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => Report(other, true);
    void ITriggerListener.OnTriggerExit(Collider own, Collider other) => Report(other, false);

    private void Report(Collider other, bool inside)
    {
        entered = inside;
        // Changes the one state object in place, so a listener that keeps it will see later
        // changes.
        currentState.State = inside ? CollisionState.Enter : CollisionState.Exit;
        Report(currentState, other);
    }
}

/// <summary>Reports enter, stay and exit, each only when it was not the last report.</summary>
public sealed class OnChangeTriggerController : ConditionalTriggerController, ITriggerListener
{
    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => Report(CollisionState.Enter, other);
    void ITriggerListener.OnTriggerStay(Collider own, Collider other) => Report(CollisionState.Stay, other);
    void ITriggerListener.OnTriggerExit(Collider own, Collider other) => Report(CollisionState.Exit, other);

    private void Report(CollisionState state, Collider other)
    {
        // Enter, Stay, Stay, Exit gives three reports, whichever colliders they come from. Each
        // report has a state object of its own.
        if (state != currentState.State) Report(new TriggerStateBase(state), other);
    }
}

/// <summary>Makes several zones one: passes on what its members report.</summary>
public sealed class GroupTriggerController : ConditionalTriggerController
{
    private readonly List<ConditionalTriggerController> _insideTriggers = [];

    public List<ConditionalTriggerController> triggers { get; init; } = [];
    public IReadOnlyList<ConditionalTriggerController> insideTriggers => _insideTriggers;

    public void AddTriggerController(ConditionalTriggerController controller)
    {
        triggers.Add(controller);
        Listen(controller);
    }

    /// <summary>
    /// Subscribes the members given at creation; later ones must come through AddTriggerController,
    /// as the list alone subscribes nothing.
    /// </summary>
    protected override void OnCreated() => triggers.ForEach(Listen);

    private void Listen(ConditionalTriggerController member) => member.triggerState += (state, other) =>
    {
        // Updated before the report, so listeners find insideTriggers current. A member that
        // reports being inside repeatedly is listed once.
        if (!state.IsInside) _insideTriggers.Remove(member);
        else if (!_insideTriggers.Contains(member)) _insideTriggers.Add(member);
        Report(state, other);
    };
}

/*
 * Filters physics contacts before they reach listeners. The engine calls the interface methods,
 * which lead to OnEnter, OnStay and OnExit; these end in Raise, which asks ConditionCheck and then
 * invokes the event. Subclasses override the steps in between to merge, thin out or space the
 * reports. Nothing is reported until Enable has been called.
 */
using Engine.Physics;

namespace Game.Foundation;

/// <summary>Sits beside a solid collider and reports its contacts to those who want them.</summary>
public abstract class ConditionalColliderController : Component, IContactListener
{
    public event Action<CollisionState, Contact>? OnColliderStateChange;

    public bool isOn { get; private set; }

    public void Enable(Action<CollisionState, Contact> listener)
    {
        OnColliderStateChange += listener;
        isOn = true;
    }

    /// <summary>Stays on while others still listen.</summary>
    public void Disable(Action<CollisionState, Contact> listener)
    {
        OnColliderStateChange -= listener;
        isOn = OnColliderStateChange is not null;
    }

    protected virtual bool ConditionCheck(in Contact contact) => isOn;
    protected virtual void OnEnter(in Contact contact) => Raise(CollisionState.Enter, contact);
    protected virtual void OnStay(in Contact contact) => Raise(CollisionState.Stay, contact);
    protected virtual void OnExit(in Contact contact) => Raise(CollisionState.Exit, contact);

    protected void Raise(CollisionState state, in Contact contact)
    {
        if (ConditionCheck(contact)) OnColliderStateChange?.Invoke(state, contact);
    }

    void IContactListener.OnContactEnter(in Contact contact) => OnEnter(contact);
    void IContactListener.OnContactStay(in Contact contact) => OnStay(contact);
    /// <summary>
    /// An exit brings only the two colliders, so the rest of the contact is filled with defaults:
    /// listeners must not read a place or force from it.
    /// </summary>
    void IContactListener.OnContactExit(Collider own, Collider other) => OnExit(new Contact(own, other, default, default, default, 0));
}

/// <summary>Passes on its own contacts, and those of the controllers that belong to it.</summary>
public sealed class GroupColliderController : ConditionalColliderController
{
    public List<ConditionalColliderController> colliderControllers { get; init; } = [];

    protected override void OnCreated()
    {
        // Enabling the members here switches them on for good, but what they report still passes
        // the group's own Raise and is dropped while the group is off.
        foreach (var member in colliderControllers) member.Enable((state, contact) => Raise(state, contact));
    }
}

/// <summary>Reports enter, stay and exit, each only when it was not the last report.</summary>
public sealed class OnChangeColliderController : ConditionalColliderController
{
    public CollisionState prevState { get; private set; } = CollisionState.Outside;

    protected override void OnEnter(in Contact contact) => Change(CollisionState.Enter, contact);
    protected override void OnStay(in Contact contact) => Change(CollisionState.Stay, contact);
    protected override void OnExit(in Contact contact) => Change(CollisionState.Exit, contact);

    private void Change(CollisionState state, in Contact contact)
    {
        // While off, prevState is left alone, so it holds the last state let through. Enter, Stay,
        // Stay, Exit is reported as Enter, Stay, Exit.
        if (!isOn || state == prevState) return;
        prevState = state;
        Raise(state, contact);
    }
}

/// <summary>Counts one hit, and the next only some time after the first has let go.</summary>
public sealed class SeparateHitColliderController : ConditionalColliderController
{
    private bool _canHit = true;
    private bool _hasLetGo;
    private float _timer;

    /// <summary>Seconds.</summary>
    public float time { get; init; } = 1;

    protected override bool ConditionCheck(in Contact contact) => _canHit && isOn;

    protected override void OnEnter(in Contact contact)
    {
        if (!_canHit) return;
        // This must come before _canHit is cleared, because ConditionCheck would otherwise reject
        // the very hit being counted.
        Raise(CollisionState.Enter, contact);
        (_canHit, _hasLetGo, _timer) = (false, false, time);
    }

    protected override void OnExit(in Contact contact)
    {
        base.OnExit(contact);
        _hasLetGo = true;
    }

    protected override void OnFrame()
    {
        // The timer runs only after contact has ended: with a time of 1, a touch from second 0 to
        // 3 allows the next hit at about second 4. A new touch during that second is ignored and
        // does not restart the timer.
        if (_canHit || !_hasLetGo) return;
        _timer -= Clock.FrameTime;
        if (_timer <= 0) (_canHit, _hasLetGo) = (true, false);
    }
}

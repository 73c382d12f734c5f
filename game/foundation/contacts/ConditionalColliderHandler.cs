/*
 * Passes the contacts of a controller on to overridable enter, stay and exit methods. On creation
 * a handler takes the controller it was given, or adds one if told to, and subscribes
 * OnStateChange, where ConditionalCheck decides whether a contact goes on. The layer handler lets
 * through contacts with objects on its layers and raises its event on enter alone.
 */
using Engine.Physics;

namespace Game.Foundation;

/// <summary>Reacts to the contacts of one controller, if they are of the right kind.</summary>
public abstract class ConditionalColliderHandlerBase : Component
{
    /// <summary>
    /// Must be set before OnCreated, the one place that subscribes to it.
    /// </summary>
    public ConditionalColliderController? colliderController { get; set; }
    public bool shouldCreateControllerIfnull { get; init; }

    protected virtual bool ConditionalCheck(in Contact contact) => true;
    protected virtual void OnEnter(in Contact contact) { }
    protected virtual void OnStay(in Contact contact) { }
    protected virtual void OnExit(in Contact contact) { }

    protected override void OnCreated()
    {
        if (shouldCreateControllerIfnull) colliderController ??= Object.Add<OnChangeColliderController>();
        colliderController?.Enable(OnStateChange);
    }

    protected override void OnDestroyed() => colliderController?.Disable(OnStateChange);

    private void OnStateChange(CollisionState state, Contact contact)
    {
        // Asked anew for each state; the answer given on enter is not remembered.
        if (!ConditionalCheck(contact)) return;
        switch (state)
        {
            case CollisionState.Enter: OnEnter(contact); break;
            case CollisionState.Stay: OnStay(contact); break;
            case CollisionState.Exit: OnExit(contact); break;
        }
    }
}

/// <summary>Tells when something on one of its layers runs into this.</summary>
public sealed class LayerCheckConditionalColliderHandler : ConditionalColliderHandlerBase
{
    public LayerMask layer { get; set; }

    public event Action? OnCollide;

    protected override bool ConditionalCheck(in Contact contact) => layer.Has(contact.Other.Object.Layer);
    protected override void OnEnter(in Contact contact) => OnCollide?.Invoke();
}

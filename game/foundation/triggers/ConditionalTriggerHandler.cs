using Engine.Physics;

namespace Game.Foundation;

/// <summary>Listens to a zone and passes on only what the zone is meant for.</summary>
public abstract class ConditionalTriggerHandler : Component
{
    private readonly List<Collider> _colliders = [];

    /// <summary>Makes its own zone from <see cref="triggerPrefab"/>; at once if <see cref="AutoSpawn"/>, else when told.</summary>
    public bool SpawnIn { get; init; }
    public bool AutoSpawn { get; init; }
    /// <summary>Puts a collider and a controller on the object that it is given.</summary>
    public Func<SceneObject, ConditionalTriggerController>? triggerPrefab { get; init; }
    public Vector3 SpawnPositionOffset { get; init; }
    public ConditionalTriggerController? triggerController { get; set; }

    /// <summary>Only the first collider in and the last one out of something with several count.</summary>
    public bool ShouldCheckAllColliders { get; init; } = true;
    public IReadOnlyList<Collider> colliders => _colliders;

    public event Action? OnStateChangeEnter;
    public event Action? OnStateChangeExit;
    public event Action<TriggerStateBase>? OnStateChange;

    public abstract bool ConditionalCheck(Collider other);

    public void Spawn(Vector3? positionOffset = null)
    {
        var zone = new SceneObject("Zone", Object);
        // A zone lies level, however its owner is turned.
        zone.Transform.Rotation = Quaternion.Identity;
        zone.Transform.LocalPosition = positionOffset ?? SpawnPositionOffset;
        triggerController = triggerPrefab!(zone);
        Init();
    }

    public void Init()
    {
        if (triggerController is not null) triggerController.triggerState += OnChange;
    }

    public void Stop()
    {
        if (triggerController is not null) triggerController.triggerState -= OnChange;
    }

    protected override void OnCreated()
    {
        if (!SpawnIn) Init();
        else if (AutoSpawn) Spawn();
    }

    /// <summary>What subscribers are told; handlers that search for something add what they found.</summary>
    protected virtual TriggerStateBase Describe(TriggerStateBase state, Collider other) => state;

    private void OnChange(TriggerStateBase state, Collider other)
    {
        // What was let in is let out, though it may have lost meanwhile what it was let in for.
        var counted = _colliders.Contains(other);
        if (state.State == CollisionState.Outside || !counted && !ConditionalCheck(other)) return;
        switch (state.State)
        {
            case CollisionState.Enter:
                if (ShouldCheckAllColliders && counted) return;
                if (ShouldCheckAllColliders) _colliders.Add(other);
                OnStateChangeEnter?.Invoke();
                break;
            case CollisionState.Exit:
                if (ShouldCheckAllColliders && (!_colliders.Remove(other) || _colliders.Count > 0)) return;
                OnStateChangeExit?.Invoke();
                break;
        }
        OnStateChange?.Invoke(Describe(state, other));
    }
}

public sealed class LayerSpecificConditionalTriggerHandler : ConditionalTriggerHandler
{
    public required LayerMask mask { get; init; }

    public override bool ConditionalCheck(Collider other) => mask.Has(other.Object.Layer);
}

/// <summary>Lets pass what bears the same tag as this object, on itself or above it.</summary>
public sealed class TagSpecificConditionalTriggerHandler : ConditionalTriggerHandler
{
    public override bool ConditionalCheck(Collider other) => other.Object.HasTagInParents(Object.Tag);
}

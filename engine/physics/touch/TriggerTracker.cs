/*
 * Keeps the volumes of triggers in a tree of their own and works out which colliders overlap them.
 * Track opens a round in the pair table, moves the volumes of triggers on awake bodies, then lets
 * the colliders of each body in the world search for partners and marks the overlaps. Tell turns
 * the table's changes into enter, stay and exit calls for both partners. It reports from what
 * Track has marked, so it belongs after it.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine.Physics;

/// <summary>Finds out, after each step, who is inside which trigger, and tells the two when that changes.</summary>
internal sealed class TriggerTracker
{
    /// <summary>
    /// The filter refuses every pair of proxies, so the tree serves for box queries alone.
    /// </summary>
    private readonly DynamicTree _tree = new(static (_, _) => false);
    private readonly List<Collider> _triggers = [];
    private readonly PairTable<bool> _pairs = new();
    private readonly List<IDynamicTreeProxy> _near = [];

    public DynamicTree Tree => _tree;

    public void Add(Collider trigger)
    {
        _triggers.Add(trigger);
        foreach (var volume in trigger.Volumes) _tree.AddProxy(volume, active: false);
    }

    public void Remove(Collider trigger)
    {
        // Volumes leave the tree only with a registered trigger; a second Remove of the same one
        // does nothing.
        if (!_triggers.Remove(trigger)) return;
        foreach (var volume in trigger.Volumes) _tree.RemoveProxy(volume);
    }

    public void Clear() => _pairs.Clear();

    public void Track()
    {
        // Begun before the early return, so that the table moves on to a new round even when no
        // trigger is left.
        _pairs.BeginRound();
        if (_triggers.Count == 0) return;
        foreach (var trigger in _triggers)
        {
            // A trigger without a body, or with a sleeping one, keeps its volumes where they were
            // last placed.
            if (trigger.Rigidbody is not { IsSleeping: false }) continue;
            trigger.PlaceVolumes();
            foreach (var volume in trigger.Volumes) _tree.Update(volume);
        }
        foreach (var body in PhysicsWorld.Bodies)
        {
            foreach (var collider in body.Colliders)
            {
                if (collider.IsTrigger) FindAroundTrigger(collider);
                else FindAroundSolid(collider);
            }
        }
    }

    public void Tell() => _pairs.Tell(static (a, b, _, change) =>
    {
        ListenersOf<ITriggerListener>.Tell(a, (a, b, change), TellOne);
        ListenersOf<ITriggerListener>.Tell(b, (b, a, change), TellOne);
    });

    private void FindAroundSolid(Collider solid)
    {
        foreach (var shape in solid.Shapes)
        {
            _near.Clear();
            _tree.Query(_near, shape.WorldBoundingBox);
            foreach (var proxy in _near)
            {
                var volume = (TriggerVolume)proxy;
                // The trigger goes first in the pair and the solid second, as in the search that
                // starts from a trigger.
                if (MayMeet(volume.Collider, solid) && volume.Overlaps(shape)) _pairs.Touch(volume.Collider, solid, true);
            }
        }
    }

    private void FindAroundTrigger(Collider trigger)
    {
        foreach (var volume in trigger.Volumes)
        {
            _near.Clear();
            _tree.Query(_near, volume.WorldBoundingBox);
            foreach (var proxy in _near)
            {
                var other = (TriggerVolume)proxy;
                if (MayMeet(trigger, other.Collider) && volume.Overlaps(other)) _pairs.Touch(trigger, other.Collider, true);
            }

            // Bodies find this trigger by themselves; the ground is not worth an event.
            _near.Clear();
            PhysicsWorld.Jitter.DynamicTree.Query(_near, volume.WorldBoundingBox);
            foreach (var proxy in _near)
            {
                if (proxy is not RigidBodyShape { RigidBody.Tag: Collider still } shape || still is MeshCollider) continue;
                if (MayMeet(trigger, still) && volume.Overlaps(shape)) _pairs.Touch(trigger, still, true);
            }
        }
    }

    /// <summary>
    /// Two colliders without a body both have null there, which must not count as sharing one;
    /// hence the null test before the comparison.
    /// </summary>
    private static bool MayMeet(Collider a, Collider b) =>
        a != b && (a.Rigidbody is null || a.Rigidbody != b.Rigidbody) && PhysicsWorld.Layers.Collide(a.Object.Layer, b.Object.Layer);

    private static void TellOne(ITriggerListener listener, (Collider Own, Collider Other, PairChange Change) news)
    {
        switch (news.Change)
        {
            case PairChange.Entered: listener.OnTriggerEnter(news.Own, news.Other); break;
            case PairChange.Stayed: listener.OnTriggerStay(news.Own, news.Other); break;
            case PairChange.Left: listener.OnTriggerExit(news.Own, news.Other); break;
        }
    }
}

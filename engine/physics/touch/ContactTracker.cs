/*
 * Gathers the touches of a step by pair of colliders and tells listeners on both sides who
 * entered, stayed or left. A round is BeginRound, then Track and any Report, then Tell. Track
 * picks the arbiters of dynamic bodies, and Read merges those of one pair into a single Contact in
 * the pair table. A pair not touched since BeginRound counts as left.
 */
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>Tells solid things that they touch, with the facts that sounds, sparks and damage need.</summary>
internal sealed class ContactTracker
{
    private readonly PairTable<Contact> _pairs = new();
    private readonly List<Arbiter> _touching = [];

    public void BeginRound() => _pairs.BeginRound();
    public void Clear() => _pairs.Clear();

    /// <summary>For movers, which meet things outside the solver.</summary>
    public void Report(in Contact contact) => _pairs.Touch(contact.Own, contact.Other, contact);

    public void Track()
    {
        foreach (var moving in PhysicsWorld.Bodies)
        {
            // Other bodies need no visit: what they share with a dynamic body is read from the
            // dynamic side.
            if (moving.Jitter is not { MotionType: MotionType.Dynamic } body) continue;
            _touching.Clear();
            _touching.AddRange(body.Contacts);
            // Always in the same order: the first of two equally hard touches counts.
            if (_touching.Count > 1) _touching.Sort(static (a, b) => KeyOf(a).CompareTo(KeyOf(b)));
            foreach (var arbiter in _touching)
            {
                // Both bodies of a pair list it; the first one that moves reads it.
                if (arbiter.Body1 == body || arbiter.Body1.MotionType != MotionType.Dynamic) Read(arbiter);
            }
        }
    }

    public void Tell() => _pairs.Tell(static (a, b, contact, change) =>
    {
        ListenersOf<IContactListener>.Tell(a, (contact, change), TellOne);
        // The second side gets the mirrored contact, so that its listeners also find themselves as
        // Own.
        ListenersOf<IContactListener>.Tell(b, (contact.Mirrored, change), TellOne);
    });

    private static (ulong, ulong) KeyOf(Arbiter arbiter)
    {
        var key = arbiter.Handle.Data.Key;
        return (key.Key1, key.Key2);
    }

    private void Read(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (data.UsageMask == 0) return;
        var own = PhysicsWorld.ColliderOf(arbiter.Body1, data.Key.Key1);
        var other = PhysicsWorld.ColliderOf(arbiter.Body2, data.Key.Key2);
        if (own is null || other is null) return;

        Vector3 point = default, normal = default;
        // Starts below zero so that a contact with an impulse of 0 still supplies point and
        // normal. If it is still -1 after the loop, no slot was in use.
        float impulse = 0, strongest = -1;
        for (var i = 0; i < 4; i++)
        {
            // Slot i counts if bit i or bit i + 4 is set: for i = 2 the mask is 0x44.
            if ((data.UsageMask & (0x11u << i)) == 0) continue;
            ref var spot = ref i == 0 ? ref data.Contact0 : ref i == 1 ? ref data.Contact1 : ref i == 2 ? ref data.Contact2 : ref data.Contact3;
            impulse += spot.Impulse;
            if (spot.Impulse <= strongest) continue;
            strongest = spot.Impulse;
            point = (arbiter.Body1.Position + spot.RelativePosition1).ToNumerics();
            // Own is the first body here and Contact wants the normal pointing towards it, hence
            // the change of sign.
            normal = -spot.Normal.ToNumerics();
        }
        if (strongest < 0) return;

        var velocity = VelocityBefore(arbiter.Body2, point) - VelocityBefore(arbiter.Body1, point);
        // A thing on the ground touches several triangles: the hardest touch speaks for the pair.
        if (_pairs.TryGet(own, other, out var earlier))
        {
            if (earlier.Impulse >= impulse) (point, normal, velocity) = (earlier.Point, earlier.Normal, earlier.RelativeVelocity);
            // Impulses add up over the pair: two triangles with 2 and 3 report 5. TryGet answers
            // only for the current round, so nothing carries over from the last step.
            impulse += earlier.Impulse;
        }
        _pairs.Touch(own, other, new Contact(own, other, point, normal, velocity, impulse));
    }

    /// <summary>
    /// Spin adds to the speed at the point: turning at (0, 2, 0) with an arm of (1, 0, 0) adds (0,
    /// 0, -2). A body without a Rigidbody as its tag counts as still.
    /// </summary>
    private static Vector3 VelocityBefore(RigidBody body, Vector3 point) => body.Tag is Rigidbody moving
        ? moving.VelocityBefore + Vector3.Cross(moving.AngularVelocityBefore, point - body.Position.ToNumerics())
        : default;

    private static void TellOne(IContactListener listener, (Contact Contact, PairChange Change) news)
    {
        switch (news.Change)
        {
            case PairChange.Entered: listener.OnContactEnter(news.Contact); break;
            case PairChange.Stayed: listener.OnContactStay(news.Contact); break;
            // The contact kept for a pair that left is from an earlier round, so only its
            // colliders are passed on.
            case PairChange.Left: listener.OnContactExit(news.Contact.Own, news.Contact.Other); break;
        }
    }
}

/*
 * Tells the broad phase which pairs of shapes go on to the exact test. Filter checks kind, motion
 * and layers first, then the rules of the two bodies, and the first objection drops the pair. The
 * ignored pairs are static and stored in both orders, so one lookup is enough whichever body comes
 * first.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>Decides which shapes may touch at all, before any costly test.</summary>
internal sealed class PairFilter : IBroadPhaseFilter
{
    /// <summary>A body from this mass on is not shoved about by a person who walks into it.</summary>
    private const float Heavy = 80f;

    private static readonly HashSet<(Rigidbody, Rigidbody)> Ignored = [];

    public static void Ignore(Rigidbody a, Rigidbody b, bool ignore)
    {
        if (ignore)
        {
            Ignored.Add((a, b));
            Ignored.Add((b, a));
        }
        else
        {
            Ignored.Remove((a, b));
            Ignored.Remove((b, a));
        }
    }

    public static void Forget(Rigidbody body)
    {
        if (Ignored.Count > 0) Ignored.RemoveWhere(pair => pair.Item1 == body || pair.Item2 == body);
    }

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        // This also drops a TriggerVolume, which is a Shape but not a RigidBodyShape.
        if (proxyA is not RigidBodyShape a || proxyB is not RigidBodyShape b) return false;
        if (a.RigidBody.MotionType != MotionType.Dynamic && b.RigidBody.MotionType != MotionType.Dynamic) return false;
        if (!PhysicsWorld.Layers.Collide(LayerOf(a), LayerOf(b))) return false;
        // Without a Rigidbody on both sides the rules below have nothing to go by, so the layers
        // alone decide.
        if (a.RigidBody.Tag is not Rigidbody bodyA || b.RigidBody.Tag is not Rigidbody bodyB) return true;
        // Holds with the character on either side; a mass of exactly 80 already counts as heavy.
        if (bodyA.IsCharacter && bodyB.Mass >= Heavy || bodyB.IsCharacter && bodyA.Mass >= Heavy) return false;
        // Group 0 means no group, so two such bodies still collide.
        if (bodyA.Group != 0 && bodyA.Group == bodyB.Group) return false;
        return Ignored.Count == 0 || !Ignored.Contains((bodyA, bodyB));
    }

    public static bool IsStill(IDynamicTreeProxy proxy) => proxy is RigidBodyShape { RigidBody.MotionType: MotionType.Static };

    /// <summary>
    /// A shape without a collider is treated as being on layer 0.
    /// </summary>
    private static int LayerOf(RigidBodyShape shape) => PhysicsWorld.ColliderOf(shape)?.Object.Layer ?? 0;
}

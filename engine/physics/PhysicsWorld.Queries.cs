/*
 * Casts rays and shapes through the world and lists the colliders that overlap a shape. The public
 * questions go through Settle before they search, so that things placed since the last step are
 * found where they now are; the internal casts leave that to their caller. A question puts its
 * Looking into a static field, from which the filters read it back, so one must end before the
 * next begins. Solids and triggers are kept in separate trees, searched one after the other, and a
 * proxy found there is turned back into its Collider.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <param name="Normal">Away from the surface that was hit.</param>
/// <param name="Distance">Along the ray, or how far a swept shape got.</param>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
    public Rigidbody? Rigidbody => Collider.Rigidbody;
    public Surface Surface => Collider.Surface;
}

/// <summary>What a query looks for. The default sees everything solid.</summary>
/// <param name="Ignore">A body whose own colliders are passed over, usually that of the one who asks.</param>
public readonly record struct Looking(LayerMask Layers, bool Triggers = false, bool Solids = true, Rigidbody? Ignore = null)
{
    /// <summary>
    /// Runs for new Looking() only. A default(Looking) skips it and has Solids and Triggers both
    /// false, so it finds nothing; that is why the optional parameters are nullable and fall back
    /// to ForSolids.
    /// </summary>
    public Looking() : this(LayerMask.All) { }

    public static readonly Looking ForSolids = new(LayerMask.All);

    public static implicit operator Looking(LayerMask layers) => new(layers);
}

/// <summary>Questions about the world. A collider that a ray starts in is not hit by it.</summary>
public static partial class PhysicsWorld
{
    private static readonly List<IDynamicTreeProxy> Near = [];
    private static Looking _looking = Looking.ForSolids;
    private static DynamicTree.SweepCastFilterPre? _accepts;

    // Made once: a filter made for each question would be garbage.
    private static readonly DynamicTree.RayCastFilterPre SeenByRay = Sees;
    /// <summary>
    /// A zero normal marks a ray that began inside the shape. Refusing it here, rather than after
    /// the cast, lets the tree go on to what lies behind.
    /// </summary>
    private static readonly DynamicTree.RayCastFilterPost RayFromOutside = static hit => hit.Normal != JVector.Zero;
    /// <summary>
    /// Reads _accepts at the time of the call, so one delegate serves sweeps with and without an
    /// extra filter.
    /// </summary>
    private static readonly DynamicTree.SweepCastFilterPre SeenBySweep = static proxy => Sees(proxy) && (_accepts is null || _accepts(proxy));
    private static readonly DynamicTree.SweepCastFilterPost SweepFromOutside = static hit => hit.Normal != JVector.Zero;

    public static bool Raycast(Vector3 origin, Vector3 direction, float distance, out Hit hit, Looking? looking = null)
    {
        Settle();
        return CastRay(origin, direction, distance, out hit, looking ?? Looking.ForSolids);
    }

    /// <summary>Is anything between the two points?</summary>
    public static bool Blocked(Vector3 from, Vector3 to, Looking? looking = null)
    {
        var way = to - from;
        var distance = way.Length();
        // Points within a tenth of a millimetre count as unblocked, which also keeps the division
        // from a length of zero.
        return distance > 1e-4f && Raycast(from, way / distance, distance, out _, looking);
    }

    /// <summary>Moves a ball along and stops at the first thing it touches; what it starts in is passed over.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, float distance, out Hit hit, Looking? looking = null)
    {
        Settle();
        return CastShape(SupportPrimitives.CreateSphere(radius), Quaternion.Identity, origin, direction, distance, out hit, looking ?? Looking.ForSolids);
    }

    /// <summary>Fills the list anew with every collider that touches the ball, and says how many there are.</summary>
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, Looking? looking = null) =>
        Overlap(SupportPrimitives.CreateSphere(radius), Quaternion.Identity, center, found, looking);

    public static int OverlapBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, Looking? looking = null) =>
        Overlap(SupportPrimitives.CreateBox((size / 2).ToJitter()), rotation, center, found, looking);

    /// <summary>
    /// The height includes both round ends, while Jitter wants half the straight part: height 1.8
    /// and radius 0.3 give 0.9 - 0.3 = 0.6. A height below twice the radius leaves a ball.
    /// </summary>
    public static int OverlapCapsule(Vector3 center, float radius, float height, List<Collider> found, Looking? looking = null) =>
        Overlap(SupportPrimitives.CreateCapsule(radius, MathF.Max(0, height / 2 - radius)), Quaternion.Identity, center, found, looking);

    internal static Collider? ColliderOf(RigidBodyShape shape) => ColliderOf(shape.RigidBody, shape.ShapeId);

    /// <summary>
    /// A still body carries its collider as the tag. A moving one carries its Rigidbody, which may
    /// have several colliders and so is asked by shape id.
    /// </summary>
    internal static Collider? ColliderOf(RigidBody body, ulong shapeId) => body.Tag switch
    {
        Collider still => still,
        Rigidbody moving => moving.ColliderOf(shapeId),
        _ => null,
    };

    internal static bool CastRay(Vector3 origin, Vector3 direction, float distance, out Hit hit, in Looking looking)
    {
        _looking = looking;
        hit = default;
        // Shrinks with each hit: if a solid is met at 5, the trigger tree is searched only as far
        // as 5, so the nearer of the two wins. Distances are in lengths of the direction, which
        // should therefore be a unit vector.
        var best = distance;
        if (looking.Solids) TryTree(Jitter.DynamicTree, ref hit);
        if (looking.Triggers) TryTree(Triggers.Tree, ref hit);
        return hit.Collider is not null;

        void TryTree(DynamicTree tree, ref Hit hit)
        {
            if (!tree.RayCast(origin.ToJitter(), direction.ToJitter(), best, SeenByRay, RayFromOutside, out var proxy, out var normal, out var at)) return;
            best = at;
            hit = new Hit(ColliderOf(proxy!)!, origin + direction * at, normal.ToNumerics(), at);
        }
    }

    internal static bool CastShape<T>(in T shape, Quaternion rotation, Vector3 origin, Vector3 direction, float distance, out Hit hit, in Looking looking,
        DynamicTree.SweepCastFilterPre? accepts = null) where T : ISupportMappable
    {
        _looking = looking;
        _accepts = accepts;
        hit = default;
        var best = distance;
        for (var pass = 0; pass < 2; pass++)
        {
            if (!(pass == 0 ? looking.Solids : looking.Triggers)) continue;
            var tree = pass == 0 ? Jitter.DynamicTree : Triggers.Tree;
            if (!tree.SweepCast(shape, rotation.ToJitter(), origin.ToJitter(), direction.ToJitter(), best, SeenBySweep, SweepFromOutside,
                    out var proxy, out _, out var point, out var normal, out var at)) continue;
            best = at;
            // The sweep's normal points into the surface, so it is turned round to keep what Hit
            // promises.
            hit = new Hit(ColliderOf(proxy!)!, point.ToNumerics(), -normal.ToNumerics(), at);
        }
        // Otherwise the next sweep would still be filtered by this caller's condition.
        _accepts = null;
        return hit.Collider is not null;
    }

    private static int Overlap<T>(in T shape, Quaternion rotation, Vector3 center, List<Collider> found, Looking? looking) where T : ISupportMappable
    {
        Settle();
        _looking = looking ?? Looking.ForSolids;
        found.Clear();
        // The trees only compare boxes, so this gathers candidates; the exact test against the
        // shape follows in the loop.
        ShapeHelper.CalculateBoundingBox(shape, rotation.ToJitter(), center.ToJitter(), out var box);
        Near.Clear();
        if (_looking.Solids) Jitter.DynamicTree.Query(Near, box);
        if (_looking.Triggers) Triggers.Tree.Query(Near, box);
        foreach (var proxy in Near)
        {
            // A collider may own several shapes, each with its own proxy, but is listed once. The
            // cheap checks come before the costly distance.
            if (!Sees(proxy) || ColliderOf(proxy) is not { } collider || found.Contains(collider)) continue;
            // Shapes apart from each other have a distance, overlapping ones have none.
            if (!((Shape)proxy).Distance(shape, rotation.ToJitter(), center.ToJitter(), out _, out _, out _, out _)) found.Add(collider);
        }
        return found.Count;
    }

    private static Collider? ColliderOf(IDynamicTreeProxy proxy) => proxy switch
    {
        RigidBodyShape solid => ColliderOf(solid),
        TriggerVolume volume => volume.Collider,
        _ => null,
    };

    internal static bool Sees(IDynamicTreeProxy proxy, in Looking looking) =>
        ColliderOf(proxy) is { } collider
        && looking.Layers.Has(collider.Object.Layer)
        && (looking.Ignore is null || collider.Rigidbody != looking.Ignore);

    private static bool Sees(IDynamicTreeProxy proxy) => Sees(proxy, _looking);
}

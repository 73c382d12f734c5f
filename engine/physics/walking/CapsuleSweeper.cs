/*
 * Moves an upright capsule through the physics world for its mover, by sweeps, rays and overlap
 * tests. In each step Begin must come first, because it sets the filter that the later casts use.
 * The mover then calls PushOut to end overlaps, Probe to find the ground and settle on it, Move to
 * travel with sliding and stepping, and Carry to follow a platform. Positions are at the feet and
 * are handed on by reference, while Push and PushOutOf also act on the bodies that are met and on
 * the mover's velocity.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// The geometry of walking. Sweeps use a capsule that is thinner by a skin, and stop a skin away from
/// what they meet; so the true capsule may graze a wall without ever starting a sweep inside it.
/// </summary>
internal sealed class CapsuleSweeper(CapsuleMover mover)
{
    private const float Skin = 0.015f;
    private const int MostSlides = 5;

    private readonly List<IDynamicTreeProxy> _near = [];
    private Looking _looking;
    /// <summary>
    /// Set only while Carry sweeps, and null at other times.
    /// </summary>
    private Rigidbody? _passing;
    /// <summary>
    /// Made once and kept, so that a sweep does not allocate a new delegate.
    /// </summary>
    private DynamicTree.SweepCastFilterPre? _accepts;

    private float Radius => mover.Radius;
    private Vector3 Middle => new(0, mover.Height / 2, 0);
    /// <summary>
    /// Half of the straight part between the round ends: height 1.8 and radius 0.3 give 0.6. A
    /// capsule lower than two radii becomes a ball.
    /// </summary>
    private float HalfLength => MathF.Max(0, mover.Height / 2 - mover.Radius);

    public void Begin() => _looking = new Looking(PhysicsWorld.Layers.Of(mover.Object.Layer), Ignore: mover.Body);

    /// <summary>Frees the capsule from whatever moved into it. Walls have the last word over bodies.</summary>
    public void PushOut(ref Vector3 position, float time)
    {
        // Null differs from any position, so the first pass looks around in any case.
        Vector3? lookedFrom = null;
        for (var round = 0; round < 3; round++)
        {
            var free = true;
            // Moving bodies first, static shapes second. Leaving one shape can lead into another,
            // hence up to three rounds.
            foreach (var still in (ReadOnlySpan<bool>)[false, true])
            {
                // Most walkers touch nothing, and what is near them is asked for once.
                if (lookedFrom != position) LookAround(position);
                lookedFrom = position;
                free &= !PushOutOf(still, ref position, time);
            }
            if (free) return;
        }
    }

    public MoverGround Probe(ref Vector3 position, float reach)
    {
        if (!Sweep(position, -Vector3.UnitY, reach + Skin, out var hit)) return MoverGround.None;
        var normal = hit.Normal;
        var stable = IsFooting(position, hit, ref normal);
        // The sweep stops a skin from the surface, measured along the normal; straight down that
        // is skin / normal.Y. Flat ground at 0.015 gives a drop of 0, while a normal.Y of 0.75
        // allows 0.02. The floor of 0.2 keeps the allowance from growing beyond 0.075.
        var drop = hit.Distance - Skin / MathF.Max(hit.Normal.Y, 0.2f);
        if (!stable && drop > 0.02f) return MoverGround.None;
        // A negative drop lifts the feet. Below a millimetre the position stays exactly as it was,
        // which the mover needs to count its still steps.
        if (stable && MathF.Abs(drop) > 0.001f) position.Y -= drop;
        return new MoverGround(true, stable, normal, hit.Point, hit.Collider);
    }

    public void Move(ref Vector3 position, ref Vector3 velocity, Vector3 way, MoverGround ground, float time)
    {
        // The plane of the previous slide, with default for none yet.
        Vector3 earlier = default;
        for (var slide = 0; slide < MostSlides; slide++)
        {
            var distance = way.Length();
            if (distance < 1e-5f) return;
            var direction = way / distance;
            // Looks 0.06 beyond the way, so that a wall just past its end is still kept at a
            // distance.
            if (!Sweep(position, direction, distance + 4 * Skin, out var hit))
            {
                position += way;
                return;
            }
            // The cosine between the way and the line straight into the wall. Head-on the capsule
            // stops 0.015 short; at a cosine of 0.5 it must stop 0.03 short to be equally far from
            // the plane.
            var approach = MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.05f);
            var free = Math.Clamp(hit.Distance - Skin / approach, 0, distance);
            position += direction * free;
            way = direction * (distance - free);
            if (free >= distance) return;

            var normal = hit.Normal;
            var stable = IsFooting(position, hit, ref normal);
            // Only from stable ground, and only onto what a push would not move. A climbed step
            // uses up one of the slides and is not told to the controller.
            if (!stable && ground.IsStable && hit.Rigidbody is null or { IsKinematic: true } && StepUp(ref position, ref way)) continue;
            mover.Controller?.OnMovementHit(hit);
            Push(hit, velocity, time, out var bodyVelocity);

            // A walker is held by a steep face as by a wall, instead of being led up along it.
            var level = new Vector3(hit.Normal.X, 0, hit.Normal.Z);
            normal = !stable && ground.IsStable && level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) : hit.Normal;

            way = Slide(way, normal, earlier);
            // Slides relative to the body, so that one that gives way takes only the difference in
            // speed from the walker.
            velocity = Slide(velocity - bodyVelocity, normal, earlier) + bodyVelocity;
            earlier = normal;
        }
    }

    /// <summary>Goes with a platform, which itself is not in the way.</summary>
    public void Carry(ref Vector3 position, Vector3 way, Rigidbody platform)
    {
        // The way must not be zero, as it is divided by its length; both callers rule out tiny
        // ones.
        _passing = platform;
        var distance = way.Length();
        if (!Sweep(position, way / distance, distance + Skin, out var hit)) position += way;
        else position += way / distance * Math.Clamp(hit.Distance - Skin, 0, distance);
        _passing = null;
    }

    /// <summary>
    /// Along the plane, or along the crease of two planes that close in on each other.
    /// </summary>
    private static Vector3 Slide(Vector3 way, Vector3 normal, Vector3 earlier)
    {
        var into = Vector3.Dot(way, normal);
        // Already leaving the plane, or running along it, so nothing has to be taken away.
        if (into >= 0) return way;
        var along = way - normal * into;
        if (earlier == default || Vector3.Dot(along, earlier) >= -1e-5f) return along;
        // Going along this plane would lead back into the earlier one, so only their common line
        // is left. In the corner of two upright walls that line is vertical, and a level way ends
        // at zero.
        var crease = Vector3.Cross(normal, earlier);
        var length = crease.Length();
        // The length is the sine between the normals; nearly parallel planes have no usable
        // crease.
        if (length < 0.05f) return default;
        crease /= length;
        return crease * Vector3.Dot(way, crease);
    }

    /// <summary>Up, on, and down again: the way over a kerb.</summary>
    private bool StepUp(ref Vector3 position, ref Vector3 way)
    {
        var level = new Vector3(way.X, 0, way.Z);
        var distance = level.Length();
        if (distance < 1e-4f) return false;
        var direction = level / distance;

        var rise = mover.StepHeight + Skin;
        if (Sweep(position, Vector3.UnitY, rise + Skin, out var ceiling)) rise = MathF.Max(0, ceiling.Distance - Skin);
        var at = position + new Vector3(0, rise, 0);
        // A look further than the way itself, or a slow walker would never get a foot onto the edge.
        var look = MathF.Max(distance, 0.03f);
        if (Sweep(at, direction, look + 2 * Skin, out var wall)) look = wall.Distance - 2 * Skin;
        // With less than 2 cm of room the obstacle goes on above step height, so it is a wall.
        if (look < 0.02f) return false;
        at += direction * look;

        if (!Sweep(at, -Vector3.UnitY, rise + 2 * Skin, out var floor) || floor.Point.Y - position.Y > mover.StepHeight + Skin) return false;
        var normal = floor.Normal;
        if (!IsFooting(at, floor, ref normal)) return false;
        at.Y -= floor.Distance - Skin / MathF.Max(floor.Normal.Y, 0.2f);
        // Without any gain in height this was no step. Position and way change only from here on,
        // so a failed try leaves both untouched.
        if (at.Y <= position.Y + 1e-4f) return false;
        position = at;
        way = direction * MathF.Max(0, distance - look);
        return true;
    }

    /// <summary>
    /// Can one stand there? The round foot of the capsule meets the edge of a step at a slant, so the
    /// surface behind the edge decides.
    /// </summary>
    private bool IsFooting(Vector3 position, in Hit hit, ref Vector3 normal)
    {
        if (mover.IsStable(hit.Normal)) return true;
        // Upright and overhanging faces, and contacts above step height, cannot be the edge of a
        // step.
        if (hit.Normal.Y <= 0.02f || hit.Point.Y - position.Y > mover.StepHeight + Skin) return false;
        var outward = new Vector3(-hit.Normal.X, 0, -hit.Normal.Z);
        outward = Vector3.Normalize(outward) * 0.03f;
        // Feels 3 cm behind the edge, from 5 cm above the contact to 5 cm below it. The caller's
        // normal is replaced only if that surface can be stood on.
        if (!PhysicsWorld.CastRay(hit.Point + outward + new Vector3(0, 0.05f, 0), -Vector3.UnitY, 0.1f, out var beyond, _looking)) return false;
        if (!mover.IsStable(beyond.Normal)) return false;
        normal = beyond.Normal;
        return true;
    }

    private void Push(in Hit hit, Vector3 velocity, float time, out Vector3 bodyVelocity)
    {
        bodyVelocity = default;
        if (hit.Rigidbody is not { } body) return;
        var speed = body.VelocityAt(hit.Point);
        // The normal points towards the walker, so a positive value means that the two approach.
        // Walking at 2 into a resting crate gives 2.
        var closing = Vector3.Dot(speed - velocity, hit.Normal);
        if (closing > 0) PhysicsWorld.Contacts.Report(new Contact(mover.Capsule, hit.Collider, hit.Point, hit.Normal, speed - velocity, closing * mover.Mass));
        // A body underfoot, with a normal.Y of 0.7 or more, is not pushed down by the one who
        // stands on it.
        if (!body.IsKinematic && closing > 0 && hit.Normal.Y < 0.7f)
        {
            // The impulse that would bring both to one speed: closing at 2 with masses 25 and 75
            // gives 37.5. The push force caps it, at 10 for 600 newtons and a step of 1/60.
            var wanted = closing * body.Mass * mover.Mass / (body.Mass + mover.Mass);
            body.AddForceAt(-hit.Normal * MathF.Min(wanted, mover.PushForce * time), hit.Point, ForceMode.Impulse);
            speed = body.VelocityAt(hit.Point);
        }
        bodyVelocity = hit.Normal * Vector3.Dot(speed, hit.Normal);
    }

    private bool Sweep(Vector3 position, Vector3 direction, float distance, out Hit hit)
    {
        var shape = SupportPrimitives.CreateCapsule(Radius - Skin, HalfLength);
        return PhysicsWorld.CastShape(shape, Quaternion.Identity, position + Middle, direction, distance, out hit, _looking, _accepts ??= Accepts);
    }

    /// <summary>
    /// Colliders without a body have null as well, so an empty _passing must be tested first or it
    /// would exclude them.
    /// </summary>
    private bool Accepts(IDynamicTreeProxy proxy) =>
        proxy is RigidBodyShape shape && PhysicsWorld.ColliderOf(shape) is { } collider
        && (_passing is null || collider.Rigidbody != _passing)
        && (mover.Controller?.AcceptsCollider(collider) ?? true);

    private void LookAround(Vector3 position)
    {
        var reach = new Vector3(Radius, mover.Height / 2, Radius);
        var center = position + Middle;
        _near.Clear();
        PhysicsWorld.Jitter.DynamicTree.Query(_near, new JBoundingBox((center - reach).ToJitter(), (center + reach).ToJitter()));
    }

    private bool PushOutOf(bool still, ref Vector3 position, float time)
    {
        var pushed = false;
        var capsule = SupportPrimitives.CreateCapsule(Radius, HalfLength);
        foreach (var proxy in _near)
        {
            if (proxy is not RigidBodyShape shape || (shape.RigidBody.MotionType == MotionType.Static) != still) continue;
            if (!PhysicsWorld.Sees(proxy, _looking) || !Accepts(proxy)) continue;
            var body = shape.RigidBody;
            // Tested with the full radius and from the position as already corrected by earlier
            // shapes. Overlaps under 2 mm are left alone.
            if (!NarrowPhase.MprEpa(capsule, shape, JQuaternion.Identity, body.Orientation, (position + Middle).ToJitter(), body.Position,
                    out _, out var point, out var into, out var depth) || depth < 0.002f) continue;
            var away = -into.ToNumerics();
            // A triangle has no inside: from behind it would pull the capsule through.
            if (shape is TriangleShape triangle && Vector3.Dot(away, NormalOf(triangle)) < 0) continue;

            var collider = PhysicsWorld.ColliderOf(shape)!;
            if (still) position += away * depth;
            else
            {
                Push(new Hit(collider, point.ToNumerics(), away, 0), mover.Velocity, time, out var speed);
                // Only if the body comes on faster than the mover gets away. A cart at 3 gives a
                // standing mover a velocity of 3 in the direction of the push.
                if (Vector3.Dot(speed - mover.Velocity, away) > 0) mover.Velocity = Slide(mover.Velocity - speed, away, default) + speed;
                // Swept rather than set, so that a body cannot press the capsule through a wall.
                Carry(ref position, away * depth, collider.Rigidbody!);
            }
            pushed = true;
        }
        return pushed;
    }

    private static Vector3 NormalOf(TriangleShape triangle)
    {
        triangle.GetWorldVertices(out var a, out var b, out var c);
        return Vector3.Normalize(Vector3.Cross((b - a).ToNumerics(), (c - a).ToNumerics()));
    }
}

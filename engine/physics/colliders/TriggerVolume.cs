/*
 * Gives a convex shape a pose of its own, so that it can be tested for overlaps, rays and sweeps
 * without a rigid body. Place sets the pose and refreshes the bounding box, and the queries then
 * read that pose. They either hand it to NarrowPhase along with the local shape, or turn the
 * question into local space and the answer back.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// One convex piece of a trigger. It lives in a search tree of its own, so that nothing ever
/// bounces off it and a moving body finds the triggers around it without wading through the city.
/// </summary>
internal sealed class TriggerVolume(Collider collider, RigidBodyShape local) : Shape
{
    private JVector _position;
    private JQuaternion _orientation = JQuaternion.Identity;

    public Collider Collider => collider;

    public override JVector Velocity => JVector.Zero;

    public void Place(in JVector position, in JQuaternion orientation)
    {
        _position = position;
        _orientation = orientation;
        // Has to follow the two assignments, because the box is worked out from them.
        UpdateWorldBoundingBox();
    }

    public bool Overlaps(RigidBodyShape shape)
    {
        // The shape must belong to a body, since its pose is read from there.
        var body = shape.RigidBody;
        return NarrowPhase.Overlap(local, shape, _orientation, body.Orientation, _position, body.Position);
    }

    public bool Overlaps(TriggerVolume other) =>
        NarrowPhase.Overlap(local, other.Local, _orientation, other._orientation, _position, other._position);

    public RigidBodyShape Local => local;

    /// <summary>
    /// The time step goes unused: with a velocity of zero there is no motion to widen the box for.
    /// </summary>
    public override void UpdateWorldBoundingBox(float dt = 0)
    {
        local.CalculateBoundingBox(_orientation, _position, out var box);
        WorldBoundingBox = box;
    }

    public override bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        // The conjugate undoes the orientation. The origin is a point and loses the position
        // first, while the direction is only turned: for an unturned volume at (5, 0, 0), a ray
        // from (2, 0, 0) starts at (-3, 0, 0).
        var localOrigin = JVector.ConjugatedTransform(origin - _position, _orientation);
        var localDirection = JVector.ConjugatedTransform(direction, _orientation);
        var hit = local.LocalRayCast(localOrigin, localDirection, out normal, out lambda);
        // Turning keeps lengths, so lambda holds in the world as it is and only the normal needs
        // turning back.
        normal = JVector.Transform(normal, _orientation);
        return hit;
    }

    /// <summary>
    /// Only the support moves; the volume's own sweep is zero.
    /// </summary>
    public override bool Sweep<T>(in T support, in JQuaternion orientation, in JVector position, in JVector sweep,
        out JVector pointA, out JVector pointB, out JVector normal, out float lambda) =>
        NarrowPhase.Sweep(support, local, orientation, _orientation, position, _position, sweep, JVector.Zero,
            out pointA, out pointB, out normal, out lambda);

    public override bool Distance<T>(in T support, in JQuaternion orientation, in JVector position,
        out JVector pointA, out JVector pointB, out JVector normal, out float distance) =>
        NarrowPhase.Distance(support, local, orientation, _orientation, position, _position,
            out pointA, out pointB, out normal, out distance);

    public override void SupportMap(in JVector direction, out JVector result)
    {
        // The direction goes into local space without the position, but the result is a point and
        // needs both turn and shift.
        local.SupportMap(JVector.ConjugatedTransform(direction, _orientation), out result);
        result = JVector.Transform(result, _orientation) + _position;
    }

    public override void GetCenter(out JVector point)
    {
        local.GetCenter(out point);
        point = JVector.Transform(point, _orientation) + _position;
    }
}

using Engine.Physics;

namespace Game.City;

/// <summary>
/// What a weapon meets. Cars and the things of the streets are solid only near the hero, which is enough for all else; those
/// that somebody aims or shoots at become so in the same moment, however far away he sees them.
/// </summary>
public static class LineOfFire
{
    /// <summary>For which they stay solid after somebody has aimed at them: he may well fire.</summary>
    public const float SecondsExposed = 0.5f;

    /// <summary>As <see cref="PhysicsWorld.Raycast"/>.</summary>
    public static bool Raycast(Vector3 origin, Vector3 direction, float distance, out Hit hit, in Looking looking)
    {
        var isHit = PhysicsWorld.Raycast(origin, direction, distance, out hit, looking);
        // Nobody shoots at what is behind a wall.
        return Expose(origin, origin + direction * (isHit ? hit.Distance : distance), 0) ? PhysicsWorld.Raycast(origin, direction, distance, out hit, looking) : isHit;
    }

    /// <summary>As <see cref="PhysicsWorld.SphereCast"/>.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, float distance, out Hit hit, in Looking looking)
    {
        Expose(origin, origin + direction * distance, radius);
        return PhysicsWorld.SphereCast(origin, radius, direction, distance, out hit, looking);
    }

    /// <summary>As <see cref="PhysicsWorld.OverlapSphere"/>, for all that a blast reaches.</summary>
    public static void OverlapSphere(Vector3 middle, float radius, List<Collider> found)
    {
        Expose(middle, middle, radius);
        PhysicsWorld.OverlapSphere(middle, radius, found);
    }

    /// <summary>Whether something became solid that was not.</summary>
    private static bool Expose(Vector3 from, Vector3 to, float width)
    {
        var cars = TrafficController.Instance?.Expose(from, to, width) == true;
        return DestructibleCheckController.Instance?.Expose(from, to, width) == true || cars;
    }
}

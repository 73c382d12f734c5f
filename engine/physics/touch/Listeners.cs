namespace Engine.Physics;

/// <summary>
/// For components on the object of a collider, or of the body above it, that want to know what overlaps.
/// Told when at least one of the two is a trigger and at least one can move. Destroying or hiding either
/// one is an exit; the unload of a whole scene is not.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider own, Collider other) { }
    /// <summary>Each further step, also while the bodies sleep.</summary>
    void OnTriggerStay(Collider own, Collider other) { }
    void OnTriggerExit(Collider own, Collider other) { }
}

/// <summary>For components on the object of a solid collider, or of the body above it.</summary>
public interface IContactListener
{
    void OnContactEnter(in Contact contact) { }
    void OnContactStay(in Contact contact) { }
    void OnContactExit(Collider own, Collider other) { }
}

/// <param name="Normal">Away from the other, towards this one.</param>
/// <param name="RelativeVelocity">Of the other as seen from this one, before the impact.</param>
/// <param name="Impulse">How hard the two pushed each other apart in this step, in newton seconds.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity, float Impulse)
{
    public float Speed => RelativeVelocity.Length();

    /// <summary>Speed at which the two ran into each other, without the part that only grazes.</summary>
    public float ImpactSpeed => MathF.Max(0, Vector3.Dot(RelativeVelocity, Normal));

    internal Contact Mirrored => new(Other, Own, Point, -Normal, -RelativeVelocity, Impulse);
}

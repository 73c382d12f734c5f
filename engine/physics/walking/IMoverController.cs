namespace Engine.Physics;

/// <summary>
/// Decides where a <see cref="CapsuleMover"/> wants to go. Called in this order in each fixed step:
/// before, ground found, rotation, velocity, hits on the way, after.
/// </summary>
public interface IMoverController
{
    void BeforeUpdate(float time) { }
    void PostGrounding(float time) { }
    void UpdateRotation(ref Quaternion rotation, float time) { }
    void UpdateVelocity(ref Vector3 velocity, float time);
    void OnMovementHit(in Hit hit) { }
    void AfterUpdate(float time) { }

    /// <summary>False lets the mover pass through that collider.</summary>
    bool AcceptsCollider(Collider collider) => true;
}

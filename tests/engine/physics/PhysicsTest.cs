/*
 * Builds the floors, walls and crates that physics tests share, and a component that counts what
 * it is told. The builders go through Make, which places the object before adding its parts.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

/// <summary>Small pieces that physics tests are built from.</summary>
public abstract class PhysicsTest : EngineTest
{
    /// <summary>
    /// Parts are added in the order given, at the final position, so a collider listed before a
    /// body is there when the body arrives.
    /// </summary>
    protected static SceneObject Make(string name, Vector3 at, params Component[] parts)
    {
        var thing = new SceneObject(name).At(at);
        foreach (var part in parts) thing.Add(part);
        return thing;
    }

    /// <summary>
    /// The box is 1 m thick, so its centre goes half a metre below the wanted top.
    /// </summary>
    protected static SceneObject Floor(float top = 0, Surface? surface = null) =>
        Make("floor", new(0, top - 0.5f, 0), new BoxCollider { Size = new(400, 1, 400), Surface = surface ?? Surface.Asphalt });

    protected static SceneObject Wall(Vector3 center, Vector3 size) => Make("wall", center, new BoxCollider { Size = size });

    /// <summary>
    /// Returns the body and not the object, since callers mostly set or read its motion. It rests
    /// with its centre at half its size.
    /// </summary>
    protected static Rigidbody Crate(Vector3 at, float size = 1, float mass = 10) =>
        Make("crate", at, new BoxCollider { Size = new(size) }, new Rigidbody { Mass = mass }).Get<Rigidbody>()!;

    /// <summary>Writes down what it is told.</summary>
    protected sealed class Witness : Component, ITriggerListener, IContactListener
    {
        public int Enters, Stays, Exits, Hits, HitEnds;
        /// <summary>
        /// Holds only the newest contact and means nothing while Hits is 0.
        /// </summary>
        public Contact LastHit;

        public void OnTriggerEnter(Collider own, Collider other) => Enters++;
        public void OnTriggerStay(Collider own, Collider other) => Stays++;
        public void OnTriggerExit(Collider own, Collider other) => Exits++;

        public void OnContactEnter(in Contact contact)
        {
            Hits++;
            LastHit = contact;
        }

        public void OnContactExit(Collider own, Collider other) => HitEnds++;
    }
}

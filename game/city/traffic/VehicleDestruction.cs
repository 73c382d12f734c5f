/*
 * Blows up the object it sits on, in two stages. Stock runs beforehand and fills the shared pool
 * with hidden blasts and wrecks. DestructVehicle then borrows one of each, marks the ground, plays
 * the sound, takes a traffic car off the road and throws the wreck. Both borrowed objects go back
 * to the pool after a delay.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.Content;

namespace Game.City;

/// <summary>Turns a vehicle into a fireball and a burnt wreck that is thrown into the air.</summary>
public sealed class VehicleDestruction : Component
{
    private const float SecondsLying = 3, WreckKilograms = 60;
    /// <summary>
    /// Stock for each kind: 4 blasts and 4 wrecks. When the pool has none to give, that part of the
    /// show is left out.
    /// </summary>
    private const int Wrecks = 4;

    /// <summary>
    /// At 200 the upward impulse is 400, which gives a wreck of 60 kg about 6.7 m/s.
    /// </summary>
    public float launchForce { get; init; } = 200;

    /// <summary>Explosions and wrecks for a scene in which vehicles can be destroyed.</summary>
    public static void Stock(GeneralObjectsPool pool)
    {
        pool.Object.Add(new Decals(Wrecks * 4) { Life = 60 });
        for (var i = 0; i < Wrecks; i++)
        {
            var blast = new SceneObject("Explosion", pool.Object) { Active = false };
            blast.Add(new ParticleEmitter(ParticleStyles.Blast));
            pool.VehicleExplosions.Add(blast);
            var wreck = new SceneObject("Wreck", pool.Object) { Layer = GameLayers.Prop, Active = false };
            wreck.Add(new ModelRenderer("goods/wreck"));
            // The box reaches from 0.1 to 1.4 above the wreck's origin.
            wreck.Add(new BoxCollider { Size = new(1.9f, 1.3f, 4.2f), Center = new(0, 0.75f, 0), Surface = Surface.Metal });
            wreck.Add(new Rigidbody { Mass = WreckKilograms });
            pool.DestoyedVehicles.Add(wreck);
        }
    }

    /// <param name="targetVehicle">The car to take out of the traffic; none for police cars and tanks.</param>
    public void DestructVehicle(AIVehicle? targetVehicle)
    {
        var pool = GeneralObjectsPool.Instance;
        // Read before the car is taken out of the traffic, since the wreck is placed by these
        // values afterwards.
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        var away = MathF.Round(Vector3.Distance(position, Cameras.View.Position));
        Facts.Tell("wreckMetres", () => away);
        if (pool?.GetObject(PooledObjectType.vehicleExplosion, position, Quaternion.Identity) is { } blast)
        {
            var flames = blast.Get<ParticleEmitter>()!;
            flames.Emit(60);
            pool.ReturnObjectDelayed(blast, PooledObjectType.vehicleExplosion, SecondsLying, flames.Clear);
        }
        // Starts 1 above the car and so reaches 2 below it; a car higher up leaves no mark.
        if (PhysicsWorld.Raycast(position + Vector3.UnitY, -Vector3.UnitY, 3, out var ground, GameLayers.Solid))
            pool?.Get<Decals>()?.Add(Sprite.Splat, ground.Point, ground.Normal, 5, new Vector4(0.08f, 0.07f, 0.08f, 0.75f));
        // The car itself goes in this moment, and would take its own sound along.
        Mixer.Main.PlayOnceAt(Sounds.Explosion.Next(), position, minDistance: 8, maxDistance: 120);
        if (targetVehicle is not null) TrafficController.Instance?.SetDisableCar(targetVehicle);
        if (pool?.GetObject(PooledObjectType.destroyedVehicle, position + Vector3.UnitY, rotation) is not { } wreck) return;
        var body = wreck.Get<Rigidbody>()!;
        // Wrecks are used again, so old motion must not add to the new throw.
        body.Stop();
        body.AddForce(new Vector3(Aside(), 2, Aside()) * launchForce, ForceMode.Impulse);
        var axis = Chance.Looks.Next(2) == 0 ? -wreck.Transform.Right : wreck.Transform.Forward;
        body.AddTorque(axis * (launchForce * 0.25f), ForceMode.Impulse);
        pool.ReturnObjectDelayed(wreck, PooledObjectType.destroyedVehicle, SecondsLying);

        static float Aside() => Chance.Looks.NextSingle() * 0.4f - 0.2f;
    }
}

/*
 * Turns a living tank into a wreck in a single call to BlowUp. It first takes the controls and the
 * engine away, darkens the hull and throws it up, then adds bursts, fire, a mark on the ground,
 * sound and a camera shake. ThrowTurret comes last and builds the flying turret from the same
 * model. Bursts and fires are children of the tank, but the turret gets no parent, so whoever
 * calls must keep track of the returned object.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.TankWars;

/// <summary>Blows a tank up: the turret flies, the hull stays where it is, black and burning.</summary>
public static class TankWreck
{
    private const float TurretKilograms = 500;

    private static readonly string[] Turret = ["turret", "barrel"];

    /// <returns>The turret, which lies about from now on.</returns>
    public static SceneObject BlowUp(TankHeadController tank)
    {
        var (model, car) = (tank.Model, tank.Model.Car);
        car.SetExternalControl(false);
        car.SetCanControl(false);
        car.SetEngine(false);
        // The hull stops showing its own turret, as ThrowTurret puts a loose one in its place.
        model.HasTurret = false;
        model.Look.Tint = new Vector3(0.09f, 0.08f, 0.08f);
        // An impulse of mass times 3.5 gives 3.5 metres a second upwards, however heavy the hull
        // is. The torque below grows with the mass for the same reason.
        car.Body.AddForce(Vector3.UnitY * (car.Body.Mass * 3.5f), ForceMode.Impulse);
        car.Body.AddTorque(new Vector3(Lot(), 0.3f * Lot(), Lot()) * (car.Body.Mass * 2.2f), ForceMode.Impulse);

        var middle = tank.Transform.Position + Vector3.UnitY * 1.5f;
        Burst(tank.Object, ParticleStyles.Blast, 70, middle);
        Burst(tank.Object, ParticleStyles.BlastDust, 40, middle);
        Burst(tank.Object, ParticleStyles.CrashBits, 50, middle);
        foreach (var style in (ReadOnlySpan<ParticleStyle>)[ParticleStyles.Fire, ParticleStyles.EngineSmoke])
        {
            var fire = new SceneObject("Fire", tank.Object);
            fire.Transform.LocalPosition = new Vector3(0, 1.5f, 0.2f);
            fire.Add(new ParticleEmitter(style) { Strength = 1.3f }).Play();
        }
        // The ray starts 1.5 m above the tank's origin and is 4 m long, so a tank more than about
        // 2.5 m off the ground leaves no mark.
        if (PhysicsWorld.Raycast(middle, -Vector3.UnitY, 4, out var ground, GameLayers.Solid))
            GeneralObjectsPool.Instance?.Get<Decals>()?.Add(Sprite.Splat, ground.Point, ground.Normal, 8, new Vector4(0.08f, 0.07f, 0.08f, 0.8f));
        Mixer.Main.PlayOnceAt(Sounds.Explosion.Next(), middle, minDistance: 16, maxDistance: 200);
        // Full strength up to 18 m from the camera, since 1.3 - 18 / 60 is 1; half of it at 48 m;
        // never less than 0.15 of it, which is reached at 69 m.
        Cameras.Shake(0.5f * Math.Clamp(1.3f - Vector3.Distance(middle, Cameras.View.Position) / 60, 0.15f, 1), 0.8f);
        return ThrowTurret(tank);
    }

    private static SceneObject ThrowTurret(TankHeadController tank)
    {
        var shape = tank.Model.Shape;
        var thing = new SceneObject("Turret") { Layer = GameLayers.Prop };
        // Takes over the turret's yaw, so that the loose one starts out pointing where the gun
        // did.
        thing.Transform.Place(tank.Transform.Position + Vector3.UnitY * 0.4f, tank.Transform.Rotation * Rotations.Yaw(tank.Model.TurretYaw));
        var look = thing.Add(new ModelRenderer(shape.Model)).Look;
        look.Tint = new Vector3(0.14f, 0.12f, 0.12f);
        // The model is that of the whole tank, so each node with a mesh is hidden unless its name
        // is in Turret. Nodes without a mesh draw nothing and are passed over.
        for (var node = 0; node < look.Model.File.Nodes.Length; node++)
            if (look.Model.File.Nodes[node].Mesh >= 0 && !Turret.Contains(look.Model.File.Nodes[node].Name)) look.HideNode(node);
        // Raised by half its height of 0.7, the box stands with its underside at shape.Turret.
        thing.Add(new BoxCollider { Size = new(2, 0.7f, 2.2f), Center = shape.Turret + Vector3.UnitY * 0.35f, Surface = Surface.Metal });
        var body = thing.Add(new Rigidbody { Mass = TurretKilograms });
        body.Velocity = new Vector3(Lot() * 3, 12, Lot() * 3);
        body.AngularVelocity = new Vector3(Lot(), Lot(), Lot()) * 5;
        new SceneObject("Smoke", thing).Add(new ParticleEmitter(ParticleStyles.EngineSmoke)).Play();
        return thing;
    }

    /// <summary>
    /// Taking 1.5 off undoes what BlowUp added for the middle, which puts the particles' floor at
    /// the tank's origin. Change both together.
    /// </summary>
    private static void Burst(SceneObject from, ParticleStyle style, int count, Vector3 at) =>
        new SceneObject("Burst", from).Add(new ParticleEmitter(style) { FloorHeight = at.Y - 1.5f }).Emit(count, at, Vector3.UnitY * 2);

    /// <summary>
    /// Spreads 0 to 1 over -1 to 1: 0.25 becomes -0.5.
    /// </summary>
    private static float Lot() => Chance.Looks.NextSingle() * 2 - 1;
}

/*
 * Fires a tank's gun and times its loading. FireProjectile refuses until the cooldown is over,
 * then launches a pooled shell from the muzzle, pushes the hull back, adds fire, smoke and sound,
 * and tells listeners through a static signal. Loading is not counted down: Loaded is worked out
 * from the time of the last shot, and OnFrame only watches for it to reach 1.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>The gun of a tank: a shell, a cloud, a kick, and a while to load the next one.</summary>
public sealed class TankProjectileShooter : Component
{
    private ParticleEmitter _fire = null!, _smoke = null!;
    /// <summary>
    /// Makes the time since the last shot infinite, which clamps to 1: a new gun starts loaded.
    /// </summary>
    private double _firedAt = double.NegativeInfinity;
    /// <summary>
    /// Whether the end of loading has been noticed; true at first, so no reload sound comes before
    /// the first shot.
    /// </summary>
    private bool _isLoaded = true;

    public required RaceCarPhysics Car { get; init; }
    public required TankModel Model { get; init; }
    public required TankDesign Design { get; init; }

    /// <summary>From 0, just fired, to 1, loaded.</summary>
    public float Loaded => Math.Clamp((float)(Clock.Now - _firedAt) / Design.CooldownSeconds, 0, 1);
    public bool IsReady => Loaded >= 1;
    public Vector3 ShellVelocity => Model.BarrelDirection * Design.ShellSpeed;

    /// <summary>Any tank fired.</summary>
    public static Signal<TankProjectileShooter> OnTankProjectileFired { get; set; } = new();

    public bool FireProjectile()
    {
        if (!IsReady) return false;
        (_firedAt, _isLoaded) = (Clock.Now, false);
        var (muzzle, way) = (Model.Muzzle, Model.BarrelDirection);
        var shell = GeneralObjectsPool.Instance?.GetObject(PooledObjectType.projectile, muzzle, Rotations.Looking(way));
        shell?.Get<TankShell>()!.Launch(ShellVelocity, this);
        // Multiplied by the mass because an impulse is divided by it again: each tank's speed
        // changes by its Design.Recoil, however heavy it is.
        Car.Body.AddForce(-way * (Design.Recoil * Car.Body.Mass), ForceMode.Impulse);
        _fire.Emit(16, muzzle, way * 9);
        _smoke.Emit(14, muzzle, way * 5);
        Mixer.Main.PlayOnceAt(Sounds.TankShot.Next(), muzzle, minDistance: 14, maxDistance: 160);
        OnTankProjectileFired.Invoke(this);
        return true;
    }

    protected override void OnCreated()
    {
        _fire = new SceneObject("Muzzle fire", Object).Add(new ParticleEmitter(ParticleStyles.MuzzleFire));
        _smoke = new SceneObject("Muzzle smoke", Object).Add(new ParticleEmitter(ParticleStyles.MuzzleSmoke));
    }

    protected override void OnFrame()
    {
        // Passed just once after each shot, in the first frame in which the gun is ready.
        if (_isLoaded || !IsReady) return;
        _isLoaded = true;
        if (Car.canControl) Mixer.Main.PlayOnceAt(Sounds.TankReload, Transform.Position, volume: 0.7f);
    }
}

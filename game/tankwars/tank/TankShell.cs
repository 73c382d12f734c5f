using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>
/// A shell in flight. It flies by itself rather than as a body, so that it hits just where the gunner's line says
/// and passes through nothing. What its blast does is another matter in the city than in a match.
/// </summary>
public abstract class TankShell : Component
{
    private const float LongestFlight = 5, SecondsOfSmoke = 2.6f;
    private const float FeltWithin = 60;

    private readonly List<Collider> _near = [];
    private readonly HashSet<SceneObject> _struck = [];
    private ModelInstance _look = null!;
    private ParticleEmitter _trail = null!, _blast = null!, _dust = null!, _sparks = null!;
    private Looking _looking = GameLayers.AllButPlayer;
    private readonly SoundSource _whistle = new() { Clip = Sounds.ShellFlight, SpatialBlend = 1, MinDistance = 6, MaxDistance = 45 };
    private float _flown;
    private bool _hitSomething;

    /// <summary>Metres around the hit in which it does harm.</summary>
    protected virtual float ExplosionRange => 3.4f;
    protected TankProjectileShooter? Gun { get; private set; }
    protected Vector3 Velocity { get; set; }

    /// <summary>Puts shells of one kind into a scene's pool.</summary>
    public static void Stock<T>(GeneralObjectsPool pool, int count) where T : TankShell, new()
    {
        for (var i = 0; i < count; i++)
        {
            var thing = new SceneObject("Shell", pool.Object) { Layer = GameLayers.Projectile, Active = false };
            thing.Add<T>();
            pool.Projectiles.Add(thing);
        }
    }

    public void Launch(Vector3 velocity, TankProjectileShooter gun)
    {
        (Velocity, Gun, _flown, _hitSomething) = (velocity, gun, 0, false);
        _looking = new Looking(GameLayers.AllButPlayer, Ignore: gun.Car.Body);
        _look.Visible = true;
        Transform.Interpolated = true;
        Transform.SkipInterpolation();
        _trail.Play();
        _whistle.Position = Transform.Position;
        _whistle.Play();
    }

    /// <summary>What the blast does to a thing within its reach; each thing is asked about once.</summary>
    protected abstract void Strike(Collider collider, Vector3 point);

    /// <summary>Lets it look for a target on its way.</summary>
    protected virtual void Steer() { }

    /// <summary>For things of several colliders: true the first time.</summary>
    protected bool IsNew(SceneObject thing) => _struck.Add(thing);

    /// <summary>Whether it was one of the things that stand about; those fly.</summary>
    protected bool Topples(SceneObject thing, Vector3 point)
    {
        const float blow = 12;
        if (thing.GetInParents<DestructibleEntityController>() is not { } prop) return false;
        var away = Vector3.Normalize((prop.Transform.Position - point) with { Y = 0 } + Vector3.UnitY * 0.7f);
        if (IsNew(prop.Object) && !prop.IsHit()) prop.KnockOver(away * blow, point, Gun?.Car.Object);
        return true;
    }

    protected override void OnCreated()
    {
        _look = Object.Add(new ModelRenderer("goods/shell")).Look;
        _look.Pose = Matrix4x4.Identity;
        Transform.LocalScale = new Vector3(1.6f);
        _trail = Emitter(ParticleStyles.ShellTrail);
        _blast = Emitter(ParticleStyles.ShellBlast);
        _dust = Emitter(ParticleStyles.BlastDust);
        _sparks = Emitter(ParticleStyles.Sparks);
    }

    protected override void OnStep()
    {
        if (_hitSomething) return;
        _flown += Clock.StepTime;
        Steer();
        var velocity = Velocity;
        var way = Ballistics.Step(ref velocity, Clock.StepTime);
        Velocity = velocity;
        var length = way.Length();
        if (LineOfFire.Raycast(Transform.Position, way / length, length, out var hit, _looking)) Explode(hit.Point, hit.Normal);
        else if (_flown > LongestFlight || Transform.Position.Y < -2) GiveBack();
        else
        {
            _whistle.Position = Transform.Position += way;
            Transform.Rotation = Rotations.Looking(way);
        }
    }

    private ParticleEmitter Emitter(ParticleStyle style) => new SceneObject("effect", Object).Add(new ParticleEmitter(style));

    private void Explode(Vector3 point, Vector3 normal)
    {
        _hitSomething = true;
        _look.Visible = false;
        _trail.Stop();
        _whistle.Stop();
        _blast.Emit(34, point, normal * 3);
        _dust.Emit(22, point, normal * 2);
        _sparks.Emit(26, point, normal * 4);
        if (MathF.Abs(normal.Y) > 0.5f) GeneralObjectsPool.Instance?.Get<Decals>()?.Add(Sprite.Splat, point, normal, 3.4f, new Vector4(0.08f, 0.07f, 0.08f, 0.7f));
        Mixer.Main.PlayOnceAt(Sounds.ExplosionSmall.Next(), point, minDistance: 10, maxDistance: 140);
        var felt = 1 - Vector3.Distance(point, Cameras.View.Position) / FeltWithin;
        if (felt > 0) Cameras.Shake(0.28f * felt * felt, 0.4f);
        _near.Clear();
        _struck.Clear();
        LineOfFire.OverlapSphere(point, ExplosionRange, _near);
        foreach (var collider in _near)
            if (!collider.Object.IsDestroyed) Strike(collider, point);
        After(SecondsOfSmoke, GiveBack);
    }

    private void GiveBack()
    {
        _trail.Stop();
        _whistle.Stop();
        Gun = null;
        GeneralObjectsPool.Instance?.ReturnObject(Object, PooledObjectType.projectile);
    }
}

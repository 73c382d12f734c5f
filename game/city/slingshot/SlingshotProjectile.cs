/*
 * Moves a rock step by step under its own gravity and deals with whatever it strikes first. Shoot
 * builds the rock and its trail and gives it a starting velocity; the caller may then set Target,
 * towards which OnStep aims anew each step. A ray along each step's path finds the hit, and Strike
 * plays the effects, passes the blow on, startles people nearby and destroys the rock. The trail
 * is cut loose on destruction and outlives it by a second.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Services;

namespace Game.City;

/// <summary>A rock in flight, on an arc and with a trail. A target that moves is found all the same. It breaks what is brittle, and nobody near where it strikes stays put.</summary>
public sealed class SlingshotProjectile : Component
{
    private const float Gravity = 9.8f, LongestFlight = 5, Startling = 2.2f;

    private static readonly List<Collider> Near = [];

    private ParticleEmitter _trail = null!;
    private Vector3 _velocity;
    /// <summary>
    /// The speed is kept apart from the velocity, which gravity changes, because each new aim at a
    /// target starts from it.
    /// </summary>
    private float _speed, _flown;

    public Collider? Target { get; set; }

    /// <summary>Thrown a little high, so that it comes down just where he aimed.</summary>
    public static SlingshotProjectile Shoot(Vector3 from, Vector3 target, float speed)
    {
        var way = target - from;
        var rock = new SceneObject("Rock") { Layer = GameLayers.Projectile }.At(from);
        rock.Transform.Interpolated = true;
        rock.Add(new ModelRenderer("goods/rock"));
        var trail = new SceneObject("Trail", rock).Add(new ParticleEmitter(ParticleStyles.RockTrail)).Play();
        return rock.Add(new SlingshotProjectile { _speed = speed, _velocity = Towards(way, speed), _trail = trail });
    }

    /// <summary>High enough to come down at the end of the way.</summary>
    private static Vector3 Towards(Vector3 way, float speed)
    {
        // The floor keeps the division sound when start and target are the same point.
        var length = MathF.Max(0.01f, way.Length());
        // The flight lasts length / speed, and half of gravity times that, added upwards, makes up
        // for the fall. Over 30 metres at 30 metres a second that is 1 second and 4.9 upwards: it
        // would rise 4.9 metres and fall 4.9.
        return way / length * speed + Vector3.UnitY * (Gravity * length / speed / 2);
    }

    protected override void OnDestroyed()
    {
        // What hangs in the air fades there.
        if (Scene.IsUnloading || _trail.IsDestroyed) return;
        _trail.Stop();
        // Detached so that it doesn't go down with the rock, its parent.
        _trail.Transform.SetParent(null);
        Tween.Call(1, _trail.Object.Destroy).For(_trail);
    }

    protected override void OnStep()
    {
        var time = Clock.StepTime;
        // Aimed afresh from where the rock is now, which replaces the fall gathered so far. If the
        // target is gone, the rock flies on with its last velocity.
        if (Target.Alive() is { } target) _velocity = Towards(target.Bounds.Centre - Transform.Position, _speed);
        var way = _velocity * time - Vector3.UnitY * (Gravity * time * time / 2);
        _velocity.Y -= Gravity * time;
        _flown += time;
        var length = way.Length();
        // The whole way of the step is tested, not just its end, or a fast rock could pass through
        // something thin: at 52 metres a second, 0.02 seconds cover about a metre.
        if (LineOfFire.Raycast(Transform.Position, way / length, length, out var hit, GameLayers.AllButPlayer)) Strike(hit);
        else if (_flown > LongestFlight) Object.Destroy();
        else Transform.Position += way;
    }

    private void Strike(in Hit hit)
    {
        var direction = Vector3.Normalize(_velocity);
        Mixer.Main.PlayOnceAt(SoundOf(hit).Next(), hit.Point, minDistance: 6, maxDistance: 60);
        DebrisClouds.Instance?.Burst(ParticleStyles.StepDust, 10, hit.Point, hit.Normal * 2);
        // Stays true for a thing that was already knocked over, so such a shot isn't reported as a
        // miss.
        var hasHit = true;
        if (hit.Object.GetInParents<DestructibleEntityController>() is { } thing)
        {
            // What lies about already is no second prize.
            if (!thing.IsHit()) thing.DestructBySlingshot(direction);
        }
        else if (hit.Object.GetInParents<BreakableGlass>() is { } glass) glass.BreakBySlingshot();
        else if (hit.Object.GetInParents<ISlingshotTarget>() is { } target) target.Struck(direction);
        else if (hit.Object.GetInParents<AIVehicleLook>() is { } car) car.Honk();
        else hasHit = false;
        // Startle runs even when something was hit, since this operator doesn't skip its right
        // side. A rock that only scares somebody counts as a hit too.
        hasHit |= Startle(hit.Point, direction);
        if (hasHit) Events.Design.Slingshot.HasFirstHitTarget();
        else Events.Design.Slingshot.SlingShotMiss();
        Object.Destroy();
    }

    private static bool Startle(Vector3 at, Vector3 direction)
    {
        Near.Clear();
        PhysicsWorld.OverlapSphere(at, Startling, Near, LayerMask.Of(GameLayers.Character));
        var anybody = false;
        var right = Rotations.AsideOf(direction);
        foreach (var collider in Near)
        {
            if (collider.Object.GetInParents<NPC_Controller>() is not { IsReady: true } person) continue;
            // Each one dodges away from the line of the shot, to the side he stands on; right on
            // the line, he goes right.
            person.States.CarAvoid.AvoidDirection = Vector3.Dot(person.Transform.Position - at, right) >= 0 ? right : -right;
            person.SetState(person.States.CarAvoid);
            anybody = true;
        }
        return anybody;
    }

    /// <summary>
    /// Glass is known by its component and goes before the surface; whatever has no sound of its
    /// own here sounds like stone.
    /// </summary>
    private static Takes SoundOf(in Hit hit) =>
        hit.Object.GetInParents<BreakableGlass>() is not null ? Sounds.HitGlass
        : hit.Surface == Surface.Metal ? Sounds.HitMetal
        : hit.Surface == Surface.Wood ? Sounds.HitWood
        : hit.Surface == Surface.Sand ? Sounds.HitSand
        : Sounds.HitStone;
}

/*
 * Holds the crates of the arena and the controller that drops them. The controller draws for every
 * place at intervals, building a crate or withdrawing the one there. A crate ends by being taken,
 * through its trigger, or by withdrawal; both set IsTaken and lead to Shrink, which destroys it.
 * Tweens only change the size field, and OnFrame applies it to the transform.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.TankWars;

/// <summary>A crate that repairs the tank which drives into it, or makes its shells stronger for a while.</summary>
public sealed class TankBooster : Component, ITriggerListener
{
    /// <summary>Seconds of more power.</summary>
    public const float Duration = 15;
    private const float Repairs = 60, DamageMultiplier = 1.2f;

    private float _size;

    public required bool Heals { get; init; }
    public bool IsTaken { get; private set; }

    public static TankBooster Build(Vector3 place, bool heals, SceneObject parent) => Scenes.Build(() =>
    {
        var thing = new SceneObject(heals ? "Repairs" : "Power", parent) { Layer = GameLayers.Zone }.At(place);
        thing.Add(new SphereCollider { Radius = 1.5f, Center = new(0, 1, 0), IsTrigger = true });
        return thing.Add(new TankBooster { Heals = heals });
    });

    /// <summary>Nobody wanted it until now.</summary>
    public void Withdraw()
    {
        if (IsTaken) return;
        // Set before the shrinking starts, so that a tank touching the crate meanwhile gets
        // nothing and Free no longer offers it.
        IsTaken = true;
        Shrink();
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        // The collider may sit on a child of the tank, hence the search through its parents.
        // Wrecks take nothing.
        if (!IsTaken && other.Object.GetInParents<TankCrewman>() is { IsAlive: true } crewman) TakeBooster(crewman);
    }

    protected override void OnCreated()
    {
        Object.Add(new ModelRenderer(Heals ? "goods/booster_health" : "goods/booster_power"));
        Transform.LocalScale = new Vector3(0.01f);
        Tween.To(0, 1.25f, 0.5f, size => _size = size).With(Eases.OutBack).For(this);
    }

    protected override void OnFrame()
    {
        // The floor of 0.01 keeps the scale above zero at both ends of the crate's life.
        Transform.LocalScale = new Vector3(MathF.Max(0.01f, _size));
        Transform.LocalRotation = Rotations.Yaw(Clock.Phase * 1.3f);
    }

    private void TakeBooster(TankCrewman taker)
    {
        IsTaken = true;
        if (Heals) taker.Repair(Repairs);
        else taker.Boost(DamageMultiplier, Duration);
        Mixer.Main.PlayOnceAt(Heals ? Sounds.Wrench : Sounds.LevelUp, Transform.Position, minDistance: 10, maxDistance: 60);
        new SceneObject("sparkle", Object).Add(new ParticleEmitter(ParticleStyles.PickUp)).Emit(30, Transform.Position + Vector3.UnitY, default);
        // Swells to 1.8 first, and only then shrinks.
        Tween.To(_size, 1.8f, 0.2f, size => _size = size).For(this).Then(Shrink);
    }

    /// <summary>
    /// Starts from the present size, so a crate withdrawn while still growing doesn't jump. The
    /// object outlives the shrinking by 0.6 seconds, and its sparkle, a child, with it.
    /// </summary>
    private void Shrink() => Tween.To(_size, 0, 0.35f, size => _size = size).For(this).Then(() => After(0.6f, Object.Destroy));
}

/// <summary>Drops crates over the arena, again and again while the match runs.</summary>
public sealed class TankBoostersController : Component
{
    private const float MinRespawnTime = 10, MaxRespawnTime = 17;

    private readonly TankBooster?[] _boosters = new TankBooster?[TankArena.BoosterPlaces.Length];
    private float _untilDrop;

    public IEnumerable<TankBooster> Free
    {
        get
        {
            // Destroyed crates stay in the array until their place is drawn again, so they are
            // filtered out here.
            foreach (var booster in _boosters)
                if (booster.Alive() is { IsTaken: false } free) yield return free;
        }
    }

    /// <summary>
    /// Gives null when no free crate of that kind lies about.
    /// </summary>
    public TankBooster? FindNearest(Vector3 from, bool heals) =>
        Free.Where(free => free.Heals == heals).MinBy(free => Vector3.DistanceSquared(free.Transform.Position, from));

    protected override void OnFrame()
    {
        _untilDrop -= Clock.FrameTime;
        // The countdown begins at zero, so the first frame drops crates at once; later draws
        // follow after 10 to 17 seconds.
        if (_untilDrop > 0) return;
        _untilDrop = float.Lerp(MinRespawnTime, MaxRespawnTime, Chance.Rules.NextSingle());
        // Each place is drawn anew, also where one lies already: half of them have one, however long nobody comes.
        for (var i = 0; i < _boosters.Length; i++)
        {
            // A living crate is kept rather than replaced. Even indices repair and odd ones give
            // power: place 2 repairs, place 3 strengthens.
            if (Chance.Rules.Next(2) == 0) _boosters[i] = _boosters[i].Alive() ?? TankBooster.Build(TankArena.BoosterPlaces[i], i % 2 == 0, Object);
            else _boosters[i].Alive()?.Withdraw();
        }
    }
}

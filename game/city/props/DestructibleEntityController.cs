using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Progression;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// A thing of the streets that can be knocked over. Broken, it tumbles about, pays a few coins, and after a while
/// it stands again as if nothing had happened.
/// </summary>
public sealed class DestructibleEntityController : Component, IContactListener
{
    private const float LongestAbsence = 25, GrowSeconds = 0.35f;
    /// <summary>Metres a second that a rock gives it: more than a rock could, but one wants to see it fly.</summary>
    private const float SlingshotBlow = 6;

    /// <summary>All that are near the player.</summary>
    public static List<DestructibleEntityController> Destructibles { get; } = [];

    public static Signal OnDestroyedStatistics { get; set; } = new();
    public event Action? OnReset;

    private readonly List<BoxCollider> _boxes = [];
    /// <summary>Of what only stood together. The first is the body.</summary>
    private readonly List<Rigidbody> _pieces = [];
    private Rigidbody? _body;
    private bool m_IsHit;
    private double _brokenAt;

    public required StandingProp Prop { get; init; }
    public Breakable Kind => Prop.Kind;

    public static DestructibleEntityController Build(StandingProp prop, SceneObject parent) => Scenes.Build(() =>
    {
        var thing = new SceneObject(prop.Part.Name, parent) { Layer = GameLayers.Prop }.At(prop.Place.Position, prop.Place.Yaw);
        var controller = thing.Add(new DestructibleEntityController { Prop = prop });
        foreach (var (middle, size) in prop.Part.Colliders) controller._boxes.Add(thing.Add(new BoxCollider { Center = middle, Size = size, Surface = Surface.Stone }));
        return controller;
    });

    public bool IsHit() => m_IsHit;

    /// <summary>Whether it lies about already, or does so after a blow at this speed.</summary>
    public bool FallsAt(float speed) => m_IsHit || speed >= DestructibleSharedSettings.GetRequiredForce(Kind.Size);

    /// <summary>Whether a ball touches it.</summary>
    public bool IsTouchedBy(Vector3 middle, float radius)
    {
        var local = Transform.ToLocal(middle);
        foreach (var box in _boxes)
        {
            var nearest = Vector3.Clamp(local, box.Center - box.Size / 2, box.Center + box.Size / 2);
            if (Vector3.DistanceSquared(nearest, local) < radius * radius) return true;
        }
        return false;
    }

    public void DestructBySlingshot(Vector3 projectileDirection)
    {
        Events.Design.Slingshot.SlingShotHit("Destructables");
        KnockOver(projectileDirection with { Y = 0 } * SlingshotBlow, Transform.Position - projectileDirection);
    }

    /// <summary>Breaks it and pays. Who hits it with a blow of his own gives its direction.</summary>
    /// <param name="by">What ran into it, or shot at it; none where the player has used his hands. He is paid for his own deeds alone.</param>
    public void Destruct(Vector3 forceDirection, object? by = null)
    {
        if (!m_IsHit) Loosen();
        _body!.AddForce(forceDirection * 5, ForceMode.Impulse);
        _brokenAt = Clock.Now;
        var middle = Transform.Position + Vector3.UnitY * MathF.Min(1.2f, Prop.Part.Max.Y / 2);
        Mixer.Main.PlayOnceAt(Breakables.SoundOf(Kind.Debris).Next(), middle, minDistance: 5, maxDistance: 60);
        DebrisClouds.Instance?.Burst(Kind.Debris, middle, _body.Velocity);
        if (by is not null && by != (object?)RaceCarPhysics.PlayerCar?.Object) return;
        CoinDropPool.Pour(middle, Chance.Rules.Next(2, 6), DestructibleSharedSettings.GetCoinReward(Kind.Size));
        ExpManager.AddXP(DestructibleSharedSettings.GetExpReward(Kind.Size));
        OnDestroyedStatistics.Invoke();
    }

    /// <summary>A car that comes with this velocity knocks it over.</summary>
    public void KnockOver(Vector3 velocity, Vector3 from, object? by = null)
    {
        Destruct(default, by);
        var speed = velocity.Length();
        var aside = (Transform.Position - from) with { Y = 0 };
        _body!.Velocity = velocity * 0.9f + Vector3.UnitY * (1.2f + speed * 0.16f) + aside * (speed * 0.08f);
        // Its foot is swept away first.
        var axis = Vector3.Cross(velocity, Vector3.UnitY);
        _body.AngularVelocity = axis * (0.22f / MathF.Max(1, Prop.Part.Max.Y / 2)) + Vector3.UnitY * (Chance.Rules.NextSingle() - 0.5f) * speed * 0.2f;
        foreach (var piece in _pieces.Skip(1))
        {
            var luck = new Vector3(Chance.Rules.NextSingle(), Chance.Rules.NextSingle(), Chance.Rules.NextSingle()) - new Vector3(0.5f, 0.3f, 0.5f);
            piece.Velocity = _body.Velocity + luck * (speed * 0.35f);
            piece.AngularVelocity = _body.AngularVelocity + luck * (speed * 0.5f);
        }
    }

    /// <summary>For arenas: in town every car on the road is looked at.</summary>
    public static void MakeWay(RaceCarPhysics car, float halfWidth)
    {
        if (car.speed < 5) return;
        // Three balls along the body.
        for (var i = Destructibles.Count - 1; i >= 0; i--)
            for (var along = -1.7f; along < 2; along += 1.7f)
                Destructibles[i].GiveWay(car.Transform.Position + car.Transform.Forward * along, halfWidth, car.Body.Velocity, car.Object);
    }

    /// <summary>Flies off just before it is touched by something as fast as that, so that it stops no car.</summary>
    public void GiveWay(Vector3 from, float radius, Vector3 velocity, object by)
    {
        const float soon = 0.04f, middle = 0.65f, near = 6;
        if (m_IsHit || Vector3.DistanceSquared(Transform.Position, from) > near * near || !FallsAt(velocity.Length())) return;
        if (IsTouchedBy(from + velocity * soon + Vector3.UnitY * middle, radius)) KnockOver(velocity, from, by);
    }

    void IContactListener.OnContactEnter(in Contact contact)
    {
        if (m_IsHit || contact.Other.Object.Layer != GameLayers.Vehicle || !FallsAt(contact.Speed)) return;
        KnockOver(contact.RelativeVelocity * 0.8f, contact.Other.Transform.Position, contact.Other.Rigidbody?.Object ?? contact.Other.Object);
    }

    protected override void OnActivated() => Destructibles.Add(this);
    protected override void OnDeactivated() => Destructibles.Remove(this);

    protected override void OnLateFrame()
    {
        if (!m_IsHit) return;
        Prop.Look.Pose = Transform.DrawnMatrix;
        var gone = Clock.Now - _brokenAt;
        if (gone < DestructibleSharedSettings.GetResetTransformDelay()) return;
        var home = Prop.Place.Position + Vector3.UnitY;
        if (gone > LongestAbsence && HasRoom(home) || !Sight.Sees(home, 1.5f) && !IsSeenLying && HasRoom(home)) StandAgain();
    }

    private bool IsSeenLying => Sight.Sees(Transform.Position, 1.5f) || _pieces.Exists(static piece => Sight.Sees(piece.Transform.Position, 1.5f));

    private void Loosen()
    {
        m_IsHit = true;
        Prop.Look.Still = false;
        PeopleAtWork.Instance?.Lose(Prop.Place);
        if (Prop.Look.Model.Things is { Length: > 1 } things) FallApart(things);
        _body = _pieces is [var first, ..] ? first : Release(Object, 1);
    }

    private Rigidbody Release(SceneObject thing, int pieces)
    {
        thing.Add<Stowaway>();
        return thing.Add(new Rigidbody { Mass = DestructibleSharedSettings.GetMass(Kind.Size) / pieces, AngularDrag = 0.4f, Drag = 0.1f });
    }

    private void FallApart(Model[] things)
    {
        ShowWhole(false);
        foreach (var thing in things)
            _pieces.Add(Scenes.Build(() =>
            {
                var piece = new SceneObject(Object.Name, Object) { Layer = GameLayers.Prop }.At(Transform.Position, Transform.Yaw);
                piece.Add(new ModelRenderer(thing));
                piece.Add(new BoxCollider { Center = thing.Bounds.Centre, Size = thing.Bounds.Size * 0.95f, Surface = Surface.Stone });
                return Release(piece, things.Length);
            }));
    }

    /// <summary>It stands there, or its pieces lie about.</summary>
    private void ShowWhole(bool on)
    {
        Prop.Look.Visible = on;
        foreach (var box in _boxes) box.Enabled = on;
        foreach (var piece in _pieces) piece.Object.Destroy();
        _pieces.Clear();
    }

    /// <summary>Nobody comes along there, and nobody has parked there.</summary>
    private bool HasRoom(Vector3 home) => TrafficController.Instance?.Users.IsFree(home, 2.5f) != false &&
        _boxes.TrueForAll(box => Room.ForThing(Vector3.Transform(box.Center, Prop.Place.Pose), box.Size, Rotations.Yaw(Prop.Place.Yaw)));

    internal void StandAgain()
    {
        if (!m_IsHit) return;
        OnReset?.Invoke();
        m_IsHit = false;
        Object.Layer = GameLayers.Prop;
        if (_pieces.Count > 0) ShowWhole(true);
        else
        {
            Object.Destroy(_body!);
            Object.Destroy(Get<Stowaway>()!);
        }
        _body = null;
        Transform.Place(Prop.Place.Position, Rotations.Yaw(Prop.Place.Yaw));
        var home = Prop.Place.Pose;
        Prop.Look.Pose = home;
        Prop.Look.Still = true;
        if (!Sight.Sees(home.Translation + Vector3.UnitY, 1.5f)) return;
        // In plain view it grows out of the ground, so that the player doesn't think he blinked.
        Tween.To(0.05f, 1, GrowSeconds, size => Prop.Look.Pose = Matrix4x4.CreateScale(size) * home).With(Eases.OutBack).For(this);
    }
}

/// <summary>What has got caught on a car falls off, instead of riding through the town on its roof.</summary>
sealed class Stowaway : Component, IContactListener
{
    private const float LongestLift = 0.7f, Moving = 3;

    private float _carriedFor;

    void IContactListener.OnContactStay(in Contact contact)
    {
        if (contact.Other.Object.Layer != GameLayers.Vehicle || Object.Layer == GameLayers.Furniture || Get<Rigidbody>()!.Velocity.Length() < Moving) return;
        _carriedFor += Clock.StepTime;
        if (_carriedFor < LongestLift) return;
        Object.Layer = GameLayers.Furniture;
        // What touches already would go on doing so.
        foreach (var collider in Object.GetAll<Collider>()) (collider.Enabled, collider.Enabled) = (false, true);
    }
}

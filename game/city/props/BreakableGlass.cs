/*
 * Sets panes on paved spots beside the places for pedestrian groups and swaps each between a whole
 * and a broken state. Cars reach Break through the trigger, the tank missile and the slingshot by
 * methods of their own. Break hides the pane, switches off both colliders, lets a loose body fly
 * in its place and starts Mending, which checks at intervals until the pane can return unnoticed.
 * The flag m_IsBroken ties these together: it blocks a second break, keeps the routine running and
 * filters Whole.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>A pane of glass that was left standing about. It bursts when a car comes through, and is replaced when the player looks away.</summary>
public sealed class BreakableGlass : Component, ITriggerListener
{
    private const float MendDistance = 10, SecondsBetweenMendings = 10;
    private static readonly Vector3 Size = new(2.5f, 2, 0.3f);

    /// <summary>
    /// Holds the active panes, as OnActivated and OnDeactivated keep it. Whole reads this live list
    /// lazily, so breaking a pane inside a loop over it works, but activating or deactivating one
    /// there makes the enumeration throw.
    /// </summary>
    private static readonly List<BreakableGlass> Panes = [];

    private ModelInstance _whole = null!;
    private BoxCollider _trigger = null!, _solid = null!;
    private SceneObject? _brokenMesh;
    private bool m_IsBroken;

    /// <summary>The player has done it.</summary>
    public static Signal OnBroken { get; set; } = new();

    /// <summary>Those that nobody has broken yet.</summary>
    public static IEnumerable<BreakableGlass> Whole => Panes.Where(static pane => !pane.m_IsBroken);

    /// <summary>On open squares, where there is room to drive through.</summary>
    public static void PutUp(CityPlan plan, SceneObject parent)
    {
        const float outOfFirstSight = 30;
        var start = plan.First(PlaceKind.HeroStart).Position;
        foreach (var place in plan.All(PlaceKind.PedestrianGroup))
        {
            if (Vector3.Distance(place.Position, start) < outOfFirstSight) continue;
            var at = place.Position + place.Right * 5.5f;
            // The pane stands 5.5 to the right of the group's place, so both points need paving;
            // with the first alone it could end up on other ground.
            if (IsPaved(place.Position) && IsPaved(at) && !plan.Plots.IsBuilt(new(at.X, at.Z)))
                new SceneObject("Glass pane", parent).At(plan.OnGround(at.X, at.Z), place.Yaw + 0.3f).Add(new BreakableGlass());
        }

        bool IsPaved(Vector3 point) => plan.SurfaceAt(point.X, point.Z) == GroundKind.Paving;
    }

    public void BreakByTankMissile() => Break(default);

    public void BreakBySlingshot()
    {
        Break(default);
        Events.Design.Slingshot.SlingShotHit("Glass");
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Layer == GameLayers.Vehicle && other.Rigidbody is { } car) Break(car.Velocity, car.Object);
    }

    protected override void OnCreated()
    {
        _whole = Show(Object, "shards");
        _trigger = Object.Add(new BoxCollider { Size = Size, Center = new(0, Size.Y / 2, 0), IsTrigger = true });
        // Cars don't feel it, people do.
        var solid = new SceneObject("Glass", Object) { Layer = GameLayers.Furniture };
        _solid = solid.Add(new BoxCollider { Size = Size with { Z = 0.2f }, Center = new(0, Size.Y / 2, 0) });
    }

    protected override void OnActivated() => Panes.Add(this);
    protected override void OnDeactivated() => Panes.Remove(this);

    protected override void OnFirstFrame()
    {
        // Not through a bench that stands here already.
        var found = new List<Collider>();
        PhysicsWorld.OverlapBox(Transform.Position + Vector3.UnitY * 1.2f, new(3, 1.6f, 1.2f), Transform.Rotation, found, GameLayers.AllButPlayer);
        // The search would count the pane's own collider as an obstacle, and the pane would remove
        // itself.
        found.Remove(_solid);
        if (found.Count > 0) Object.Destroy();
    }

    private static ModelInstance Show(SceneObject thing, string hidden)
    {
        var look = thing.Add(new ModelRenderer("goods/glass_pane")).Look;
        // Both states come from the same model: hiding the shards leaves the whole pane, hiding
        // the pane leaves the shards.
        look.HideNode(look.Model.File.FindNode(hidden));
        return look;
    }

    /// <param name="by">The car that came through, if it was one.</param>
    private void Break(Vector3 velocity, SceneObject? by = null)
    {
        // A second hit would overwrite _brokenMesh, and Mending could no longer remove the first
        // broken body.
        if (m_IsBroken) return;
        m_IsBroken = true;
        (_whole.Visible, _trigger.Enabled, _solid.Enabled) = (false, false, false);
        _brokenMesh = Scenes.Build(() =>
        {
            var rest = new SceneObject("Broken pane", scene: Scene) { Layer = GameLayers.Ragdoll }.At(Transform.Position, Transform.Yaw);
            Show(rest, "pane");
            rest.Add(new BoxCollider { Size = Size with { Y = 1.9f }, Center = new(0, 1, 0), Surface = Surface.Wood });
            rest.Add(new Rigidbody { Mass = 15, AngularDrag = 0.4f });
            return rest;
        });
        var body = _brokenMesh.Get<Rigidbody>()!;
        // A car at 20 sends it off at 17 plus 3 upwards, spinning at 4. A shot passes no velocity,
        // so the pane only hops up.
        body.Velocity = velocity * 0.85f + Vector3.UnitY * 3;
        body.AngularVelocity = Vector3.Cross(velocity, Vector3.UnitY) * 0.2f;
        var middle = Transform.Position + Vector3.UnitY * 1.1f;
        for (var i = -2; i <= 2; i++) DebrisClouds.Instance?.Burst(ParticleStyles.GlassShards, 16, middle + Transform.Right * (i * 0.45f), velocity * 0.5f);
        Mixer.Main.PlayOnceAt(Sounds.GlassBreak.Next(), middle, minDistance: 6, maxDistance: 60);
        // Shots pass no car and count as the player's deed; another driver's car breaks the pane
        // without the signal.
        if (by is null || by == RaceCarPhysics.PlayerCar?.Object) OnBroken.Invoke();
        StopRoutines();
        Run(Mending());
    }

    private IEnumerable<Wait> Mending()
    {
        while (m_IsBroken)
        {
            // The wait comes first and again after each refusal, so a pane is looked at about 10,
            // 20, 30 seconds after the break and not in between.
            yield return Wait.Seconds(SecondsBetweenMendings);
            var toCar = RaceCarPhysics.PlayerCar is { } car ? Vector3.Distance(car.Transform.Position, Transform.Position) : 0;
            if (PlayerController.Instance is not { } hero || Vector3.Distance(hero.Transform.Position, Transform.Position) < MendDistance) continue;
            if (toCar < MendDistance) continue;
            if (Sight.Sees(Transform.Position + Vector3.UnitY, 1.5f) || !Room.ForThing(Transform.Position + Vector3.UnitY * (Size.Y / 2), Size, Transform.Rotation)) continue;
            // Clearing the flag ends the loop, and lets Break and Whole take the pane for new
            // again.
            m_IsBroken = false;
            (_whole.Visible, _trigger.Enabled, _solid.Enabled) = (true, true, true);
            _brokenMesh?.Destroy();
            _brokenMesh = null;
        }
    }
}

using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>A thing in its place, as the player sees it until a car drives into it.</summary>
public sealed record StandingProp(Part Part, Prop Place, Breakable Kind, ModelInstance Look)
{
    /// <summary>What can be touched; only near the player, or where he shoots.</summary>
    public DestructibleEntityController? Real { get; set; }
    /// <summary>Somebody far away has aimed or shot at it, and may do so again.</summary>
    public double ExposedUntil { get; set; } = double.NegativeInfinity;

    /// <summary>All that it takes up.</summary>
    public Bounds Room { get; } = new Bounds(Part.Min, Part.Max).Transformed(Place.Pose);
}

/// <summary>
/// Puts up the things of the streets. There are thousands, so only those near the player can be touched; and those
/// that a car is about to hit are let go just before, so that they fly instead of stopping it.
/// </summary>
public sealed class DestructibleCheckController : Component
{
    private const float EnableRigidbodyDistance = 42, Cell = 20;
    private const int FramesBetweenChecks = 5;

    private readonly Dictionary<(int, int), List<StandingProp>> _props = [];
    private readonly List<StandingProp> _near = [];
    private PartCatalogue? _catalogue;

    public static DestructibleCheckController? Instance { get => field.Alive(); private set; }

    public static bool IsBreakable(Part part) => Breakables.All.ContainsKey(part.Name);

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var check = Build(scene);
        // The scene is still being built, and nothing in it active.
        foreach (var (part, prop) in scene.FindAll<CityScenery>(includeInactive: true).SelectMany(static city => city.LeftOut))
            if (IsBreakable(part)) check.PutUp(part, prop);
        PoliceBooth.PutUp(plan, check);
        BreakableGlass.PutUp(plan, check.Object);
    }

    public static DestructibleCheckController Build(Scene scene)
    {
        var things = new SceneObject("Street things", scene: scene);
        things.Add(new DebrisClouds());
        return things.Add(new DestructibleCheckController());
    }

    /// <summary>One more thing, for features that bring their own.</summary>
    public StandingProp PutUp(Prop place) => PutUp((_catalogue ??= PartCatalogue.Read()).Find(place.Part)!, place);

    public StandingProp PutUp(Part part, Prop place)
    {
        var thing = new StandingProp(part, place, Breakables.All[part.Name], CityScenery.Look(part, place));
        var cell = CellOf(place.Position);
        if (!_props.TryGetValue(cell, out var list)) _props[cell] = list = [];
        list.Add(thing);
        RenderWorld.Main.Add(thing.Look);
        return thing;
    }

    /// <summary>For things that stand only for a while.</summary>
    public void TakeAway(StandingProp thing)
    {
        RenderWorld.Main.Remove(thing.Look);
        _props[CellOf(thing.Place.Position)].Remove(thing);
        _near.Remove(thing);
        thing.Real?.Object.Destroy();
    }

    /// <summary>Makes all things solid on the way of a shot that can be seen. Whether one became so by this.</summary>
    public bool Expose(Vector3 from, Vector3 to, float width)
    {
        var any = false;
        foreach (var thing in Along(from, to, width))
        {
            if (Vector3.Distance(thing.Place.Position, Cameras.View.Position) > thing.Look.VisibleTo) continue;
            thing.ExposedUntil = Clock.Now + LineOfFire.SecondsExposed;
            if (thing.Real is not null) continue;
            MakeReal(thing);
            any = true;
        }
        return any;
    }

    /// <summary>Whether one of the things that nobody can touch, so far away are they, stands there.</summary>
    private bool Takes(TakenRoom space) => Along(space.Middle, space.Middle, space.Ground.HalfLength + space.Ground.HalfWidth)
        .Any(thing => thing.Real is null && Solids.Of(thing.Part, thing.Place).Any(solid => TakenRoom.Of(solid).Meets(space)));

    /// <summary>Whether a person who belongs to this thing would stand in another one.</summary>
    public bool IsTakenBesides(Prop thing, TakenRoom space)
    {
        const float leansOn = 0.05f;
        return Along(space.Middle, space.Middle, space.Ground.HalfLength + space.Ground.HalfWidth)
            .Any(other => other.Place != thing && Solids.Of(other.Part, other.Place).Any(solid => TakenRoom.Of(solid).Meets(space, leansOn)));
    }

    private IEnumerable<StandingProp> Along(Vector3 from, Vector3 to, float width)
    {
        // Large things reach into the next cell.
        var margin = new Vector3(width + Cell / 2);
        var (low, high) = (CellOf(Vector3.Min(from, to) - margin), CellOf(Vector3.Max(from, to) + margin));
        for (var x = low.Column; x <= high.Column; x++)
            for (var z = low.Row; z <= high.Row; z++)
                if (_props.TryGetValue((x, z), out var list))
                    foreach (var thing in list)
                        if (thing.Room.Grown(width).Meets(from, to)) yield return thing;
    }

    protected override void OnCreated() => Instance = this;
    protected override void OnActivated() => Room.UntouchedThings.Add(Takes);
    protected override void OnDeactivated() => Room.UntouchedThings.Remove(Takes);

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenChecks != 0 || (RaceCarPhysics.PlayerCar?.Transform ?? PlayerController.Instance?.Transform) is not { } player) return;
        for (var i = _near.Count - 1; i >= 0; i--)
        {
            var thing = _near[i];
            if (thing.Real!.IsHit() || Clock.Now < thing.ExposedUntil || Vector3.Distance(thing.Place.Position, player.Position) < EnableRigidbodyDistance + 5) continue;
            thing.Real.Object.Destroy();
            thing.Real = null;
            _near.RemoveAt(i);
        }
        var (column, row) = CellOf(player.Position);
        const int reach = (int)(EnableRigidbodyDistance / Cell) + 1;
        for (var x = -reach; x <= reach; x++)
            for (var z = -reach; z <= reach; z++)
                if (_props.TryGetValue((column + x, row + z), out var list))
                    foreach (var thing in list)
                        if (thing.Real is null && Vector3.Distance(thing.Place.Position, player.Position) < EnableRigidbodyDistance) MakeReal(thing);
    }

    private void MakeReal(StandingProp thing)
    {
        thing.Real = DestructibleEntityController.Build(thing, Object);
        _near.Add(thing);
    }

    protected override void OnStep()
    {
        if (TrafficController.Instance is not { } traffic) return;
        foreach (ref readonly var user in traffic.Users.All)
        {
            // Drivers on their lanes hit nothing, and people walk round things.
            if (user.Velocity.LengthSquared() < 1 || user.Owner is AIVehicle { IsLoose: false } or PlayerController) continue;
            foreach (var thing in _near) thing.Real?.GiveWay(user.Position, user.Radius + 0.1f, user.Velocity, user.Owner);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var list in _props.Values)
            foreach (var thing in list) RenderWorld.Main.Remove(thing.Look);
    }

    private static (int Column, int Row) CellOf(Vector3 position) => ((int)MathF.Floor(position.X / Cell), (int)MathF.Floor(position.Z / Cell));
}

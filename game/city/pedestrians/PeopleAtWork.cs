using Engine.Animation;
using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Sellers behind their goods, guests at their tables, old men on their benches. They are pictures that share their
/// movements, until a car or a rock comes their way: then a real person leaps aside in their place.
/// </summary>
public sealed class PeopleAtWork : Component
{
    private const float TouchedWithin = 16, WatchedWithin = 28, MindsCarsWithin = 45;
    /// <summary>No walker comes as near as that to somebody in the same clothes.</summary>
    private const float Apart = 10;
    /// <summary>From here on nobody sees that two wear the same.</summary>
    private const float FarApart = 40;
    /// <summary>In seconds: a fast car must not reach them before they mind it.</summary>
    private const float LooksEvery = 0.2f;
    private const int StepsBetweenLooks = 4, Variants = 3;

    private readonly List<PersonAtWork> _all = [];
    private readonly List<PersonAtWork> _near = [];
    private readonly Dictionary<Outfit, List<Vector3>> _places = [];
    private readonly Random _chance = new(23);
    private int _steps;
    private float _untilLook;

    public static PeopleAtWork? Instance { get => field.Alive(); private set; }

    public required CityPlan Plan { get; init; }

    /// <summary>Whom the hero could touch or talk to, and some more.</summary>
    public IReadOnlyList<PersonAtWork> Near => _near;

    public static void Furnish(CityPlan plan, SceneObject parent)
    {
        parent.Add<SharedMovements>();
        parent.Add(new PeopleAtWork { Plan = plan });
        parent.Add<Welcome>();
    }

    /// <summary>The person usually found at such a thing comes, or stays at home today.</summary>
    public void Invite(string part, Prop thing)
    {
        foreach (var usual in Regulars.All.GetValueOrDefault(part) ?? [])
        {
            if (_chance.NextSingle() >= usual.Share || FindRoom(thing, usual) is not { } regular) continue;
            var place = PersonAtWork.PlaceAt(thing, regular);
            if (regular.InLane && !IsAtQuietLane(thing)) continue;
            if (regular.OnPavement && Plan.SurfaceAt(place.X, place.Z) is not (GroundKind.Pavement or GroundKind.Paving)) continue;
            var somebody = new PersonAtWork(Plan, thing, regular, Choose(place, sits: regular.Seat > 0), _chance.Next(Variants));
            _all.Add(somebody);
            RenderWorld.Main.Add(somebody.Look);
        }
    }

    /// <summary>Where a neighbour's goods stand in his place he takes the other side; where they stand on both he stays at home.</summary>
    private Regular? FindRoom(Prop thing, Regular usual)
    {
        if (usual.Seat > 0 || DestructibleCheckController.Instance is not { } things) return usual;
        foreach (var regular in (ReadOnlySpan<Regular>)[usual, usual with { Right = -usual.Right, TurnDegrees = -usual.TurnDegrees }])
            if (!things.IsTakenBesides(thing, PersonAtWork.RoomAt(Plan, thing, regular))) return regular;
        return null;
    }

    /// <summary>The person who sat or stood at this thing gets up: it was knocked over.</summary>
    public void Lose(Prop thing)
    {
        foreach (var somebody in _near)
            if (somebody.Thing == thing) somebody.Leap(somebody.Facing);
    }

    /// <summary>Whether somebody is at work there, however far away from the hero.</summary>
    private bool Takes(TakenRoom space) => _all.Exists(somebody => somebody.IsThere && somebody.TakenRoom.Meets(space));

    protected override void OnCreated()
    {
        Instance = this;
        foreach (var (part, thing) in Scenes.FindFirst<CityScenery>()?.Things ?? []) Invite(part.Name, thing);
        Facts.Tell("peopleAtWork", () => _all.Count(static somebody => somebody.IsThere));
    }

    protected override void OnActivated() => Room.UntouchedPeople.Add(Takes);
    protected override void OnDeactivated() => Room.UntouchedPeople.Remove(Takes);

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook > 0) return;
        _untilLook = LooksEvery;
        var viewer = Cameras.View.Position;
        _near.Clear();
        foreach (var somebody in _all)
        {
            var away = Vector3.DistanceSquared(somebody.Feet, viewer);
            somebody.Touchable(away < TouchedWithin * TouchedWithin, Object);
            if (away < MindsCarsWithin * MindsCarsWithin) _near.Add(somebody);
            if (away < WatchedWithin * WatchedWithin) somebody.Watch();
            somebody.ComeBack();
        }
    }

    protected override void OnStep()
    {
        if (++_steps % StepsBetweenLooks != 0 || !NPC_Trigger_CarAvoid.IsAnyDanger()) return;
        foreach (var somebody in _near)
            if (NPC_Trigger_CarAvoid.WayOut(somebody.Feet) is { } way) somebody.Leap(way);
    }

    protected override void OnDestroyed()
    {
        foreach (var somebody in _all) RenderWorld.Main.Remove(somebody.Look);
    }

    /// <summary>Whether a person who looks like him stays near that place.</summary>
    public bool HasTwin(Townsperson who, Vector3 place) => TwinAway(who, place) < Apart;

    private float TwinAway(Townsperson who, Vector3 place)
    {
        if (!_places.TryGetValue(who.Wears, out var places)) return FarApart;
        var nearest = FarApart * FarApart;
        foreach (var other in places) nearest = MathF.Min(nearest, Vector3.DistanceSquared(other, place));
        return MathF.Sqrt(nearest);
    }

    /// <summary>Whoever has no twin in sight, or else the one whose twin is farthest away.</summary>
    private Townsperson Choose(Vector3 place, bool sits)
    {
        var people = Plan.AreaAt(place.X, place.Z) == Area.Industrial ? Townsperson.OfTheHarbour : Townsperson.All;
        var first = _chance.Next(people.Length);
        var (chosen, away) = (people[first], -1f);
        for (var i = 0; i < people.Length && away < FarApart; i++)
        {
            var who = people[(first + i) % people.Length];
            if (sits && who.IsInRobe) continue;
            var twin = TwinAway(who, place);
            if (twin > away) (chosen, away) = (who, twin);
        }
        if (!_places.TryGetValue(chosen.Wears, out var places)) _places[chosen.Wears] = places = [];
        places.Add(place);
        return chosen;
    }

    /// <summary>A few steps before it lie the cobbles that only lanes have, and no shop brings life there anyway.</summary>
    private bool IsAtQuietLane(Prop thing)
    {
        const float livelyWithin = 9;
        if (_all.Exists(other => other.Sells && Vector3.DistanceSquared(other.Feet, thing.Position) < livelyWithin * livelyWithin)) return false;
        var before = Vector3.Transform(new(0, 0, -2.2f), thing.Pose);
        return Plan.SurfaceAt(before.X, before.Z) == GroundKind.Cobbles;
    }
}

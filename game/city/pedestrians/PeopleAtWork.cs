using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.World;

namespace Game.City;

/// <summary>
/// Sellers behind their goods, guests at their tables, old men on their benches. They are pictures that share their
/// movements, until a car or a rock comes their way: then a real person leaps aside in their place.
/// </summary>
public sealed class PeopleAtWork : Component
{
    private const float TouchedWithin = 16, WatchedWithin = 28, MindsCarsWithin = 45;
    /// <summary>No two people as near as that wear the same, as long as there are enough clothes.</summary>
    private const float Apart = 8;
    private const int FramesBetweenLooks = 10, StepsBetweenLooks = 4, Variants = 3;

    private readonly List<PersonAtWork> _all = [];
    private readonly List<PersonAtWork> _near = [];
    private readonly HashSet<(object Clothes, int Column, int Row)> _homes = [];
    private readonly Random _chance = new(23);
    private int _steps;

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
        foreach (var regular in Regulars.All.GetValueOrDefault(part) ?? [])
        {
            if (_chance.NextSingle() >= regular.Share) continue;
            var place = PersonAtWork.PlaceAt(thing, regular);
            if (regular.InLane && !IsAtLane(thing)) continue;
            if (regular.OnPavement && Plan.SurfaceAt(place.X, place.Z) is not (GroundKind.Pavement or GroundKind.Paving)) continue;
            var somebody = new PersonAtWork(Plan, thing, regular, Choose(place, sits: regular.Seat > 0), _chance.Next(Variants));
            _all.Add(somebody);
            RenderWorld.Main.Add(somebody.Look);
        }
    }

    /// <summary>The person who sat or stood at this thing gets up: it was knocked over.</summary>
    public void Lose(Prop thing)
    {
        foreach (var somebody in _near)
            if (somebody.Thing == thing) somebody.Leap(somebody.Facing);
    }

    protected override void OnCreated()
    {
        Instance = this;
        foreach (var (part, thing) in Scenes.FindFirst<CityScenery>()?.Things ?? []) Invite(part.Name, thing);
        Facts.Tell("peopleAtWork", () => _all.Count(static somebody => somebody.IsThere));
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks != 0) return;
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
    public bool HasTwin(Townsperson who, Vector3 place)
    {
        var (column, row) = CellOf(place);
        for (var x = -1; x <= 1; x++)
            for (var z = -1; z <= 1; z++)
                if (_homes.Contains((who.Wears, column + x, row + z))) return true;
        return false;
    }

    /// <summary>A person who has no twin near by, if there is one left.</summary>
    private Townsperson Choose(Vector3 place, bool sits)
    {
        var people = Plan.AreaAt(place.X, place.Z) == Area.Industrial ? Townsperson.OfTheHarbour : Townsperson.All;
        var first = _chance.Next(people.Length);
        var chosen = default(Townsperson);
        for (var i = 0; i < people.Length; i++)
        {
            var who = people[(first + i) % people.Length];
            if (sits && who.IsInRobe) continue;
            chosen ??= who;
            if (HasTwin(who, place)) continue;
            chosen = who;
            break;
        }
        var (column, row) = CellOf(place);
        _homes.Add((chosen!.Wears, column, row));
        return chosen;
    }

    /// <summary>A few steps before it lie the cobbles that only lanes have.</summary>
    private bool IsAtLane(Prop thing)
    {
        var before = Vector3.Transform(new(0, 0, -2.2f), thing.Pose);
        return Plan.SurfaceAt(before.X, before.Z) == GroundKind.Cobbles;
    }

    private static (int, int) CellOf(Vector3 place) => ((int)MathF.Floor(place.X / Apart), (int)MathF.Floor(place.Z / Apart));
}

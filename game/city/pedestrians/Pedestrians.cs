/*
 * Keeps strollers on the pavements around the player's view and lends people to other code. Four
 * times a second, or at once after a jump of the view, OnFrame has the spawned groups checked,
 * sends away strollers out of sight, renews the list of pavements nearby and sends out new people.
 * Bring and LetGo serve those with an errand: a released person joins the strollers on the nearest
 * pavement. All of these share _strollers, and distances are measured from _viewer, which is set
 * before each look.
 */
using Engine.Platform;
using Engine.Rendering;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>Fills the places where people meet, and the pavements between them, around the player's view.</summary>
public sealed class Pedestrians : Component
{
    private const float Radius = 80, NearestArrival = 14, Jump = 60;

    /// <summary>People as near as that are never sent away, wherever the player looks.</summary>
    private const float Near = 50;
    /// <summary>How far down the player's street people walk, and how far to its sides.</summary>
    private const float FarAhead = 120, Aside = 40, Apart = 9;
    private const float LooksEvery = 0.25f;
    private const int MostStrollers = 12, Choice = 12;

    /// <summary>
    /// In the same order as Townsperson.All, so an index into one fits the other; PutOut and
    /// SendOut rely on it.
    /// </summary>
    private static readonly Template[] Templates = [.. Townsperson.All.Select(TemplateOf)];
    /// <summary>
    /// Filled on first use, so that the pool is handed the same template each time the same guest
    /// is brought.
    /// </summary>
    private static readonly Dictionary<Townsperson, Template> Guests = [];

    private readonly List<NPC_Controller> _strollers = [];
    private readonly List<Pavement> _pavements = [];
    private readonly List<Pavement> _around = [];
    private int _turn;
    private float _untilLook;
    /// <summary>
    /// NaN makes every comparison false: the first frame counts as a jump, and the first LookAround
    /// does not return early.
    /// </summary>
    private Vector3 _viewer = new(float.NaN), _aroundOf = new(float.NaN);

    public static Pedestrians? Instance { get => field.Alive(); private set; }

    public required CityPlan Plan { get; init; }

    public static void Furnish(CityPlan plan, Scene scene) => Scenes.Build(() =>
    {
        var people = new SceneObject("Pedestrians", scene: scene);
        people.Add(new Pedestrians { Plan = plan });
        PeopleAtWork.Furnish(plan, people);
        foreach (var place in plan.All(PlaceKind.PedestrianGroup)) new SceneObject(place.Name, people).At(place.Position, place.Yaw).Add(new NPC_Spawner_Group());
    });

    /// <summary>So many different people.</summary>
    public static Template[] Draw(int count)
    {
        // Shuffles a copy, as the order of Templates must keep matching Townsperson.All. A count
        // above its length throws.
        var people = (Template[])Templates.Clone();
        Chance.Rules.Shuffle(people);
        return people[..count];
    }

    /// <summary>A person with an errand stands there from now on, until he is <see cref="LetGo">let go</see>.</summary>
    public static NPC_Controller Bring(Townsperson who, Vector3 position, Quaternion rotation)
    {
        if (!Guests.TryGetValue(who, out var template)) Guests[who] = template = TemplateOf(who);
        var person = PoolManager.Create<NPC_Controller>(template, position, rotation)!;
        person.Face(person.Transform.Forward);
        return person;
    }

    /// <summary>He strolls on as one of the many.</summary>
    public static void LetGo(NPC_Controller person)
    {
        if (person.IsDestroyed) return;
        person.Transform.SetParent(null);
        if (Instance is { } others) others.Join(person);
        else PoolManager.RemoveFromPool(person);
    }

    public Vector3 OnGround(Vector3 point) => Plan.OnGround(point.X, point.Z);

    protected override void OnCreated()
    {
        Instance = this;
        _pavements.AddRange(Pavement.GraphOf(Plan));
        Facts.Tell("pedestrians", () => _strollers.Count + NPC_SpawnController.SpawnDatas.Count(static data => data.ActiveReference is not null));
    }

    protected override void OnFrame()
    {
        var viewer = Cameras.View.Position;
        // Written as a negation so that the NaN of the first frame counts as a jump too.
        var jumped = !(Vector3.Distance(viewer, _viewer) < Jump);
        _untilLook -= Clock.FrameTime;
        if (!jumped && _untilLook > 0) return;
        (_viewer, _untilLook) = (viewer, LooksEvery);
        NPC_PoolController.HandleNPCsNearBy(viewer, Radius, jumped);
        SendAway(jumped);
        LookAround();
        // Usually one try a look, so the street fills up gradually. After a jump there are up to
        // 24 tries for 12 places, because a try can fail to find a spot.
        for (var tries = jumped ? MostStrollers * 2 : 1; tries > 0 && _strollers.Count < MostStrollers; tries--) SendOut(jumped);
    }

    private static Template TemplateOf(Townsperson who) => () => NPC_Controller.Build(who);

    private void Join(NPC_Controller person)
    {
        var position = person.Transform.Position;
        if (_pavements.MinBy(walk => Vector3.DistanceSquared(walk.At(walk.Nearest(position)).Position, position)) is not { } walk) return;
        person.SetBehavior(new NPC_Behavior_WaypointMover(walk, walk.Nearest(position)));
        _strollers.Add(person);
    }

    /// <summary>A person who did not mean to walk today.</summary>
    public void PutOut(Townsperson who, Vector3 place, Quaternion rotation, Vector3 facing)
    {
        // The person must be one of Townsperson.All; for anybody else the index is -1 and this
        // throws.
        var person = PoolManager.Create<NPC_Controller>(Templates[Array.IndexOf(Townsperson.All, who)], Room.StandingNear(OnGround(place)), rotation)!;
        person.Face(facing);
        var walk = _pavements.MinBy(one => Vector3.DistanceSquared(one.At(one.Nearest(place)).Position, place));
        person.SetBehavior(new NPC_Behavior_Robbed(walk is null ? null : new NPC_Behavior_WaypointMover(walk, walk.Nearest(place))));
        // He joins even when the street is full: MostStrollers holds back only SendOut. From here
        // on SendAway takes care of him as well.
        _strollers.Add(person);
    }

    private void SendAway(bool atOnce)
    {
        // Backwards, so that removing one does not shift those still to be checked.
        for (var i = _strollers.Count - 1; i >= 0; i--)
        {
            var position = _strollers[i].Transform.Position;
            // The strip in which people stay is 8 metres wider to each side than the one SendOut
            // fills, so somebody at its edge is not sent away right after he came. After a jump
            // MayChange is not asked.
            if (Vector3.Distance(position, _viewer) < Near || AsideOfView(position) < Aside + 8 || !atOnce && !NPC_PoolController.MayChange(position)) continue;
            PoolManager.RemoveFromPool(_strollers[i]);
            _strollers.RemoveAt(i);
        }
    }

    /// <summary>How far to the side of where the player looks, and so mostly of where he goes; infinite behind him.</summary>
    private float AsideOfView(Vector3 point)
    {
        // The tiny addition keeps the vector from being zero when the view points straight down,
        // where Normalize would give NaN.
        var way = Vector3.Normalize(Cameras.View.Forward with { Y = 0 } + new Vector3(0, 0, 1e-4f));
        var away = point - _viewer;
        var ahead = Vector3.Dot(away, way);
        // The flat cross product with a unit vector is the distance to the side. Looking along Z,
        // a point 30 to the right and 40 ahead gives 30.
        return ahead is < 0 or > FarAhead + 8 ? float.PositiveInfinity : MathF.Abs(away.X * way.Z - away.Z * way.X);
    }

    private void LookAround()
    {
        const float unnoticed = 20;
        // The list reaches 20 metres beyond FarAhead, and is renewed once the view has moved 20
        // metres, so it covers the full distance in between.
        if (Vector3.Distance(_viewer, _aroundOf) < unnoticed) return;
        _aroundOf = _viewer;
        _around.Clear();
        foreach (var walk in _pavements)
            if (Vector3.Distance(walk.At(walk.Nearest(_viewer)).Position, _viewer) < FarAhead + unnoticed) _around.Add(walk);
    }

    /// <summary>One more, where he will be seen soon: along the player's own street, before him, and towards him.</summary>
    private void SendOut(bool atOnce)
    {
        if (_around.Count == 0) return;
        // Starting at Aside refuses places 40 metres or more to the side. Of twelve random spots
        // the one closest to the line of view wins; if none will do, nobody comes this time.
        var (best, from, start) = (Aside, default(Pavement), 0f);
        for (var i = 0; i < Choice; i++)
        {
            var walk = _around[Chance.Rules.Next(_around.Count)];
            var along = Chance.Rules.NextSingle() * walk.Length;
            var point = walk.At(along).Position;
            var aside = AsideOfView(point);
            if (aside < best && MayAppear(point, atOnce)) (best, from, start) = (aside, walk, along);
        }
        if (from is null) return;
        // Someone who would walk away from the viewer takes the opposite walk at the same spot: 30
        // metres along a walk of 100 is 70 along its Back.
        if (from.Back is { } back && Vector3.Dot(from.At(start).Direction, _viewer - from.At(start).Position) < 0) (from, start) = (back, from.Length - start);
        var (place, way) = from.At(start);
        _turn++;
        // Skips one person if somebody at work nearby wears the same. The next one is taken
        // without another check.
        if (PeopleAtWork.Instance?.HasTwin(Townsperson.All[_turn % Templates.Length], place) == true) _turn++;
        var person = PoolManager.Create<NPC_Controller>(Templates[_turn % Templates.Length], place, Rotations.Looking(way with { Y = 0 }))!;
        person.Face(way);
        person.SetBehavior(new NPC_Behavior_WaypointMover(from, start));
        _strollers.Add(person);
    }

    private bool MayAppear(Vector3 point, bool atOnce)
    {
        const float inFirstPicture = 6;
        // After a jump people may stand as near as 6 metres, as the picture is new anyway;
        // otherwise they would pop up before the player's eyes.
        if (Vector3.Distance(point, _viewer) < (atOnce ? inFirstPicture : NearestArrival)) return false;
        if (!atOnce && !NPC_PoolController.MayChange(point)) return false;
        return Room.ForPerson(point) && !_strollers.Exists(other => Vector3.DistanceSquared(other.Transform.Position, point) < Apart * Apart);
    }
}

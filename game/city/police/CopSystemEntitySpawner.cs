/*
 * Keeps police cars on the player's heels during a chase, taken from a pool that is stocked in
 * OnCreated. On every fifth frame OnFrame clears away cars that are done for and out of sight;
 * then, if the stars allow one more, it calls a nearby patrol, or places a car behind a fast
 * player or on a lane that leads to him. A car is in spawnedVehicles while it hunts, and moves to
 * _givenUp when the chase is called off, to go back to the pool once nobody sees it. Changes of
 * state, wrecks and arrests arrive through CopSystemSharedEvents.
 */
using System.Runtime.InteropServices;
using Engine.Navigation;
using Engine.Platform;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>Sends police cars as long as the chase lasts, from where the player cannot see them come.</summary>
public sealed class CopSystemEntitySpawner : Component
{
    private const int FramesBetweenLooks = 5;
    /// <summary>Time to take to one's heels.</summary>
    private const float SecondsToRespond = 2.5f, SecondsBetweenCars = 1.5f;
    private const float SecondsAfterArrest = 3, ArrivalSpeed = 9, Fast = 8, Earshot = 90;

    private readonly List<Waypoint> _order = [];
    /// <summary>
    /// Cars that have stopped hunting but may still be in view. They count neither towards the
    /// limit by stars nor as the nearest police.
    /// </summary>
    private readonly List<SceneObject> _givenUp = [];
    /// <summary>
    /// On the scale of Clock.Now; pushed on when a chase begins and after each attempt to send a
    /// car.
    /// </summary>
    private double _nextCarAt;

    public static CopSystemEntitySpawner? Instance { get => field.Alive(); private set; }

    public required PathFinder Paths { get; init; }

    /// <summary>Police cars on the hunt.</summary>
    public List<SceneObject> spawnedVehicles { get; } = [];

    /// <summary>The same for those who may live without police.</summary>
    public static ReadOnlySpan<SceneObject> Hunters => CollectionsMarshal.AsSpan(Instance?.spawnedVehicles);

    /// <summary>The police car or officer nearest to the hero; none while he isn't hunted.</summary>
    public Transform? GetNearestCopEntityToPlayer()
    {
        if (Hero is not { } hero) return null;
        Transform? nearest = null;
        var shortest = float.MaxValue;
        foreach (var car in spawnedVehicles)
        {
            // An officer who has got out is weighed apart from his car: with the car 20 metres
            // away and him 4, he is the answer.
            Consider(car.Transform);
            if (car.Get<CopEntityVehicle>()?.Character is { Object.Active: true } officer) Consider(officer.Transform);
        }
        return nearest;

        void Consider(Transform one)
        {
            var away = Vector3.Distance(one.Position, hero);
            if (away <= shortest) (nearest, shortest) = (one, away);
        }
    }

    /// <summary>Puts one more car on the hunt, if the police have one left.</summary>
    public CopEntityVehicle? Send(Vector3 position, Quaternion rotation, float speed = 0)
    {
        // Only the pool sets a limit here; the one by stars is checked in OnFrame, so a direct
        // call can go beyond it.
        if (GeneralObjectsPool.Instance?.GetObject(PooledObjectType.copCar, position, rotation) is not { } thing) return null;
        var car = thing.Get<CopEntityVehicle>()!;
        spawnedVehicles.Add(thing);
        thing.Get<Siren>()!.Enabled = true;
        car.Car.Body.Stop();
        car.Car.Body.Velocity = thing.Transform.Forward * speed;
        // Wheels must turn as fast as the road passes, or the car would arrive skidding: 9 metres
        // a second on a radius of 0.3 is a spin of 30.
        foreach (var wheel in car.Car.Wheels) wheel.Spin = speed / wheel.Radius;
        car.SetState(CopVehicleState.InChase);
        return car;
    }

    public void DestroyAllEntities()
    {
        foreach (var car in spawnedVehicles)
            if (!car.IsDestroyed) Return(car);
        spawnedVehicles.Clear();
    }

    /// <summary>Those who wait before a door would wall him in.</summary>
    public void MakeRoomAt(Vector3 place)
    {
        const float room = 20;
        // FindAll hands back a list of its own, so cars can be removed from the searched one
        // inside the loop.
        foreach (var cars in (List<SceneObject>[])[spawnedVehicles, _givenUp])
            foreach (var car in cars.FindAll(car => Vector3.Distance(car.Transform.Position, place) < room))
            {
                cars.Remove(car);
                Return(car);
            }
    }

    protected override void OnCreated()
    {
        Instance = this;
        var pool = GeneralObjectsPool.Instance ?? Object.Add(new GeneralObjectsPool());
        // The whole stock is built at once; Send takes from it and yields null when the pool has
        // nothing to give.
        for (var i = 0; i < CopSystemSharedSettings.Instance.CarsInStock; i++) pool.CopCars.Add(CopEntityVehicle.Build(Paths, Object).Object);
        Facts.Tell("policeCars", () => spawnedVehicles.Count);
        Facts.Tell("policeMoves", () => string.Join(", ", spawnedVehicles.Select(static car => car.Get<CopEntityVehicle>()!.ToString())));
        Facts.Tell("policeDistance", () => GetNearestCopEntityToPlayer() is { } cop && Hero is { } hero ? MathF.Round(Vector3.Distance(cop.Position, hero)) : null);
    }

    protected override void OnActivated()
    {
        CopSystemSharedEvents.OnCopChaseStateChanged += Respond;
        CopSystemSharedEvents.OnCopVehicleDestroyed += Forget;
        CopSystemSharedEvents.OnPlayerArrested += EndArrest;
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks != 0) return;
        LetHowl();
        // From the back, so that RemoveAt doesn't shift a car that is still to be looked at. This
        // runs outside a chase too, as that is when these cars are left over.
        for (var i = _givenUp.Count - 1; i >= 0; i--)
        {
            if (Sight.Sees(_givenUp[i].Transform.Position + Vector3.UnitY, 2.5f)) continue;
            Return(_givenUp[i]);
            _givenUp.RemoveAt(i);
        }
        var police = CopSystemStateController.Instance;
        if (police.CurrentState != CopSystemState.InChase) return;
        FetchLost();
        var most = CopSystemSharedSettings.Instance.vehiclesCountForStar * police.CurrentStars;
        // With vehiclesCountForStar at 2, three stars allow 6 cars. At a Zeal of 0 those on the
        // road hunt on, but no more come.
        if (Clock.Now < _nextCarAt || police.Zeal == 0 || spawnedVehicles.Count >= most) return;
        if (GeneralObjectsPool.Instance is { CopCars.Count: > 0 } && Hero is { } hero && TrafficController.Instance is { } traffic && !CallPatrol(traffic, hero))
        {
            var velocity = RaceCarPhysics.PlayerCar?.Body.Velocity ?? default;
            // Two metres a second faster than the player, so that it gains on him. If no place
            // behind him will do, or he is slow, Anywhere is tried instead.
            if ((velocity.Length() > Fast ? Behind(traffic, hero, velocity) : null) is var (tail, along)) Send(tail, along, velocity.Length() + 2);
            else if (Anywhere(traffic, hero) is var (position, turn)) Send(position, turn, ArrivalSpeed);
        }
        // Set even when no place was found, so the search over the lanes is repeated after 1.5
        // seconds and not at each look.
        _nextCarAt = Clock.Now + SecondsBetweenCars;
    }

    /// <summary>
    /// While he drives, the car's position counts, not that of the figure in it.
    /// </summary>
    private static Vector3? Hero => (RaceCarPhysics.PlayerCar?.Transform ?? PlayerController.Instance?.Transform)?.Position;

    /// <summary>A patrol that drives about near him has heard it too.</summary>
    private static bool CallPatrol(TrafficController traffic, Vector3 hero)
    {
        foreach (var car in traffic.vehicles)
        {
            if (car.IsLoose || Vector3.Distance(car.Transform.Position, hero) > Earshot) continue;
            // The first patrol in earshot decides: if it can't be turned into a hunter, no other
            // is asked and the caller looks for a place on the lanes.
            if (car.Get<CopVehicleHitHandler>() is { } patrol) return patrol.SpawnRealCopCar() is not null;
        }
        return false;
    }

    /// <summary>In the mirror of a player who drives fast.</summary>
    private static (Vector3, Quaternion)? Behind(TrafficController traffic, Vector3 hero, Vector3 velocity)
    {
        // Needs a velocity other than zero, which has no direction; the caller sees to that by
        // asking only above Fast.
        var ahead = Vector3.Normalize(velocity);
        var wanted = hero - ahead * (CopSystemSharedSettings.Instance.NearestArrival + 8);
        foreach (var waypoint in traffic.waypoints)
        {
            var (point, way) = waypoint.Lane.At(waypoint.Lane.Nearest(wanted));
            // Less than 9 metres from a spot NearestArrival + 8 behind him, a car is never nearer
            // to him than NearestArrival - 1. The 0.8 keeps to lanes within some 37 degrees of his
            // course.
            if (Vector3.Distance(point, wanted) < 9 && Vector3.Dot(way, ahead) > 0.8f && IsFree(traffic, point, way)) return Pose(point, way);
        }
        return null;
    }

    /// <summary>On a lane that leads to him; far from all roads, on the nearest one.</summary>
    private (Vector3, Quaternion)? Anywhere(TrafficController traffic, Vector3 hero)
    {
        var settings = CopSystemSharedSettings.Instance;
        _order.Clear();
        foreach (var waypoint in traffic.waypoints)
            if (waypoint.Lane is { Across: null, Length: > 16 }) _order.Add(waypoint);
        _order.Shuffle();
        (Vector3, Quaternion)? nearest = null;
        // Beyond 500 metres no lane is considered, so the result can be null.
        var shortest = 500f;
        foreach (var waypoint in _order)
        {
            var lane = waypoint.Lane;
            // Stays 5 metres clear of both ends: on a lane of 20 metres it picks from 5 to 15. The
            // least length of 16 asked for above leaves room for that.
            var (point, way) = lane.At(5 + Chance.Rules.NextSingle() * (lane.Length - 10));
            var away = Vector3.Distance(point, hero);
            if (away < settings.NearestArrival || away >= shortest || Vector3.Dot(hero - point, way) < 0 || !IsFree(traffic, point, way)) continue;
            // The order is shuffled, so the first fit within the radius is a random one. Farther
            // fits are only remembered, the nearest of them for want of better.
            if (away <= settings.entitySpawnRadius) return Pose(point, way);
            (nearest, shortest) = (Pose(point, way), away);
        }
        return nearest;
    }

    /// <summary>
    /// No traffic close by, out of the player's view, and space for the body of a patrol car turned
    /// that way.
    /// </summary>
    private static bool IsFree(TrafficController traffic, Vector3 point, Vector3 way) =>
        traffic.Users.IsFree(point, 4.5f) && !Sight.Sees(point + Vector3.UnitY, 2.5f) && Room.ForCar(Cars.Patrol.Shape, point, Rotations.Looking(way));
    private static (Vector3, Quaternion) Pose(Vector3 point, Vector3 way) => (point + Vector3.UnitY * 0.05f, Rotations.Looking(way));

    /// <summary>The player needn't live with a police car that will never come out of its corner.</summary>
    private void FetchLost()
    {
        // Taking a lost car off the list also makes room under the limit, so that another can be
        // sent in its place.
        for (var i = spawnedVehicles.Count - 1; i >= 0; i--)
        {
            var car = spawnedVehicles[i];
            if (car.Get<CopEntityVehicle>() is not { IsLost: true } || Sight.Sees(car.Transform.Position + Vector3.UnitY, 2.5f)) continue;
            spawnedVehicles.RemoveAt(i);
            Return(car);
        }
    }

    /// <summary>More than two sirens are only noise.</summary>
    private void LetHowl()
    {
        var howling = 0;
        // The first two in the list howl; outside a chase none does, as the count isn't even
        // reached.
        foreach (var car in spawnedVehicles)
            if (car.Get<Siren>() is { } siren) siren.Howls = CopSystemStateController.Instance.CurrentState == CopSystemState.InChase && howling++ < 2;
    }

    private void Respond(CopSystemState before, CopSystemState now)
    {
        // SetState also announces a state that hasn't changed; the second test keeps that from
        // putting off the next car.
        if (now == CopSystemState.InChase && before != now) _nextCarAt = Clock.Now + SecondsToRespond;
        // An arrest goes from InChase to Arrested and then to Idle, so it doesn't come through
        // here: those cars stay on the list until EndArrest fetches them.
        if (now == CopSystemState.Idle && before == CopSystemState.InChase) GiveUp();
    }

    private void Forget(SceneObject car) => spawnedVehicles.Remove(car);
    /// <summary>
    /// By the default times of the arrest handler the screen is black after 0.5 + 1.9 + 0.7 = 3.1
    /// seconds, so the cars vanish when it is nearly dark.
    /// </summary>
    private void EndArrest() => After(SecondsAfterArrest, DestroyAllEntities);

    /// <summary>They switch off their lights and stand about, as long as he looks.</summary>
    private void GiveUp()
    {
        foreach (var car in spawnedVehicles)
        {
            car.Get<Siren>()!.Enabled = false;
            car.Get<CopEntityVehicle>()!.SetState(CopVehicleState.Disabled);
            _givenUp.Add(car);
        }
        spawnedVehicles.Clear();
    }

    private static void Return(SceneObject car) => GeneralObjectsPool.Instance?.ReturnObject(car, PooledObjectType.copCar, car.Get<CopEntityVehicle>()!.ResetSelf);
}

using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Keeps the roads around the player busy with a fixed stock of cars. They come and go where he does not look,
/// and are solid only near him.
/// </summary>
public sealed class TrafficController : Component
{
    private const int maxVehiclesCount = 36;
    private const float vehicleSpawnRadius = 125, NearestArrival = 12, enableRigidbodyDistance = 42;

    /// <summary>From here on a car is so small that it can fade in and out in plain view.</summary>
    private const float TooFarToSee = 200, Gone = 300;
    private const float SecondsBetweenTicks = 0.2f;
    /// <summary>Who has stood for so long where nobody looks is taken off the road: so jams dissolve behind the player's back.</summary>
    private const float LongestUnseenWait = 18;

    /// <summary>A camera that is suddenly this far off was put there.</summary>
    private const float Jump = 90;

    /// <summary>No driver moves so far in a step by himself.</summary>
    private const float FarthestStep = 8, RoomForHero = 32;

    private readonly List<Collider> _found = [];
    private readonly HashSet<SceneObject> _others = [];
    private readonly Dictionary<Junction, RightOfWay> _rights = [];
    private Vector3 _viewer = new(float.NaN);
    private Vector3 _heroBefore = new(float.NaN);
    private readonly List<Waypoint> _near = [];
    private Vector3 _nearTo = new(float.NaN);
    private float _untilTick;
    private int _steps;

    public static TrafficController? Instance { get => field.Alive(); private set; }

    public required CityPlan Plan { get; init; }

    /// <summary>The road graph; the police use it too.</summary>
    public List<Waypoint> waypoints { get; } = [];
    /// <summary>Driving now.</summary>
    public List<AIVehicle> vehicles { get; } = [];
    /// <summary>Parked out of the world.</summary>
    public List<AIVehicle> disabledCars { get; } = [];
    public RoadUsers Users { get; } = new();
    public Courtesy Courtesy { get; } = new();
    public bool stopRespawn { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene) => Scenes.Build(() =>
    {
        new SceneObject("Traffic", scene: scene).Add(new TrafficController { Plan = plan });
        VehicleDestruction.Stock(GeneralObjectsPool.Instance ?? new SceneObject("Objects pool", scene: scene).Add(new GeneralObjectsPool()));
    });

    public void OnTurnOnTraffic() => stopRespawn = false;

    /// <summary>Clears the roads, for a race or a cinematic.</summary>
    public void OnStopTraffic()
    {
        stopRespawn = true;
        while (vehicles.Count > 0) SetDisableCar(vehicles[^1]);
    }

    /// <summary>One more kind of car in the town, unless it has some already.</summary>
    public void Welcome(CarDesign design)
    {
        if (!vehicles.Exists(HasIt) && !disabledCars.Exists(HasIt)) disabledCars.Add(AIVehicle.Build(this, new(design, 1, 1, design.Colours[0]), design.Colours[0]));

        bool HasIt(AIVehicle car) => car.Kind.Design == design;
    }

    /// <summary>Takes a car out of the world.</summary>
    public void SetDisableCar(AIVehicle car)
    {
        vehicles.Remove(car);
        if (!disabledCars.Contains(car)) disabledCars.Add(car);
        car.Object.Active = false;
    }

    /// <summary>Puts a parked car on the road, if there is one left.</summary>
    public AIVehicle? GetPooledVehiclesObject(Waypoint lane, float along)
    {
        if (disabledCars.Count == 0) return null;
        var car = disabledCars[Chance.Rules.Next(disabledCars.Count)];
        for (var tries = 0; tries < 8 && LaneDriver.IsNarrow(lane.Lane) && LaneDriver.NeedsRoom(car.Shape); tries++) car = disabledCars[Chance.Rules.Next(disabledCars.Count)];
        disabledCars.Remove(car);
        vehicles.Add(car);
        car.Place(lane, along);
        return car;
    }

    public RightOfWay RightOfWayAt(Junction junction) => _rights.TryGetValue(junction, out var known) ? known : _rights[junction] = new RightOfWay();

    public float HeightAt(Vector3 point) => Plan.Heights.At(point.X, point.Z);

    public bool IsRoad(Vector3 point) => Plan.SurfaceAt(point.X, point.Z) is GroundKind.Asphalt or GroundKind.Marking;

    /// <summary>Whether some car that does not brake for it will touch this one within the next steps.</summary>
    public bool IsAboutToBeHit(AIVehicle car)
    {
        const float hardly = 1.2f;
        foreach (var other in _others)
            if (!other.IsDestroyed && other.Get<Rigidbody>() is { IsKinematic: false } body && Meets(other, body.Velocity + Shove(other), SizeOf(other))) return true;
        foreach (var other in vehicles)
            if (other != car && (other.IsLoose ? Meets(other.Object, other.Velocity, other.Shape.Size) : other.IsSolid && Crash(car, other))) return true;
        return false;

        bool Meets(SceneObject other, Vector3 velocity, Vector3 size)
        {
            // A standing car hits none: a driver who passes him closely stays in his lane.
            if (velocity.Length() < 0.5f) return false;
            var away = other.Transform.Position - car.Transform.Position;
            var closing = velocity - car.Velocity;
            var speed = closing.Length();
            var reach = (size.Z + car.Shape.Size.Z) / 2 + speed * 0.06f;
            if (away.LengthSquared() > reach * reach || Vector3.Dot(away, closing) > -hardly * away.Length()) return false;
            // How far is the other's nearest corner from this one's sides?
            var local = car.Transform.DirectionToLocal(away);
            var turn = MathF.Abs(Vector3.Dot(other.Transform.Forward, car.Transform.Forward));
            var across = MathF.Sqrt(MathF.Max(0, 1 - turn * turn));
            var margin = 0.15f + speed * 0.05f;
            return MathF.Abs(local.X) < (car.Shape.Size.X + size.X * turn + size.Z * across) / 2 + margin
                && MathF.Abs(local.Z) < (car.Shape.Size.Z + size.Z * turn + size.X * across) / 2 + margin;
        }
    }

    /// <summary>Whether two drivers who saw each other too late can't stop any more.</summary>
    private static bool Crash(AIVehicle one, AIVehicle other)
    {
        const float seconds = 0.05f, hard = 2;
        if (Vector3.Distance(one.Transform.Position, other.Transform.Position) > (one.Shape.Size.Z + other.Shape.Size.Z) / 2 + 1) return false;
        var now = After(one, 0).GapTo(After(other, 0));
        var next = After(one, seconds).GapTo(After(other, seconds));
        return now > -0.2f && next < 0 && now - next > hard * seconds;

        static Footprint After(AIVehicle car, float time) => car.Shape.FootprintAt(car.Transform.Position + car.Velocity * time, car.Transform.Forward);
    }

    /// <summary>Whether a car that drives on would run into the player, who stands there and has nowhere to go.</summary>
    public bool WouldShoveHero(AIVehicle car)
    {
        const float seconds = 0.15f, distance = 0.12f;
        if (car.Driver.Speed < 0 || Hero is not { } hero || MathF.Abs(hero.Position.Y - car.Transform.Position.Y) > 3) return false;
        var driven = RaceCarPhysics.PlayerCar;
        if ((driven?.Body.Velocity ?? PlayerController.Instance!.Motor.Velocity).Length() > 1) return false;
        var own = driven is null ? Footprint.Of(hero.Position, hero.Forward, 0.4f, 0.4f) : driven.Object.Get<CarModel>()!.Shape.FootprintAt(hero.Position, hero.Forward);
        var (position, forward) = (car.Transform.Position, car.Transform.Forward);
        var ahead = car.Driver.Speed * seconds + distance;
        var turned = Vector3.Transform(forward, Rotations.Yaw(car.Driver.Steering * ahead / car.Shape.Size.Z));
        var next = car.Shape.FootprintAt(position + forward * ahead, turned).GapTo(own);
        return next < 0.1f && next < car.Shape.FootprintAt(position, forward).GapTo(own);
    }

    /// <summary>The player who stands against a car and gives gas wants to push it out of his way.</summary>
    private static Vector3 Shove(SceneObject other)
    {
        const float strength = 2.5f;
        return RaceCarPhysics.PlayerCar is { } car && car.Object == other ? car.Transform.Forward * (car.Gearbox.direction * car.throttleInput * strength) : default;
    }

    protected override void OnCreated()
    {
        Instance = this;
        waypoints.AddRange(Waypoint.GraphOf(Plan.Roads));
        foreach (var kind in TrafficCars.All)
            for (var i = 0; i < kind.Count; i++) disabledCars.Add(AIVehicle.Build(this, kind, kind.Paints[i % kind.Paints.Length]));
        foreach (var junction in Plan.Roads.Junctions)
            if (junction.HasLights) PutUpLights(junction);
        Facts.Tell("traffic", static () => Instance?.vehicles.Count ?? 0);
        Facts.Tell("trafficStuck", static () => Instance?.vehicles.Count(static car => car.Driver.StandingFor > 30) ?? 0);
        Facts.Tell("trafficStuckWhy", static () => string.Join("\n", Instance?.vehicles.Where(static car => car.Driver.StandingFor > 30).Select(static car => car.Driver.ToString()) ?? []));
    }

    /// <summary>A component that asks who is on the road is also answered while the streets are cleared.</summary>
    protected override void OnStep()
    {
        MakeRoomForHero();
        if (_steps++ % 15 == 0) FindOthers();
        ListUsers();
    }

    protected override void OnFrame()
    {
        if (stopRespawn) return;
        var viewer = Cameras.View.Position;
        var jumped = !(Vector3.Distance(viewer, _viewer) < Jump);
        _viewer = viewer;
        if (jumped) StartAfresh();
        foreach (var car in vehicles) car.SetRigidBodyActive(car.IsExposed || IsNearHero(car) || IsNearPolice(car));
        _untilTick -= Clock.FrameTime;
        if (_untilTick > 0) return;
        _untilTick = SecondsBetweenTicks;
        ParkDown();
        if (vehicles.Count < maxVehiclesCount) TopUp(mayBeSeen: false);
    }

    /// <summary>Makes all cars solid on the way of a shot. Whether one became so by this.</summary>
    public bool Expose(Vector3 from, Vector3 to, float width)
    {
        var any = false;
        foreach (var car in vehicles)
        {
            var reach = new Vector3(car.Shape.Size.Length() / 2 + width);
            if (new Bounds(car.Transform.Position - reach, car.Transform.Position + reach).Meets(from, to)) any |= car.Expose();
        }
        return any;
    }

    public void MakeRoomFor(Vector3 arrival)
    {
        for (var i = vehicles.Count - 1; i >= 0; i--)
            if (Vector3.Distance(vehicles[i].Transform.Position, arrival) < RoomForHero) SetDisableCar(vehicles[i]);
    }

    /// <summary>A player who was put elsewhere must not find a car coming at him that could not see him.</summary>
    private void MakeRoomForHero()
    {
        if (Hero is not { } hero) return;
        var jumped = Vector3.Distance(hero.Position, _heroBefore) > FarthestStep;
        _heroBefore = hero.Position;
        if (!jumped) return;
        _steps = 0;
        MakeRoomFor(hero.Position);
    }

    private static Transform? Hero => RaceCarPhysics.PlayerCar.Alive()?.Transform ?? PlayerController.Instance?.Transform;

    private static bool IsNearHero(AIVehicle car)
    {
        if (Hero is not { } hero) return false;
        // A little further for those that are solid already, so that none flickers.
        var reach = enableRigidbodyDistance + (car.IsSolid ? 6 : 0);
        return Vector3.DistanceSquared(car.Transform.Position, hero.Position) < reach * reach;
    }

    /// <summary>The police hunt in real cars, also far from him.</summary>
    private static bool IsNearPolice(AIVehicle car)
    {
        var reach = car.Shape.Size.Z + (car.IsSolid ? 14 : 10);
        foreach (var hunter in CopSystemEntitySpawner.Hunters)
            if (Vector3.DistanceSquared(hunter.Transform.Position, car.Transform.Position) < reach * reach) return true;
        return false;
    }

    /// <summary>Fills the roads at once, while the player sees a new place for the first time.</summary>
    private void StartAfresh()
    {
        for (var i = vehicles.Count - 1; i >= 0; i--)
            if (Vector3.Distance(vehicles[i].Transform.Position, _viewer) > vehicleSpawnRadius) SetDisableCar(vehicles[i]);
        ListUsers();
        for (var tries = 0; tries < maxVehiclesCount * 4 && vehicles.Count < maxVehiclesCount; tries++)
        {
            TopUp(mayBeSeen: true);
            ListUsers();
        }
    }

    private void TopUp(bool mayBeSeen)
    {
        FindNearLanes();
        for (var tries = 0; tries < 30 && _near.Count > 0; tries++)
        {
            var waypoint = _near[Chance.Rules.Next(_near.Count)];
            var lane = waypoint.Lane;
            // Side streets are quieter.
            var traffic = lane.Section.Road.LanesEachWay > 1 ? 1 : 0.45f;
            if (Chance.Rules.NextSingle() * 100 > lane.Length * traffic) continue;
            var along = 5 + Chance.Rules.NextSingle() * (lane.Length - 14);
            var (point, _) = lane.At(along);
            var away = Vector3.Distance(point, _viewer);
            if (away < NearestArrival || !IsWanted(point, away) || !Users.IsFree(point, 9) || Courtesy.IsComing(point)) continue;
            if (!mayBeSeen && away < TooFarToSee && Sight.Sees(point + Vector3.UnitY, 2.5f)) continue;
            GetPooledVehiclesObject(waypoint, along);
            return;
        }
    }

    /// <summary>Cars that the player left behind are needed elsewhere; so are those that cannot go on.</summary>
    private void ParkDown()
    {
        foreach (var car in vehicles)
        {
            var position = car.Transform.Position;
            var away = Vector3.Distance(position, _viewer);
            var isWanted = !car.IsStranded && IsWanted(position, away - 20) && car.Driver.StandingFor < LongestUnseenWait;
            if (away < Gone && (isWanted || away < NearestArrival || Sight.Sees(position + Vector3.UnitY, 2.5f))) continue;
            SetDisableCar(car);
            return;
        }
    }

    /// <summary>All around the player, and further where he is looking.</summary>
    private bool IsWanted(Vector3 point, float away) =>
        away < vehicleSpawnRadius || away < Gone - 20 && Vector3.Dot(point - _viewer, Cameras.View.Forward) > away * 0.7f;

    private void FindNearLanes()
    {
        if (Vector3.Distance(_nearTo, _viewer) < 30) return;
        _nearTo = _viewer;
        _near.Clear();
        foreach (var waypoint in waypoints)
            if (waypoint.Lane is { Across: null, Length: > 16 } lane && Vector3.Distance(lane.At(lane.Nearest(_viewer)).Position, _viewer) < Gone) _near.Add(waypoint);
    }

    /// <summary>Cars of others near the hero: his own, parked ones, the police. Those that he has left behind are still where they were.</summary>
    private void FindOthers()
    {
        const float near = 70;
        var here = Hero?.Position ?? _viewer;
        foreach (var other in _others)
            if (other.IsDestroyed || !other.ActiveInHierarchy || Vector3.Distance(other.Transform.Position, here) is < near or > Gone) _others.Remove(other);
        PhysicsWorld.OverlapSphere(here, near, _found, LayerMask.Of(GameLayers.Vehicle));
        foreach (var collider in _found)
        {
            var thing = collider.Rigidbody?.Object ?? collider.Object;
            if (thing.Get<AIVehicle>() is null) _others.Add(thing);
        }
    }

    private void ListUsers()
    {
        Users.Clear();
        Courtesy.Forget();
        foreach (var car in CopSystemEntitySpawner.Hunters) _others.Add(car);
        foreach (var car in vehicles) Users.AddLong(car.Transform.Position, car.Transform.Forward, car.Shape.Size.Z, car.Shape.BodyMax.X * 2, car.Velocity, car);
        foreach (var other in _others)
        {
            if (other.IsDestroyed || !other.ActiveInHierarchy) continue;
            var size = SizeOf(other);
            var velocity = other.Get<Rigidbody>()?.Velocity ?? default;
            // Drivers don't squeeze past the player, who may swerve; but parked cars stand close to the lanes.
            var width = size.X + (other == RaceCarPhysics.PlayerCar?.Object ? 0.5f : -0.2f);
            Users.AddLong(other.Transform.Position, other.Transform.Forward, size.Z, width, velocity, other);
            Courtesy.Notice(other.Transform.Position, velocity);
        }
        if (RaceCarPhysics.PlayerCar is null && PlayerController.Instance is { } hero) Users.Add(hero.Transform.Position, hero.Motor.Velocity, 0.7f, hero);
        foreach (var car in CopSystemEntitySpawner.Hunters)
            if (car.Get<CopEntityVehicle>()?.Character is { Object.Active: true } officer) Users.Add(officer.Transform.Position, officer.Velocity, 0.7f, officer);
    }

    private static Vector3 SizeOf(SceneObject car) => car.Get<CarModel>()?.Shape.Size ?? new Vector3(2, 1.6f, 4.4f);

    private void PutUpLights(Junction junction)
    {
        var lights = TrafficLightGroup.LightsOf(junction, waypoints);
        foreach (var arm in junction.Arms)
        {
            var (position, direction) = arm.LightPost;
            // Its front looks at those who arrive.
            var post = new Prop("traffic_light", Plan.OnGround(position.X, position.Y), MathF.Atan2(direction.X, direction.Y));
            if (DestructibleCheckController.Instance?.PutUp(post).Look is { } look) lights[arm.Phase].Lamps.Add(look);
        }
        new SceneObject("Traffic lights", Object).Add(new TrafficLightGroup { Lights = lights });
    }
}

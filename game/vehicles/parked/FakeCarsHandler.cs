using Engine.Physics;
using Game.City;
using Game.Progression;
using Game.Saves;
using Game.World;

namespace Game.Vehicles;

/// <summary>
/// Keeps the player's cars: brings them into the city, lets them rest as cheap parked cars while he
/// needs none of them, and remembers where they were left.
/// </summary>
public sealed class FakeCarsHandler : SceneSingleton<FakeCarsHandler>
{
    /// <summary>A driver sees real cars, which he can push, from so many metres and seconds ahead.</summary>
    private const float WakeWithin = 9, WakeAhead = 1.2f;
    private const float CheckEvery = 0.2f;
    /// <summary>Metres from the hero to a car that he has with him, and from his door to one that is at home.</summary>
    private const float Beside = 25, AtHome = 40;

    private static readonly (Vector3, float)[] UsualSides =
        [(Vector3.UnitX * 2.6f, 0), (-Vector3.UnitX * 2.6f, 0), (-Vector3.UnitZ * 4.5f, 0), (Vector3.UnitZ * 4.5f, 0)];

    private readonly List<FakeCarDataHandler> _cars = [];
    /// <summary>Those for which a place was looked for while the town was still being furnished.</summary>
    private readonly List<FakeCarDataHandler> _placed = [];
    private float _untilCheck;

    /// <summary>The one that the hero drives.</summary>
    public FakeCarDataHandler? currentPlayerCar { get; private set; }
    public IReadOnlyList<FakeCarDataHandler> AllFakeCar => _cars;

    public static Signal OnInit { get; set; } = new();
    public static Signal<FakeCarDataHandler> OnEnterFakeCar { get; set; } = new();
    public static Signal<FakeCarDataHandler> OnExitFakeCar { get; set; } = new();

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var cars = CarsPrefabsContainer.Instance;
        var handler = Instance;
        var save = SaveDataManager.SaveData;
        save.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(cars.DefaultCar)).Purchase();
        var owned = save.vehicleDataContainer.GetOwnedEntities();
        // Nobody takes a place whose owner is still to come.
        foreach (var data in owned.OrderBy(data => !MayStay(data, plan)))
        {
            if (cars.GetVehicle(data.id) is not { } design)
            {
                Log.Warn($"The saved game owns a car '{data.id}' that there is no more.");
                continue;
            }
            var car = handler.Bring(design, handler.PlaceFor(data, design, plan));
            if (car.Transform.Position != data.position) handler._placed.Add(car);
        }
        // His first car stays the first of them, wherever it had to go.
        handler._cars.Sort((one, other) => IndexOf(one).CompareTo(IndexOf(other)));
        OnInit.Invoke();

        int IndexOf(FakeCarDataHandler car) => owned.FindIndex(data => data.id == car.orignalVehicle.Entity.id);
    }

    /// <summary>Parks a car of the player's at a place, as when he has just bought it.</summary>
    public FakeCarDataHandler Bring(CarDesign design, (Vector3 Position, Quaternion Rotation) place)
    {
        var car = CarFactory.Build(design, place.Position, 0, CarsPrefabsContainer.IdOf(design));
        car.Transform.Place(place.Position, place.Rotation);
        var parked = FakeCarDataHandler.Build(car.Get<EnterExitVehicle>()!);
        _cars.Add(parked);
        parked.orignalVehicle.GoHome = () => TakeWhereThereIsRoom(parked, CityScene.Plan);
        parked.ShowFake();
        return parked;
    }

    /// <summary>Makes a car the player's, and parks it where his others stand.</summary>
    public FakeCarDataHandler Give(CarDesign design, CityPlan plan)
    {
        var data = SaveDataManager.SaveData.vehicleDataContainer.GenerateEntityData(CarsPrefabsContainer.IdOf(design));
        var car = Bring(design, PlaceFor(data, design, plan));
        EconomySystem.HandOver(data);
        return car;
    }

    /// <summary>Brings a car to the hero's side, where there is room for it; false where there is none. As when both come back from a minigame.</summary>
    public bool PlaceBeside(Transform hero, string carId) => PlaceBeside(hero, carId, UsualSides);

    /// <param name="sides">Where to try, as the hero sees it, and how far the car is turned there from the way he faces.</param>
    public bool PlaceBeside(Transform hero, string carId, IEnumerable<(Vector3 Place, float Turn)> sides)
    {
        if (Find(new EntityId(carId)) is not { } car) return false;
        var (real, shape) = (car.orignalVehicle, car.orignalVehicle.Model.Shape);
        var wasShown = car.IsShown;
        car.HideFake();
        foreach (var (side, turn) in sides)
        {
            var (position, rotation) = shape.OnWheels(hero.ToWorld(side), hero.Yaw + turn, CityScene.Plan);
            if (!Room.ForCar(shape, position, rotation, real.Car.Body)) continue;
            real.Transform.Place(position, rotation);
            Remember(real);
            // It is the one that he has with him now.
            SaveDataManager.SaveData.playerData?.SaveActiveCar(real.Entity.id);
            return true;
        }
        if (wasShown) car.ShowFake();
        return false;
    }

    /// <summary>Moves a car that is in the way to the nearest free parking place.</summary>
    public void TakeWhereThereIsRoom(FakeCarDataHandler car, CityPlan plan)
    {
        var real = car.orignalVehicle;
        car.HideFake();
        real.Entity.Data.SetPositionRotation(null, null, hasPosition: false);
        var (position, rotation) = PlaceFor(real.Entity.Data, real.Entity.Design!, plan, real.Car.Body);
        real.Transform.Place(position, rotation);
        Remember(real);
        car.ShowFake();
    }

    public FakeCarDataHandler? Find(EntityId id) => _cars.Find(car => car.orignalVehicle.Entity.id == id);

    public FakeCarDataHandler? Find(EnterExitVehicle vehicle)
    {
        foreach (var car in _cars)
            if (car.orignalVehicle == vehicle) return car;
        return null;
    }

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += Enter;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += Leave;
    }

    /// <summary>Now that all others are there too, one sees whether there was room, and whether he may go there.</summary>
    protected override void OnFirstFrame()
    {
        foreach (var car in _cars.Where(static car => car.IsShown))
        {
            car.HideFake();
            var real = car.orignalVehicle;
            if (!_placed.Contains(car)) MakeRoomFor(real);
            else if (!OpenAreas.IsOpen(real.Transform.Position) || !Room.ForCar(real.Model.Shape, real.Transform.Position, real.Transform.Rotation, real.Car.Body))
            {
                TakeWhereThereIsRoom(car, CityScene.Plan);
                continue;
            }
            car.ShowFake();
        }
        _placed.Clear();
    }

    /// <summary>A lamp that he knocked over stands again, and who sat there is back: his car waits beside them.</summary>
    private static void MakeRoomFor(EnterExitVehicle car)
    {
        const float dent = 0.2f;
        var place = car.Transform;
        if (Room.ForCar(car.Model.Shape, place.Position, place.Rotation, car.Car.Body, dent)) return;
        if (Room.ForCarNear(place.Position, place.Yaw, car.Model.Shape, CityScene.Plan, car.Car.Body) is var (position, rotation)) place.Place(position, rotation);
    }

    protected override void OnFrame()
    {
        _untilCheck -= Clock.FrameTime;
        if (_untilCheck > 0) return;
        _untilCheck = CheckEvery;
        var hero = EnterExitPlayer.instance;
        foreach (var car in _cars)
        {
            var real = car.orignalVehicle;
            var wanted = real.driver is not null || IsNeeded(real.Transform.Position, hero);
            if (wanted) car.HideFake();
            else if (!car.IsShown && real.speed < 0.3f && real.Car.isGrounded && !IsUsed(real)) car.ShowFake();
        }
    }

    private static bool IsNeeded(Vector3 place, EnterExitPlayer? hero) =>
        hero?.inVehicle is { } driven && Vector3.Distance(driven.Transform.Position, place) < WakeWithin + driven.speed / 3.6f * WakeAhead;

    /// <summary>Somebody sits in it, or he is about to get in or has hardly got out.</summary>
    public static bool IsUsed(EnterExitVehicle real) => real.driver is not null || real.passenger is not null || IsBoarded(real);

    private static bool IsBoarded(EnterExitVehicle real)
    {
        const float near = 12;
        return EnterExitPlayer.instance is { inVehicle: null } hero && hero.Get<Boarding>() is { IsBusy: true } && Vector3.Distance(hero.Transform.Position, real.Transform.Position) < near;
    }

    private void Enter(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (Find(vehicle) is not { } car) return;
        currentPlayerCar = car;
        OnEnterFakeCar.Invoke(car);
    }

    private void Leave(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (currentPlayerCar is not { } car) return;
        currentPlayerCar = null;
        Remember(vehicle);
        OnExitFakeCar.Invoke(car);
    }

    /// <summary>Notes where a car is, for the next start.</summary>
    public static void Remember(EnterExitVehicle vehicle)
    {
        var data = vehicle.Entity.Data;
        data.SetPositionRotation(vehicle.Transform.Rotation, vehicle.Transform.Position, true);
        // A car in the middle of a road is towed away overnight.
        data.inParking = CityScene.Plan.SurfaceAt(vehicle.Transform.Position.X, vehicle.Transform.Position.Z) is not (GroundKind.Asphalt or GroundKind.Marking or GroundKind.Water);
    }

    /// <summary>Where a car of the player's stands when he comes into the city: where he left it, if it may stay there.</summary>
    /// <param name="itself">Its body, if it stands somewhere already.</param>
    public (Vector3 Position, Quaternion Rotation) PlaceFor(VehicleData data, CarDesign design, CityPlan plan, Rigidbody? itself = null)
    {
        if (MayStay(data, plan) && IsFree((data.position, data.rotation))) return (data.position, data.rotation);
        var save = SaveDataManager.SaveData;
        // The car he used last waits where he starts, the others where there is room.
        var home = HomeOf(data, plan);
        var hero = home ?? (save.playerData is { m_HasPosition: true } player ? player.m_Position : plan.First(PlaceKind.HeroStart).Position);
        // A player who owns more cars than there are spots finds the rest at the roadside. In each garage one bay stays free for the car in which he comes.
        var ownSpots = Garage.SpotsAtHome(plan, design.Shape, keptFree: home is null ? 1 : 0).Concat(plan.All(PlaceKind.OwnedCarSpot)).OrderBy(spot => Vector3.DistanceSquared(spot.Position, hero));
        foreach (var spot in ownSpots.Concat(plan.All(PlaceKind.SaleSpot)))
            if (design.Shape.OnWheels(spot.Position, spot.Yaw, plan) is var place && IsFree(place)) return place;
        var first = plan.First(PlaceKind.OwnedCarSpot);
        return (IsRunning ? Room.ForCarNear(first.Position, first.Yaw, design.Shape, plan, itself) : null) ?? design.Shape.OnWheels(first.Position, first.Yaw, plan);

        // While the town is being furnished, nothing but his own cars is known to stand there.
        bool IsFree((Vector3 Position, Quaternion Rotation) place) =>
            IsFreeOfOwn(data.id, design.Shape, place) && (!IsRunning || OpenAreas.IsOpen(place.Position) && Room.ForCar(design.Shape, place.Position, place.Rotation, itself));
    }

    /// <summary>When he stopped, he sat in it, or it stood beside him.</summary>
    private static bool WasWithHim(VehicleData car) => SaveDataManager.SaveData.playerData is { } left
        && (IsInUse(car) && left.m_IsInVehicle || car.hasPosition && Vector3.Distance(left.m_Position, car.position) < Beside);

    /// <summary>He drove it last, or had it brought to him.</summary>
    private static bool IsInUse(VehicleData car) => SaveDataManager.SaveData.playerData?.m_ActiveCar == car.id;

    /// <summary>A player who begins his day at home finds the car there in which he came, unless he has parked it there himself.</summary>
    private static Vector3? HomeOf(VehicleData car, CityPlan plan) =>
        IsInUse(car) && WasWithHim(car) && RealEstateSpawnPoint.GetNearest(plan) is var (home, _) && !(car is { hasPosition: true, inParking: true } && Vector3.Distance(home, car.position) < AtHome) ? home : null;

    private static bool MayStay(VehicleData car, CityPlan plan)
    {
        // A newcomer's only car is never towed: he would have to look for it before he knows how. While he was in a minigame no night has passed.
        var isParked = car.inParking || SaveDataManager.SaveData is { FTUEFinished: false } or { SessionLastMinigame.wasInsideMinigame: true };
        var isBesideHim = WasWithHim(car) && RealEstateSpawnPoint.GetNearest(plan) is null;
        return car.hasPosition && (isParked || isBesideHim) && HomeOf(car, plan) is null && IsSound(car, plan);
    }

    private static bool IsSound(VehicleData data, CityPlan plan)
    {
        var (x, y, z) = (data.position.X, data.position.Y, data.position.Z);
        if (!float.IsFinite(x + y + z) || MathF.Abs(data.rotation.Length() - 1) > 0.01f) return false;
        return MathF.Abs(x) < 590 && MathF.Abs(z) < 440 && MathF.Abs(plan.HeightAt(x, z) - y) < 2;
    }

    private bool IsFreeOfOwn(EntityId id, VehicleShape shape, (Vector3 Position, Quaternion Rotation) place)
    {
        // Where both were left, their corners may touch.
        const float touch = 0.2f;
        var ground = shape.FootprintAt(place.Position, Vector3.Transform(-Vector3.UnitZ, place.Rotation));
        return !_cars.Exists(car => car.orignalVehicle is var other && other.Entity.id != id && other.Model.Shape.FootprintAt(other.Transform.Position, other.Transform.Forward).GapTo(ground) < -touch);
    }
}

using Engine.Platform;
using Game.Avatar;
using Game.Content;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Keeps the real cars behind those of the traffic, and sets a patrol on a player who takes one before its eyes. A car
/// that the thief has left goes back into the stock when the player looks away.
/// </summary>
public sealed class CarTheftHandler : Component
{
    private const float PatrolSees = 500, FarAway = 60;
    private const float SecondsBetweenLooks = 1;

    private readonly List<EnterExitVehicle> _cars = [];
    /// <summary>Those out of which he has put somebody. Who gets back into one steals nothing.</summary>
    private readonly HashSet<EnterExitVehicle> _stolen = [];
    private float _untilLook;

    public static CarTheftHandler? Instance { get => field.Alive(); private set; }

    /// <summary>The one that he drives now.</summary>
    public EnterExitVehicle? currentStolenCar { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Car theft", scene: scene).Add(new CarTheftHandler());

    /// <summary>Newcomers have a car of their own to learn on.</summary>
    public bool MaySteal(CarDesign design)
    {
        if (!SaveDataManager.SaveData.FTUEFinished) return false;
        return Rules is { } rules && (rules.onlyStealTrafficCars || !rules.onlyStealPlayerCars || Owns(design));
    }

    /// <summary>One that rests, or a new one. Few are ever needed at a time.</summary>
    public EnterExitVehicle RealCarFor(CarDesign design)
    {
        foreach (var car in _cars)
            if (!car.Object.Active && car.Entity.Design == design) return car;
        var real = CarFactory.Build(design, Vector3.Zero, id: $"traffic-{design.Shape.Name}-{_cars.Count}").Get<EnterExitVehicle>()!;
        real.Entity.CanDriveWithoutPurchase = true;
        real.Object.Active = false;
        real.GoHome = () => PutAway(real);
        _cars.Add(real);
        return real;
    }

    /// <summary>Both are back from a minigame: it waits beside the hero, who stands where he sat in it.</summary>
    public void BringBack(StolenCar car, Transform hero)
    {
        var real = RealCarFor(car.Design);
        var shape = real.Model.Shape;
        if (Room.ForCarNear(hero.ToWorld(Vector3.UnitZ * -shape.Seats[0].Z), hero.Yaw, shape, CityScene.Plan, real.Car.Body) is not var (position, rotation)) return;
        car.PaintOn(real.Model.Look);
        real.Transform.Place(position, rotation);
        real.Object.Active = true;
        _stolen.Add(real);
    }

    /// <summary>Its driver climbs out on the other side, stands there, and cannot believe it.</summary>
    public void PullOut(EnterExitVehicle car, Townsperson driver)
    {
        var side = car.Doors.GetNearestDoorSide(PlayerPosition) == DoorSide.Left ? DoorSide.Right : DoorSide.Left;
        var away = car.Doors.PointOf(side) - car.Transform.Position;
        var ground = car.Transform.ToLocal(car.Transform.Position + away * 1.25f);
        var figure = Scenes.Build(() => Person.Stand(new SceneObject("Robbed driver", car.Object), driver.Wears, Movements.Townsfolk));
        Run(Steps());
        IEnumerable<Wait> Steps()
        {
            foreach (var step in SeatClimb.To(0, car.Model, figure, side, ground, driver.Wears.Stature).Steps(into: false, pace: 1.4f)) yield return step;
            figure.Object.Destroy();
            Pedestrians.Instance?.PutOut(driver, car.Transform.ToWorld(ground), Rotations.Yaw(car.Transform.Yaw), -away);
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        Facts.Tell("stolenCar", () => currentStolenCar?.Entity.vehicleName);
    }

    protected override void OnActivated()
    {
        EconomySystem.OnPurchaseCarUpdateStatistcs += FollowFashion;
        EnterExitManager.Seated += Report;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += Forget;
    }

    protected override void OnFirstFrame() => FollowFashion(Garage.Owned);

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook > 0) return;
        _untilLook = SecondsBetweenLooks;
        foreach (var car in _cars)
        {
            if (!car.Object.Active || car.driver is not null || Vector3.Distance(car.Transform.Position, PlayerPosition) < FarAway) continue;
            if (!Sight.Sees(car.Transform.Position + Vector3.UnitY, 2.5f)) car.GoHome!();
        }
    }

    /// <summary>The next time it is somebody else's, who looks after his car.</summary>
    private void PutAway(EnterExitVehicle car)
    {
        _stolen.Remove(car);
        car.Object.Active = false;
        car.Get<VehicleFuelController>()!.FillUp();
        car.Get<HealthControllerBase>()!.ResetHealth();
    }

    /// <summary>None while the player may not steal.</summary>
    private static StealCarsFeatureElement? Rules => FeaturesManager.Instance.CheckID(Features.StealCars.ID) is StealCarsFeatureElement { feature.active: true } rules ? rules : null;

    private static bool Owns(CarDesign design) =>
        SaveDataManager.SaveData.vehicleDataContainer.GetEntityData(CarsPrefabsContainer.IdOf(design))?.isPurchased == true;

    /// <summary>What the player drives comes into fashion: others have bought one too, and theirs can be stolen.</summary>
    private static void FollowFashion(int owned)
    {
        if (Rules is not { onlyStealTrafficCars: false } rules || !(rules.onlyStealPlayerCars || rules.stealAllCars)) return;
        if (TrafficController.Instance is not { } traffic) return;
        foreach (var data in SaveDataManager.SaveData.vehicleDataContainer.GetOwnedEntities())
            if (CarsPrefabsContainer.Instance.GetVehicle(data.id) is { } design) traffic.Welcome(design);
    }

    private static Vector3 PlayerPosition => EnterExitPlayer.instance?.Transform.Position ?? default;

    private void Report(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (!_cars.Contains(vehicle)) return;
        currentStolenCar = vehicle;
        if (!_stolen.Add(vehicle)) return;
        Events.Design.StealingCar.SendStealingCarName(vehicle.Entity.vehicleName);
        CallPatrol();
    }

    private static void CallPatrol()
    {
        if (CopSystemStateController.Instance.CurrentState == CopSystemState.InChase)
        {
            Offences.Commit();
            return;
        }
        if (CopSystemStateController.Instance.CurrentState != CopSystemState.Idle || TrafficController.Instance is not { } traffic) return;
        foreach (var car in traffic.vehicles)
        {
            if (car.Get<CopVehicleHitHandler>() is not { } patrol || Vector3.Distance(car.Transform.Position, PlayerPosition) > PatrolSees) continue;
            patrol.ForceChase();
            return;
        }
    }

    private void Forget(EnterExitPlayer player, EnterExitVehicle vehicle) => currentStolenCar = null;
}

/*
 * Looks after the garage of one house once it is purchased. Five times a second at most, OnFrame
 * goes through the player's cars, brings the saved list of cars in this garage up to date and
 * picks out one that stands in the gate. Watch runs a clock over that car, and MoveCarOut takes it
 * elsewhere when the clock finishes. ReportParked is the quicker path: it records a car and saves
 * as soon as the hero gets out of it inside.
 */
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>
/// The garage of a house of the player's. A car left inside is at home. One that was left before the door is pushed
/// out of the way when its time is up.
/// </summary>
public sealed class VehicleParkingHandler : Component
{
    private const float CheckEvery = 0.2f, WatchedWithin = 70, LinesLength = 8.8f, SignTo = 60, SignHeight = 3.2f;
    /// <summary>
    /// In the local space of the yard, with the street towards negative Z: the strip before the
    /// door runs from -4.4 - 3.2 = -7.6 to -4.4, and 3.6 to either side.
    /// </summary>
    private const float HalfWidth = 3.6f, Door = -4.4f, GateLength = 3.2f;
    /// <summary>Kilometres an hour.</summary>
    private const float StandsBelow = 5;
    private const float TimeoutTime = 3;

    private SceneObject _frame = null!;
    private ModelInstance _lines = null!;
    private GarageBuilding _garage = null!;
    private WorldMark _sign = null!;
    private TimerIconHandler _clock = null!;
    private FakeCarDataHandler? _inGate;
    private float _untilCheck;

    public required RealEstateEntity House { get; init; }
    public required CityPlan Plan { get; init; }

    private static bool HeroDrives => EnterExitPlayer.instance?.inVehicle is not null;

    public static void Build(RealEstateEntity house, Place yard, CityPlan plan)
    {
        var thing = new SceneObject(yard.Name);
        thing.Transform.Place(plan.OnGround(yard.Position.X, yard.Position.Z), Rotations.Yaw(yard.Yaw));
        thing.Add(new VehicleParkingHandler { House = house, Plan = plan });
    }

    protected override void OnCreated()
    {
        // Its Active flag also tells the sign below whether the house is owned; OnFrame keeps it
        // in step with the purchase.
        _frame = new SceneObject("Parking lines", Object) { Active = false };
        _garage = Object.Add(new GarageBuilding { House = House });
        _frame.Transform.LocalPosition = new Vector3(0, 0.06f, Door - GateLength / 2);
        _frame.Transform.LocalScale = new Vector3(0.92f, 1, GateLength / LinesLength);
        _lines = _frame.Add(new ModelRenderer("goods/parking_frame")).Look;
        _lines.CastsShadow = false;
        _clock = new SceneObject("Gate clock", Object).Add(new TimerIconHandler { Icon = "car", Height = 2.6f });
        _sign = new WorldMark(() => _frame.Active && HeroDrives && !GameHud.Hidden.Any ? Transform.Position + Vector3.UnitY * SignHeight : null)
        {
            VisibleTo = SignTo,
        };
        _sign.Add(new Icon("garage", 54));
        GameWindow.Canvas.Hud.Add(_sign);
    }

    protected override void OnActivated() => EnterExitPlayer.OnPlayerExitedFromAVehicle += ReportParked;
    protected override void OnDestroyed() => _sign.Destroy();

    protected override void OnFrame()
    {
        _untilCheck -= Clock.FrameTime;
        if (_untilCheck > 0) return;
        _untilCheck = CheckEvery;
        var isHis = House.Data.isPurchased;
        if (_frame.Active != isHis) _frame.Active = isHis;
        if (!isHis) return;
        // Chosen afresh at each check; if several cars qualify, the last in the list is taken.
        FakeCarDataHandler? inGate = null;
        foreach (var car in FakeCarsHandler.Instance.AllFakeCar)
        {
            var real = car.orignalVehicle;
            var isHome = _garage.Holds(real);
            // Done before the distance test below, so the saved list stays right however far off
            // the camera is.
            Note(real.Entity.id, isHome);
            if (!isHome && IsInGate(real) && !FakeCarsHandler.IsUsed(real) && real.speed < StandsBelow) inGate = car;
        }
        if (Vector3.Distance(Cameras.View.Position, Transform.Position) > WatchedWithin) return;
        // The neighbours wait until he has his hands free to move it himself.
        Watch(Cutscene.Current is null ? inGate : null);
        // Goes by the car itself and not by what Watch was given, so the lines show danger during
        // a cutscene too, when no clock is started.
        _lines.Paint = Colours.Linear(inGate is null ? "white" : "ui_danger");
    }

    /// <summary>Before the door, or in it.</summary>
    private bool IsInGate(EnterExitVehicle car)
    {
        var place = Transform.ToLocal(car.Transform.Position);
        // A car at X 1, Z -6 is in the gate, one at Z -8 is still on the street. Past the door the
        // garage decides; a car that it holds altogether has been ruled out by the caller.
        return MathF.Abs(place.X) < HalfWidth && place.Z > Door - GateLength && (place.Z < Door || _garage.Contains(place));
    }

    private void Note(EntityId car, bool isInside)
    {
        var garage = House.Data.vehicleInGarage;
        // Writes only on a change, so that the frequent checks neither add a car twice nor remove
        // one that isn't listed.
        if (isInside == garage.Contains(car)) return;
        if (isInside) House.Data.AddVehicleToGarage(car);
        else House.Data.RemoveVehicleFromGarage(car);
    }

    private void ReportParked(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        // The signal comes for every vehicle he leaves, wherever that is, so each garage picks out
        // its own.
        if (!House.Data.isPurchased || !_garage.Holds(vehicle)) return;
        StoryLineManager.Instance?.CompleteEposideHandler(EposideType.FirstParkCarInHouse);
        // The story step counts for whatever vehicle stands inside; only one found among the
        // player's cars is recorded and saved.
        if (FakeCarsHandler.Instance.Find(vehicle) is null) return;
        FakeCarsHandler.Remember(vehicle);
        House.Data.AddVehicleToGarage(vehicle.Entity.id);
        SaveDataManager.Instance.Save();
        SnackBar.I?.Show(new(HouseTexts.Parked, HouseTexts.ParkedHint, "garage", 3));
    }

    private void Watch(FakeCarDataHandler? inGate)
    {
        // The same car leaves the clock running: restarted at each check, 0.2 s apart, it would
        // never reach its 3 s. Another car, or none, stops it, and a newcomer gets the full time.
        if (inGate == _inGate) return;
        _clock.StopTimer();
        _inGate = inGate;
        if (inGate is null) return;
        _clock.Transform.Position = inGate.orignalVehicle.Transform.Position;
        _clock.StartTimer(TimeoutTime);
        _clock.OnTimerFinish += MoveCarOut;
    }

    private void MoveCarOut()
    {
        if (_inGate is not { } car) return;
        // Cleared before the move: a further call then finds nothing to do, and a later check can
        // start a new clock if a car stands in the gate again.
        _inGate = null;
        FakeCarsHandler.Instance.TakeWhereThereIsRoom(car, Plan);
        // Half a metre further there may have been room for it.
        if (_garage.Holds(car.orignalVehicle)) StoryLineManager.Instance?.CompleteEposideHandler(EposideType.FirstParkCarInHouse);
        SnackBar.I?.Show(new(HouseTexts.GateBlocked, HouseTexts.GateBlockedHint, "car", 5));
    }
}

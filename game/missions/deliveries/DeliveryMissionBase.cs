using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Game.Missions;

/// <summary>
/// Takes a person or goods by car from one spot to another: the player stops beside it, drives to the mark, and is
/// paid. Leaving the car, an arrest or exhaustion on the way ends the job without pay.
/// </summary>
public abstract class DeliveryMissionBase : MissionBase<MissionStateDeliveryBase>
{
    /// <summary>Metres that a delivery should at least go.</summary>
    private const float ShortestTrip = 280;

    /// <summary>Seconds at the goal: who is in a hurry may go on while he is being thanked.</summary>
    private const float ShortStop = 1;

    private DeliveryItemDropoff? _SpawnedDropoff;
    private GratificationController? _window;

    /// <summary>A drawing from assets/icons.</summary>
    public required string Icon { get; init; }
    /// <summary>From the palette.</summary>
    public string Colour { get; init; } = "ui_gold";
    /// <summary>The legend of the map calls it so.</summary>
    public required StringLocalized Title { get; init; }
    /// <summary>What the player reads while he drives.</summary>
    public required StringLocalized Order { get; init; }
    /// <summary>What is said to the driver who brings it, and to one who comes late.</summary>
    public StringLocalized[] Thanks { get; init; } = GoodsTalk.Received;
    public StringLocalized[] LateThanks { get; init; } = GoodsTalk.ReceivedLate;
    /// <summary>Even one in which nobody else would ride along.</summary>
    public virtual bool TakesAnyCar => false;
    /// <summary>The optional part of the game to which it belongs, if any.</summary>
    public string? Feature { get; init; }

    public DeliveryMissionSettings Settings => (DeliveryMissionSettings)MissionSettings;
    public MissionDeliveryStatesFactory Factory => field ??= new(this);
    public List<DeliveryItem> SpawnedDeliveryItems { get; } = [];
    public DeliveryItem? PickedUpItem { get => field.Alive(); private set; }
    /// <summary>The car that does the job.</summary>
    public EnterExitVehicle? Car { get => field.Alive(); private set; }
    public Vector3 DropOffPosition { get; private set; }
    /// <summary>Nothing new begins while all offers are hidden; what is under way goes on.</summary>
    public bool active { get; private set; } = true;

    public override bool IsUnderWay => State is MissionState_Delivery_PickingUp or MissionState_Delivery_Delivering or MissionState_Delivery_DroppingOff;

    /// <summary>What gets out at the goal is delivered, whatever becomes of the driver meanwhile.</summary>
    public override bool IsDone => State == Factory.DroppingOff;

    /// <summary>Also fast goods, whatever they are.</summary>
    public bool ServesGoal(EposideType goal) => goal == Deed || goal == EposideType.FirstDeliverWithSatisfaction && Deed is EposideType.FirstPizzaDelivery or EposideType.SweetsDelivered;

    /// <summary>It pays less by now.</summary>
    public bool IsLate => Reduced(100, TimeUsed) < 100;

    protected override float TimeUsed => _window.Alive()?.TimeUsed ?? float.NaN;

    public override void Setup()
    {
        Cheats.Places[Name] = NearestOffer;
        EnterExitPlayer.OnPlayerExitedFromAVehicle += EnterExitPlayer_OnPlayerExitedFromAVehicle;
    }

    public override void Initialize()
    {
        if (!IsUnderWay) StateMachine.SetState(Factory.SpawningDeliveryItems);
    }

    public override void DeSpawn(bool value) => active = value;

    /// <summary>Shows what waits for this job, or hides it, while all others stay hidden: as in a newcomer's first steps.</summary>
    public void OfferAlone(bool shown)
    {
        DeSpawn(shown);
        SpawnedItemsHolder.Active = shown;
    }

    public override void Update()
    {
        // Nobody gets out of a car that was put away meanwhile.
        if (IsDone && Car is not { IsRunning: true }) Finish();
        else if (IsUnderWay && Car is null) End(MissionEndState.Fail, "Car Lost");
        else base.Update();
    }

    /// <summary>The player's car has come to an offer.</summary>
    public virtual void Reached(DeliveryItem item, EnterExitVehicle car)
    {
        if (active && !IsUnderWay) Pickup(item, car);
    }

    /// <summary>The player's car stands at the goal.</summary>
    public void Arrived(EnterExitVehicle car, Vector3 place)
    {
        if (State != Factory.Delivering || car != Car) return;
        DropOffPosition = place;
        CarStop.Hold(car, ShortStop);
        StateMachine.SetState(Factory.DroppingOff);
    }

    /// <summary>Marks the goal, leads there, and lets the time run.</summary>
    public void ShowDestination()
    {
        if (_SpawnedDropoff.Alive() is not null || PickedUpItem is not { } item || Car is not { } car) return;
        var from = car.Transform.Position;
        var spot = Settings.DropoffLocations.GetSpawnPosition(spot => Vector3.Distance(spot.Position, from) > ShortestTrip);
        if (spot is null)
        {
            End(MissionEndState.Dispose, "No Place To Deliver To");
            return;
        }
        item.DropOffOrientation = spot;
        var mark = new SceneObject($"{Name} goal");
        mark.Transform.Place(spot.Position, spot.Rotation);
        _SpawnedDropoff = mark.Add(new DeliveryItemDropoff { Mission = this });
        if (item is DeliveryItem_Goods) _SpawnedDropoff.Expect(Townsperson.All.GetRandomItem());
        MiniMapNavArrow.Instance?.StartNavigationArrow(mark.Transform);
        if ((_window = GratificationController.Instance) is not { } time) return;
        if (!active)
        {
            time.BeginWithoutHurry(this);
            return;
        }
        time.Begin(CityScene.Plan.Routes.Find(from, spot.Position).Length, this);
        _SpawnedDropoff.Show(time);
    }

    public override void Finish()
    {
        // Where time isn't counted, nobody is late.
        var (wasFast, wasGoods, car) = (TimeUsed is not >= 1, PickedUpItem is DeliveryItem_Goods, Car?.Entity.vehicleName ?? "");
        End(MissionEndState.Success, SuccessText);
        Events.Design.Game.MissionCompleted(ReportName);
        if (Deed is { } deed) StoryLineManager.Instance?.CompleteEposideHandler(deed);
        if (wasFast && wasGoods) StoryLineManager.Instance?.CompleteEposideHandler(EposideType.FirstDeliverWithSatisfaction);
        Delivered(car, wasFast);
    }

    public override void End(MissionEndState state, string placementName)
    {
        if (IsDone && state != MissionEndState.Success) return;
        base.End(state, placementName);
        MissionsSharedEvents.RaiseOnDeliveryMissionEnded(state);
        if (PickedUpItem is { } item)
        {
            item.StopRoutines();
            item.Leave(state);
            item.PickUpOrientation.IsReserved = false;
            if (item.DropOffOrientation is { } goal) goal.IsReserved = false;
            SpawnedDeliveryItems.Remove(item);
            item.Object.Destroy();
        }
        EnterExitStateButtonHandler.I?.LeavingForbidden.Release(this);
        EnterExitStateButtonHandler.I?.GivesUpJob.Release(this);
        CarStop.Release(Car);
        (PickedUpItem, Car) = (null, null);
        if (_SpawnedDropoff.Alive() is { } mark)
        {
            MiniMapNavArrow.Instance?.StopNavigationArrow();
            mark.Close(delivered: state == MissionEndState.Success);
        }
        _SpawnedDropoff = null;
        _window.Alive()?.End();
        _window = null;
        StateMachine.SetState(Factory.SpawningDeliveryItems);
        if (state != MissionEndState.Success) SnackBar.I?.Show(new(JobTexts.JobOff, state == MissionEndState.Dispose ? JobTexts.LeftTheCar : default(UiText), Icon));
    }

    /// <summary>How the event log knows the job, and what it says when the job is done.</summary>
    protected abstract string ReportName { get; }
    protected abstract string SuccessText { get; }
    /// <summary>What this does for the story, if anything.</summary>
    protected virtual EposideType? Deed => null;

    protected virtual void Started(string car) { }
    protected virtual void Cancelled(string car) { }
    protected virtual void Delivered(string car, bool wasItFast) { }

    protected void Pickup(DeliveryItem item, EnterExitVehicle car)
    {
        (PickedUpItem, Car) = (item, car);
        // A newcomer would lose his first customer by one key.
        if (!SaveDataManager.SaveData.FTUEFinished) EnterExitStateButtonHandler.I?.LeavingForbidden.Take(this);
        EnterExitStateButtonHandler.I?.GivesUpJob.Take(this);
        CarStop.Hold(car, item.LongestStop);
        MissionsSharedEvents.RaiseOnDeliveryMissionPickedUp(item);
        StateMachine.SetState(Factory.PickingUp);
        Started(car.Entity.vehicleName);
    }

    private Place? NearestOffer() => Nearest.Of(SpawnedDeliveryItems) is { } item
        ? new Place(Settings.PickupLocations.Places, Name, Area.Village, item.Transform.Position, item.Transform.Yaw, 0)
        : null;

    private void EnterExitPlayer_OnPlayerExitedFromAVehicle(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (!IsUnderWay || IsDone) return;
        End(MissionEndState.Dispose, "Player Cancelled Delivery Mission");
        Cancelled(vehicle.Entity.vehicleName);
    }
}

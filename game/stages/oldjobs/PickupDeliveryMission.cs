/*
 * Takes a delivery from the roadside to the mark. A car caught by an item leads to
 * ProcessPickupTriggered; the item gets in and then calls Depart, which sets the goal and starts
 * the job. The mark's zone later calls ProcessDropoffTriggered, and Finish ends the job once the
 * item is out. Getting in and out takes time, so isEntering and isExiting cover the spans that
 * isMissionInProgress does not tell apart.
 */
using Game.Missions;
using Game.Navigation;
using Game.Vehicles;
using Game.World;

namespace Game.Stages.OldJobs;

/// <summary>Takes a person or goods from the roadside to a mark. Who leaves his car on the way has failed.</summary>
public abstract class PickupDeliveryMission : MissionBase
{
    private const float LongestStop = 9;

    private readonly List<PickupableItem> _waiting = [];
    private DestinationController _destination = null!;
    private DialogMessage? _message;
    private PickupableItem? _carried;
    private EnterExitVehicle? _car;
    private bool isEntering, isExiting;

    /// <summary>Where the way leads that has just begun.</summary>
    public static Signal<Transform> OnDestinationSet { get; set; } = new();

    public required string Icon { get; init; }
    public required string Colour { get; init; }
    public required StringLocalized m_MissionMessage { get; init; }
    public required IReadOnlyList<Place> PickupPlaces { get; init; }
    public required IReadOnlyList<Place> DropoffPlaces { get; init; }
    /// <summary>One for each place.</summary>
    public required Func<PickupDeliveryMission, PickupableItem> Items { get; init; }

    public override void Intialize()
    {
        base.Intialize();
        _destination.DisableDropOff();
        // Intialize also runs when another job ends, so old items go first, or a place could hold
        // two.
        HidePickups();
        foreach (var place in PickupPlaces)
            Scenes.Build(() => _waiting.Add(new SceneObject(Icon, Object).At(place.Position, place.Yaw).Add(Items(this))));
    }

    public override void StopMission()
    {
        base.StopMission();
        HidePickups();
    }

    public virtual void PickupTriggerEntered(EnterExitVehicle car, PickupableItem item) => ProcessPickupTriggered(car, item);

    protected void ProcessPickupTriggered(EnterExitVehicle car, PickupableItem item)
    {
        if (!isOn || isEntering || isMissionInProgress || item.IsDestroyed) return;
        (isEntering, _car, _carried) = (true, car, item);
        // The item rides along from here on; left in the list, it would be destroyed by
        // HidePickups in Depart.
        _waiting.Remove(item);
        CarStop.Hold(car, LongestStop);
        item.Pickup(car, Depart);
    }

    protected virtual void SetDestination(DestinationController destination, Vector3 from) => destination.SetDestinationRandomDistanced(from);

    protected override void OnCreated() =>
        _destination = new SceneObject("Destination", Object).Add(new DestinationController(DropoffPlaces) { Icon = "flag", Colour = Colour, Entered = ProcessDropoffTriggered });

    protected override void OnActivated() => EnterExitPlayer.OnPlayerExitedFromAVehicle += ExitVehicleCallback;
    private void Depart()
    {
        isEntering = false;
        CarStop.Release(_car);
        // MissionHandler stops only the other jobs, so this one clears away its own remaining
        // items.
        HidePickups();
        // The mark must stand at its new place before OnDestinationSet is sent, because the way is
        // measured to it.
        SetDestination(_destination, _car!.Transform.Position);
        if (!StartMission()) return;
        TopMessageDialogHandler.I?.Show(_message = new(m_MissionMessage, DialogMessage.UntilHidden));
        OnDestinationSet.Invoke(_destination.DropOff);
        // He did not wait for his passenger.
        if (EnterExitPlayer.instance?.inVehicle != _car) GiveUp();
    }

    private void ProcessDropoffTriggered(EnterExitVehicle car)
    {
        // Only the car that took the item can deliver it, and entering the zone again while the
        // item gets out changes nothing.
        if (isExiting || !isMissionInProgress || car != _car) return;
        isExiting = true;
        CarStop.Hold(car, LongestStop);
        _carried!.Dropoff(car, _destination.DropOff.Position, () =>
        {
            isExiting = false;
            CarStop.Release(car);
            Finish(isSuccessful: true);
        });
    }

    private void ExitVehicleCallback(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        // Who leaves during boarding is not caught here, as the job is not in progress yet; Depart
        // looks for that at its end. Once the item is getting out, leaving no longer counts as
        // failure.
        if (isMissionInProgress && !isExiting) GiveUp();
    }

    private void GiveUp()
    {
        // The job does not wait for this way out, hence the empty callback. It fails at once and
        // is offered anew, while the item, no longer in _waiting, outlives that and is destroyed
        // some seconds later.
        _carried!.Dropoff(_car!, _car!.Transform.Position + _car.Transform.Right * 2, static () => { });
        Finish(isSuccessful: false);
    }

    private void Finish(bool isSuccessful)
    {
        if (_message is not null) TopMessageDialogHandler.I?.Hide(_message);
        EndMission(isSuccessful);
    }

    private void HidePickups()
    {
        foreach (var item in _waiting) item.Object.Destroy();
        _waiting.Clear();
    }
}

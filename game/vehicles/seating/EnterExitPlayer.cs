using Engine.Rendering;
using Game.Avatar;

namespace Game.Vehicles;

/// <summary>
/// What the hero has to do with cars: the one within reach, the one he sits in. Everything that changes when
/// he drives listens to the events here; they are told while he changes over. Who wants to see him sit, or stand,
/// listens to <see cref="EnterExitManager.Seated"/> and <see cref="EnterExitManager.Left"/>.
/// </summary>
public sealed class EnterExitPlayer : Component
{
    private const float LongestFlight = 25;
    /// <summary>For all cars together.</summary>
    private const float SecondsBetweenPresses = 1;

    public static EnterExitPlayer? instance { get => field.Alive(); private set; }

    public static Signal OnInstance { get; set; } = new();
    public static Signal<EnterExitPlayer> OnEnterExitPlayerSpawned { get; set; } = new();
    public static Signal<EnterExitPlayer> OnEnterExitPlayerDestroyed { get; set; } = new();
    public static Signal<EnterExitPlayer, EnterExitVehicle> OnPlayerEnteredAVehicle { get; set; } = new();
    public static Signal<EnterExitPlayer, EnterExitVehicle> OnPlayerExitedFromAVehicle { get; set; } = new();

    private EnterExitVehicle? _targetVehicle;
    private EnterExitVehicle? _inVehicle;

    public required PlayerController Player { get; init; }
    public required PlayerInputController Input { get; init; }

    /// <summary>The car within reach.</summary>
    public EnterExitVehicle? targetVehicle { get => _targetVehicle.Alive(); private set => _targetVehicle = value; }

    /// <summary>The car that he sits in; none on foot.</summary>
    public EnterExitVehicle? inVehicle { get => _inVehicle.Alive(); internal set => _inVehicle = value; }

    /// <summary>At the wheel, or on his feet with a hand free. Who climbs in or out says yes to nothing: another press of the key is still about the car.</summary>
    public bool MayBeAsked => inVehicle is not null || !Input.HandsOff.Any;

    internal double LastInteractTime { get; set; } = double.NegativeInfinity;
    internal bool IsReadyToInteract => Clock.Now >= LastInteractTime + SecondsBetweenPresses;

    public bool GetIn(EnterExitVehicle vehicle)
    {
        if (inVehicle is not null) return false;
        OnPlayerEnteredAVehicle.Invoke(this, vehicle);
        return inVehicle is not null;
    }

    /// <summary>False while the car is too fast, or afloat.</summary>
    public bool GetOut() => inVehicle is { MayBeLeft: true } && ForceGetOut();

    /// <summary>At any speed.</summary>
    public bool ForceGetOut()
    {
        if (inVehicle is not { } vehicle) return false;
        OnPlayerExitedFromAVehicle.Invoke(this, vehicle);
        return inVehicle is null;
    }

    public static bool GetInVehicle() => instance is { targetVehicle: { } vehicle } player && player.GetIn(vehicle);
    public static bool GetOutVehicle() => instance?.GetOut() == true;
    public static bool ForceGetOutVehicle() => instance?.ForceGetOut() == true;

    /// <summary>Tells all listeners that he drives, for scenes that seat him in their own way.</summary>
    public static void ForceCallEnterEvent(EnterExitPlayer player, EnterExitVehicle vehicle) => OnPlayerEnteredAVehicle.Invoke(player, vehicle);
    public static void ForceCallExitEvent(EnterExitPlayer player, EnterExitVehicle vehicle) => OnPlayerExitedFromAVehicle.Invoke(player, vehicle);

    public void VehicleInRage(EnterExitVehicle vehicle) => targetVehicle = vehicle;

    public void VehicleOutOfRange(EnterExitVehicle vehicle)
    {
        if (targetVehicle == vehicle) targetVehicle = null;
    }

    public void Clear() => targetVehicle = null;

    /// <summary>The player sees from behind this car, or from behind the hero on foot.</summary>
    internal void ShowFrom(EnterExitVehicle? vehicle)
    {
        var fromCar = CarCamera.Instance;
        if (vehicle is not null && fromCar.Target != vehicle.Car) fromCar.SetTarget(vehicle.Car);
        fromCar.ToggleCamera(vehicle is not null);
        // The view shall not fly across the town behind him.
        if (vehicle is not null && Vector3.Distance(Cameras.View.Position, vehicle.Transform.Position) > LongestFlight) Tween.Call(0, Cameras.Cut);
        if (Input.PlayerCamera.Alive() is not { } onFoot || onFoot.Object.Active == vehicle is null) return;
        onFoot.Object.Active = vehicle is null;
        if (vehicle is null) onFoot.SetFollowTransform(Player.CameraFollowPoint);
    }

    protected override void OnCreated()
    {
        instance = this;
        OnInstance.Invoke();
    }

    protected override void OnActivated()
    {
        Player.OnPlayerStateChanged += LeaveIfTornOut;
        OnEnterExitPlayerSpawned.Invoke(this);
    }

    protected override void OnDeactivated() => Player.OnPlayerStateChanged -= LeaveIfTornOut;
    protected override void OnDestroyed() => OnEnterExitPlayerDestroyed.Invoke(this);

    /// <summary>A component that puts a seated hero into another state takes him out of his car by that.</summary>
    private void LeaveIfTornOut(PlayerStateBase? from, PlayerStateBase to)
    {
        if (from == Player.States.InCar && to != from) ForceGetOut();
    }
}

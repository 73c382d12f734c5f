namespace Game.Vehicles;

/// <summary>A car that the hero can get into.</summary>
public sealed class EnterExitVehicle : Component
{
    public static Signal<EnterExitVehicle> OnEnterExitVehicleSpawned { get; set; } = new();

    public required RaceCarPhysics Car { get; init; }
    public required CarModel Model { get; init; }
    public required VehicleEntity Entity { get; init; }
    public required VehicleDoors Doors { get; init; }
    public required CarEnterExitHandlerBase EnterExitHandler { get; init; }

    public EnterExitPlayer? driver { get; internal set; }
    /// <summary>A customer who is being driven.</summary>
    public SceneObject? passenger { get; set; }
    /// <summary>Takes it to where it belongs when it is in somebody's way. None where nobody would miss it.</summary>
    public Action? GoHome { get; set; }
    /// <summary>Kilometres an hour.</summary>
    public float speed => Car.speed;
    /// <summary>It is slow enough, and stands on ground.</summary>
    public bool MayBeLeft => speed <= EnterExitSettings.instance.enterExitSpeedLimit && Get<CarRecovery>() is not { IsAfloat: true };

    /// <summary>Where a figure sits, as drawn in this frame.</summary>
    public (Vector3 Position, Quaternion Rotation) SeatPose(int seat = 0) =>
        (Vector3.Transform(Model.Shape.PlaceOn(seat), Transform.DrawnMatrix), Transform.DrawnRotation);

    public void GetOut() => driver?.GetOut();

    protected override void OnActivated() => OnEnterExitVehicleSpawned.Invoke(this);

    /// <summary>A car that goes does not take its driver along.</summary>
    protected override void OnDeactivated()
    {
        if (!Scene.IsUnloading) driver.Alive()?.ForceGetOut();
    }
}

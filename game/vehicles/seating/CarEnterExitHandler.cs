using Game.Services;

namespace Game.Vehicles;

/// <summary>Decides for one car whether the player may get in or out, and hands him and the controls over.</summary>
public abstract class CarEnterExitHandlerBase : Component
{
    private EnterExitVehicle? _vehicle;

    protected EnterExitVehicle Vehicle => _vehicle ??= Get<EnterExitVehicle>()!;

    public virtual void HandleInteract(EnterExitPlayer player)
    {
        if (player.inVehicle is { } vehicle)
        {
            var name = vehicle.Entity.vehicleName;
            if (player.GetOut()) Events.Design.Cars.ExitCar(name);
        }
        else if (Vehicle.Entity.MayBeDriven)
        {
            Events.Design.Cars.EnterCar(Vehicle.Entity.vehicleName);
            (NearVehicleDetection.I?.StandInFor(Vehicle) ?? FakeCarsHandler.Instance.Find(Vehicle))?.PlayerEnter();
            GetIn(player);
        }
    }

    public abstract void HandleEnterCar(EnterExitPlayer player);
    public abstract void HandleExitCar(EnterExitPlayer player);

    protected virtual void GetIn(EnterExitPlayer player) => player.GetIn(Vehicle);
}

/// <summary>Seats him at once, and puts him beside the car at once.</summary>
public class CarEnterExitHandler_Instant : CarEnterExitHandlerBase
{
    public override void HandleInteract(EnterExitPlayer player)
    {
        if (!player.IsReadyToInteract) return;
        player.LastInteractTime = Clock.Now;
        base.HandleInteract(player);
    }

    public override void HandleEnterCar(EnterExitPlayer player)
    {
        player.inVehicle = Vehicle;
        player.Clear();
        var sitting = player.Player.States.InCar;
        if (player.Player.CurrentState != sitting) player.Player.TransitionToState(sitting);
        sitting.Hold(() => Vehicle.SeatPose(), () => Vehicle.Doors.OutPosPlayer(out _));
        player.Input.HandsOff.Take(Vehicle);
        Vehicle.driver = player;
        Vehicle.Object.Tag = "ActiveCar";
        Vehicle.Car.SetExternalControl(false);
        Vehicle.Car.SetCanControl(true);
        Vehicle.Car.SetEngine(true);
        player.ShowFrom(Vehicle);
    }

    public override void HandleExitCar(EnterExitPlayer player)
    {
        Release(player);
        var hero = player.Player;
        // What happens to him now may have torn him out already.
        if (hero.CurrentState == hero.States.InCar) hero.TransitionToState(hero.States.Idle);
        // A driver doesn't land on his feet when he is thrown out of a fast car.
        if (hero.CurrentState == hero.States.Idle && Vehicle.speed > EnterExitSettings.instance.enterExitSpeedLimit) hero.Tumble(Vehicle.Car.Body.Velocity * 0.7f + Vector3.UnitY * 2);
        player.ShowFrom(null);
    }

    /// <summary>Ends all ties between him and the car.</summary>
    protected void Release(EnterExitPlayer player)
    {
        player.inVehicle = null;
        player.Input.HandsOff.Release(Vehicle);
        Vehicle.driver = null;
        Vehicle.Object.Tag = "Car";
        Vehicle.Car.SetCanControl(false);
        Vehicle.Car.SetEngine(EnterExitSettings.instance.keepEnginesAlive);
    }
}

/// <summary>Lets one see him walk to the door, climb in, and climb out again.</summary>
public sealed class CarEnterExitHandler_Animated : CarEnterExitHandler_Instant
{
    public override void HandleInteract(EnterExitPlayer player)
    {
        if (player.Get<Boarding>() is not { IsBusy: true }) base.HandleInteract(player);
    }

    protected override void GetIn(EnterExitPlayer player)
    {
        if (player.Get<Boarding>() is { } boarding) boarding.GetIn(Vehicle);
        else base.GetIn(player);
    }

    public override void HandleExitCar(EnterExitPlayer player)
    {
        var hero = player.Player;
        if (player.Get<Boarding>() is not { } boarding || hero.CurrentState != hero.States.InCar || !Object.ActiveInHierarchy ||
            Vehicle.speed > EnterExitSettings.instance.enterExitSpeedLimit)
        {
            base.HandleExitCar(player);
            return;
        }
        Release(player);
        boarding.GetOut(Vehicle);
        player.ShowFrom(null);
    }
}

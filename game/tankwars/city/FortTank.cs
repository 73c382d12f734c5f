/*
 * Puts a drivable tank at its place in the city and brings it back when it is left far away.
 * Furnish is the entry: without a tank place or with the feature off it does nothing, otherwise it
 * stocks shells, builds the tank and adds guards if the plan has a gate. The component then wakes
 * and rests the gunner on the seat events, while OnFrame counts how long the tank has been
 * forgotten.
 */
using Engine.Rendering;
using Game.Content;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.TankWars;

/// <summary>The tank in the yard of the old fort. A player who finds it may drive it; left behind somewhere, it is fetched home.</summary>
public sealed class FortTank : Component
{
    private const float ForgottenAt = 160, SecondsUntilFetched = 20;
    private const int Shells = 6;

    private TankGunner _gunner = null!;
    private float _forgotten;

    public required TankHeadController Head { get; init; }
    public required Place Home { get; init; }

    private EnterExitVehicle Vehicle => field ??= Head.Get<EnterExitVehicle>()!;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (plan.All(PlaceKind.Tank) is not [var home, ..] || !FeaturesManager.Instance.IsActive(Features.Tank.ID)) return;
        // Uses the objects pool that exists already and creates one only where there is none.
        TankShell.Stock<TankProjectile>(GeneralObjectsPool.Instance ?? new SceneObject("Objects pool").Add(new GeneralObjectsPool()), Shells);
        var tank = TankFactory.Build(Tanks.Fort, home.Position, home.Yaw, new TankHatch());
        tank.Get<VehicleEntity>()!.CanDriveWithoutPurchase = true;
        var fort = new SceneObject("Fort");
        fort.Add(new FortTank { Head = tank, Home = home });
        if (plan.All(PlaceKind.TankGate) is [var gate, ..]) fort.Add(new FortGuards { Gate = gate, Tank = tank.Get<EnterExitVehicle>()! });
    }

    protected override void OnCreated()
    {
        _gunner = TankGunner.Build(Head);
        Vehicle.GoHome = FetchHome;
    }

    /// <summary>The player may have parked there yesterday.</summary>
    protected override void OnFirstFrame() => FetchHome();

    protected override void OnActivated()
    {
        EnterExitManager.Seated += TakePlace;
        EnterExitManager.Left += LeavePlace;
    }

    protected override void OnFrame()
    {
        var place = Vehicle.Transform.Position;
        // Tank and home must both be over 160 m from the camera, so that it neither vanishes nor
        // appears close to the viewer. Within 8 m of home it counts as parked there.
        var isForgotten = Vehicle.driver is null && Vector3.Distance(place, Home.Position) > 8 &&
            Vector3.Distance(place, Cameras.View.Position) > ForgottenAt && Vector3.Distance(Home.Position, Cameras.View.Position) > ForgottenAt;
        // The 20 seconds must be unbroken: coming within 160 m after 19 of them starts the count
        // from zero.
        _forgotten = isForgotten ? _forgotten + Clock.FrameTime : 0;
        if (_forgotten < SecondsUntilFetched) return;
        _forgotten = 0;
        FetchHome();
        Vehicle.Get<HealthControllerBase>()!.ResetHealth();
    }

    private void FetchHome() => Room.BringHome(Vehicle, Home);

    private void TakePlace(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        // The seat events come for other vehicles too, and those must not wake this gunner.
        if (vehicle != Vehicle) return;
        // Both cars' and tanks' cameras follow the mouse; one of them has to rest.
        CarCamera.Instance.ToggleCamera(false);
        _gunner.Object.Active = true;
    }

    private void LeavePlace(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (vehicle == Vehicle) _gunner.Object.Active = false;
    }
}

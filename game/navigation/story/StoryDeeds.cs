using Engine;
using Game.City;
using Game.Foundation;
using Game.Progression;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Watches what the player does in the streets and reports what the story counts. Jobs report their own.</summary>
public sealed class StoryDeeds : Component
{
    private float _driftTime;

    protected override void OnActivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle += ReportCar;
        EconomySystem.OnPurchaseCar += ReportPurchase;
        EconomySystem.OnPurchaseHouse += ReportHouse;
        DestructibleEntityController.OnDestroyedStatistics += ReportDestruction;
        BreakableGlass.OnBroken += ReportGlass;
    }

    protected override void OnDeactivated()
    {
        EnterExitPlayer.OnPlayerEnteredAVehicle -= ReportCar;
        EconomySystem.OnPurchaseCar -= ReportPurchase;
        EconomySystem.OnPurchaseHouse -= ReportHouse;
        DestructibleEntityController.OnDestroyedStatistics -= ReportDestruction;
        BreakableGlass.OnBroken -= ReportGlass;
    }

    protected override void OnFrame()
    {
        if (RaceCarPhysics.PlayerCar is not { driftingNow: true } car) return;
        // A goal in seconds means the same on every machine.
        _driftTime += Clock.FrameTime;
        if (_driftTime < 1) return;
        _driftTime = 0;
        Report(GroundFeel.IsLoose(car.Wheels[2].Ground) ? EposideType.FirstSandDrift : EposideType.FirstRoadDrift);
    }

    private static void ReportCar(EnterExitPlayer hero, EnterExitVehicle car) => Report(EposideType.FirstDefaultCarEntered);
    private static void ReportPurchase() => Report(EposideType.FirstCarBought);
    private static void ReportHouse() => Report(EposideType.FirstBuyHouse);
    private static void ReportDestruction() => Report(EposideType.FirstDestroyDestructible);
    private static void ReportGlass() => Report(EposideType.FirstDestroyGlass);

    private static void Report(EposideType deed) => StoryLineManager.Instance?.CompleteEposideHandler(deed);
}

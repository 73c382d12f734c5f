/*
 * Tests car theft: which designs may be taken under each rule, whether the police react, in what
 * state a reused car is handed out, and what becomes of the driver who is pulled out. The tests
 * furnish the town from the shared city plan with a CarTheftHandler, and with traffic or
 * pedestrians where needed. They then work through the handler's Instance or raise the Seated
 * event by hand, with no player getting in.
 */
using Engine.Animation;
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Progression;
using Game.Services;
using Game.Vehicles;
using Tests.Game.World;

namespace Tests.Game.City;

public class TheftTests : GameTest
{
    /// <summary>The player owns a Falcon, which nobody else in town drives, and no Porter.</summary>
    [Theory]
    [InlineData("all", true, true, true)]
    [InlineData("traffic", true, true, false)]
    [InlineData("players", false, true, true)]
    [InlineData("off", false, false, false)]
    public void Three_switches_say_which_cars_can_be_taken(string rule, bool takesPorter, bool takesFalcon, bool meetsFalcons)
    {
        // The feature is filled in and added before the manager that goes on the same object.
        Scenes.Build(() =>
        {
            var features = new SceneObject("features");
            features.Add(new StealCarsFeatureElement
            {
                feature = new() { ID = Features.StealCars.ID, featureName = "theft", overrideValues = true, active = rule != "off" },
                onlyStealTrafficCars = rule == "traffic", onlyStealPlayerCars = rule == "players", stealAllCars = rule == "all",
            });
            return features.Add<FeaturesManager>();
        });
        Save.FTUEFinished = true;
        TrafficController.Furnish(CityPlanTests.Plan, Scenes.Active);
        CarTheftHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        Frames(2);
        var falcon = CarsPrefabsContainer.IdOf(Cars.Falcon);
        // Handing over the Falcon makes it a car the player owns, and that is what sets it apart
        // from the Porter and the Errand under each rule.
        EconomySystem.HandOver(Save.vehicleDataContainer.GenerateEntityData(falcon));

        var theft = CarTheftHandler.Instance!;
        Assert.Equal((takesPorter, takesFalcon), (theft.MaySteal(Cars.Porter), theft.MaySteal(Cars.Falcon)));
        Assert.Equal(takesPorter, theft.MaySteal(Cars.Errand));
        var traffic = TrafficController.Instance!;
        // Waiting cars are searched as well as those on the road, so the result doesn't hang on
        // which of them happen to be driving.
        Assert.Equal(meetsFalcons, traffic.vehicles.Concat(traffic.disabledCars).Any(static car => car.Kind.Design == Cars.Falcon));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_patrol_comes_if_one_has_seen_it(bool isNear)
    {
        TrafficController.Furnish(CityPlanTests.Plan, Scenes.Active);
        CarTheftHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        // Read just for its effect: the value is dropped, but the police controller has to be
        // there before somebody is seated.
        _ = CopSystemController.Instance;
        Frames(2);
        // The patrol cars in traffic all go to one spot, so that the cases differ only in their
        // distance.
        foreach (var car in TrafficController.Instance!.vehicles)
            if (car.Get<CopVehicleHitHandler>() is not null) car.Transform.Position = new(isNear ? 400 : 600, 0, 0);
        var prey = CarTheftHandler.Instance!.RealCarFor(Cars.Minnow);
        // Stands for getting in. No player is passed, so whatever listens here has to manage with
        // the car alone.
        EnterExitManager.Seated.Invoke(null!, prey);
        var police = CopSystemStateController.Instance;
        Assert.Equal(isNear ? CopSystemState.InChase : CopSystemState.Idle, police.CurrentState);
        // Who gets back into it, once they have lost him, steals nothing.
        CopSystemController.Instance.ResetCriminalScore();
        // Score and state are both reset, so a second chase could come only from being seated in
        // the same car again.
        police.ResetState();
        EnterExitManager.Seated.Invoke(null!, prey);
        Assert.Equal(CopSystemState.Idle, police.CurrentState);
    }

    [Fact]
    public void Whoever_steals_another_car_finds_neither_the_dents_nor_the_empty_tank_of_the_last()
    {
        CarTheftHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        var car = CarTheftHandler.Instance!.RealCarFor(Cars.Minnow);
        car.Object.Active = true;
        car.Get<VehicleFuelController>()!.Burn(100);
        car.Get<HealthControllerBase>()!.ChangeHealth(-60);
        // Left far away for two seconds, the car must be put out of the scene.
        car.Transform.Position = new(300, 0, 0);
        Frames(120);
        Assert.False(car.Object.Active);
        // The handler gives out the same object again for this design, so fuel and health would
        // carry over if they weren't restored.
        Assert.Same(car, CarTheftHandler.Instance!.RealCarFor(Cars.Minnow));
        Assert.Equal((1, 100), (car.Get<VehicleFuelController>()!.Level, car.Get<HealthControllerBase>()!.Health));
    }

    [Fact]
    public void The_robbed_driver_ends_up_on_his_feet_beside_his_car()
    {
        Pedestrians.Furnish(CityPlanTests.Plan, Scenes.Active);
        CarTheftHandler.Furnish(CityPlanTests.Plan, Scenes.Active);
        Frames(2);
        // People far from the viewer are taken out of the town.
        var place = CityPlanTests.Plan.OnGround(10, 10);
        // The slab's top is level with the place, so that car and driver have something to stand
        // on.
        new SceneObject("road").At(place - Vector3.UnitY * 0.5f).Add(new BoxCollider { Size = new(20, 1, 20) });
        var car = CarFactory.Build(Cars.Minnow, place).Get<EnterExitVehicle>()!;
        car.Car.Body.IsKinematic = true;
        CarTheftHandler.Instance!.PullOut(car, Townsperson.All[0]);
        Frames(60 * 2);
        var people = Scenes.FindAll<NPC_Controller>().Where(one => one.Object.ActiveInHierarchy && Vector3.Distance(one.Transform.Position, car.Transform.Position) < 3);
        // Exactly one person may be active within 3 m: none would mean that he vanished, two that
        // he was doubled.
        Assert.Single(people);
        // The figure of this name must be gone after two seconds, with an ordinary NPC_Controller
        // standing there instead.
        Assert.DoesNotContain(Scenes.FindAll<Animator>(), static one => one.Object.Name == "Robbed driver");
    }
}

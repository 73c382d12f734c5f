/*
 * Builds a small ground on which four jobs can be driven. Open loads an ArenaScene made from the
 * Ground layout, and Furnish fills it: screens and controls first, then the route and the mood
 * meter, then the jobs with the MissionHandler that keeps them apart. Jobs, route and meter meet
 * through static signals: a job tells its destination, the route manager passes on the distance,
 * and the meter begins to count. The hero and his car follow in Start, on the first frame.
 */
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.Navigation;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Game.Stages.OldJobs;

/// <summary>A few blocks of sand with the jobs from before the city: taxi, golden taxi, pizza and sweets. Get into the car and stop where an arrow bobs.</summary>
public static class OldJobsStage
{
    /// <summary>
    /// Furnish and Start look the spots up by PlaceKind, so a kind they ask for needs a spot here.
    /// Two TaxiCustomer spots mean that two passengers wait at once, and the four TaxiDestination
    /// spots serve as goals for all the jobs.
    /// </summary>
    private static readonly Layout Ground = new()
    {
        Name = "old jobs",
        Bounds = (-170, -110, 170, 110),
        Regions = [new(Area.Village, GroundKind.Sand, false, new(-900, -900), new(900, -900), new(900, 900), new(-900, 900))],
        Roads =
        [
            new("ring", RoadKind.Street,
                new(-120, -80), new(-60, -80), new(0, -80), new(60, -80), new(120, -80), new(140, -60), new(140, 0), new(140, 60),
                new(120, 80), new(60, 80), new(0, 80), new(-60, 80), new(-120, 80), new(-140, 60), new(-140, 0), new(-140, -60)) { Closed = true },
            new("middle", RoadKind.Street, new(0, -80), new(0, 80)),
        ],
        Spots =
        [
            Spot.On(PlaceKind.OwnedCarSpot, "ring", 20, 1.9f), Spot.Beside(PlaceKind.HeroStart, "ring", 20, Side.Right, -2.4f),
            Waits(PlaceKind.TaxiCustomer, 75), Waits(PlaceKind.TaxiCustomer, 440), Waits(PlaceKind.GoldenCustomer, 165), Waits(PlaceKind.FoodPickUp, 115), Waits(PlaceKind.SweetsPickUp, 300),
            Waits(PlaceKind.TaxiDestination, 200), Waits(PlaceKind.TaxiDestination, 340), Waits(PlaceKind.TaxiDestination, 500), Waits(PlaceKind.TaxiDestination, 680),
        ],
        Decor = [.. Decor.Row(-100, -62, 100, -62, 25, 0, 0, "palm_1", "bush_flowers", "palm_3"), .. Decor.Row(-100, 62, 100, 62, 25, 0, 0, "palm_2", "palm_pair", "bush_green")],
    };

    public static void Open()
    {
        BootManager.Skip();
        Scenes.Active = Scenes.LoadNow(new ArenaScene("Old jobs", Ground, Furnish).Recipe);
    }

    /// <summary>
    /// Keeps the stops on one side of the ring with one offset, so that only the place along the
    /// road differs.
    /// </summary>
    private static Spot Waits(PlaceKind kind, float along) => Spot.Beside(kind, "ring", along, Side.Right, -1.5f);

    private static void Furnish(CityPlan plan)
    {
        new SceneObject("Display").Add<GameHud>();
        CityScreens.AddRewards();
        new SceneObject("Messages").Add<TopMessageDialogHandler>();
        // The jobs read the time used from GratificationController; without an instance they get
        // NaN.
        new SceneObject("Delivery time").Add<GratificationController>();
        EnterExitStateButtonHandler.Furnish(plan, Scenes.Active);
        UIMobileControlsManager.Furnish(plan, Scenes.Active);
        Speedometer.Furnish(plan, Scenes.Active);
        CarFacts.Furnish(plan, Scenes.Active);
        new SceneObject("Start").Add(new Start(plan));

        var way = new SceneObject("Way");
        // One route serves the line on the ground and the arrow, and its Remaining is also the
        // distance from which the mood meter works out the time allowed. With two routes these
        // could disagree.
        var route = way.Add(new MiniMapRoute { Roads = plan.Routes });
        way.Add(new GroundRoute { Route = route });
        way.Add(new MissionsMiniMapRouteManager { Arrow = new SceneObject("Arrow").Add(new MiniMapNavArrow { MinimapRoutes = route }) });
        var meter = way.Add(new SatisfactionBasedOnDistance());
        way.Add(new SatisfactionUIHandler { Meter = meter });

        var goals = plan.All(PlaceKind.TaxiDestination);
        var jobs = new SceneObject("Jobs");
        // The inner Add calls are arguments and run first, so the four jobs are on the object
        // before the handler that takes them as its list. In its first frame the handler calls
        // Intialize on each, which needs the destination that the job makes in OnCreated.
        jobs.Add(new MissionHandler(
        [
            jobs.Add(new TaxiMission
            {
                eposideType = EposideType.Taxi, Icon = "taxi", Colour = "taxi", m_MissionMessage = JobTexts.TaxiOrder,
                PickupPlaces = plan.All(PlaceKind.TaxiCustomer), DropoffPlaces = goals, Items = Customer,
            }),
            jobs.Add(new GoldenTaxiMission
            {
                eposideType = EposideType.Taxi, Icon = "crown", Colour = "ui_gold", m_MissionMessage = JobTexts.TaxiOrder,
                PickupPlaces = plan.All(PlaceKind.GoldenCustomer), DropoffPlaces = goals, Items = Customer,
            }),
            jobs.Add(new FoodDeliveryMission
            {
                eposideType = EposideType.Pizza, Icon = "pizza", Colour = "terracotta", m_MissionMessage = JobTexts.PizzaOrder,
                PickupPlaces = plan.All(PlaceKind.FoodPickUp), DropoffPlaces = goals, Items = static job => new PickupableFoodPackage("pizza_box") { Mission = job },
            }),
            jobs.Add(new DonutDeliveryMission
            {
                eposideType = EposideType.Donut, Icon = "sweets", Colour = "bougainvillea", m_MissionMessage = JobTexts.SweetsOrder,
                PickupPlaces = plan.All(PlaceKind.SweetsPickUp), DropoffPlaces = goals, Items = static job => new PickupableFoodPackage("sweets_box") { Mission = job },
            }),
        ]));
    }

    /// <summary>
    /// Called once for each pickup place whenever the job is offered anew, so another person may
    /// stand there each time.
    /// </summary>
    private static PickupableTaxiCustomer Customer(PickupDeliveryMission job) => new(Townsperson.All.GetRandomItem()) { Mission = job };

    /// <summary>Puts the hero beside a car, as soon as there is ground to stand on.</summary>
    private sealed class Start(CityPlan plan) : Component
    {
        protected override void OnFirstFrame()
        {
            // The value is dropped: it is the access to Instance that counts, before hero and car
            // are built.
            _ = EnterExitManager.Instance;
            var car = plan.First(PlaceKind.OwnedCarSpot);
            var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
            // The position comes from the hero's spot but the direction from the car's, so that
            // both face the same way.
            hero.Motor.SetPose(plan.First(PlaceKind.HeroStart).Position, Rotations.Yaw(car.Yaw));
            var camera = new SceneObject("Follow camera").Add(new ThirdPersonCameraFollow());
            // The camera has to exist by now, as the input controller and ScriptedHero both take
            // it.
            hero.Get<PlayerInputController>()!.SetCamera(camera);
            hero.Object.Add(new ScriptedHero { Player = hero, Camera = camera });
            hero.TransitionToState(hero.States.Idle);
            CarFactory.Build(Cars.Sultana, car.Position, car.Yaw).Get<VehicleEntity>()!.CanDriveWithoutPurchase = true;
        }
    }
}

/*
 * Plays a delivery job with a real car: Stand puts the car beside the baker or the house, Seconds
 * lets them load or unload, and the job's state and the coins show the outcome. The job goes from
 * idle through picking up, delivering and dropping off back to idle. Around that path the tests
 * set what may start, delay or end it: arrests, lost cars, cutscenes, bus driving, navigation,
 * darkness and closing the game. The constructor provides the manager, a far-off camera and a car
 * under the player's control.
 */
using Engine.Rendering;
using Engine.UI;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Missions;
using Game.Navigation;
using Game.Progression;
using Game.Vehicles;
using Tests.Game.Vehicles;
using Tests.Game.World;

namespace Tests.Game.Missions;

/// <summary>One baker at the roadside, one house far away that wants his pizza.</summary>
public class DeliveryTests : CarTest
{
    private static readonly Vector3 Baker = new(5, 0, 0), House = new(5, 0, -400);

    /// <summary>
    /// C# runs this before the constructors of the base classes, so it may hold plain settings but
    /// nothing that needs the game running.
    /// </summary>
    private readonly Mission_Pizza _job = JobAt(Baker);

    private static Mission_Pizza JobAt(Vector3 baker) => new() { Icon = "pizza", Title = JobTexts.Pizza, Order = JobTexts.PizzaOrder, MissionSettings = From(baker) };

    /// <summary>
    /// The pay lies between 100 and 200 before time is reckoned in. The tests expect 150 to 300 for
    /// a quick delivery, one and a half times as much, and 37 to 75 for a slow one.
    /// </summary>
    private static DeliveryMissionSettings From(Vector3 baker) => new()
    {
        CoinsMin = 100, CoinsMax = 200,
        DeliveryItemPrefabs =
            [static spot => new DeliveryItem_Goods { Model = "pizza_box", Who = Townsperson.All[0], Words = GoodsTalk.Pizza, PickUpOrientation = spot }],
        PickupLocations = new() { VillageAreaOrientations = [new() { Position = baker }] },
        DropoffLocations = new() { VillageAreaOrientations = [new() { Position = House }] },
    };

    private readonly RaceCarPhysics _car;
    /// <summary>Nobody watches unless it is moved.</summary>
    private readonly VirtualCamera _camera;

    public DeliveryTests()
    {
        // A newcomer gets jobs under other rules, so the tests start as somebody who has finished
        // the introduction.
        Save.FTUEFinished = true;
        // Customers don't take their places in view. High up and with top priority this camera
        // sees none of them, and without blending a move counts at once.
        _camera = new SceneObject("Camera").At(new(0, 500, 0)).Add(new VirtualCamera { Priority = 999, BlendTime = 0 });
        new SceneObject("Missions").Add(new MissionsManager { _Missions = [_job] });
        // It starts 60 away from the baker, so no job begins before a test calls Stand.
        _car = Driven("Corniche", at: new(0, 0, 60));
        _car.SetExternalControl(false);
        _car.SetCanControl(true);
        Seconds(0.2f);
    }

    [Fact]
    public void Stop_load_drive_and_be_paid()
    {
        var before = EconomySystem.Coins;
        Stand(Baker);
        Assert.IsType<MissionState_Delivery_PickingUp>(_job.State);
        // While they load, the car is out of the driver's hands; it must be given back as soon as
        // the goods are in.
        Assert.True(_car.externalController);
        Seconds(1.5f);
        Assert.IsType<MissionState_Delivery_Delivering>(_job.State);
        Assert.False(_car.externalController);

        // The police do not care for pizza, and customers do not care for the police.
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.Idle, CopSystemState.InChase);
        Stand(House);
        Seconds(1.5f);
        Assert.IsType<MissionState_Delivery_Idle>(_job.State);
        // Coins are unsigned, so a loss would wrap round to a huge number and fail the range as
        // well.
        Assert.InRange(EconomySystem.Coins - before, 150u, 300u);
        Assert.False(_car.externalController);
        // The next customer is already waiting at the baker's, and the house is free again for
        // another order.
        Assert.Single(_job.SpawnedDeliveryItems);
        Assert.Equal(0, _job.Settings.DropoffLocations.VillageAreaOrientations.Count(static spot => spot.IsReserved));

        // Nothing new begins before he has shaken them off.
        Stand(Baker);
        Assert.IsType<MissionState_Delivery_Idle>(_job.State);
    }

    /// <summary>Who arrives just in time doesn't lose by it that they unload.</summary>
    [Theory, InlineData(0.3f, 150, 300), InlineData(0.48f, 150, 300), InlineData(0.75f, 37, 75)]
    public void The_time_that_he_takes_costs_pay(float share, uint least, uint most)
    {
        var window = new SceneObject("Clock").Add(new GratificationController());
        var before = EconomySystem.Coins;
        Stand(Baker);
        Seconds(1.5f);
        while (window.TimeUsed < share) Frames(1);
        // At 0.48 of the time the pay is still that of 0.3, though the unloading that follows uses
        // up more of it: what counts is the arrival.
        Stand(House);
        Seconds(1.5f);
        Assert.InRange(EconomySystem.Coins - before, least, most);
    }

    [Fact]
    public void While_his_hands_are_tied_he_loses_no_time_on_the_order_nor_on_the_ring_over_its_goal()
    {
        var window = new SceneObject("Clock").Add(new GratificationController());
        Stand(Baker);
        Seconds(2);
        var used = window.TimeUsed;
        var film = Cutscene.Begin(window)!;
        // A fifth of the whole time passes twice. During the film the share used may grow by 0.01
        // at most, and afterwards by about 0.2.
        Seconds(window.TimeItTakes * 0.2f);
        Assert.InRange(window.TimeUsed, used, used + 0.01f);
        film.End(0);
        Seconds(window.TimeItTakes * 0.2f);
        Assert.InRange(window.TimeUsed, used + 0.15f, used + 0.25f);
        var ring = GameWindow.Canvas.Hud.Children.Select(static mark => mark.Find<ProgressRing>()).OfType<ProgressRing>().Single();
        // The ring shows what is left, so it must be 1 less the share used, give or take 0.01.
        Assert.InRange(ring.Value, 0.99f - window.TimeUsed, 1.01f - window.TimeUsed);
    }

    [Fact]
    public void Of_all_deliveries_only_sweets_are_loaded_onto_a_bus()
    {
        var confectioner = Baker + Vector3.UnitZ * 200;
        var sweets = new Mission_Gatayef { Icon = "sweets", Title = JobTexts.Sweets, Order = JobTexts.SweetsOrder, MissionSettings = From(confectioner) };
        // This job is not in the manager's list, so it has to be set up by hand. Its baker is 200
        // away from the other, which keeps the two pick-ups apart.
        sweets.Initialize();
        _car.SetCanControl(false);
        var bus = Driven("Bus", at: new(0, 0, 100));
        bus.SetExternalControl(false);
        bus.SetCanControl(true);
        Stand(Baker, bus);
        Assert.False(_job.IsUnderWay);
        Stand(confectioner, bus);
        Assert.True(sweets.IsUnderWay);
    }

    [Fact]
    public void Nobody_waits_where_the_driver_would_get_another_job()
    {
        foreach (var (away, waiting) in (ReadOnlySpan<(float, int)>)[(3, 0), (20, 1)])
        {
            var other = JobAt(Baker + Vector3.UnitX * away);
            other.Initialize();
            // The pizza baker of the class already waits. Another 3 away would be in his way and
            // stays out; one 20 away appears.
            Assert.Equal(waiting, other.SpawnedDeliveryItems.Count);
        }
    }

    /// <summary>He may have bought it just now, or want to go home. A newcomer has this one thing to do.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Only_a_newcomer_comes_for_the_job_by_getting_into_a_car_that_is_parked_there(bool isNew)
    {
        Save.FTUEFinished = !isNew;
        _car.SetCanControl(false);
        Stand(Baker);
        // The car stands at the baker's before anyone can drive it, so handing over control is
        // like getting into a parked car.
        _car.SetCanControl(true);
        Seconds(1);
        Assert.Equal(isNew, _job.IsUnderWay);
        // The others have to drive off and come back, which then begins the job as usual.
        if (isNew) return;
        Stand(new(0, 0, 60));
        Stand(Baker);
        Assert.True(_job.IsUnderWay);
    }

    [Theory, InlineData(0, true), InlineData(18, false), InlineData(300, true)]
    public void Who_is_led_next_door_does_not_load_what_waits_here(float metresOn, bool loads)
    {
        var thing = new SceneObject("arrow");
        var route = thing.Add(new MiniMapRoute { Roads = CityPlanTests.Plan.Routes, StartingPoint = _car.Transform });
        var arrow = thing.Add(new MiniMapNavArrow { MinimapRoutes = route });
        // The arrow leads to the baker himself, 18 past him or 300 past him. Only the goal close
        // by keeps the job from starting.
        arrow.StartNavigationArrow(Baker + new Vector3(0, 0, -metresOn));
        Stand(Baker);
        Assert.Equal(loads, _job.IsUnderWay);
        // Nor once the arrow has gone.
        arrow.StopNavigationArrow();
        Seconds(0.5f);
        Assert.Equal(loads, _job.IsUnderWay);
    }

    [Fact]
    public void An_arrest_ends_no_job_that_nobody_had_begun()
    {
        var ended = 0;
        Action<MissionEndState, string> count = (_, _) => ended++;
        // The event is static and the delegate is kept in a variable, so the same one can be taken
        // off again at the end.
        MissionsSharedEvents.OnMissionEnded += count;
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Assert.Equal(0, ended);
        Stand(Baker);
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        MissionsSharedEvents.OnMissionEnded -= count;
        Assert.Equal(1, ended);
    }

    public static TheoryData<string, Action<RaceCarPhysics>> Mishaps => new()
    {
        { "left the car", static car => EnterExitPlayer.ForceCallExitEvent(null!, car.Get<EnterExitVehicle>()!) },
        { "arrested", static _ => CopSystemSharedEvents.RaiseOnPlayerArrested() },
        { "the car is gone", static car => car.Object.Destroy() },
    };

    [Theory, MemberData(nameof(Mishaps))]
    public void A_job_that_goes_wrong_pays_nothing_and_leaves_nothing_behind(string what, Action<RaceCarPhysics> happens)
    {
        var before = EconomySystem.Coins;
        // The mishap strikes once during loading and once on the way. A destroyed car can't drive
        // again, so that case ends after the first pass.
        foreach (var loaded in new[] { false, true })
        {
            if (_car.IsDestroyed) return;
            Stand(Baker);
            if (loaded) Seconds(1.5f);
            Assert.True(_job.IsUnderWay, what);
            happens(_car);
            Seconds(0.05f);
            Assert.True(_car.IsDestroyed || !_car.externalController, what);
            // The car is taken away from the baker, or standing there might begin the next job
            // before the checks.
            if (!_car.IsDestroyed) Stand(new(0, 0, 60));
            Seconds(2);
            Assert.False(_job.IsUnderWay, what);
            Assert.Single(_job.SpawnedDeliveryItems);
            Assert.Null(Scenes.FindFirst<DeliveryItemDropoff>());
            Assert.Equal(before, EconomySystem.Coins);
        }
    }

    [Theory, MemberData(nameof(Mishaps))]
    public void Who_has_arrived_is_paid_whatever_happens_while_they_unload(string what, Action<RaceCarPhysics> happens)
    {
        var before = EconomySystem.Coins;
        Stand(Baker);
        Seconds(1.5f);
        Stand(House);
        // The mishap has to strike in this state, after arrival and before the pay, so the second
        // and a half of unloading comes only afterwards.
        Assert.IsType<MissionState_Delivery_DroppingOff>(_job.State);
        happens(_car);
        Seconds(1.5f);
        Assert.False(_job.IsUnderWay, what);
        Assert.True(EconomySystem.Coins > before, what);
    }

    [Fact]
    public void Who_closes_the_game_while_they_unload_is_paid()
    {
        var before = EconomySystem.Coins;
        Stand(Baker);
        Seconds(1.5f);
        Stand(House);
        // Closing comes in the middle of unloading, so the pay can't wait for the 1.5 seconds that
        // this takes otherwise.
        App.Quit();
        SingletonComponentBase.Quitting = false;
        Assert.True(EconomySystem.Coins > before);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_a_darkness_in_which_he_leaves_the_town_ends_a_job(bool leaves)
    {
        _ = new SceneObject("Curtain").Add(new FadeManager());
        Stand(Baker);
        Seconds(1.5f);
        // The action runs in the middle of the fade. Leaving the town is told by its own event,
        // and without that the job has to survive the dark.
        FadeManager.I!.FadeInAndOut(() =>
        {
            if (leaves) ScenesLoaderManager.OnGamePlayLeaving.Invoke();
        });
        Seconds(1.5f);
        Assert.Equal(!leaves, _job.IsUnderWay);
    }

    [Fact]
    public void Nobody_takes_a_customers_place_before_the_players_eyes()
    {
        Stand(Baker);
        _camera.Transform.Position = Baker + new Vector3(0, 3, 20);
        Seconds(0.1f);
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Seconds(3);
        // The arrest has ended the job, yet the place stays empty for 3 seconds under the camera's
        // eye. Once the camera is gone it fills within 1.5.
        Assert.Empty(_job.SpawnedDeliveryItems);
        _camera.Transform.Position = new(0, 500, 0);
        Seconds(1.5f);
        Assert.Single(_job.SpawnedDeliveryItems);
    }

    private void Stand(Vector3 beside, RaceCarPhysics? car = null)
    {
        car ??= _car;
        // The car stops 4 to the side of the spot and just above the ground. Without the stop its
        // old speed would carry it on. The 0.2 seconds let the job notice it, and count towards
        // the time that a test waits.
        car.Body.Place(beside + new Vector3(-4, 0.1f, 0), Quaternion.Identity);
        car.Body.Stop();
        Seconds(0.2f);
    }
}

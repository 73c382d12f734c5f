/*
 * Checks how the hero gets into, drives, leaves and loses cars, and what the sea, the police,
 * saving and accidents do to that. The constructor builds a floor, the hero and one car at his
 * right, and lets them settle; a test then calls Interact or acts on driver and car directly, runs
 * frames and looks at the outcome. Interact stands for the player's button, and takes him in or
 * out depending on where he is. Many tests end in AssertFree, which says what it means to be on
 * foot and in control. Frames count 60 to the second.
 */
using Engine.Animation;
using Engine.Storage;
using Engine.UI;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Diary;
using Game.Hud;
using Game.Missions;
using Game.Vehicles;
using Tests.Engine.Physics;

namespace Tests.Game.Avatar;

public sealed class HeroAndCarTests : PhysicsTest
{
    /// <summary>
    /// A field initializer runs before the constructor's body, so this still holds the folder that
    /// was set before the test put its own in place.
    /// </summary>
    private readonly string _previousFolder = Preferences.Folder;
    private readonly EnterExitPlayer _driver;
    private readonly EnterExitVehicle _car;

    public HeroAndCarTests()
    {
        Preferences.Folder = Directory.CreateTempSubdirectory().FullName;
        Floor();
        // The value is not needed here. Reading it makes sure of the manager before hero and car
        // are built.
        _ = EnterExitManager.Instance;
        var hero = PlayerSpawnerTemplate.Build();
        _driver = hero.Get<EnterExitPlayer>()!;
        Hero.TransitionToState(Hero.States.Idle);
        _car = Car(new(2.4f, 0, 0));
        Frames(30);
    }

    private PlayerController Hero => _driver.Player;

    public override void Dispose()
    {
        base.Dispose();
        // The folder must be deleted while Preferences still names it; only then is the old one
        // put back.
        Directory.Delete(Preferences.Folder, recursive: true);
        Preferences.Folder = _previousFolder;
    }

    [Fact]
    public void He_walks_to_the_nearer_door_climbs_in_and_drives()
    {
        Assert.Equal(_car, _driver.targetVehicle);
        Interact();
        Frames(40);
        // After 40 frames he is still on his way, so Interact doesn't simply set him on the seat.
        Assert.Null(_driver.inVehicle);
        Frames(160);
        Assert.Equal(_car, _driver.inVehicle);
        Assert.True(_car.Car.canControl);
        Assert.True(Vector3.Distance(Hero.Transform.Position, _car.SeatPose().Position) < 0.01f);
    }

    /// <summary>While he walks to the door, and while he climbs in.</summary>
    [Theory, InlineData(20), InlineData(70)]
    public void Whom_the_police_catch_on_his_way_into_a_car_does_not_get_in(int frames)
    {
        new SceneObject("police").Add(new CopSystemArrestHandler { SpawnPosition = default });
        Interact();
        Frames(frames);
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Frames(120);
        Assert.Null(_driver.inVehicle);
    }

    [Fact]
    public void Once_he_says_no_to_a_job_beside_his_car_he_may_get_in_and_is_left_alone_until_he_comes_again()
    {
        var hud = new SceneObject("display").Add(new GameHud());
        var button = new SceneObject("button").Add(new EnterExitStateButtonHandler());
        new SceneObject("keeper").Add(new StreetOffer { Title = OfferTexts.Chickens, Text = OfferTexts.CatchChickens, Icon = "chicken", Accepted = static () => { } });
        Frames(2);
        // While the offer asks, the button may not let him into the car, since both would want his
        // answer at the same spot.
        Assert.True(button.EnteringForbidden.Any);
        SayNo();
        Assert.False(button.EnteringForbidden.Any);
        _driver.GetIn(_car);
        Frames(60);
        Assert.False(StreetOffer.IsAsking);

        var beside = _car.Transform.Position;
        // He sits in the car, so moving it 30 away and back takes him from the keeper and brings
        // him again. That makes the offer ask anew.
        _car.Car.Body.Place(beside with { Z = 30 }, Quaternion.Identity);
        Frames(2);
        _car.Car.Body.Place(beside, Quaternion.Identity);
        Frames(2);
        Assert.True(StreetOffer.IsAsking);
        // He has read that he must get out. When he does, he is asked.
        SayNo();
        Assert.False(StreetOffer.IsAsking);
        _driver.ForceGetOut();
        Frames(120);
        Assert.True(button.EnteringForbidden.Any);

        void SayNo()
        {
            // The prompt's card is looked up at each call, because a new question may have brought
            // a new card. The frame after the click lets the answer take effect.
            hud[HudPlace.Prompt].Find<StreetCard>()!.Find<IconButton>()!.Click();
            Frames(1);
        }
    }

    [Fact]
    public void Other_cars_all_around_do_not_keep_him_from_his_own()
    {
        Car(new(-2.2f, 0, 0.4f));
        Car(new(0.4f, 0, -5.2f));
        Car(new(0.4f, 0, 5.6f));
        // The wall stands between him and his car, so he can't walk straight to it and has to find
        // a way round.
        Wall(new(1.1f, 0.5f, 0), new(0.2f, 1, 4));
        Interact();
        Frames(330);
        Assert.Equal(_car, _driver.inVehicle);
    }

    [Fact]
    public void A_car_that_is_shoved_while_he_walks_to_it_still_lets_him_in()
    {
        Interact();
        Frames(8);
        // The push comes 8 frames into his walk, so the door is no longer where it was when he set
        // out.
        _car.Car.Body.Velocity = new(4, 0, 2);
        Frames(300);
        Assert.Equal(_car, _driver.inVehicle);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public void Seated_again_before_he_is_quite_out_he_sits(float speed)
    {
        _driver.GetIn(_car);
        Frames(5);
        // At 0 he climbs out; at 15 the car is too fast for that, and he is thrown. Both ways must
        // be broken off cleanly when he is seated again.
        _car.Car.Body.Velocity = new(0, 0, -speed);
        Frames(2);
        _driver.ForceGetOut();
        Frames(30);
        // It may be just now that this is noted.
        _driver.Get<PlayerSaveDataHandler>()!.SaveData();
        Frames(60);
        _car.Object.Destroy();
        Frames(20);
        _driver.GetIn(_car);
        Frames(90);
        Assert.Equal("In Car", Hero.Object.GetInChildren<Animator>()!.State());
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.8f)]
    [InlineData(1.3f)]
    [InlineData(4f)]
    public void A_car_that_vanishes_leaves_him_on_his_feet(float seconds)
    {
        Interact();
        // The times fall into different stages: after 0.3 seconds, or 18 frames, he still walks,
        // and after 4 seconds he sits.
        Frames((int)(seconds * 60));
        _car.Object.Destroy();
        Frames(90);
        AssertFree();
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1f)]
    [InlineData(4f)]
    public void Knocked_down_on_the_way_in_he_gets_up_and_is_free(float seconds)
    {
        Interact();
        Frames((int)(seconds * 60));
        Hero.Tumble(new(-3, 2, 0));
        Frames(600);
        AssertFree();
        // The car must forget him too: a driver or another tag left behind would make it look
        // taken.
        Assert.Null(_car.driver);
        Assert.Equal("Car", _car.Object.Tag);
    }

    [Fact]
    public void He_gets_out_on_the_free_side_and_not_into_a_wall()
    {
        Assert.True(_driver.GetIn(_car));
        // The wall covers x from 0.7 to 1.1 and the car stands at 2.4, so its left side is blocked
        // and he has to come out on the right.
        Wall(new(0.9f, 1, 0), new(0.4f, 3, 8));
        Frames(70);
        Interact();
        Frames(120);
        AssertFree();
        Assert.True(Hero.Transform.Position.X > _car.Transform.Position.X + 0.8f);
    }

    [Fact]
    public void Nobody_gets_out_of_a_fast_car_unless_he_is_thrown()
    {
        _driver.GetIn(_car);
        Frames(5);
        _car.Car.Body.Velocity = new(0, 0, -15);
        Frames(2);
        // GetOut refuses at 15 metres a second. ForceGetOut doesn't, but then he tumbles instead
        // of climbing out.
        Assert.False(_driver.GetOut());
        Assert.True(_driver.ForceGetOut());
        Assert.Equal(Hero.States.Tumbling, Hero.CurrentState);
        Frames(700);
        AssertFree();
    }

    [Fact]
    public void Without_strength_the_car_stops_and_he_gets_out()
    {
        var button = new SceneObject("button").Add(new EnterExitStateButtonHandler());
        _driver.GetIn(_car);
        _car.Car.Body.Velocity = new(0, 0, -12);
        button.SetEnergyState(0);
        Frames(10);
        Assert.False(_car.Car.move);
        // Strength that returns before he is out must let the car go on with him still at the
        // wheel.
        button.SetEnergyState(5);
        Frames(5);
        Assert.True(_car.Car.move);
        Assert.Equal(_car, _driver.inVehicle);

        button.SetEnergyState(0);
        // The long wait covers the car rolling to a stop and his climbing out. Afterwards the car
        // must be able to move again for its next driver.
        Frames(900);
        AssertFree();
        Assert.True(_car.Car.move);
    }

    [Theory, InlineData(-0.5f), InlineData(-1.5f)]
    public void Nobody_gets_out_into_the_sea(float height)
    {
        // This static hook says where a lost car is put back: here on a road at z = 40. It is
        // cleared at the end so that it doesn't reach other tests.
        CarRecovery.NearestRoad = static (_, _) => (new(0, 0.1f, 40), 0);
        _driver.GetIn(_car);
        Frames(60);
        // At x = 600 the car is far beyond the floor, in the water. He can't get out there, but
        // can after 200 frames, when the car has been brought back.
        _car.Car.Body.Place(new(600, height, 0), Quaternion.Identity);
        Frames(5);
        Assert.False(_driver.GetOut());
        Frames(200);
        Assert.True(_driver.GetOut());
        CarRecovery.NearestRoad = null;
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(0, 3)]
    public void Whoever_leaves_while_his_car_flies_or_tumbles_finds_it_where_it_last_stood(float height, float roll)
    {
        _driver.GetIn(_car);
        Frames(60);
        var (notes, stood) = (_driver.Get<PlayerSaveDataHandler>()!, _car.Transform.Position);
        notes.SaveData();
        // Either the car hangs 2 above the ground, or it is rolled by 3 radians, almost onto its
        // roof. The second save must keep the earlier place instead of this one.
        _car.Car.Body.Place(new(9, height, 9), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, roll));
        Frames(3);
        notes.SaveData();
        Assert.InRange(Vector3.Distance(stood, _car.Entity.Data.position), 0, 0.1f);
    }

    [Fact]
    public void Who_falls_out_of_the_world_comes_back()
    {
        var stood = Hero.Transform.Position;
        _driver.GetIn(_car);
        Frames(60);
        // A kinematic body is not moved by gravity or pushes, so the car sinks just as the loop
        // places it: 0.02 a frame, down to -1.78.
        _car.Car.Body.IsKinematic = true;
        _car.Car.Body.Place(new(600, 0, 0), Quaternion.Identity);
        Frames(5);
        Interact();
        for (var frame = 0; frame < 90; frame++)
        {
            _car.Car.Body.Place(new(600, -0.02f * frame, 0), Quaternion.Identity);
            Frames(1);
            // Where he is may be noted at any moment of his climb.
            _driver.Get<PlayerSaveDataHandler>()!.SaveData();
        }
        _car.Object.Destroy();
        Frames(60 * 6);
        // The game was saved in each frame of the sinking. He comes back near his start only if
        // none of those saves replaced his last good place.
        Assert.InRange(Vector3.Distance(stood, Hero.Transform.Position), 0, 1);
    }

    [Fact]
    public void The_sea_brings_a_fast_car_gently_to_rest()
    {
        CarRecovery.NearestRoad = static (_, _) => (new(0, 0.1f, 40), 0);
        var car = _car.Car.Body;
        car.Place(new(600, 0.2f, 0), Quaternion.Identity);
        car.Velocity = new(0, -6, -30);
        var hardest = 0f;
        for (var frame = 0; frame < 80; frame++)
        {
            var before = car.Velocity;
            Frames(1);
            // The largest change of speed within one frame is kept. Looking only at the end would
            // miss a hard blow on the water.
            hardest = MathF.Max(hardest, Vector3.Distance(before, car.Velocity));
        }
        Assert.InRange(hardest, 0, 3);
        Assert.InRange(car.Velocity.Length(), 0, 8);
        // It is still seen above the water.
        Assert.InRange(car.Position.Y, -1.4f, 0);
        Frames(120);
        // The car drove towards negative z, so only being put back on the road can bring it to
        // between 30 and 50.
        Assert.InRange(car.Position.Z, 30, 50);
        CarRecovery.NearestRoad = null;
    }

    [Fact]
    public void A_car_that_drives_into_him_throws_him_down()
    {
        var other = Car(new(0, 0, 14));
        other.Car.SetExternalControl(true);
        other.Car.SetEngine(true);
        Frames(5);
        // The other car starts 14 away, so at 12 metres a second it reaches him within about 70 of
        // the 90 frames.
        other.Car.Body.Velocity = new(0, 0, -12);
        Frames(90);
        Assert.Equal(Hero.States.Tumbling, Hero.CurrentState);
        Frames(700);
        // Perhaps on top of the bonnet that threw him.
        AssertFree(highest: 1.6f);
    }

    [Fact]
    public void Nobody_sees_a_parked_car_become_a_real_one()
    {
        var parked = FakeCarDataHandler.Build(_car);
        Frames(120);
        var stood = _car.Transform.Position;
        parked.ShowFake();
        Frames(10);
        Assert.False(_car.Object.ActiveInHierarchy);
        Assert.Equal(stood, parked.Transform.Position);
        parked.HideFake();
        // Each frame is checked, because a car that drops and springs back would look right again
        // at the end.
        for (var i = 0; i < 60; i++)
        {
            Frames(1);
            Assert.True(Vector3.Distance(stood, _car.Transform.Position) < 0.015f, $"It jumps by {Vector3.Distance(stood, _car.Transform.Position)} m after {i} frames.");
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_happens_in_any_order_he_ends_on_his_feet_or_at_the_wheel(int seed)
    {
        // A fixed seed gives the same events and pauses each time, so a failing run can be
        // repeated.
        var chance = new Random(seed);
        Action[] events =
        [
            Interact, Interact, Interact,
            () => _driver.Input.FEED_Jump(), () => _driver.Input.FEED_Dash(), () => _driver.Input.FEED_FallFlat(),
            () => Hero.Tumble(new(chance.Next(-6, 6), 3, chance.Next(-6, 6))),
            () => Hero.TransitionToState(Hero.States.KnockedOut),
            () => _driver.ForceGetOut(),
            () => _driver.GetIn(_car),
            () => _car.Car.Body.Velocity = new(0, 0, chance.Next(-12, 12)),
        ];
        for (var i = 0; i < 60; i++)
        {
            events[chance.Next(events.Length)]();
            Frames(chance.Next(1, 90));
        }
        Frames(900);
        // Two ends are right: on foot, perhaps on top of a car, or seated with car, driver and
        // state agreeing. Anything between means that he got stuck.
        if (_driver.inVehicle is null) AssertFree(highest: 1.7f);
        else Assert.True(_car.Car.canControl && _car.driver == _driver && Hero.CurrentState == Hero.States.InCar);
    }

    [Theory]
    [InlineData(false, 7f, 8.6f)]
    [InlineData(true, 3f, 4.6f)]
    public void Running_he_dives_ahead_but_never_into_a_wall(bool wallAhead, float least, float most)
    {
        if (wallAhead) Wall(new(0, 1, -5.5f), new(4, 2, 0.4f));
        var start = Hero.Transform.Position;
        PlayerActions.Move.Up.Positive.ScreenValue = 1;
        Frames(36);
        PlayerActions.FallFlat.ScreenValue = 1;
        Frames(2);
        // The button is held for two frames only, and walking ends with it, so the distance
        // covered comes from the run before and the dive.
        PlayerActions.Move.Up.Positive.ScreenValue = PlayerActions.FallFlat.ScreenValue = 0;
        Frames(3);
        Assert.Equal(wallAhead ? Hero.States.Fallflat : Hero.States.Leap, Hero.CurrentState);
        Frames(300);
        AssertFree();
        // The wall's near face is 5.3 ahead, so a path of at most 4.6 ends before it. In the open
        // he gets at least 7.
        Assert.InRange(Vector3.Distance(start, Hero.Transform.Position), least, most);
    }

    [Fact]
    public void Only_walking_counts_as_walking()
    {
        var diary = new SceneObject("diary");
        diary.Add<AnalyticsGameTimerManager>();
        diary.Add<AnalyticsCharacterTimer>();
        var walked = 0f;
        AnalyticsGameTimerManager.OnAddTimerPlayerAloneStatistics += seconds => walked += seconds;
        Frames(60);
        Assert.Equal(0, walked);
        PlayerActions.Move.Up.Positive.ScreenValue = 1;
        Frames(60);
        // He still pushes forward during the pause. Of the three seconds, only the middle one may
        // count: not the one standing, nor the one paused.
        TimeControl.Pause.Take(this);
        Frames(60);
        TimeControl.Pause.Release(this);
        PlayerActions.Move.Up.Positive.ScreenValue = 0;
        Assert.InRange(walked, 0.8f, 1);
    }

    private static EnterExitVehicle Car(Vector3 place)
    {
        var car = CarFactory.Build(Cars.Corniche, place).Get<EnterExitVehicle>()!;
        car.Entity.isOwned = true;
        return car;
    }

    private static void Interact() => EnterExitManager.Instance.Interact();

    /// <summary>
    /// The limit is how high his feet may be. The default means the ground; tests in which he may
    /// land on a car allow more.
    /// </summary>
    private void AssertFree(float highest = 0.1f)
    {
        Assert.Null(_driver.inVehicle);
        Assert.True(_driver.Input.CanControl);
        Assert.Equal(Hero.States.Idle, Hero.CurrentState);
        Assert.True(Hero.Motor.IsOnStableGround);
        Assert.InRange(Hero.Transform.Position.Y, -0.05f, highest);
    }
}

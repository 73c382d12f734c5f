/*
 * Tests what a car does to things and people around it: props that fall, fly apart and stand
 * again, and townspeople who leap aside, stay at work or are knocked over. The constructor lays a
 * flat square, empties the traffic and leaves _things ready to put up props. Drive then builds the
 * car in _car and gives it a speed towards negative Z, so props and people must be in place before
 * it is called with a speed. Market tests get their workers from OpenMarket, and LeapsWhileDriving
 * counts leaps during one drive.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.City;

/// <summary>An empty square on which a car drives north along x = 0.</summary>
public class StreetTests : GameTest
{
    /// <summary>
    /// Height of the top of the square: the slab is 1 m thick and centred half a metre lower.
    /// Whatever is put on the square has to use it.
    /// </summary>
    private const float Ground = 3;

    private readonly DestructibleCheckController _things;
    private RaceCarPhysics _car = null!;

    public StreetTests()
    {
        new SceneObject("square").At(new(0, Ground - 0.5f, 0)).Add(new BoxCollider { Size = new(600, 1, 600), Surface = Surface.Asphalt });
        new SceneObject("eye").At(new(0, 9, 16)).Add(new VirtualCamera());
        // The only street runs along z = 80, far from the stretch around z = 0 where the tests
        // take place.
        var plan = new CityPlan(new Layout { Name = "square", Bounds = (-100, -100, 100, 100), Roads = [new("street", RoadKind.Street, new(-90, 80), new(90, 80))] });
        _things = DestructibleCheckController.Build(Scenes.Active);
        TrafficController.Furnish(plan, Scenes.Active);
        Frames(1);
        // The list is copied first, so that disabling a car may change it meanwhile. The disabled
        // ones are then dropped too, which leaves no traffic car to get in the way.
        TrafficController.Instance!.vehicles.ToList().ForEach(TrafficController.Instance.SetDisableCar);
        TrafficController.Instance.disabledCars.Clear();
    }

    /// <summary>
    /// Builds the car at the given Z and lets it settle for 15 frames before it gets its speed in
    /// one go. No throttle is set here, so the car merely coasts. With zero speed and zero seconds
    /// it only puts a settled car on the square.
    /// </summary>
    private void Drive(float metresASecond, float seconds, float from = 12)
    {
        _car = CarFactory.Build(Cars.Falcon, new(0, Ground, from));
        _car.SetEngine(true);
        _car.SetCanControl(true);
        Frames(15);
        _car.Body.Velocity = _car.Transform.Forward * metresASecond;
        Frames((int)(seconds * 60));
    }

    [Theory]
    [InlineData("lamp_street", 3, false)]
    [InlineData("lamp_street", 14, true)]
    [InlineData("pot_flowers", 3, true)]
    [InlineData("stall_fruit", 7, false)]
    [InlineData("stall_fruit", 20, true)]
    public void Things_fall_only_when_hit_hard_enough_and_stand_again_later(string part, float speed, bool falls)
    {
        var thing = _things.PutUp(new Prop(part, new(0, Ground, 4), 0));
        var home = thing.Look.Pose;
        // A slow car starts nearer: at 3 m/s it covers at most 7.5 m in 2.5 s, and from z = 12 the
        // thing is 8 m away.
        Drive(speed, seconds: 2.5f, from: speed < 5 ? 8 : 12);
        Assert.Equal(falls, thing.Real!.IsHit());
        if (!falls)
        {
            // The car comes from larger Z, so a centre still beyond 4 means that the standing
            // thing held it back.
            Assert.True(_car.Transform.Position.Z > 4, "the car drove through it");
            return;
        }
        // What falls must let the car pass, but at 3 m/s the car may come to rest against it.
        Assert.True(_car.Transform.Position.Z < 4 || speed < 5, "it stopped the car");
        Assert.NotEqual(home.Translation, thing.Look.Pose.Translation);
        _car.Object.Destroy();
        // The car is removed first so that the place is free, then 28 seconds go by for the thing
        // to stand up again.
        Frames(60 * 28);
        Assert.True(Vector3.Distance(home.Translation, thing.Look.Pose.Translation) < 0.01f);
        // Real may be null by now, which is as good as a body that hasn't been hit.
        Assert.True(thing.Real?.IsHit() != true);
    }

    [Fact]
    public void What_only_stood_together_flies_apart_and_stands_together_again()
    {
        var barrels = _things.PutUp(new Prop("barrels", new(0, Ground, 4), 0));
        Drive(14, seconds: 2.5f);
        // The places are computed at once, as the pieces won't exist later. The middle of each
        // piece's bounds is taken, not its origin, which needn't lie within the piece.
        var places = Barrels().Select(static one => one.Transform.ToWorld(one.Model.Bounds.Centre)).ToArray();
        Assert.Equal(3, places.Length);
        // While the three loose barrels lie about, the look of the whole group has to be hidden,
        // or they would be seen twice.
        Assert.False(barrels.Look.Visible);
        Assert.True(places.Max(one => Vector3.Distance(one, places[0])) > 1.5f, string.Join(", ", places));
        _car.Object.Destroy();
        Frames(60 * 28);
        Assert.Empty(Barrels());
        Assert.True(barrels.Look.Visible);

        static IEnumerable<ModelRenderer> Barrels() => Scenes.FindAll<ModelRenderer>().Where(static one => one.Object.Name == "barrels");
    }

    /// <summary>He drives, or somebody else does, as the police.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Only_what_the_player_breaks_counts(bool drives)
    {
        var (things, panes) = (0, 0);
        DestructibleEntityController.OnDestroyedStatistics += () => things++;
        BreakableGlass.OnBroken += () => panes++;
        var thing = _things.PutUp(new Prop("stall_fruit", new(0, Ground, 4), 0));
        new SceneObject("pane").At(new(0, Ground, -4)).Add(new BreakableGlass());
        Drive(0, seconds: 0);
        // Control is set after Drive, which always gives it to the player. Both cases then hit at
        // the same 20 m/s.
        _car.SetCanControl(drives);
        _car.Body.Velocity = _car.Transform.Forward * 20;
        Frames(90);
        Assert.True(thing.Real!.IsHit());
        Assert.Empty(BreakableGlass.Whole);
        // Stall and pane break in both cases, as checked above; just the counting depends on who
        // has control.
        Assert.Equal(drives ? (1, 1) : (0, 0), (things, panes));
    }

    [Fact]
    public void Nothing_rides_along_on_a_roof()
    {
        PhysicsWorld.Layers.Set(GameLayers.Vehicle, GameLayers.Furniture, false);
        var lamp = _things.PutUp(new Prop("lamp_street", new(3, Ground, 0), 0));
        Drive(0, seconds: 0);
        lamp.Real!.KnockOver(default, Vector3.Zero);
        // The body is fetched once the lamp has been knocked over. The quarter turn about X then
        // lays the post level along the roof, pointing to positive Z, the rear of the car.
        var body = lamp.Real.Get<Rigidbody>()!;
        // Its post hooks behind the car.
        body.Place(_car.Transform.Position + new Vector3(0, 1.7f, -2), Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2));
        // So gently that nothing slides off.
        for (var i = 0; i < 400; i++)
        {
            // Speed grows by 0.06 m/s a frame, or 3.6 m/s², and stays at 10 m/s from frame 167 on.
            // The car ends up some 50 m away, so a lamp left behind is easily more than 15 m off.
            _car.Body.Velocity = -Vector3.UnitZ * MathF.Min(10, i * 0.06f);
            Frames(1);
        }
        // The layer table is static, so it is put back before the assertion can throw.
        PhysicsWorld.Layers.Set(GameLayers.Vehicle, GameLayers.Furniture, true);
        Assert.True(Vector3.Distance(lamp.Real.Transform.Position, _car.Transform.Position) > 15, $"{lamp.Real.Transform.Position} is still at the car at {_car.Transform.Position}");
    }

    /// <summary>
    /// Counts how often anybody enters the leaping state during 1.6 seconds of driving. People must
    /// stand in place before the call. At 12 m/s the car's centre comes from z = 12 to about -7,
    /// just short of people at z = -8.
    /// </summary>
    private int LeapsWhileDriving(float speed)
    {
        var leaps = 0;
        NPC_Controller.OnNPCStateChanged += Count;
        Drive(speed, seconds: 1.6f);
        NPC_Controller.OnNPCStateChanged -= Count;
        return leaps;

        void Count(NPC_Controller sender, NPC_StateBase? old, NPC_StateBase? now) => leaps += now is NPC_State_CarAvoid ? 1 : 0;
    }

    /// <summary>
    /// Furnishes the scene with pedestrians on a plan of its own and returns their PeopleAtWork,
    /// which is looked up after one frame. Workers appear only for the props a test invites.
    /// </summary>
    private PeopleAtWork OpenMarket()
    {
        var plan = new CityPlan(new Layout { Name = "market", Bounds = (-100, -100, 100, 100), Roads = [new("street", RoadKind.Street, new(-90, 80), new(90, 80))] });
        Pedestrians.Furnish(plan, Scenes.Active);
        Frames(1);
        return Scenes.FindFirst<PeopleAtWork>()!;
    }

    [Theory]
    [InlineData(0.4f, 12, 1)]
    [InlineData(-0.4f, 12, -1)]
    [InlineData(0.4f, 5, 0)]
    [InlineData(4, 12, 0)]
    public void People_leap_to_their_own_side_of_a_fast_car(float x, float speed, int side)
    {
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        person.Transform.Place(new(x, Ground, -8), Quaternion.Identity);
        var leaps = LeapsWhileDriving(speed);
        Assert.Equal(side != 0, leaps > 0);
        // Multiplying by side makes a leap to the right side positive for both signs: from -0.4 to
        // -1.8 with side -1 gives 1.4, which is enough.
        if (side != 0) Assert.True((person.Transform.Position.X - x) * side > 1.2f, $"leapt from {x} to {person.Transform.Position.X:0.0}");
        Assert.NotEqual(person.States.Fallen, person.CurrentState);
    }

    [Fact]
    public void Nobody_walks_on_before_a_car_that_pushes_him_along()
    {
        Drive(0, seconds: 0);
        // A kinematic body isn't slowed by what it pushes, so the car's advance is set by the loop
        // alone.
        _car.Body.IsKinematic = true;
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        // Half the car's length and 0.4 m more puts him just before the bumper.
        person.Transform.Place(_car.Transform.Position + _car.Transform.Forward * (_car.Get<CarModel>()!.Shape.Size.Z / 2 + 0.4f), Quaternion.Identity);
        var falls = false;
        // The speed rises by 0.05 m/s a frame, so he has two seconds to fall before it reaches 6
        // m/s.
        for (var speed = 0f; speed < 6 && !falls; speed += 0.05f)
        {
            _car.Transform.Position += _car.Transform.Forward * (speed * Clock.StepTime);
            Frames(1);
            falls = person.CurrentState == person.States.Fallen;
        }
        Assert.True(falls);
    }

    [Theory]
    [InlineData(0.5f, 12, false)]
    [InlineData(5, 12, true)]
    [InlineData(0.5f, 0, true)]
    public void A_seller_stays_at_his_stall_until_a_fast_car_comes(float x, float speed, bool stays)
    {
        OpenMarket().Invite("beach_kiosk", new Prop("beach_kiosk", new(x, Ground, -8), 0));
        Frames(12);
        var leaps = LeapsWhileDriving(speed);
        Assert.Equal(stays, leaps == 0);
    }

    [Fact]
    public void People_leave_a_bench_that_is_knocked_over()
    {
        var bench = new Prop("table_set", new(3, Ground, 4), 0);
        var people = OpenMarket();
        for (var i = 0; i < 5; i++) people.Invite(bench.Part, bench);
        var thing = _things.PutUp(bench);
        Drive(0, seconds: 0.5f);
        // Without this the check of all people below would pass on an empty list.
        Assert.NotEmpty(people.Near);
        thing.Real!.DestructBySlingshot(Vector3.UnitX);
        Assert.All(people.Near, static somebody => Assert.False(somebody.IsThere));
        // A camera of higher priority, about 35 m from the table instead of 14, takes the view
        // away while things are put right.
        new SceneObject("eye elsewhere").At(new(0, 9, -30)).Add(new VirtualCamera { Priority = 99 });
        Frames(60 * 40);
        Assert.True(thing.Real?.IsHit() != true);
        Assert.Contains(people.Near, static somebody => somebody.IsThere);
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(-0.1f, -0.1f, false)]
    [InlineData(-0.1f, 0.5f, true)]
    [InlineData(0.5f, -0.1f, true)]
    public void A_car_is_put_beside_somebody_who_is_too_far_away_to_be_touched(float besideCorner, float beyondCorner, bool fits)
    {
        var kiosk = new Prop("beach_kiosk", new(0, Ground, -70), 0);
        var market = OpenMarket();
        market.Invite(kiosk.Part, kiosk);
        var (seller, shape) = (PersonAtWork.PlaceAt(kiosk, Regulars.All[kiosk.Part][0]), Cars.Falcon.Shape);
        // The car is placed so that the seller lies at this offset from its centre. At -0.1 on
        // both axes he is just inside a corner of the body; 0.5 m clear on a single axis is enough
        // to fit.
        var corner = besideCorner == 0 ? Vector3.Zero : new(shape.BodyMax.X + besideCorner, 0, shape.BodyMax.Z + beyondCorner);
        Assert.Equal(fits, Room.ForCar(shape, market.Plan.OnGround(seller.X, seller.Z) - corner, Quaternion.Identity));
    }

    [Fact]
    public void Nobody_stands_in_a_car_that_came_while_the_player_was_elsewhere()
    {
        var kiosk = new Prop("beach_kiosk", new(0, Ground, -70), 0);
        var market = OpenMarket();
        market.Invite(kiosk.Part, kiosk);
        var seller = PersonAtWork.PlaceAt(kiosk, Regulars.All[kiosk.Part][0]);
        // The car is put right where the seller belongs while the camera is still some 80 m away;
        // then the view moves to within about 10 m, and he must not appear inside it.
        CarFactory.Build(Cars.Falcon, market.Plan.OnGround(seller.X, seller.Z));
        Frames(12);
        new SceneObject("eye elsewhere").At(new(0, 9, -62)).Add(new VirtualCamera { Priority = 99 });
        Frames(30);
        Assert.False(market.Near.Single().IsThere);
    }
}

/*
 * Drives cars over flat ground, kerbs, slopes and walls and checks that they stay easy to handle.
 * Most tests take a car from Driven, set its inputs directly and let Seconds pass. Those about
 * keys hand the car over with SetExternalControl(false) and SetCanControl(true) and feed a
 * ScriptedInput through the window, which they must remove again because the window is shared. The
 * limits are wide where cars differ and narrow where the behaviour must be exact.
 */
using Engine.Input;
using Engine.Physics;
using Game;
using Game.Content;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public class DrivingTests : CarTest
{
    [Theory, MemberData(nameof(AllCars))]
    public void Gets_going_stops_and_reverses(string name)
    {
        var car = Driven(name);
        car.throttleInput = 1;
        Seconds(5);
        Assert.InRange(car.speed, 50, 160);
        // 30 seconds in all, after which the car must be within a tenth of its top speed and not
        // more than 4 above it.
        Seconds(25);
        Assert.InRange(car.speed, car.maxspeed * 0.9f, car.maxspeed + 4);

        (car.throttleInput, car.brakeInput) = (0, 1);
        var from = car.Transform.Position;
        // The brake is held only while the car still rolls forward faster than 1, and the check
        // comes before each step.
        Seconds(6, () => car.brakeInput = car.Along > 1 ? 1 : 0);
        Assert.InRange(Vector3.Distance(from, car.Transform.Position), 10, 170);
        Assert.True(car.speed < 5);

        // Set by hand, since the test holds the pedals itself: in this gear the throttle drives
        // the car backwards.
        car.Gearbox.GearShiftTo(-1);
        (car.throttleInput, car.brakeInput) = (1, 0);
        Seconds(2);
        Assert.True(car.Along < -3, $"{car.Along}");
    }

    [Fact]
    public void The_brake_key_reverses_and_the_throttle_key_goes_forward_again()
    {
        var keys = new ScriptedInput();
        GameWindow.Input.AddSource(keys);
        var car = Driven(Cars.Corniche, 50);
        // From here on the car listens to the keys and not to inputs set by the test.
        car.SetExternalControl(false);
        car.SetCanControl(true);
        var shifts = 0;
        car.Gearbox.Shifting += () => shifts++;
        // Long enough to brake from 50 km/h to a stop and then to reverse with the same key.
        Hold(Control.S, 5);
        Assert.True(car.Along < -5 && car.direction == -1, $"{car.Along} {car.direction} {car.throttleInput} {car.brakeInput} {car.handbrakeInput} {car.Gearbox.changingGear} {shifts} {car.canControl}");
        Hold(Control.W, 4);
        Assert.True(car.Along > 5 && car.direction == 1, $"{car.Along}");
        // One shift into reverse and one out of it are the least possible; more than 6 would mean
        // that the gearbox can't make up its mind.
        Assert.InRange(shifts, 2, 6);
        keys.ReleaseAll();
        GameWindow.Input.RemoveSource(keys);
        // Nothing stays pressed for the tests that follow.
        GameWindow.Input.Update(0);

        void Hold(Control key, float seconds)
        {
            keys.Hold(key, seconds);
            // Two steps a frame, as on a slow machine.
            for (var i = 0; i < seconds * 30; i++)
            {
                GameWindow.Input.Update(1 / 30f);
                GameLoop.Advance(1 / 30f);
            }
        }
    }

    /// <summary>A fast screen makes no better driver, and no picture passes before the car obeys.</summary>
    [Fact]
    public void The_same_keys_drive_the_same_way_at_any_frame_rate()
    {
        var ways = new[] { 1 / 20f, 1 / 30f, 1 / 60f }.Select(Drive).ToArray();
        Assert.All(ways, way => Assert.InRange(Vector3.Distance(ways[0], way), 0, 0.05f));

        static Vector3 Drive(float frame)
        {
            var car = Driven("Corniche", 50, new(0, 0, 0));
            car.SetExternalControl(false);
            car.SetCanControl(true);
            var keys = new ScriptedInput();
            GameWindow.Input.AddSource(keys);
            // The times end just short of a whole frame. At 0.5 exactly, rounding could give one
            // frame rate a frame more of the key than another.
            keys.Hold(Control.W, 2.999f);
            foreach (var bend in (Control[])[Control.D, Control.A, Control.D])
            {
                keys.Hold(bend, 0.499f);
                // One second for each bend, that is 20, 30 or 60 frames, so each drive lasts three
                // seconds and ends at the same moment.
                for (var i = 0; i < MathF.Round(1 / frame); i++)
                {
                    GameWindow.Input.Update(frame);
                    GameLoop.Advance(frame);
                }
            }
            GameWindow.Input.RemoveSource(keys);
            GameWindow.Input.Update(frame);
            car.SetCanControl(false);
            var end = car.Transform.Position;
            // The car has to be gone before the next drive starts from the same spot.
            car.Object.Destroy();
            GameLoop.Advance(Clock.StepTime);
            return end;
        }
    }

    /// <summary>A beginner throws the wheel from one side to the other at any speed.</summary>
    [Theory, MemberData(nameof(AllCars))]
    public void Wild_steering_neither_spins_nor_tips_a_car(string name)
    {
        var car = Driven(name, 300);
        // Replaces the 300 km/h from above by the car's own top speed, whatever that is.
        car.Body.Velocity = car.Transform.Forward * (car.maxspeed / 3.6f);
        float widest = 0, tilt = 1;
        for (var turn = 0; turn < 6; turn++)
        {
            car.throttleInput = 1;
            // Runs through -1, 0 and 1 twice, so the fourth turn goes straight from full lock on
            // one side to the other.
            var key = turn % 3 - 1;
            Seconds(1.1f, () =>
            {
                // The key goes through the same steering aid again and again, with the last
                // steering as its start, so the wheel follows the key gradually.
                car.steerInput = car.Steering.Follow(car.steerInput, key, car.Along, Clock.StepTime);
                // The worst moment counts and not the last, so both extremes are kept over all
                // steps.
                widest = MathF.Max(widest, MathF.Abs(car.Drift.Angle));
                tilt = MathF.Min(tilt, car.Transform.Up.Y);
            });
        }
        Assert.True(widest < Rotations.Radians(16), $"slid to {Rotations.Degrees(widest)} degrees");
        // 0.94 is the cosine of about 20 degrees.
        Assert.True(tilt > 0.94f, $"tipped to {tilt}");
        Assert.True(car.speed > 50);
    }

    [Theory]
    [InlineData("Corniche", 60)]
    [InlineData("Thunder", 60)]
    [InlineData("Thunder", 130)]
    [InlineData("Mirage", 170)]
    [InlineData("Sultana", 90)]
    public void The_handbrake_brings_a_slide_that_ends_when_the_driver_lets_go(string name, float kmh)
    {
        var car = Driven(name, kmh);
        (car.throttleInput, car.steerInput, car.handbrakeInput) = (1, 1, 1);
        Seconds(0.6f);
        Assert.True(car.driftingNow);
        car.handbrakeInput = 0;
        // The slide has to outlast the handbrake: steering and throttle alone keep it between 12
        // and 60 degrees at each step.
        Seconds(0.5f, () => Assert.InRange(Rotations.Degrees(car.Drift.Angle), 12, 60));
        Assert.True(car.speed > kmh * 0.7f, "a slide must not cost all speed");

        // Only with the steering let go as well may the car straighten out, and it has 1.2 seconds
        // for that.
        car.steerInput = 0;
        Seconds(1.2f);
        Assert.False(car.driftingNow);
        Assert.InRange(Rotations.Degrees(car.Drift.Angle), -3, 3);
    }

    [Theory]
    [InlineData("Minnow")]
    [InlineData("DuneFox")]
    [InlineData("Mirage")]
    [InlineData("Titan")]
    public void Kerbs_and_bumps_leave_it_on_its_wheels(string name)
    {
        // Begins at X = 4 and rises to 0.15, half its height, because its middle lies level with
        // the plain.
        Block("pavement", new(104, 0, -300), new(200, 0.3f, 600));
        var car = Driven(name, 90);
        // Turned about 20 degrees to the right, towards the kerb. Place doesn't redirect the
        // speed, so that is set along the new direction next.
        car.Body.Place(car.Transform.Position, Rotations.Yaw(-0.35f));
        car.Body.Velocity = car.Transform.Forward * 25;
        car.throttleInput = 1;
        Seconds(3, () => Assert.True(car.Transform.Up.Y > 0.85f, $"{car.Transform.Up}"));
        // X above 6 proves that the car really climbed the kerb and was not just turned away by
        // it.
        Assert.True(car.Transform.Position.X > 6 && car.speed > 60);
    }

    [Fact]
    public void A_wall_turns_a_grazing_car_instead_of_holding_it()
    {
        // The near face stands at X = 5, and the car comes at it at about 17 degrees.
        Block("wall", new(6, 2, 0), new(2, 4, 2000), Surface.Stone);
        var car = Driven(Cars.Corniche, 90);
        car.Body.Place(car.Transform.Position, Rotations.Yaw(-0.3f));
        car.Body.Velocity = car.Transform.Forward * 25;
        car.throttleInput = 1;
        Seconds(3);
        // It started at 90 km/h with full throttle, so it may lose some speed to the wall but must
        // not stick to it.
        Assert.True(car.speed > 65, $"{car.speed}");
    }

    [Fact]
    public void A_car_thrown_askew_lands_on_its_wheels()
    {
        var car = Driven(Cars.Thunder);
        car.SetExternalControl(false);
        car.SetCanControl(true);
        // 5 up and rolled by about 52 degrees, then thrown upwards and forwards. No key is
        // pressed, so the car has to level out by itself.
        car.Body.Place(new(0, 5, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.9f));
        car.Body.Velocity = new(0, 5, -30);
        Seconds(3);
        Assert.True(car.isGrounded && car.Transform.Up.Y > 0.98f, $"{car.Transform.Up}");
    }

    [Fact]
    public void An_overturned_car_rights_itself_but_short_tilts_do_not_add_up()
    {
        var car = Driven(Cars.Corniche);
        var onItsRoof = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 3.1f);
        for (var i = 0; i < 3; i++)
        {
            car.Body.Place(new(0, 1.7f, 0), onItsRoof);
            car.Body.Stop();
            // Three times two seconds on the roof make six, more than the 5.5 that suffice below.
            // If the short spells added up, the car would right itself in the third round and fail
            // the check.
            Seconds(2);
            Assert.True(car.Transform.Up.Y < 0.5f);
            // A tenth of a second on its wheels has to be enough to start the count afresh.
            car.Body.Place(new(0, 0.1f, 0), Quaternion.Identity);
            Seconds(0.1f);
        }
        car.Body.Place(new(0, 1.7f, 0), onItsRoof);
        Seconds(5.5f);
        Assert.True(car.isGrounded && car.Transform.Up.Y > 0.99f);
    }

    [Fact]
    public void Nobody_at_the_wheel_means_the_brake_is_on()
    {
        var slope = Block("slope", new(0, 0, 50), new(60, 1, 60));
        slope.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.25f);
        // Built by the factory and not by Driven, so nobody has started the engine or taken
        // control.
        var car = CarFactory.Build(Cars.Errand, new(0, 0.6f, 50));
        car.Body.Place(new(0, 0.55f, 50), slope.Transform.Rotation);
        Seconds(1);
        var stood = car.Transform.Position;
        Seconds(4);
        Assert.True(Vector3.Distance(stood, car.Transform.Position) < 0.05f);

        car.SetExternalControl(true);
        car.SetEngine(true);
        // Now there is a driver and a running engine, but with move off the throttle must have no
        // effect.
        car.move = false;
        car.throttleInput = 1;
        Seconds(2);
        Assert.True(car.speed < 1, "held fast, whatever the pedals say");
    }

    [Theory, InlineData(0.1f), InlineData(-0.1f), InlineData(0.2f)]
    public void Who_waits_on_a_hill_without_a_foot_on_the_brake_does_not_roll_off(float steepness)
    {
        // The angles are about 6 degrees either way and 11 degrees one way, so the car waits both
        // nose up and nose down.
        var hill = Block("hill", new(0, 0, 50), new(60, 1, 200));
        hill.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, steepness);
        var car = Driven(Cars.Corniche.Name);
        car.Body.Place(new(0, 0.55f, 50), hill.Transform.Rotation);
        Seconds(1);
        var stood = car.Transform.Position;
        Seconds(10);
        // The engine runs and no pedal is pressed; something other than the driver has to hold the
        // car for ten seconds.
        Assert.InRange(Vector3.Distance(stood, car.Transform.Position), 0, 0.2f);

        car.throttleInput = 1;
        Seconds(3);
        // The hold must let go as soon as the throttle is pressed.
        Assert.True(car.Along > 3, $"{car.Along}");
    }

    [Fact]
    public void Better_numbers_make_a_better_car()
    {
        var weak = After(new StatsData(0, 0, 0, 0, 0, 2));
        var strong = After(new StatsData(6, 6, 6, 6, 6, 2));
        var half = After(new StatsData(3, 3, 3, 3, 3, 2));
        Assert.True(weak.Speed + 15 < half.Speed && half.Speed + 10 < strong.Speed, $"{weak} {half} {strong}");
        Assert.True(weak.Turned < strong.Turned, $"{weak} {strong}");
        // Values above 6 count as 6. The results must be exactly equal, so this also needs the
        // same drive to give the same numbers each time.
        Assert.Equal(strong, After(new StatsData(9, 9, 9, 9, 9, 2)));

        (float Speed, float Turned) After(StatsData stats)
        {
            var car = Driven(Cars.Falcon);
            car.Get<CarSharedValuesController>()!.SetupStats(stats);
            car.throttleInput = 1;
            Seconds(7);
            var speed = car.speed;
            // All cars turn from the same 25 m/s, so the faster one has no advantage or handicap
            // in the comparison.
            car.Body.Velocity = car.Transform.Forward * 25;
            var yaw = car.Transform.Yaw;
            (car.throttleInput, car.steerInput) = (0, 1);
            Seconds(1);
            // Wrap keeps the difference right when the yaw jumps from one end of its range to the
            // other.
            var turned = MathF.Abs(Rotations.Wrap(car.Transform.Yaw - yaw));
            car.Object.Destroy();
            Frames(2);
            return (speed, turned);
        }
    }

    [Fact]
    public void An_empty_boost_does_nothing_and_a_full_one_is_felt()
    {
        var car = Driven(Cars.Falcon, 80);
        (car.throttleInput, car.boostInput) = (1, 1);
        Seconds(1.5f);
        var boosted = car.speed;
        // The second car starts from the same spot, so the first one must be gone.
        car.Object.Destroy();
        Frames(2);

        car = Driven(Cars.Falcon, 80);
        (car.throttleInput, car.boostInput, car.Booster.nitrous) = (1, 1, 0);
        Seconds(1.5f);
        Assert.False(car.Booster.IsBoosting);
        Assert.True(boosted > car.speed + 12, $"{boosted} {car.speed}");
    }
}

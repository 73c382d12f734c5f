/*
 * Drives a car built by CarRig over roads, slopes and obstacles, and holds its motion against
 * simple physics. Inputs such as Throttle, Steer and Handbrake stay set while frames run, 60 to
 * the second, until a test changes them. Cars head towards -Z, and a positive steer goes left.
 * Where a car starts at speed, its wheels are given the matching spin, so that it rolls instead of
 * skidding from the first frame.
 */
using Engine.Physics;

namespace Tests.Engine.Physics;

public class WheelTests : PhysicsTest
{
    /// <summary>
    /// Starts 100 m behind the origin and stretches the rest of its length towards -Z, with its top
    /// at height 0.
    /// </summary>
    private static SceneObject Road(float length = 4000) =>
        Make("road", new(0, -0.5f, -length / 2 + 100), new BoxCollider { Size = new(800, 1, length), Surface = Surface.Asphalt });

    [Theory]
    [InlineData(600)]
    [InlineData(1400)]
    [InlineData(4500)]
    public void Sits_as_it_was_modelled_whatever_it_weighs(float mass)
    {
        Road();
        var car = CarRig.Build(new(0, 0.3f, 0), mass: mass);
        Frames(180);
        // The same height at 600 as at 4500, so the springs must suit the weight they carry.
        Assert.Equal(0, car.Transform.Position.Y, 2);
        Assert.True(car.Transform.Up.Y > 0.9999f);
        Assert.All(car.Wheels, wheel => Assert.True(wheel.IsGrounded));
        // Together the wheels carry the car's weight. For 1400 that is 13734, give or take 70, or
        // about half a percent.
        Assert.Equal(mass * 9.81f, car.Wheels.Sum(w => w.Load), mass * 0.05f);
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(0, 20)]
    public void A_parked_car_does_not_creep_on_a_slope(float pitch, float roll)
    {
        var road = Floor();
        road.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(0, Rotations.Radians(pitch), Rotations.Radians(roll));
        var car = CarRig.Build(new(0, 0.5f, 0));
        // Placed again to lie parallel to the slope, so that it settles on its four wheels
        // together.
        car.Transform.Place(new(0, 0.4f, 0), road.Transform.Rotation);
        car.Handbrake = 1;
        Frames(120);
        var parked = car.Transform.Position;
        Frames(1200);
        // At most 5 mm in 20 seconds. The car must also fall asleep, and the throttle alone must
        // wake it afterwards.
        Assert.True(Vector3.Distance(parked, car.Transform.Position) < 0.005f, $"crept by {car.Transform.Position - parked}");
        Assert.True(car.Body.IsSleeping);
        car.Handbrake = 0;
        car.Throttle = 1;
        Frames(60);
        Assert.True(car.Speed > 1);
    }

    [Fact]
    public void Pulls_away_brakes_and_reverses()
    {
        Road();
        var car = CarRig.Build(Vector3.Zero);
        Frames(30);
        car.Throttle = 1;
        Frames(60 * 7);
        Assert.InRange(car.Kmh, 90, 200);
        // The speed of the tyre's rim over the speed of the car: 1 is pure rolling, and 2 percent
        // of slip is allowed.
        Assert.InRange(car.Wheels[0].Spin * car.Wheels[0].Radius / car.Speed, 0.98f, 1.02f);
        (car.Throttle, car.Brake) = (0, 1);
        var (from, speed) = (car.Transform.Position, car.Speed);
        Frames(60 * 8);
        // The shortest stop at one g of grip is the speed squared over 2 * 9.81. From 30 m/s that
        // is about 46 m, so 37 to 69 would pass.
        float way = Vector3.Distance(from, car.Transform.Position), ideal = speed * speed / (2 * 9.81f);
        Assert.InRange(way, ideal * 0.8f, ideal * 1.5f);
        Assert.True(car.Kmh < 0.1f);
        (car.Throttle, car.Brake) = (-0.5f, 0);
        Frames(120);
        Assert.True(car.Speed < -2);
        Assert.True(MathF.Abs(car.Transform.Position.X) < 0.5f);
    }

    [Fact]
    public void Steering_left_goes_left_around_the_circle_of_its_wheelbase()
    {
        Floor();
        var car = CarRig.Build(Vector3.Zero);
        car.TopSpeed = 12;
        (car.Throttle, car.Steer) = (0.4f, 0.2f);
        Frames(300);
        // Speed over turning rate gives the radius. A left turn has a positive rate, so turning
        // right would make this negative and fail.
        var radius = car.Speed / car.Body.AngularVelocity.Y;
        // Wheelbase over the tangent of the steering angle, 2.6 / 0.203, is about 12.8. Tyres
        // slip, so the range from 10.9 to 18 leans to the wider side.
        Assert.InRange(radius, 2.6f / MathF.Tan(0.2f) * 0.85f, 2.6f / MathF.Tan(0.2f) * 1.4f);
    }

    [Fact]
    public void At_200_over_bumps_kerbs_and_a_ramp_it_keeps_its_wheels_down()
    {
        Road(6000);
        var random = new Random(7);
        // Sixty bumps 15 m apart from z = -900 on, standing about 4 to 11 cm out of the road, at
        // random places and lengths that the seed keeps the same.
        for (var i = 0; i < 60; i++)
            Wall(new(random.NextSingle() * 6 - 3, 0.02f, -900 - i * 15), new(4, 0.05f + random.NextSingle() * 0.12f, 0.3f + random.NextSingle() * 3));
        // Lies under the right-hand side only, from z = -2000 to -2300 and 15 cm high, so the car
        // runs with one side raised.
        var kerb = Wall(new(1.2f, 0, -2150), new(1.2f, 0.3f, 300));
        kerb.Transform.Rotation = Rotations.Yaw(0.002f);
        var ramp = Wall(new(0, -0.2f, -2600), new(12, 1, 16));
        // Rises towards -Z and ends about 1 m above the road, so the car leaves it in a jump.
        ramp.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Rotations.Radians(5));

        var car = CarRig.Build(Vector3.Zero);
        (car.Throttle, car.TopSpeed) = (1, 62);
        float lowestUp = 1, highest = 0, fastest = 0, wildest = 0;
        for (var step = 0; car.Transform.Position.Z > -3300 && step < 60 * 100; step++)
        {
            // A driver who holds the middle of the road.
            var aim = new Vector3(0, 0, car.Transform.Position.Z - 25 - car.Speed * 0.6f) - car.Transform.Position;
            // Aims at a point on the middle line, 25 m and 0.6 s of travel ahead, so the view
            // reaches further at speed. Wrap keeps the difference of the two angles small where
            // they pass half a turn; the clamp keeps the steering within SafeSteer.
            car.Steer = Math.Clamp(Rotations.Wrap(Rotations.YawOf(aim) - car.Transform.Yaw) * 0.6f, -car.SafeSteer, car.SafeSteer);
            Frames(1);
            // Extremes are gathered after each frame, since a lean or a hop would be gone by the
            // end of the run.
            lowestUp = MathF.Min(lowestUp, car.Transform.Up.Y);
            highest = MathF.Max(highest, car.Transform.Position.Y);
            fastest = MathF.Max(fastest, car.Kmh);
            wildest = MathF.Max(wildest, MathF.Abs(car.Transform.Position.X));
        }
        Assert.True(car.Transform.Position.Z < -3290, $"only got to {car.Transform.Position}");
        Assert.True(fastest > 200, $"{fastest} km/h");
        Assert.True(lowestUp > 0.85f, $"leaned to {lowestUp}");
        Assert.True(wildest < 5, $"strayed by {wildest} m");
        // The lower bound proves that the ramp was taken, as its edge is only 1 m high.
        Assert.InRange(highest, 1.5f, 5);
    }

    [Theory]
    [InlineData(0.05f, 0, 0)]
    [InlineData(0.3f, 0.6f, 10)]
    [InlineData(2, 1.2f, 100)]
    public void A_wall_stops_or_turns_a_car_at_220_and_never_lets_it_through(float thickness, float angle, float speedLeft)
    {
        Floor();
        var wall = Wall(new(0, 2, -40), new(60, 4, thickness));
        wall.Transform.Rotation = Rotations.Yaw(angle);
        var car = CarRig.Build(Vector3.Zero);
        // 62 m/s is about 223 km/h and over 1 m in a frame, some twenty times the thickness of the
        // thinnest wall.
        car.Body.Velocity = new(0, 0, -62);
        foreach (var wheel in car.Wheels) wheel.Spin = 62 / wheel.Radius;
        for (var i = 0; i < 180; i++)
        {
            Frames(1);
            Assert.True(car.Transform.Up.Y > 0.9f && car.Transform.Position.Y < 1);
        }
        // Measured in the wall's own axes, so being on the near side means a positive Z at each
        // angle.
        Assert.True(wall.Transform.ToLocal(car.Transform.Position).Z > 0);
        // The straighter the hit, the less speed may remain: at most 20 km/h head on, but 100 to
        // 188 at an angle of 1.2.
        Assert.InRange(car.Kmh, speedLeft, 20 + angle * 140);
    }

    [Fact]
    public void Full_lock_at_speed_slides_instead_of_tipping_over()
    {
        Road();
        foreach (var steer in (float[])[0.6f, -0.3f])
        {
            // The steer also sets the starting place, 60 or -30, which keeps the second car clear
            // of the first, still in the scene.
            var car = CarRig.Build(new(steer * 100, 0, 0));
            car.Body.Velocity = new(0, 0, -45);
            foreach (var wheel in car.Wheels) wheel.Spin = 45 / wheel.Radius;
            car.Steer = steer;
            for (var i = 0; i < 300; i++)
            {
                Frames(1);
                Assert.True(car.Transform.Up.Y > 0.9f, $"tipped at step {i}: {car.Transform.Up}");
            }
        }
    }

    [Fact]
    public void The_handbrake_and_a_weaker_rear_let_it_drift_and_catch_itself()
    {
        Road();
        var car = CarRig.Build(Vector3.Zero);
        car.Body.Velocity = new(0, 0, -22);
        foreach (var wheel in car.Wheels) wheel.Spin = 22 / wheel.Radius;
        Frames(10);
        (car.Steer, car.Handbrake) = (0.35f, 1);
        float widest = 0;
        for (var i = 0; i < 45; i++)
        {
            Frames(1);
            // The greatest slip is kept, since it comes and goes within these 45 frames.
            // Afterwards, with the wheel straight and the brake off, it must fall below 0.1 again.
            widest = MathF.Max(widest, MathF.Abs(car.Wheels[2].SidewaysSlip));
        }
        Assert.True(widest > 0.35f, $"slid by {widest}");
        (car.Steer, car.Handbrake) = (0, 0);
        Frames(150);
        Assert.True(MathF.Abs(car.Wheels[2].SidewaysSlip) < 0.1f);
    }
}

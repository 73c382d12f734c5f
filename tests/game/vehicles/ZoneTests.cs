/*
 * Checks triggers on the road that change a car's speed: slow zones and boost strips. Zone builds
 * a box trigger 10 wide, and the tests drive cars made by Driven through it or switch it off, then
 * read the speed, the cap or the booster.
 */
using Engine.Physics;
using Game.Content;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public class ZoneTests : CarTest
{
    [Fact]
    public void Overlapping_slow_zones_hold_a_car_until_it_has_left_the_last()
    {
        Zone(-30, 30);
        Zone(-50, 30);
        var car = Driven(Cars.Mirage);
        car.throttleInput = 1;
        var other = Driven("Taxi", at: new(40, 0, 0));
        other.throttleInput = 1;
        float slowest = 999;
        // The zones reach from -15 to -45 and from -35 to -65. Between -45 and -62 the car is thus
        // only in the second, and must still be held. The start value of 999 fails the range if no
        // speed was taken there.
        while (car.Transform.Position.Z > -66)
            Seconds(0.1f, () => slowest = car.Transform.Position.Z is < -45 and > -62 ? MathF.Min(slowest, car.speed) : slowest);
        Assert.InRange(slowest, 12, 24);
        Seconds(2);
        Assert.True(car.speed > 50, "free again");
        Assert.True(other.speed > 50, "never was inside");
    }

    [Fact]
    public void A_zone_that_disappears_lets_go()
    {
        var zone = Zone(0, 30);
        var car = Driven(Cars.Mirage);
        Assert.Equal(20, car.SpeedCap);
        zone.Active = false;
        Frames(2);
        Assert.Equal(car.maxspeed, car.SpeedCap);
    }

    [Fact]
    public void A_strip_boosts_whoever_drives_over_it_once()
    {
        var strip = new SceneObject("strip").At(new(0, 0, -20));
        strip.Add(new BoxCollider { Size = new(3, 1.5f, 4), Center = new(0, 0.75f, 0), IsTrigger = true });
        strip.Add(new BoostTrigger());
        var car = Driven(Cars.Corniche, 60);
        Seconds(1.6f);
        Assert.True(car.Booster.IsBoosting);
        // Three more seconds must end the boost, and the nitrous has to read 100 afterwards.
        Seconds(3);
        Assert.False(car.Booster.IsBoosting);
        Assert.Equal(100, car.Booster.nitrous);
    }

    private static SceneObject Zone(float z, float length)
    {
        var zone = new SceneObject("zone").At(new(0, 0, z));
        zone.Add(new BoxCollider { Size = new(10, 4, length), IsTrigger = true });
        zone.Add(new SlowVehicleZone());
        return zone;
    }
}

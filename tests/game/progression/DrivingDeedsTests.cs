/*
 * Drops and drives a real car in the physics world and listens to the events that report jumps and
 * driving time. Fall sets up the listener, lifts the car and gives it a speed along its own
 * forward direction; the tests then let time run and compare the count.
 */
using Game.Content;
using Game.Diary;
using Game.Progression;
using Game.Vehicles;
using Tests.Game.Vehicles;

namespace Tests.Game.Progression;

public sealed class DrivingDeedsTests : CarTest
{
    private int _jumps;

    /// <summary>Off a ramp, also backwards; or only put back on its wheels.</summary>
    [Theory]
    [InlineData(60, 1)]
    [InlineData(-60, 1)]
    [InlineData(0, 0)]
    public void A_car_that_falls_has_jumped_only_if_it_was_going_somewhere(float kmh, int jumps)
    {
        Fall(from: 4, kmh);
        Seconds(3);
        Assert.Equal(jumps, _jumps);
    }

    [Fact]
    public void Who_is_torn_out_of_his_car_in_the_air_has_not_jumped_when_he_gets_in_again()
    {
        // From 9 up the car is still in the air after one second, which the next check makes sure
        // of. Control is lost there and comes back after the landing, so the fall must not count.
        var car = Fall(from: 9, kmh: 72);
        Seconds(1);
        Assert.True(car.IsAirborne);
        car.SetCanControl(false);
        Seconds(4);
        car.SetCanControl(true);
        Seconds(1);
        Assert.Equal(0, _jumps);
    }

    /// <summary>As in the tank arena and on the drift circuit.</summary>
    [Fact]
    public void Who_sits_at_the_wheel_from_the_start_drives_too()
    {
        var diary = new SceneObject("Deeds");
        diary.Add<AnalyticsGameTimerManager>();
        diary.Add<AnalyticsCarTimer>();
        var driven = 0f;
        AnalyticsGameTimerManager.OnAddTimerCarStatistics += seconds => driven += seconds;
        var car = Driven(Cars.Falcon, 60);
        car.SetCanControl(true);
        Seconds(2);
        // Two seconds at the wheel must be reported as about two, although nobody got in during
        // the test.
        Assert.InRange(driven, 1.8f, 2.1f);
    }

    private RaceCarPhysics Fall(float from, float kmh)
    {
        new SceneObject("Deeds").Add<GameplayAchievementManager>();
        GameplayAchievementManager.OnJumpDone += count => _jumps += count;
        var car = Driven(Cars.Falcon);
        car.SetCanControl(true);
        car.Body.Place(new(0, from, 0), Quaternion.Identity);
        // Turns km/h into m/s: 72 becomes 20. A negative speed sends the car backwards.
        car.Body.Velocity = car.Transform.Forward * (kmh / 3.6f);
        return car;
    }
}

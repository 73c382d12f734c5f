/*
 * Checks how damage reaches an object's health and what a car's health does to the car. The first
 * tests call HealthController directly, the next sends blows through a DamageController, and the
 * last ones crash real cars into walls and into each other. Crash results depend on the
 * simulation, so they are compared with ranges, while direct changes have exact results.
 */
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.Vehicles;

public class HealthTests : CarTest
{
    /// <summary>
    /// The steps are listed out of order on purpose of the check: from 100 a blow of -40 would give
    /// 60 but halts at 75, the nearest step below. From 75, -10 gives 65, and -60 then halts at 50.
    /// Healing by 70 passes 50 and 75 on its way from 25 to 95.
    /// </summary>
    [Fact]
    public void One_blow_goes_no_further_than_the_next_step_but_healing_does()
    {
        var thing = new SceneObject("thing");
        thing.Add(new HealthSteppedProcessor { Steps = [new("bad", 50), new("worst", 25), new("fair", 75)] });
        var health = thing.Add(new HealthController());

        foreach (var (change, left) in new (float, float)[] { (-40, 75), (-10, 65), (-60, 50), (-60, 25), (70, 95), (-90, 75) })
        {
            health.ChangeHealth(change);
            Assert.Equal(left, health.Health);
        }
    }

    /// <summary>
    /// Both events write to one list, so the order counts too: the state is told before the number.
    /// The blow of -10 on a dead thing must add no entry.
    /// </summary>
    [Fact]
    public void Death_is_told_once_and_health_never_falls_below_nothing()
    {
        var health = new SceneObject("thing").Add(new HealthController());
        var told = new List<string>();
        health.OnHealthStateChanged += (old, now) => told.Add($"{old} {now}");
        health.OnHealthChanged += (old, now) => told.Add($"{old} {now}");
        health.ChangeHealth(-130);
        health.ChangeHealth(-10);
        health.ResetHealth();
        Assert.Equal(["Alive Dead", "100 0", "Dead Alive", "0 100"], told);
    }

    private sealed class Tank : Component, IHeavyHitter
    {
        public float DamageFactor => 10;
    }

    /// <summary>
    /// Two blows in a row count as one because of the DamageDelayProcessor; after 1.1 seconds the
    /// next one counts again. A blow of -5 with a share of 0.7 takes 3.5 and leaves 96.5. The
    /// tank's factor of 10 takes 50 even though the share is 0.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 100)]
    [InlineData(false, 0.7f, 96.5f)]
    [InlineData(true, 0, 50)]
    public void Wrecks_are_made_by_tanks_not_by_bumps(bool tank, float shareOfCars, float left)
    {
        var victim = new SceneObject("victim");
        var health = victim.Add(new DestructableVehicleHealthController { ShareOfCars = shareOfCars });
        var hitter = new SceneObject("hitter");
        if (tank) hitter.Add(new Tank());
        hitter.Add(new DamageDelayProcessor());
        var dealer = hitter.Add(new DamageController());
        dealer.Damage(victim, -5);
        dealer.Damage(victim, -5);
        Assert.Equal(left, health.Health, 0.01f);
        Seconds(1.1f);
        dealer.Damage(victim, -5);
        Assert.Equal(100 - 2 * (100 - left), health.Health, 0.01f);
    }

    /// <summary>
    /// The same crash is run twice and only the wall's tag differs: with Edges.Tag the car must
    /// keep its full 100.
    /// </summary>
    [Theory]
    [InlineData("a wall", "", 30, 95)]
    [InlineData("the water's edge", Edges.Tag, 100, 100)]
    public void Nobody_is_hurt_by_a_wall_that_he_does_not_see(string what, string tag, float least, float most)
    {
        Block(what, new(0, 2, -40), new(30, 4, 2), Surface.Stone).Tag = tag;
        var car = Driven(Cars.Corniche, 110);
        car.SetExternalControl(false);
        car.SetCanControl(true);
        Seconds(2);
        Assert.InRange(car.Get<HealthControllerBase>()!.Health, least, most);
    }

    [Fact]
    public void Crashes_wear_the_players_car_and_an_arrest_mends_it()
    {
        Block("wall", new(0, 2, -40), new(30, 4, 2), Surface.Stone);
        var car = Driven(Cars.Corniche, 110);
        car.SetExternalControl(false);
        car.SetCanControl(true);
        var health = car.Get<HealthControllerBase>()!;
        Seconds(2);
        Assert.InRange(health.Health, 30, 95);
        // Even the worst driver gets home.
        for (var i = 0; i < 8; i++)
        {
            car.Body.Place(new(0, 0.1f, 0), Quaternion.Identity);
            car.Body.Velocity = new(0, 0, -45);
            Seconds(1.5f);
        }
        Assert.InRange(health.Health, 1, 30);
        Assert.True(car.canControl);
        Assert.Equal(2, car.Get<CarDamageVisualizer>()!.Smoke);

        // The respawn event alone must restore health and clear the smoke. After that, a blow of
        // -200 stops at 59, whereas OverrideHealth goes straight to 0 and takes the control away.
        CopSystemSharedEvents.RaiseOnPlayerRespawned();
        Assert.Equal(100, health.Health);
        Assert.Equal(0, car.Get<CarDamageVisualizer>()!.Smoke);
        health.ChangeHealth(-200);
        Assert.Equal(59, health.Health);
        health.OverrideHealth(0);
        Assert.False(car.canControl);
    }

    /// <summary>
    /// Both cars are put back before each of the five hits, so that every run meets the parked car
    /// from the same distance at the same speed.
    /// </summary>
    [Fact]
    public void Two_cars_of_the_players_do_not_wreck_each_other()
    {
        var parked = CarFactory.Build(Cars.Corniche, new(0, 0, -12));
        var car = Driven(Cars.Corniche);
        for (var i = 0; i < 5; i++)
        {
            parked.Transform.Place(new(0, 0.1f, -12), Quaternion.Identity);
            car.Body.Place(new(0, 0.1f, 0), Quaternion.Identity);
            car.Body.Velocity = new(0, 0, -14);
            Seconds(2);
        }
        foreach (var one in new[] { parked, car }) Assert.InRange(one.Get<HealthControllerBase>()!.Health, 1, 100);
    }
}

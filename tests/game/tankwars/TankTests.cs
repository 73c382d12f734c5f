/*
 * Tests the tank itself: turning on its tracks, hitting what it aims at, standing firm while it
 * fires, and getting its shells back. Crewed gives a Fort tank with a running engine that obeys
 * the test and has had half a second to settle. Probe is a shell that does no damage and only
 * notes where it struck.
 */
using Engine.Physics;
using Game.Content;
using Game.Foundation;
using Game.TankWars;
using Tests.Game.Vehicles;

namespace Tests.Game.TankWars;

public sealed class TankTests : CarTest
{
    private static TankHeadController Crewed(Vector3 at = default)
    {
        var tank = TankFactory.Build(Tanks.Fort, at, 0);
        tank.Model.Car.SetExternalControl(true);
        tank.Model.Car.SetEngine(true);
        Seconds(0.5f);
        return tank;
    }

    [Theory, InlineData(1), InlineData(-1)]
    public void Turns_on_the_spot_by_its_tracks(int way)
    {
        var tank = Crewed();
        var car = tank.Model.Car;
        car.steerInput = way;
        Seconds(1.2f);
        // Steering to the right lowers the yaw, so the sign is turned round: a yaw of -80 for 1
        // and one of 80 for -1 both come out as 80.
        var turned = -Rotations.Degrees(tank.Transform.Yaw) * way;
        Assert.InRange(turned, 50, 110);
        Assert.InRange(new Vector2(tank.Transform.Position.X, tank.Transform.Position.Z).Length(), 0, 1);
        car.steerInput = 0;
        Seconds(0.5f);
        // With the steering let go, the spin has to die down within half a second.
        Assert.InRange(car.Body.AngularVelocity.Length(), 0, 0.1f);
    }

    /// <summary>Whoever aims at a thing hits it, near or far, level or high up.</summary>
    [Theory, InlineData(0, 0, -25), InlineData(60, 1, -50), InlineData(-90, 6, 70), InlineData(0, 12, -60)]
    public void Shells_come_down_where_the_gunner_aims(float x, float y, float z)
    {
        var pool = new SceneObject("pool").Add(new GeneralObjectsPool());
        TankShell.Stock<Probe>(pool, 1);
        var tank = Crewed();
        var target = new Vector3(x, y, z);
        // A target on the ground is struck by the plain itself. One in the air needs a block, 1
        // wide, for the shell to meet.
        if (y > 0) Block("target", target, new Vector3(1));
        tank.AimPoint = target;
        Seconds(3);
        Assert.True(tank.Gun.FireProjectile());
        // A second shot right after the first must be refused.
        Assert.False(tank.Gun.FireProjectile());
        Seconds(3);
        Assert.InRange(Vector3.Distance(Probe.Hit, target), 0, 1.2f);
    }

    [Fact]
    public void Firing_does_not_drive_it_backwards()
    {
        var tank = Crewed();
        for (var i = 0; i < 6; i++)
        {
            tank.Gun.FireProjectile();
            // Slightly longer than the cooldown, so that the gun is ready again for the next
            // round.
            Seconds(Tanks.Fort.CooldownSeconds + 0.05f);
        }
        Assert.InRange(tank.Transform.Position.Length(), 0, 3);
        Assert.InRange(tank.Model.Car.speed, 0, 1);
    }

    [Fact]
    public void An_empty_stock_of_shells_fills_again_after_shots_into_the_sky()
    {
        var pool = new SceneObject("pool").Add(new GeneralObjectsPool());
        TankShell.Stock<Probe>(pool, 2);
        var tank = Crewed();
        tank.AimPoint = new Vector3(0, 4000, -100);
        for (var i = 0; i < 2; i++)
        {
            Seconds(Tanks.Fort.CooldownSeconds + 0.1f);
            tank.Gun.FireProjectile();
        }
        // Projectiles holds the shells that are ready for use. Both are in the air now, and they
        // must come back although they were fired at a point 4000 up.
        Assert.Empty(pool.Projectiles);
        Seconds(12);
        Assert.Equal(2, pool.Projectiles.Count);
    }

    private sealed class Probe : TankShell
    {
        /// <summary>
        /// Static because the pool makes the shells and the test never holds one to ask.
        /// </summary>
        public static Vector3 Hit { get; private set; }
        protected override void Strike(Collider collider, Vector3 point) => Hit = point;
    }
}

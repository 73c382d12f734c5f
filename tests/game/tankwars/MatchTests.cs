/*
 * Tries out the rules of a tank match on a flat plain: damage and teams, the gunner's own aim,
 * crates, death, boosts, the numbers over a hit tank, and a duel between two computer drivers.
 * Tank builds a crewed tank of a given team, and Seconds moves the world on. The constructor
 * stocks the pool with four shells before any tank is built.
 */
using Engine.UI;
using Game;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.TankWars;
using Game.World;
using Tests.Game.Vehicles;

namespace Tests.Game.TankWars;

public sealed class MatchTests : CarTest
{
    public MatchTests() => TankShell.Stock<TankWars_Projectile>(new SceneObject("pool").Add(new GeneralObjectsPool()), 4);

    private static TankCrewman Tank(int team, Vector3 at, TankCrew? crew = null)
    {
        var head = TankFactory.Build(Tanks.Rival, at, 0);
        return head.Object.Add(new TankCrewman { Crew = crew ?? TankCrews.Player, Head = head, Team = team });
    }

    /// <summary>The nearer the blast, the worse; friends and bystanders out of reach are spared.</summary>
    [Theory, InlineData(1, 0, 34), InlineData(1, 2.2f, 16), InlineData(1, 9, 0), InlineData(2, 0, 0)]
    public void Shells_hurt_enemies_by_how_near_they_hit(int team, float aside, float expected)
    {
        // Only the player's shells bend towards their target.
        var (attacker, victim) = (Tank(2, default), Tank(team, new(0, 0, -30)));
        Seconds(0.5f);
        // At an offset of 0 the shot goes for the middle of the tank. Otherwise it goes for the
        // ground 1.5 farther out than the offset, so 2.2 aims at X = 3.7.
        attacker.Head.AimPoint = aside == 0 ? victim.Middle : new Vector3(1.5f + aside, 0, -30);
        // The turret needs time to come round before the shot.
        Seconds(3);
        attacker.Head.Gun.FireProjectile();
        Seconds(2);
        // 7 either way is allowed: 34 accepts 27 to 41, 16 accepts 9 to 23, and 0 accepts 0 to 7
        // because the lower end stops at zero.
        Assert.InRange(victim.Crew.Health - victim.Health, MathF.Max(0, expected - 7), expected + 7);
        Assert.Equal(attacker.Crew.Health, attacker.Health);
    }

    /// <summary>Who drives with both hands still hits the tank that rams him, but the gun doesn't leave its target for one farther away.</summary>
    [Theory, InlineData(1, 5, true), InlineData(0, 5, false), InlineData(1, 9, false)]
    public void The_gun_turns_by_itself_to_a_rival_right_beside_it(int team, float aside, bool turns)
    {
        var own = Tank(0, default);
        Tank(team, new(aside, 0, 0));
        TankGunner.Build(own.Head).Object.Active = true;
        Seconds(4);
        // The other tank stands on the X axis, to the right of a tank that faces -Z, which is a
        // yaw of -90. A teammate at 5 or a rival at 9 must leave the turret at 0.
        Assert.Equal(turns ? -90 : 0, Rotations.Degrees(own.Head.Model.TurretYaw), 5f);
    }

    /// <summary>All tanks have their shells from one pool.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void What_a_rival_breaks_is_no_deed_of_the_player(bool isHis)
    {
        var tank = Tank(0, default);
        (isHis ? tank.Car : Driven("Corniche", at: new(20, 0, 0))).SetCanControl(true);
        var barrels = DestructibleCheckController.Build(Scenes.Active).PutUp(new Prop("barrels", new(0, 0, -20), 0));
        var (broken, coins) = (0, Save.Coins);
        // The shell breaks the barrels in both cases. Only the statistics and the coins depend on
        // whether the player controls the tank that fired or another car.
        DestructibleEntityController.OnDestroyedStatistics += () => broken++;
        tank.Head.AimPoint = new(0, 0.5f, -20);
        Seconds(3);
        tank.Head.Gun.FireProjectile();
        Seconds(2);
        Assert.True(barrels.Real!.IsHit());
        Assert.Equal((isHis ? 1 : 0, isHis), (broken, Save.Coins > coins));
    }

    [Fact]
    public void Whoever_drives_into_a_crate_has_it()
    {
        var tank = Tank(0, default);
        // Without damage beforehand there would be nothing to heal, and the last check could not
        // see the crate's effect.
        tank.TakeDamage(Tank(1, new(0, 0, 40)), 50);
        var hurt = tank.Health;
        var crate = TankBooster.Build(new(0, 0, -8), heals: true, new SceneObject("Crates"));
        Seconds(1);
        Assert.False(crate.IsTaken);
        // The speed is set anew before each step, so nothing slows the tank down: 6 a second for
        // two seconds makes 12, enough to pass the crate at 8.
        Seconds(2, () => tank.Car.Body.Velocity = -Vector3.UnitZ * 6);
        Assert.True(crate.IsTaken);
        Assert.True(tank.Health > hurt);
    }

    [Fact]
    public void A_tank_dies_once_and_no_crate_brings_it_back()
    {
        var (attacker, victim) = (Tank(0, default), Tank(1, new(0, 0, -30)));
        var deaths = 0;
        void Count(TankCrewman dead) => deaths++;
        TankCrewman.OnDeath += Count;
        victim.TakeDamage(attacker, 500);
        // A repair must not raise the dead, or the next hit would count a second death.
        victim.Repair(50);
        victim.TakeDamage(attacker, 10);
        // The event is static, so the handler has to go before other tests kill tanks.
        TankCrewman.OnDeath -= Count;
        Assert.Equal((1, 0f), (deaths, victim.Health));
    }

    /// <summary>A square hit of one with more power does more; a hit is measured by what its gunner could do.</summary>
    [Theory, InlineData(34, 1, "x34", true), InlineData(26.9f, 1, "x26", false), InlineData(34, 1.2f, "x34", true), InlineData(31, 1.2f, "x31", false)]
    public void Over_a_hit_rival_stands_how_hard_it_was(float damage, float power, string number, bool isSquare)
    {
        var (attacker, victim, other) = (Tank(2, default), Tank(1, new(0, 0, -30)), Tank(3, new(0, 0, 30)));
        // The third tank is watched but not hit. Single below fails if a number appears over it as
        // well.
        foreach (var watched in (TankCrewman[])[victim, other]) watched.Object.Add(new AITankDamageNumbersVisualizer { Crewman = watched });
        attacker.Boost(power, 10);
        victim.TakeDamage(attacker, damage);
        var shown = Assert.Single(GameWindow.Canvas.Hud.Children.OfType<WorldMark>()).Find<Label>()!;
        // The gunner's full damage is 34 times his power, so 40.8 at a power of 1.2. 34 of 40.8 is
        // 0.83 and gold, 26.9 of 34 is 0.79 and white, 31 of 40.8 is 0.76 and white. The number
        // drops its fraction: 26.9 reads x26.
        Assert.Equal((number, isSquare ? Theme.Gold : Color.White), (shown.Text.Now, shown.Style.Colour));
        Seconds(2);
        Assert.Empty(GameWindow.Canvas.Hud.Children.OfType<WorldMark>());
    }

    [Fact]
    public void More_power_wears_off()
    {
        var tank = Tank(0, default);
        tank.Boost(2, 3);
        // The plain damage is 34, doubled for 3 seconds; the next check comes just after that, at
        // 3.1.
        Assert.Equal(68, tank.AttackDamage);
        Seconds(3.1f);
        Assert.Equal(34, tank.AttackDamage);
    }

    /// <summary>Two rivals with a wall between them find each other, and one of them is left.</summary>
    [Fact]
    public void Rivals_fight_it_out_by_themselves()
    {
        Block("wall", new(0, 1.5f, 0), new(16, 3, 2));
        // 60 cells of 1.5 cover -45 to 45 on both axes, with cell 30 at the middle.
        var plain = new global::Engine.Navigation.WalkGrid(-45, -45, 1.5f, 60, 60);
        // 0 closes a cell and 1 leaves it open. The wall reaches 8 and 1 from its middle, but the
        // closed cells reach 11 and 4, which leaves the drivers a margin of 3 around it.
        for (var x = 0; x < 60; x++)
            for (var z = 0; z < 60; z++) plain[x, z] = MathF.Abs(x - 30) * 1.5f < 11 && MathF.Abs(z - 30) * 1.5f < 4 ? (byte)0 : (byte)1;
        TankCrewman[] tanks = [Tank(0, new(0, 0, 26), TankCrews.DuneWolves), Tank(1, new(0, 0, -26), TankCrews.SaltRats)];
        var crates = new SceneObject("crates").Add(new TankBoostersController());
        foreach (var tank in tanks)
        {
            tank.Car.SetEngine(true);
            tank.Car.SetExternalControl(true);
            var driver = tank.Object.Add(new AITankMovement { Crewman = tank, Paths = new(plain), Everybody = tanks, Boosters = crates });
            tank.Object.Add(new AITankGunner { Driver = driver });
        }
        // Switched off before the first step: the drivers need the controller, but the duel is
        // fought without it running.
        crates.Enabled = false;
        // Stops at the first death, or after 180 seconds if nobody wins; then two are alive and
        // Single fails.
        for (var second = 0; second < 180 && tanks.All(static tank => tank.IsAlive); second++) Seconds(1);
        Assert.Single(tanks, static tank => tank.IsAlive);
    }
}

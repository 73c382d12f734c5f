/*
 * Runs simulated city traffic headless and checks how drivers behave: flow, jams, junction rights,
 * collisions, police and getting round obstacles. Busy places a camera and furnishes traffic for a
 * plan, either the shared town plan or the one-street plan that OneCarOnAStreet lays out. Tests
 * then put cars at chosen points of a lane and advance time, by Frames for the whole scene or by
 * Driver.Step for a single driver. Sixty frames count as one second throughout, so limits such as
 * 60 * 14 read as seconds. Positions and speeds are judged afterwards, mostly with margins rather
 * than exact values.
 */
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.City;

public class TrafficTests : GameTest
{
    /// <summary>
    /// Shared by the tests of this class and only read; a test that needs other roads hands its own
    /// plan to Busy.
    /// </summary>
    private static readonly CityPlan Plan = new(Town.Layout);

    /// <summary>
    /// The camera has to stand before Furnish, since traffic is arranged around a viewer. Three
    /// frames then pass before the controller is handed out, so callers find cars already in its
    /// lists. Whatever a test builds before this call is in the scene while those frames run.
    /// </summary>
    private static TrafficController Busy(Vector3 viewer, CityPlan? plan = null, float yaw = 0)
    {
        new SceneObject("eye").At(viewer, yaw).Add(new VirtualCamera());
        TrafficController.Furnish(plan ?? Plan, Scenes.Active);
        Frames(3);
        return TrafficController.Instance!;
    }

    /// <summary>In the old town, and where four wide roads meet in the north.</summary>
    [Theory]
    [InlineData(-100, 190)]
    [InlineData(-200, -100)]
    public void Cars_flow_for_minutes_without_touching_and_without_a_jam(float x, float z)
    {
        // The viewer hovers 30 m up, so the camera is no obstacle on the road.
        var traffic = Busy(new(x, 30, z));
        Assert.InRange(traffic.vehicles.Count, 25, 40);
        // Touching is keyed by the pair of cars, and TryAdd keeps the first sighting only. Two
        // cars that stay in contact for ten seconds therefore count once, with the second and the
        // speeds at which it began.
        var (touching, samples, speed) = (new Dictionary<(AIVehicle, AIVehicle), string>(), 0, 0f);
        for (var second = 0; second < 240; second++)
        {
            // Cars are looked at once a second, not in each frame, so a contact shorter than that
            // can go unnoticed. The hash comparison below takes a pair in one order only and keeps
            // a car from being compared with itself.
            Frames(60);
            foreach (var car in traffic.vehicles)
            {
                (samples, speed) = (samples + 1, speed + car.Driver.Speed);
                foreach (var other in traffic.vehicles)
                    if (car.GetHashCode() < other.GetHashCode() && Overlap(car, other))
                        touching.TryAdd((car, other), $"{second} s: {car.Shape.Name} ({car.Driver.Speed:0.0}, {Where(car)}) and {other.Shape.Name} ({other.Driver.Speed:0.0}, {Where(other)}) at {car.Transform.Position:0}");
            }
        }
        // Now and then a bus brushes a mirror in a narrow turn.
        Assert.True(touching.Count < 5, string.Join("\n", touching.Values));
        // This is the mean over all cars and all seconds, waits at red lights included, which is
        // why the bound is far below driving speed.
        Assert.True(speed / samples > 4, $"they crawl at {speed / samples:0.0} m/s");
        Assert.DoesNotContain(traffic.vehicles, static car => car.Driver.StandingFor > 60);

        static string Where(AIVehicle car) => $"{car.Driver.targetWaypoint.Lane.Section.Road.Name} {(car.Driver.targetWaypoint.Lane.Across is null ? "lane" : "crossing")}";
    }

    /// <summary>At the line of a wide and of a narrow road, in the mouth of one, and across a junction's middle.</summary>
    [Theory]
    [InlineData(-299.5f, 202.3f, 1, 0)]
    [InlineData(-333.2f, -206.1f, -1, 0)]
    [InlineData(-143, 195.6f, 1, 0)]
    [InlineData(192, 202, 0, -1)]
    public void Who_only_waits_in_the_way_does_not_bring_the_town_to_a_halt(float x, float z, float aheadX, float aheadZ)
    {
        // The slab is one metre thick and its centre lies half a metre below the place, so its top
        // is level with the road the car stands on.
        var place = Plan.OnGround(x, z);
        new SceneObject("ground").At(place - Vector3.UnitY / 2).Add(new BoxCollider { Size = new(12, 1, 12), Surface = Surface.Asphalt });
        // Yaw 0 looks along -Z, hence the two minus signs: ahead (0, -1) gives Atan2(0, 1) = 0,
        // and ahead (1, 0) gives a quarter turn to -π/2, which faces +X.
        var player = CarFactory.Build(Cars.Corniche, place, MathF.Atan2(-aheadX, -aheadZ));
        player.SetEngine(true);
        player.SetCanControl(true);
        // From behind the car, as he sees it: jams that nobody sees dissolve.
        var traffic = Busy(place - player.Transform.Forward * 7 + Vector3.UnitY * 2.6f, yaw: player.Transform.Yaw);
        // The player's car was built before the traffic was furnished, so room is made around it
        // once the cars exist and before the three minutes begin.
        traffic.MakeRoomFor(place);
        Frames(60 * 180);
        // A queue behind him may miss a green light or two.
        var stuck = traffic.vehicles.FindAll(static car => car.Driver.StandingFor > 60);
        Assert.True(stuck.Count < 6, string.Join("\n", stuck.Select(static car => car.Driver)));
        // The player must still be where he was put. Had the traffic pushed him off, the road
        // would have been free and the count above would prove nothing.
        Assert.InRange(Vector3.Distance(player.Transform.Position, place), 0, 1);
    }

    [Fact]
    public void A_driver_whose_way_is_blocked_leaves_the_junction_by_another_road()
    {
        // The driver is put 15 m before the junction with the road ahead barred, and has to end up
        // well away from it. Only a change of route achieves that, as the lane's own way on leads
        // into the parked cars.
        var traffic = Busy(new(-62, 30, -196));
        // From the outer lane one may only drive straight on, but there is a street to the left.
        var outer = traffic.waypoints.Find(static waypoint => waypoint.Lane.EntersBy is not null && Vector3.Distance(waypoint.Lane.Points[^1], new(-57, 3, -187)) < 2)!;
        // The car is looked up in both lists because the saloon may be in either at this moment.
        // Once traffic is stopped it is taken out of disabledCars and put among the vehicles, so
        // that it is the one car driving.
        var driver = traffic.vehicles.Concat(traffic.disabledCars).First(static car => car.Shape.Name == "saloon");
        traffic.OnStopTraffic();
        traffic.disabledCars.Remove(driver);
        traffic.vehicles.Add(driver);
        driver.Place(outer, outer.Lane.Length - 15);
        // Here line is the end point of the lane and way the direction of travel there. The
        // ground, the barricade and the final distance are all measured from these two.
        var (line, way) = outer.Lane.At(outer.Lane.Length);
        var left = Vector3.Normalize(-Rotations.RightOf(way));
        new SceneObject("ground").At(line - Vector3.UnitY / 2).Add(new BoxCollider { Size = new(60, 1, 60), Surface = Surface.Asphalt });
        // Three cars stand nose to tail across the road, 18 m past the line and 4.6 m from one
        // centre to the next, reaching from the outer lane to the left.
        foreach (var aside in (float[])[0.3f, 4.9f, 9.5f])
            CarFactory.Build(Cars.Corniche, line + way * 18 + left * aside, Rotations.YawOf(left));
        Frames(60 * 60);
        // The farthest parked car is about 20 m from the line (18 ahead, 9.5 aside) and the driver
        // began 15 m before it. More than 25 m thus rules out waiting at the line as well as
        // standing at the barricade.
        Assert.True(Vector3.Distance(driver.Transform.Position, line) > 25, driver.Driver.ToString());
    }

    [Fact]
    public void Blowing_up_cars_brings_the_police_and_more_of_it_makes_them_angrier()
    {
        var traffic = Busy(new(-100, 30, 190));
        // These are running totals, not amounts per crime: the first wreck brings the score to
        // 100, the second adds only 25 more.
        foreach (var crimes in (int[])[100, 125])
        {
            traffic.vehicles[0].Get<DestructableVehicleHealthController>()!.ChangeHealth(-1000);
            Assert.Equal(crimes, CopSystemController.Instance.CurrentCriminalScore);
        }
        Assert.Equal(CopSystemState.InChase, CopSystemStateController.Instance.CurrentState);
    }

    [Fact]
    public void A_rammed_car_is_shoved_aside_and_drives_on_later()
    {
        // The racer starts 14 m behind at 30 m/s, so it reaches the victim well within the 90
        // frames that are watched.
        var (_, victim) = OneCarOnAStreet();

        var racer = CarFactory.Build(Cars.Falcon, victim.Transform.Position - victim.Transform.Forward * 14, victim.Transform.Yaw);
        racer.SetEngine(true);
        racer.SetCanControl(true);
        Frames(1);
        racer.Body.Velocity = racer.Transform.Forward * 30;
        var before = victim.Velocity.Length();
        // The starting values lie beyond what is expected, so the first frame replaces them. Peak
        // and minimum are kept because the shove is brief and the speeds at the end of the 90
        // frames would not show it.
        var (fastest, slowest) = (0f, 99f);
        for (var i = 0; i < 90; i++)
        {
            Frames(1);
            (fastest, slowest) = (MathF.Max(fastest, victim.Velocity.Length()), MathF.Min(slowest, racer.Body.Velocity.Length()));
        }
        Assert.True(victim.IsHit());
        Assert.True(fastest > before + 4, $"from {before:0.0} to {fastest:0.0} m/s");
        Assert.True(slowest > 5, $"the racer ran into a wall: {slowest:0.0} m/s");

        // With the racer gone the lane is free again; otherwise the victim could be standing
        // behind it and the speed check would fail for the wrong reason.
        racer.Object.Destroy();
        Frames(60 * 14);
        Assert.False(victim.IsLoose);
        Assert.True(victim.Driver.Speed > 3, $"{victim.Driver.Speed:0.0} m/s");
        // The top of the plain is at y = 3, so this checks that the car is back on the road
        // surface, and the next line that it is upright.
        Assert.InRange(victim.Transform.Position.Y, 2.8f, 3.2f);
        Assert.InRange(victim.Transform.Up.Y, 0.99f, 1.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_shoved_off_the_road_drives_back_but_through_no_wall(bool isWalled)
    {
        const float away = 16;
        var (_, victim) = OneCarOnAStreet();
        // The wall stands at z = 8, halfway between the street at z = 0 and the car at z = 16, and
        // is 700 m long like the plain, so there is no way round its ends.
        if (isWalled) new SceneObject("wall").At(new(0, 4, away / 2)).Add(new BoxCollider { Size = new(700, 3, 1) });
        var racer = CarFactory.Build(Cars.Falcon, victim.Transform.Position - victim.Transform.Forward * 14, victim.Transform.Yaw);
        racer.SetCanControl(true);
        Frames(1);
        racer.Body.Velocity = racer.Transform.Forward * 30;
        // The racer is only needed to knock the victim loose. The loop stops at the hit, and the
        // victim is then moved and brought to rest by hand so that both cases start from the same
        // spot.
        for (var i = 0; i < 90 && !victim.IsHit(); i++) Frames(1);
        racer.Object.Destroy();
        var body = victim.Get<Rigidbody>()!;
        body.Place(victim.Transform.Position with { Z = away }, victim.Transform.Rotation);
        body.Stop();
        // Leaves early once the car gives up. Without a wall it runs the full 14 seconds, which is
        // the time allowed for the way back.
        for (var i = 0; i < 60 * 14 && !victim.IsStranded; i++) Frames(1);
        Assert.Equal(isWalled, victim.IsStranded);
        // Stranded means it stayed beyond z = 14, on the far side of the wall; otherwise it must
        // have come nearer to the street than that.
        Assert.Equal(isWalled, victim.Transform.Position.Z > away - 2);
    }

    /// <summary>
    /// The scene holds no player, only the camera above the street. The police car is sent from 14
    /// m behind at 25 m/s, and a hit on the driver shows that it collided instead of passing
    /// through him.
    /// </summary>
    [Fact]
    public void The_police_drive_through_nobody_even_where_no_player_is_near()
    {
        var (_, driver) = OneCarOnAStreet();
        new SceneObject("police").Add(new CopSystemEntitySpawner { Paths = new PathFinder(new WalkGrid(0, 0, 2, 1, 1)) });
        CopSystemEntitySpawner.Instance!.Send(driver.Transform.Position - driver.Transform.Forward * 14, driver.Transform.Rotation, speed: 25);
        Frames(90);
        Assert.True(driver.IsHit());
    }

    /// <summary>Each way across each junction, from its middle.</summary>
    [Fact]
    public void Who_was_rammed_in_a_junction_drives_on_from_where_he_stands()
    {
        var traffic = Busy(new(-100, 30, 190));
        var car = traffic.vehicles.First(static car => car.Shape.Name == "saloon");
        var jumps = new List<string>();
        foreach (var crossing in traffic.waypoints.Where(static waypoint => waypoint.Lane.Across is not null))
        {
            // A crossing that no waypoint leads to could never be driven, so the road graph is
            // checked along the way.
            Assert.Contains(traffic.waypoints, waypoint => waypoint.nextWaypoint.Contains(crossing));
            car.Place(crossing, crossing.Lane.Length / 2);
            var before = car.Transform.Position;
            car.Driver.Rejoin(before, car.Transform.Forward);
            // Only this driver is stepped and no frame runs, so the other cars stand still.
            // Successive positions may differ by half a metre at most; a larger gap means Rejoin
            // snapped the car to another place instead of letting it drive there.
            for (var step = 0; step < 600; step++)
            {
                var (now, _) = car.Driver.Step(Clock.StepTime);
                if (Vector3.Distance(now, before) > 0.5f) jumps.Add($"{crossing.Lane.Section.Road.Name}: {Vector3.Distance(now, before):0.0} m at {before:0}");
                before = now;
            }
            // Gives up the junction before the same car is put into the next one, so that no claim
            // is carried from one crossing to another.
            car.Driver.LeaveJunction();
        }
        Assert.True(jumps.Count == 0, string.Join("\n", jumps));
    }

    /// <summary>Before each junction, as near to it as cars appear.</summary>
    [Fact]
    public void Who_appears_before_a_junction_that_is_closed_stops_at_it()
    {
        var traffic = Busy(new(-100, 30, 190));
        traffic.OnStopTraffic();
        var car = traffic.disabledCars.First(static car => car.Shape.Name == "saloon");
        // Lanes over 16 m leave at least 7 m behind the car, which is put 9 m before the line.
        // Crossings are skipped, since it is the lanes leading up to them that end at a light.
        foreach (var line in traffic.waypoints.Where(static waypoint => waypoint.Lane is { Across: null, Length: > 16 }))
        {
            line.isTrafficRed = true;
            car.Place(line, line.Lane.Length - 9);
            for (var step = 0; step < 300; step++) car.Driver.Step(Clock.StepTime);
            // Had the car run the red light, its target would have moved on to a later waypoint.
            Assert.True(car.Driver.targetWaypoint == line, $"{line.Lane.Section.Road.Name} at {line.raycastedPosition:0}");
        }
    }

    [Fact]
    public void Others_mind_whoever_was_pushed_into_a_junction()
    {
        var traffic = Busy(new(-100, 30, 190));
        traffic.OnStopTraffic();
        var (pushed, waiting) = (traffic.disabledCars[0], traffic.disabledCars[1]);
        // Groups the crossings by junction and takes those of the first one with lights, so all
        // ways tried below compete for the same right of way.
        var ways = traffic.waypoints.Where(static waypoint => waypoint.Lane.Across is { HasLights: true }).GroupBy(static waypoint => waypoint.Lane.Across!).First().ToList();
        pushed.Place(ways[0], ways[0].Lane.Length / 2);
        // Rejoin is what makes the junction know of the pushed car; LeaveJunction further down
        // undoes it, and the same ways must then be open to the waiting driver.
        pushed.Driver.Rejoin(pushed.Transform.Position, pushed.Transform.Forward);
        var rights = traffic.RightOfWayAt(ways[0].Lane.Across!);
        Assert.Contains(ways, way => !MayEnter(way));
        pushed.Driver.LeaveJunction();
        Assert.All(ways, way => Assert.True(MayEnter(way)));

        // Asks and at once gives back, so that a right granted for one way cannot influence the
        // answer for the next.
        bool MayEnter(Waypoint way)
        {
            var may = rights.TryEnter(waiting.Driver, way.Lane);
            rights.Leave(waiting.Driver);
            return may;
        }
    }

    [Fact]
    public void Who_stands_against_a_car_pushes_it_out_of_his_way()
    {
        var (_, victim) = OneCarOnAStreet();
        victim.ForceDisableMovement();
        // The centres are one length of the victim plus 5 cm apart, so the cars practically touch
        // and the player has no run-up. What moves the victim is steady pushing, not an impact.
        var player = CarFactory.Build(Cars.Corniche, victim.Transform.Position - victim.Transform.Forward * (victim.Shape.Size.Z + 0.05f), victim.Transform.Yaw);
        player.SetEngine(true);
        player.SetCanControl(true);
        player.SetExternalControl(true);
        var before = victim.Transform.Position;
        for (var i = 0; i < 60 * 5; i++)
        {
            // Written anew before each frame, as the car is under external control and this test
            // is its driver.
            player.throttleInput = 1;
            Frames(1);
        }
        Assert.True(Vector3.Distance(victim.Transform.Position, before) > 3, $"{Vector3.Distance(victim.Transform.Position, before):0.0} m");
    }

    /// <summary>
    /// Speed and finished training both have to be there for a chase: 28 m/s starts one only with
    /// the training done, and 9 m/s does not even then.
    /// </summary>
    [Theory]
    [InlineData(28, true, CopSystemState.InChase)]
    [InlineData(28, false, CopSystemState.Idle)] // still learning to drive
    [InlineData(9, true, CopSystemState.Idle)]
    public void Whoever_rams_a_patrol_hard_is_chased(float speed, bool knowsHowToDrive, CopSystemState expected)
    {
        Save.FTUEFinished = knowsHowToDrive;
        // The value is dropped; the read is there so that the controller exists before the crash
        // happens.
        _ = CopSystemController.Instance;
        var (_, patrol) = OneCarOnAStreet("police");
        patrol.ForceDisableMovement();
        var racer = CarFactory.Build(Cars.Falcon, patrol.Transform.Position - patrol.Transform.Forward * 9, patrol.Transform.Yaw);
        racer.Object.Tag = "ActiveCar";
        racer.SetEngine(true);
        racer.SetCanControl(true);
        Frames(1);
        racer.Body.Velocity = racer.Transform.Forward * speed;
        Frames(150);
        // Checked in all three cases, so that Idle means the hit was let pass and not that the
        // racer missed.
        Assert.True(patrol.IsHit());
        Assert.Equal(expected, CopSystemStateController.Instance.CurrentState);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(85)]
    public void Drivers_go_round_a_car_that_was_left_in_the_road(float playerGoesAway)
    {
        var (_, driver) = OneCarOnAStreet();
        var left = CarFactory.Build(Cars.Corniche, driver.Transform.Position + driver.Transform.Forward * 40, driver.Transform.Yaw);
        // Control is taken and given up again, which leaves the car as one that somebody drove and
        // got out of.
        left.SetCanControl(true);
        left.SetCanControl(false);
        Frames(15);
        // Moves the viewer back along the street, by 0 or 85 m, after the cars are in place, so
        // that going round is tried near him and far from him.
        Scenes.FindFirst<VirtualCamera>()!.Transform.Position -= Vector3.UnitX * playerGoesAway;
        var (nearest, passed) = (99f, false);
        for (var i = 0; i < 60 * 30 && !passed; i++)
        {
            Frames(1);
            var away = driver.Transform.Position - left.Transform.Position;
            nearest = MathF.Min(nearest, away.Length());
            // The street runs along +X, so this holds once the driver's centre is 8 m past that of
            // the parked car.
            passed = away.X > 8;
        }
        Assert.True(passed, $"it still waits {nearest:0.0} m behind");
        Assert.True(nearest > 2, $"it scraped past at {nearest:0.0} m");
        Assert.False(driver.IsHit());
    }

    [Fact]
    public void Who_meets_the_oncoming_while_he_goes_round_something_lets_them_through()
    {
        var (traffic, driver) = OneCarOnAStreet();
        var oncoming = AIVehicle.Build(traffic, driver.Kind, driver.Kind.Paints[0]);
        var left = CarFactory.Build(Cars.Corniche, driver.Transform.Position + driver.Transform.Forward * 40, driver.Transform.Yaw);
        left.SetCanControl(true);
        left.SetCanControl(false);
        var lane = driver.Transform.Position.Z;
        // Runs until the driver has swung 2 m out of his lane, which puts him beside his lane when
        // the oncoming car appears 9 m ahead.
        for (var i = 0; i < 60 * 30 && MathF.Abs(driver.Transform.Position.Z - lane) < 2; i++) Frames(1);
        // The oncoming lane is known by its direction: 50 m from its start it points along -X.
        // Crossings are left out.
        var other = traffic.waypoints.Find(static waypoint => waypoint.Lane.Across is null && waypoint.Lane.At(50).Direction.X < -0.9f)!;
        traffic.vehicles.Add(oncoming);
        oncoming.Place(other, other.Lane.Nearest(driver.Transform.Position + driver.Transform.Forward * 9));
        var start = oncoming.Transform.Position;
        // Neither comes this far unless they get past each other.
        var (oncomingGot, driverGot) = (0f, 0f);
        // The farthest point reached is kept, so what the cars do after passing does not matter.
        // The driver's progress counts from where the oncoming car started, about 9 m ahead of
        // him, so he needs some 39 m in all to pass.
        for (var i = 0; i < 40; i++)
        {
            Frames(60);
            oncomingGot = MathF.Max(oncomingGot, start.X - oncoming.Transform.Position.X);
            driverGot = MathF.Max(driverGot, driver.Transform.Position.X - start.X);
        }
        Assert.True(oncomingGot > 30, $"{oncoming.Driver} after {oncomingGot:0} m");
        Assert.True(driverGot > 30, $"{driver.Driver} after {driverGot:0} m");
    }

    [Fact]
    public void Nobody_pulls_out_before_a_car_that_comes_round_the_bend()
    {
        // The street is straight up to x = -20 and then bends away. The driver starts near x = -30
        // and the parked car stands 12 m on, where the bend begins.
        var (traffic, driver) = OneCarOnAStreet(to: [new(-20, 0), new(20, 12), new(50, 42), new(64, 90)]);
        var oncoming = AIVehicle.Build(traffic, driver.Kind, driver.Kind.Paints[0]);
        var left = CarFactory.Build(Cars.Corniche, driver.Transform.Position + driver.Transform.Forward * 12, driver.Transform.Yaw);
        left.SetCanControl(true);
        left.SetCanControl(false);
        // Waits until the driver has been held up for 2.4 seconds, when he may be about to pull
        // out, and only then lets the other car come.
        for (var i = 0; i < 60 * 20 && driver.Driver.m_ForwardBlockedTime < 2.4f; i++) Frames(1);
        // Any negative X will do here, unlike on the straight street: 50 m from its far end this
        // lane is around the corner at (50, 42), where it runs diagonally and X is only about
        // -0.7.
        var other = traffic.waypoints.Find(static waypoint => waypoint.Lane.Across is null && waypoint.Lane.At(50).Direction.X < 0)!;
        traffic.vehicles.Add(oncoming);
        oncoming.Place(other, other.Lane.Nearest(driver.Transform.Position) - 36);
        var place = driver.Transform.Position;
        for (var i = 0; i < 60 * 10 && oncoming.Transform.Position.X > place.X; i++)
        {
            Frames(1);
            Assert.True(Vector3.Distance(driver.Transform.Position, place) < 0.5f, $"{driver.Driver}, {oncoming.Driver}");
        }
        // The loop also ends after 10 seconds, so it has to be checked that the oncoming car
        // really went by.
        Assert.True(oncoming.Transform.Position.X < place.X, oncoming.Driver.ToString());
    }

    [Fact]
    public void Drivers_who_cannot_stop_any_more_crash_and_never_drive_into_each_other()
    {
        var (traffic, driver) = OneCarOnAStreet();
        var standing = AIVehicle.Build(traffic, driver.Kind, driver.Kind.Paints[0]);
        traffic.vehicles.Add(standing);
        var lane = driver.Driver.targetWaypoint;
        // Ten metres ahead at 15 m/s leaves about two thirds of a second, well within the 60
        // frames and too little to brake.
        standing.Place(lane, lane.Lane.Nearest(driver.Transform.Position) + 10);
        standing.ForceDisableMovement();
        driver.Driver.Speed = 15;
        for (var i = 0; i < 60; i++)
        {
            driver.Expose();
            standing.Expose();
            Frames(1);
        }
        Assert.True(driver.IsHit() && standing.IsHit());
        // Two cars of one kind just touch when their centres are a car's length apart; up to 40 cm
        // of overlap is accepted.
        Assert.True(Vector3.Distance(driver.Transform.Position, standing.Transform.Position) > driver.Shape.Size.Z - 0.4f);
    }

    /// <summary>
    /// Builds a scene with a single moving car near x = -30, heading along +X on a plain whose top
    /// is at y = 3. The optional points replace the far end of the street, for tests that need a
    /// bend. A model that is in neither list makes First throw.
    /// </summary>
    private static (TrafficController Traffic, AIVehicle Car) OneCarOnAStreet(string model = "saloon", Vector2[]? to = null)
    {
        new SceneObject("plain").At(new(0, 2.5f, 0)).Add(new BoxCollider { Size = new(700, 1, 200), Surface = Surface.Asphalt });
        var traffic = Busy(new(0, 20, 0), new CityPlan(new Layout
        {
            Name = "one street", Bounds = (-300, -60, 300, 60), Roads = [new("street", RoadKind.Street, [new(-280, 0), .. to ?? [new(280, 0)]])],
        }));
        var lane = traffic.waypoints.Find(static waypoint => waypoint.Lane.Across is null && waypoint.Lane.At(50).Direction.X > 0.9f)!;
        // It may be one that is not out today.
        var victim = traffic.vehicles.Concat(traffic.disabledCars).First(car => car.Shape.Name == model);
        if (traffic.disabledCars.Remove(victim)) traffic.vehicles.Add(victim);
        victim.Place(lane, lane.Lane.Nearest(new(-30, 3, 0)));
        // Loops over a copy, because disabling a car changes the list of vehicles.
        foreach (var other in traffic.vehicles.ToArray())
            if (other != victim) traffic.SetDisableCar(other);
        traffic.OnTurnOnTraffic();
        // Emptied after traffic is switched on again, so that no car put away is left to be
        // brought back into the street.
        traffic.disabledCars.Clear();
        return (traffic, victim);
    }

    /// <summary>
    /// Separating axis test on the ground plane: two boxes are apart as soon as one of their four
    /// side directions shows a gap. With half widths of 1 m and parallel cars 2.5 m apart sideways,
    /// 2.5 exceeds 1 + 1 and the answer is false. Height is not compared.
    /// </summary>
    private static bool Overlap(AIVehicle a, AIVehicle b)
    {
        if (Vector3.Distance(a.Transform.Position, b.Transform.Position) > 9) return false;
        foreach (var axis in (ReadOnlySpan<Vector3>)[a.Transform.Right, a.Transform.Forward, b.Transform.Right, b.Transform.Forward])
        {
            var apart = MathF.Abs(Vector3.Dot(b.Transform.Position - a.Transform.Position, axis));
            if (apart > Reach(a, axis) + Reach(b, axis)) return false;
        }
        return true;

        // Half the extent of the car's box along an axis. Along its own Right only the half width
        // counts, along Forward only the half length; at an angle both add up.
        static float Reach(AIVehicle car, Vector3 axis) =>
            MathF.Abs(Vector3.Dot(car.Transform.Right, axis)) * car.Shape.BodyMax.X + MathF.Abs(Vector3.Dot(car.Transform.Forward, axis)) * (car.Shape.BodyMax.Z - car.Shape.BodyMin.Z) / 2;
    }
}

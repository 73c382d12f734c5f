/*
 * Checks the drift minigame on its own circuit: the coast, driving a lap, damage, boost, pay and
 * traffic. The constructor lays the ground, puts up the walls and starts the features. Enter then
 * gives each test the car of its choice, under the test's control. The inputs are set by hand and
 * Seconds or Frames lets the physics run, so the results come from real driving.
 */
using Game.Content;
using Game.Racing;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;
using Tests.Game.Vehicles;

namespace Tests.Game.Racing;

public sealed class DriftCircuitTests : CarTest
{
    private static readonly DriftCircuit Circuit = new(new CityPlan(Arenas.DriftCircuit));

    /// <summary>
    /// The latest value announced by OnNewBestValueUpdated, written by Note.
    /// </summary>
    private float _best;

    public DriftCircuitTests()
    {
        Block("ground", new(0, 2.5f, 0), new(900, 1, 900));
        DriftWalls.PutUp(Circuit);
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        ScoringSystemController.OnNewBestValueUpdated += Note;
    }

    public override void Dispose()
    {
        // The event is static and would go on calling this instance after its test.
        ScoringSystemController.OnNewBestValueUpdated -= Note;
        RemoteConfigs.Reset();
        base.Dispose();
    }

    /// <summary>It is seen from high above, and there is nothing beyond its edge but the sea.</summary>
    [Fact]
    public void Its_land_ends_at_a_coast()
    {
        var plan = new CityPlan(Arenas.DriftCircuit);
        var land = plan.Heights;
        // Walks along the north and south edges in steps of 10 metres, one metre inside the land's
        // bounds; the next loop does the same for west and east.
        for (var x = land.West + 1; x < land.East; x += 10) Assert.All([land.North + 1, land.South - 1], z => Assert.Equal(GroundKind.Water, plan.SurfaceAt(x, z)));
        for (var z = land.North + 1; z < land.South; z += 10) Assert.All([land.West + 1, land.East - 1], x => Assert.Equal(GroundKind.Water, plan.SurfaceAt(x, z)));
    }

    /// <summary>Keys are down or not, and the handbrake is for bends: so drives somebody on his first day. The car is his own, whatever it is.</summary>
    [Theory, InlineData("Corniche"), InlineData("Falcon"), InlineData("Camel")]
    public void A_beginner_slides_round_and_earns_a_medal(string design)
    {
        var score = ScoringSystemController.Build(DriftRules.PointsPerSecond);
        var car = Enter(design);
        Assert.Equal(design, car.Get<VehicleEntity>()!.Design!.Name);
        Frames(5);
        score.StartScoring(car);
        var (along, driven) = (DriftCircuit.Grid, 0f);
        Seconds(50, () =>
        {
            // The remainder wraps the step into half a lap either way, so crossing the start line
            // counts as going forward. On a lap of 1000 metres, from 995 to 5 is -990, which
            // becomes +10. Driving backwards takes metres off.
            var now = Circuit.AlongOf(car.Transform.Position);
            (driven, along) = (driven + MathF.IEEERemainder(now - along, Circuit.Length), now);
            // He looks at a point further ahead the faster he drives: 7 metres when standing, 7 +
            // 80 * 0.13 = 17.4 at a speed of 80.
            var ahead = car.Transform.ToLocal(Circuit.Point(now + 7 + car.speed * 0.13f));
            // In the car's own space -Z is ahead and +X is to the right, so a positive angle means
            // that the point lies to the right.
            var angle = MathF.Atan2(ahead.X, -ahead.Z);
            // Within 0.05 radians, about 3 degrees, he presses nothing; otherwise the key is fully
            // down.
            var key = angle > 0.05f ? 1 : angle < -0.05f ? -1 : 0;
            car.steerInput = car.Steering.Follow(car.steerInput, key, car.Along, Clock.StepTime);
            // Off the throttle from 85 upwards, except in a slide, which needs power to go on.
            car.throttleInput = car.speed < 85 || car.driftingNow ? 1 : 0;
            // The handbrake is pulled only if he is steering, goes faster than 45, isn't sliding
            // by 0.25 radians yet, and the road 12 metres ahead bends with a radius below 80
            // metres.
            car.handbrakeInput = key != 0 && car.speed > 45 && MathF.Abs(car.Drift.Angle) < 0.25f && MathF.Abs(Circuit.BendAt(now + 12)) > 1 / 80f ? 1 : 0;
        });
        score.StopScoring();
        Assert.True(driven > Circuit.Length, $"{driven} m");
        Assert.True(_best > DriftRules.Medals[0].Combo, $"{_best}");
    }

    [Fact]
    public void Ten_crashes_end_the_run_once_and_one_accident_is_one_crash()
    {
        var health = new SceneObject("health").Add(new DriftMinigamePlayerHealthController());
        var car = Enter("Corniche");
        var ends = 0;
        void Count() => ends++;
        DriftMinigamePlayerHealthController.OnHealthEmpty += Count;
        var detection = car.Get<DriftMinigameCollissionDetection>()!;
        car.Body.Place(Circuit.Point(DriftCircuit.Grid, -7.5f) + Vector3.UnitY * 0.1f, car.Transform.Rotation);
        // Thrown sideways at 10 metres a second from 7.5 metres off the middle line, the car hits
        // the wall. It may touch it in many steps, but only one crash, 10 points, is taken.
        car.Body.Velocity = -car.Transform.Right * 10;
        Seconds(2);
        Assert.Equal(90, health.CurrentHealth);
        // Nine crashes use up the 90 points that are left. The other three must neither push the
        // health below 0 nor raise the event again.
        for (var i = 0; i < 12; i++)
        {
            detection.TakeDamage(DriftRules.Crash);
            // After a hit the car can't be damaged for a moment, which is how one accident stays
            // one crash. 0.35 seconds later it can again.
            Assert.False(detection.Damagable);
            Seconds(0.35f);
            Assert.True(detection.Damagable);
        }
        DriftMinigamePlayerHealthController.OnHealthEmpty -= Count;
        Assert.Equal((1, 0f, false), (ends, health.CurrentHealth, health.IsAlive));
        // Getting into a car again fills the health up for the next run.
        Enter("Corniche");
        Assert.Equal((100f, true), (health.CurrentHealth, health.IsAlive));
    }

    /// <summary>Two short slides are as good as one long one; a boost takes all of it.</summary>
    [Fact]
    public void Slides_add_up_to_a_boost()
    {
        // The boost needs 2 seconds of sliding, and each slide below lasts 1.3 at most, so neither
        // is enough alone.
        var dressing = new SceneObject("dressing").Add(new DriftMinigameCarModelAnimatorController { minimumDriftTimeForBoost = 2 });
        var car = Enter("Falcon");
        for (var slide = 0; slide < 2; slide++)
        {
            // Tried before each slide, with no charge and then with part of one; both times
            // nothing may happen.
            dressing.ActivateBoost();
            Assert.False(dressing.Boosting);
            car.Body.Place(new(0, 3.1f, 20), Quaternion.Identity);
            car.Body.Velocity = -Vector3.UnitZ * 20;
            (car.throttleInput, car.steerInput, car.handbrakeInput) = (1, 1, 1);
            Seconds(1.3f);
            (car.throttleInput, car.steerInput, car.handbrakeInput) = (0, 0, 0);
            car.Body.Stop();
            Seconds(0.5f);
        }
        Assert.Equal((1f, true), (dressing.Charge, dressing.BoostButtonActive));
        dressing.ActivateBoost();
        Assert.True(dressing.Boosting);
        Seconds(car.Booster.BoostTime + 0.2f);
        Assert.Equal((0f, false, false), (dressing.Charge, dressing.BoostButtonActive, dressing.Boosting));
    }

    /// <summary>
    /// A tenth of the combo is paid in coins, but at least 100, and a quarter of the coins in
    /// experience. 2500 gives 250 coins and 62 experience, the half being dropped; 0 and 1000 both
    /// give 100 and 25.
    /// </summary>
    [Theory, InlineData(0, 100, 25), InlineData(1000, 100, 25), InlineData(2500, 250, 62)]
    public void Better_combos_are_paid_better(float best, int coins, int experience) => Assert.Equal((coins, experience), DriftMinigameManager.PayFor(best));

    /// <summary>Where the player is, nobody appears: they come in two areas away, and no more than there are.</summary>
    [Fact]
    public void Lost_drivers_keep_away_from_the_player_and_recover_from_a_crash()
    {
        new SceneObject("traffic").Add(new DriftTraffic { Circuit = Circuit });
        var car = Enter("Corniche");
        Frames(5);
        var cars = AICarsPool.Instance.Cars;
        Assert.Contains(cars, static lost => lost.Object.Active);
        // Cars that wait in the pool are inactive and may be anywhere, so only the active ones are
        // measured.
        Assert.All(cars.Where(static lost => lost.Object.Active), lost => Assert.True(Vector3.Distance(lost.Transform.Position, car.Transform.Position) > 40));

        var hit = cars.First(static lost => lost.Object.Active);
        var ahead = hit.Transform.Forward;
        // The player's car is set 16 metres in front of the lost driver, turned to face him, and
        // sent at him at 20 metres a second.
        car.Body.Place(hit.Transform.Position + ahead * 16, hit.Transform.Rotation * Rotations.Yaw(MathF.PI));
        car.Body.Velocity = -ahead * 20;
        Seconds(1.5f);
        Assert.False(hit.m_IsActive);
        // The player goes back to the grid, so that he isn't in the way while the other recovers.
        car.Body.Place(Circuit.Point(DriftCircuit.Grid), Quaternion.Identity);
        Seconds(7);
        Assert.True(hit.m_IsActive);
        var resumed = hit.Transform.Position;
        Seconds(2);
        // At least 3 metres in two seconds shows that he drives again, and at most 24 that he
        // wasn't just moved elsewhere.
        Assert.InRange(Vector3.Distance(resumed, hit.Transform.Position), 3, 24);

        // With every car in use the pool has none to give. Spawning must put up with the null; the
        // test passes if nothing is thrown.
        foreach (var lost in cars) lost.Object.Active = true;
        Assert.Null(AICarsPool.Instance.GetCar());
        Scenes.FindFirst<TrafficArea>()!.SpawnTraffic();
    }

    /// <summary>
    /// The design is chosen through the saved id, in lower case. An entry handler that exists
    /// already is used again, so a second call in one test changes cars as the game does. External
    /// control leaves the inputs to the test.
    /// </summary>
    private static RaceCarPhysics Enter(string design)
    {
        SaveDataManager.SaveData.lastEnteredCarIDTest = design.ToLowerInvariant();
        (Scenes.FindFirst<DriftMinigameCarEnterExitHandler>() ?? new SceneObject("entry").Add(new DriftMinigameCarEnterExitHandler { Circuit = Circuit })).EnterCar();
        var car = PlayerDriftMinigameController.Instance!.Car;
        car.SetCanControl(true);
        car.SetExternalControl(true);
        return car;
    }

    private void Note(float best) => _best = best;
}

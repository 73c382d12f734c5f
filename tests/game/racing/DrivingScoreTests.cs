/*
 * Checks which driving earns points: near misses, slides and donuts do, plain cornering doesn't.
 * The constructor starts the features and builds the scoring, and Scored gives each test a moving
 * car that is being scored. Note collects the stunts that are logged, while _score shows the
 * running value and the multiplier. The log event is static, so Dispose has to take Note off
 * again.
 */
using Engine.Physics;
using Game.Content;
using Game.Racing;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Tests.Game.Vehicles;

namespace Tests.Game.Racing;

public class DrivingScoreTests : CarTest
{
    private readonly List<ScoreType> _stunts = [];
    private readonly ScoringSystemController _score;

    public DrivingScoreTests()
    {
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        IScoringCounters.LogScoreData += Note;
        _score = ScoringSystemController.Build();
        Frames(3);
    }

    public override void Dispose()
    {
        IScoringCounters.LogScoreData -= Note;
        RemoteConfigs.Reset();
        base.Dispose();
    }

    /// <summary>
    /// Each row gives the metres sideways between the two cars, and whether it pays. 2.6 is close
    /// without touching, 1.2 is less than a car's width and ends in a crash, and 4.5 is too far to
    /// count.
    /// </summary>
    [Theory]
    [InlineData(2.6f, true)]
    [InlineData(1.2f, false)]
    [InlineData(4.5f, false)]
    public void Only_a_car_passed_closely_and_untouched_is_a_near_miss(float aside, bool pays)
    {
        CarFactory.Build(Cars.Corniche, new(aside, 0, -60));
        var car = Scored(Cars.Corniche, 90);
        car.throttleInput = 1;
        // 90 km/h is 25 metres a second, so four seconds are plenty to pass the car that stands 60
        // metres down the road.
        Seconds(4);
        Assert.Equal(pays, _stunts.Contains(ScoreType.NearMiss));
        Assert.Equal(pays, _score.ActiveValue > 0);
    }

    [Fact]
    public void A_slide_adds_up_a_wall_takes_it_and_the_best_is_remembered()
    {
        var car = Scored(Cars.Thunder, 70);
        Slide(car);
        var first = _score.ActiveValue;
        Assert.True(first > 200, $"{first}");
        Assert.Contains(ScoreType.Drift, _stunts);
        car.steerInput = 0;
        // Driving straight for six seconds ends the combo, and the running value falls to 0.
        Seconds(6);
        Assert.Equal(0, _score.ActiveValue);

        Slide(car);
        // A second slide is needed because a crash can only be seen to reset a multiplier that has
        // risen above 1.
        Assert.True(_score.GetMultiplierValue() > 1);
        var ahead = car.Transform.Position + car.Transform.Forward * 24;
        Block("wall", ahead, new(30, 8, 30), Surface.Stone);
        // At 25 metres a second, 0.8 seconds cover 20 metres, enough to reach a block 30 metres
        // wide whose middle is 24 ahead.
        car.Body.Velocity = car.Transform.Forward * 25;
        Seconds(0.8f);
        Assert.Equal(1, _score.GetMultiplierValue());
        Assert.True(_score.ActiveValue < first / 2, $"{_score.ActiveValue}");

        _score.StopScoring();
        // The first slide may have gone on earning after its value was read, so the saved best
        // only has to lie within 40 percent of it: for 300, from 180 to 420.
        Assert.Equal(first, SaveDataManager.SaveData.scorignSystemSaveData.MaxScore, first * 0.4f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_circle_with_the_tail_out_is_a_donut_though_it_comes_in_for_a_moment(float handbrake)
    {
        var car = Scored(Cars.Thunder, 50);
        // Each pull takes 2.3 seconds: handbrake, power with full lock, then straight wheels until
        // the tail is in. The donut has to add up over these breaks.
        for (var pull = 0; pull < 6; pull++)
        {
            (car.throttleInput, car.steerInput, car.handbrakeInput) = (1, 1, handbrake);
            Seconds(0.5f);
            car.handbrakeInput = 0;
            Seconds(1.2f);
            car.steerInput = 0;
            Seconds(0.6f);
            Assert.False(car.driftingNow);
        }
        // Without the handbrake the same steering and throttle must not count as a donut.
        Assert.Equal(handbrake > 0, _stunts.Contains(ScoreType.Donut));
    }

    [Fact]
    public void Driving_off_round_a_corner_is_no_drift()
    {
        foreach (var design in (CarDesign[])[Cars.Corniche, Cars.Thunder, Cars.Minnow])
        {
            var car = Scored(design, 0);
            (car.throttleInput, car.steerInput) = (0.7f, 1);
            Seconds(3);
            // Shows that the car really drove; one that stood still would score nothing either.
            Assert.InRange(car.speed, 12, 60);
            Assert.Equal(0, _score.ActiveValue);
            // Removed so that it doesn't stand in the way of the next design.
            car.Object.Destroy();
        }
    }

    private void Note(ScoreLogData line) => _stunts.Add(line.scoreType);

    private RaceCarPhysics Scored(CarDesign design, float kmh)
    {
        var car = Driven(design, kmh);
        car.SetCanControl(true);
        car.SetExternalControl(true);
        _score.StartScoring(car);
        return car;
    }

    /// <summary>
    /// The speed is set anew to 20 metres a second, so each slide starts alike. The handbrake
    /// breaks the tail loose for 0.6 seconds, and throttle and full lock hold the slide for another
    /// 1.5. They are still on when it returns, so the caller has to straighten up.
    /// </summary>
    private static void Slide(RaceCarPhysics car)
    {
        car.Body.Velocity = car.Transform.Forward * 20;
        (car.throttleInput, car.steerInput, car.handbrakeInput) = (1, 1, 1);
        Seconds(0.6f);
        car.handbrakeInput = 0;
        Seconds(1.5f);
    }
}

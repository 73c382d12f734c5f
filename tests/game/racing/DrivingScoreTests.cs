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

    [Theory]
    [InlineData(2.6f, true)]
    [InlineData(1.2f, false)]
    [InlineData(4.5f, false)]
    public void Only_a_car_passed_closely_and_untouched_is_a_near_miss(float aside, bool pays)
    {
        CarFactory.Build(Cars.Corniche, new(aside, 0, -60));
        var car = Scored(Cars.Corniche, 90);
        car.throttleInput = 1;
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
        Seconds(6);
        Assert.Equal(0, _score.ActiveValue);

        Slide(car);
        Assert.True(_score.GetMultiplierValue() > 1);
        var ahead = car.Transform.Position + car.Transform.Forward * 24;
        Block("wall", ahead, new(30, 8, 30), Surface.Stone);
        car.Body.Velocity = car.Transform.Forward * 25;
        Seconds(0.8f);
        Assert.Equal(1, _score.GetMultiplierValue());
        Assert.True(_score.ActiveValue < first / 2, $"{_score.ActiveValue}");

        _score.StopScoring();
        Assert.Equal(first, SaveDataManager.SaveData.scorignSystemSaveData.MaxScore, first * 0.4f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Going_round_in_circles_is_a_donut_once_the_tail_comes_out_again_and_again(float handbrake)
    {
        var car = Scored(Cars.Thunder, 25);
        (car.throttleInput, car.steerInput) = (1, 1);
        for (var pull = 0; pull < 9; pull++)
        {
            car.handbrakeInput = handbrake;
            Seconds(0.6f);
            car.handbrakeInput = 0;
            Seconds(0.3f);
        }
        Assert.Equal(handbrake > 0, _stunts.Contains(ScoreType.Donut));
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

    private static void Slide(RaceCarPhysics car)
    {
        car.Body.Velocity = car.Transform.Forward * 20;
        (car.throttleInput, car.steerInput, car.handbrakeInput) = (1, 1, 1);
        Seconds(0.6f);
        car.handbrakeInput = 0;
        Seconds(1.5f);
    }
}

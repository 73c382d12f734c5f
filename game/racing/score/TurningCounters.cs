using Engine;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Adds up how far a car has turned round.</summary>
public abstract class TurningCounter : CarScoringCounterBase
{
    private float _yaw;

    protected float totalDonutAmount { get; set; }

    /// <summary>From here on it counts.</summary>
    protected void Begin(RaceCarPhysics car) => (totalDonutAmount, _yaw) = (0, car.Transform.Yaw);

    /// <summary>Whether another full turn, to either side, is complete.</summary>
    protected bool HasTurnedRound(RaceCarPhysics car)
    {
        totalDonutAmount += Rotations.Wrap(car.Transform.Yaw - _yaw);
        _yaw = car.Transform.Yaw;
        if (MathF.Abs(totalDonutAmount) < MathF.Tau) return false;
        totalDonutAmount -= MathF.CopySign(MathF.Tau, totalDonutAmount);
        return true;
    }
}

/// <summary>A full circle in one slide.</summary>
public sealed class DonutScoringCounter : TurningCounter
{
    private bool _slides;

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        if (car.driftingNow && !_slides) Begin(car);
        _slides = car.driftingNow;
        if (_slides && HasTurnedRound(car)) Award(ScoreType.Donut);
    }
}

/// <summary>Once round itself while it flies along: sliding, or through the air.</summary>
public sealed class ThreeHundredSixtyCounter : TurningCounter
{
    private const float SlowestKmh = 50, Pause = 1.5f;

    private float _sinceTurning = Pause;

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        var turns = car.driftingNow || car.IsAirborne;
        _sinceTurning = turns ? 0 : _sinceTurning + Clock.FrameTime;
        if (!turns && _sinceTurning > Pause) Begin(car);
        else if (HasTurnedRound(car) && car.speed > SlowestKmh) Award(ScoreType.ThreeHundredSixty);
    }
}

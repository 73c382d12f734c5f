using Game.Vehicles;

namespace Game.Racing;

/// <summary>Adds up how far a car has turned round. The tail may come in for a moment between two slides.</summary>
public abstract class TurningCounter : CarScoringCounterBase
{
    private const float Pause = 1.5f;

    private float _yaw, totalDonutAmount, _sinceTurning = Pause;

    /// <summary>Whether another full turn, to either side, is complete.</summary>
    /// <param name="turns">What the car does just now counts.</param>
    protected bool HasTurnedRound(RaceCarPhysics car, bool turns)
    {
        _sinceTurning = turns ? 0 : _sinceTurning + Clock.FrameTime;
        totalDonutAmount = _sinceTurning > Pause ? 0 : totalDonutAmount + Rotations.Wrap(car.Transform.Yaw - _yaw);
        _yaw = car.Transform.Yaw;
        if (MathF.Abs(totalDonutAmount) < MathF.Tau) return false;
        totalDonutAmount -= MathF.CopySign(MathF.Tau, totalDonutAmount);
        return true;
    }
}

/// <summary>A full circle with the tail out.</summary>
public sealed class DonutScoringCounter : TurningCounter
{
    protected override void UpdateCounter(RaceCarPhysics car)
    {
        if (HasTurnedRound(car, car.driftingNow)) Award(ScoreType.Donut);
    }
}

/// <summary>Once round itself while it flies along: sliding, or through the air.</summary>
public sealed class ThreeHundredSixtyCounter : TurningCounter
{
    private const float SlowestKmh = 50;

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        if (HasTurnedRound(car, car.driftingNow || car.IsAirborne) && car.speed > SlowestKmh) Award(ScoreType.ThreeHundredSixty);
    }
}

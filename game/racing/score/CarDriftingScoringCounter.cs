/*
 * Adds points for each frame in which the car drifts, and reports them to the controller through
 * the static signals of IScoringCounters. Once timeToReset seconds pass without a slide, Commit
 * closes the run, provided ResetValues has not emptied it before.
 */
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Pays for each moment of a slide. The run counts once the car has rolled straight for a while.</summary>
public sealed class CarDriftingScoringCounter : CarScoringCounterBase
{
    private const float timeToLog = 0.2f;

    private float _sinceActive, _sinceLog, _sinceLogged;

    public float scorePerSecond { get; init; } = 220;

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        if (_sinceActive >= timeToReset && activeScore > 0) Commit();
        _sinceActive += Clock.FrameTime;
        _sinceLog += Clock.FrameTime;
        if (!car.driftingNow || car.direction == -1) return;
        _sinceActive = 0;
        curruntIncreaseRate = Clock.FrameTime * scorePerSecond * Controller.GetMultiplierValue();
        activeScore += curruntIncreaseRate;
        _sinceLogged += curruntIncreaseRate;
        // Both limits must be met. At 220 points a second the first line, above 100 points, takes
        // about 0.45 seconds; at five times that the 0.2 seconds hold it back.
        if (_sinceLog >= timeToLog && _sinceLogged > StepValue)
        {
            IScoringCounters.RaiseLog(new(ScoreType.Drift, _sinceLogged));
            (_sinceLog, _sinceLogged) = (0, 0);
            logsArrayIndex++;
        }
        // A twitch is no drift.
        if (activeScore > 1) IScoringCounters.RaiseUpdate(this);
    }

    private void Commit()
    {
        // Set before the signal, as the controller reads it while handling RaiseScore.
        LastActiveScore = activeScore;
        accumulatedValue += activeScore;
        (activeScore, _sinceActive, logsArrayIndex) = (0, 0, 0);
        IScoringCounters.RaiseScore(this);
    }
}

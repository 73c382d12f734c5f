using Game.Vehicles;

namespace Game.Racing;

/// <summary>Stunts that pay points.</summary>
public enum ScoreType { Drift, Destructable, ThreeHundredSixty, Donut, NearMiss }

/// <summary>One line for the display: what it was, and what it brought.</summary>
public readonly record struct ScoreLogData(ScoreType scoreType, float score);

/// <summary>Watches one kind of stunt of a car and turns it into points.</summary>
public interface IScoringCounters
{
    /// <summary>A run is over, and its points count.</summary>
    static Signal<IScoringCounters> OnScoringCountersScore { get; set; } = new();
    /// <summary>The counter has just grown by <see cref="GetIncreaseRate"/>.</summary>
    static Signal<IScoringCounters> OnScoringCountersUpdate { get; set; } = new();
    static Signal<ScoreLogData> LogScoreData { get; set; } = new();

    void SetUpScoreController(ScoringSystemController controller);
    /// <param name="car">None when the player doesn't drive.</param>
    void SetUpCounter(RaceCarPhysics? car);
    /// <summary>Seconds of rest that end a run.</summary>
    void SetRestTimerValue(float value);
    void ResetValues();
    int GetLastCurreuntValue();
    float GetCounterCurruntValueFlot();
    float GetIncreaseRate();

    protected static void RaiseScore(IScoringCounters counter) => OnScoringCountersScore.Invoke(counter);
    protected static void RaiseUpdate(IScoringCounters counter) => OnScoringCountersUpdate.Invoke(counter);
    protected static void RaiseLog(ScoreLogData line) => LogScoreData.Invoke(line);
}

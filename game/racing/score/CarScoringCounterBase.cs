using Game.Vehicles;

namespace Game.Racing;

/// <summary>What all counters share. Each further stunt of a kind within one combo pays more than the last.</summary>
public abstract class CarScoringCounterBase : Component, IScoringCounters
{
    private const int Steps = 75, FirstStep = 100, StepGrows = 50;
    /// <summary>Seconds before the same thing counts again.</summary>
    private const float Breath = 0.5f;

    private double _awarded = double.NegativeInfinity;

    protected float activeScore { get; set; }
    protected float accumulatedValue { get; set; }
    protected float LastActiveScore { get; set; }
    protected float timeToReset { get; private set; } = 5;
    protected float curruntIncreaseRate { get; set; }
    protected int logsArrayIndex { get; set; }
    protected ScoringSystemController Controller { get; private set; } = null!;
    protected RaceCarPhysics? Car { get => field.Alive(); private set; }

    /// <summary>What the present step is worth: 100, 150, 200 and so on, and from the start after the last.</summary>
    protected float StepValue => FirstStep + StepGrows * (logsArrayIndex % Steps);

    public virtual void SetUpScoreController(ScoringSystemController controller) => Controller = controller;
    public virtual void SetUpCounter(RaceCarPhysics? car) => Car = car;
    public void SetRestTimerValue(float value) => timeToReset = value;
    public virtual void ResetValues() => (activeScore, logsArrayIndex) = (0, 0);
    public int GetLastCurreuntValue() => (int)MathF.Ceiling(LastActiveScore);
    public virtual float GetCounterCurruntValueFlot() => activeScore;
    public float GetIncreaseRate() => curruntIncreaseRate;

    protected abstract void UpdateCounter(RaceCarPhysics car);

    protected override void OnFrame()
    {
        if (Car is { } car) UpdateCounter(car);
    }

    protected void Award(ScoreType kind)
    {
        if (Clock.Now - _awarded < Breath) return;
        _awarded = Clock.Now;
        var value = Controller.GetMultiplierValue() * StepValue;
        (curruntIncreaseRate, activeScore) = (value, value);
        accumulatedValue += value;
        logsArrayIndex++;
        IScoringCounters.RaiseLog(new(kind, value));
        IScoringCounters.RaiseUpdate(this);
    }
}

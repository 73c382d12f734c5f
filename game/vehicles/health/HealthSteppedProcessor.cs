namespace Game.Vehicles;

public sealed record HealthStepData(string name, float stepValue);

public delegate void HealthStepStateChangeEvent(HealthControllerBase controller, HealthStepData stepData, int stepIndex);

/// <summary>One blow, however hard, takes health no further than the next step below.</summary>
public sealed class HealthSteppedProcessor : HealthProcessorBase
{
    private readonly HealthStepData[] _steps = [];

    public event HealthStepStateChangeEvent? OnStepChange;

    public required HealthStepData[] Steps { get => _steps; init => _steps = [.. value.OrderBy(static step => step.stepValue)]; }
    public int CurrentStepIndex { get; private set; }

    public override float ProcessHealth(float oldHealth, float inputHealth)
    {
        int from = StepBelow(oldHealth), to = StepBelow(inputHealth);
        // Healing may cross as many steps as it likes.
        if (to >= from)
        {
            GoTo(to);
            return inputHealth;
        }
        GoTo(from - 1);
        return _steps[from].stepValue;
    }

    private void GoTo(int index)
    {
        index = Math.Max(0, index);
        if (CurrentStepIndex == index) return;
        CurrentStepIndex = index;
        if (Controller is not null) OnStepChange?.Invoke(Controller, _steps[index], index);
    }

    /// <summary>The last step below this health, or -1.</summary>
    private int StepBelow(float health) => Array.FindLastIndex(_steps, step => step.stepValue < health);
}

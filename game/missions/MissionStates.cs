namespace Game.Missions;

public interface IMissionState
{
    void OnEnterState();
    void OnProcessState();
    void OnExitState();
}

/// <summary>A step of a job. It is made once for each visit to the city, so entering must reset what it remembers.</summary>
public abstract class MissionStateBase<TMission>(TMission context) : IMissionState
{
    protected TMission _Context { get; } = context;

    public virtual void OnEnterState() { }
    public virtual void OnProcessState() { }
    public virtual void OnExitState() { }
}

public sealed class MissionStateMachine<TState>(IMission context) where TState : class, IMissionState
{
    public IMission Context { get; } = context;
    public TState? CurrentState { get; private set; }

    /// <summary>Setting the current state again leaves and enters it. A state may go on to the next while it is entered or left.</summary>
    public void SetState(TState? state)
    {
        CurrentState?.OnExitState();
        CurrentState = state;
        state?.OnEnterState();
    }
}

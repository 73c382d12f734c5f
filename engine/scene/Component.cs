namespace Engine;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Override what you need: callbacks that a class
/// does not override cost nothing.
/// </summary>
public abstract class Component : IDestroyable
{
    private bool _enabled = true;
    private List<Routine>? _routines;
    private List<Action>? _whenDeactivated;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public Scene Scene => Object.Scene;
    public bool IsDestroyed { get; private set; }

    /// <summary>True between <see cref="OnActivated"/> and <see cref="OnDeactivated"/>.</summary>
    public bool IsRunning { get; private set; }

    internal bool WasCreated { get; private set; }
    internal bool HadFirstFrame { get; private set; }
    internal bool IsActivating { get; private set; }
    /// <summary>The one whose <see cref="OnCreated"/> or <see cref="OnActivated"/> runs.</summary>
    internal static Component? Beginning { get; private set; }

    /// <summary>A switched-off component gets no frames, but keeps its place and its event handlers.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            RefreshRunning();
        }
    }

    /// <summary>Once, for inactive objects too. Everything built together is complete by now.</summary>
    protected virtual void OnCreated() { }
    protected virtual void OnActivated() { }
    /// <summary>Once, before the first frame or step in which the component is active.</summary>
    protected virtual void OnFirstFrame() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }
    /// <summary>Each fixed step of <see cref="Clock.StepTime"/>, before the bodies move.</summary>
    protected virtual void OnStep() { }
    protected virtual void OnDeactivated() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Starts a routine that ends with this component, or when its object is deactivated.</summary>
    public Routine Run(IEnumerable<Wait> steps)
    {
        var routine = new Routine(steps.GetEnumerator(), this);
        if (!Object.ActiveInHierarchy || IsDestroyed)
        {
            Log.Warn($"{this} is not active: its routine was not started.");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).RemoveAll(static r => r.IsDone);
        _routines.Add(routine);
        Routines.Start(routine);
        return routine;
    }

    /// <summary>Calls the action after so many seconds of game time, if this is still active then.</summary>
    public Routine After(float seconds, Action action)
    {
        return Run(Steps());
        IEnumerable<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public void StopRoutines()
    {
        if (_routines is null) return;
        foreach (var routine in _routines) routine.Stop();
        _routines.Clear();
    }

    public T? Get<T>() where T : class => Object.Get<T>();
    public override string ToString() => $"{GetType().Name} on {Object?.Name ?? "nothing"}";

    internal void Create()
    {
        if (WasCreated || IsDestroyed) return;
        WasCreated = true;
        Begin(static c => c.OnCreated());
    }

    internal void RefreshRunning()
    {
        if (!WasCreated || IsDestroyed) return;
        if (!Object.ActiveInHierarchy) StopRoutines();
        SetRunning(_enabled && Object.ActiveInHierarchy);
    }

    internal void WhenDeactivated(Action undo) => (_whenDeactivated ??= []).Add(undo);

    internal void FirstFrame()
    {
        if (HadFirstFrame || !IsRunning) return;
        HadFirstFrame = true;
        Guard.Call(this, static c => c.OnFirstFrame());
    }

    internal void EndLife()
    {
        if (IsDestroyed) return;
        StopRoutines();
        SetRunning(false);
        IsDestroyed = true;
        if (WasCreated) Guard.Call(this, static c => c.OnDestroyed());
    }

    internal void Frame() => OnFrame();
    internal void LateFrame() => OnLateFrame();
    internal void Step() => OnStep();

    private void Begin(Action<Component> step)
    {
        // One may make others, which begin at once.
        var outer = Beginning;
        Beginning = this;
        Guard.Call(this, step);
        Beginning = outer;
    }

    private void SetRunning(bool running)
    {
        if (running == IsRunning) return;
        IsRunning = running;
        if (running)
        {
            FrameLists.Add(this);
            IsActivating = true;
            Begin(static c => c.OnActivated());
            IsActivating = false;
        }
        else
        {
            FrameLists.Remove(this);
            Guard.Call(this, static c => c.OnDeactivated());
            if (_whenDeactivated is not { } undos) return;
            _whenDeactivated = null;
            foreach (var undo in undos) undo();
        }
    }
}

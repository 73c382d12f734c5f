using Game.Saves;

namespace Game.Navigation;

/// <summary>
/// A tip with the moment at which it helps. From the start of the city it listens until that moment has come, asks to be
/// shown, and never comes back once read. What it has to remember until then is kept in the saved game.
/// </summary>
public abstract class DialogBase : DataAsset, IDialog
{
    private DialogController? _controller;
    private bool _isArmed, _isListening, _isQueued, _isForAnotherDay;

    public static Signal<IDialog, IDialog.State> OnGlobalDialogStateChangeEvent { get; set; } = new();
    public event IDialog.OnDialogStateChange? OnDialogStateChangeEvent;

    /// <summary>Tips that the player must have had before.</summary>
    public IReadOnlyList<DialogBase> DialogDependencies { get; init; } = [];
    public IReadOnlyList<DialogStepValues> StepValues { get; init; } = [];
    public float ShowDelay { get; init; } = 3;
    public virtual string GetSaveKey => GetType().Name;
    public virtual bool IsOutdated => false;
    public virtual bool IsTrue => true;
    public virtual bool NeedsAnswer => false;

    /// <summary>Nothing more is expected of the player than to read it.</summary>
    protected virtual bool SetCompleteAfterDisplay => true;

    public IDialog.State GetState() => (IDialog.State)GetSaveData().savedState;

    public void SetState(IDialog.State newState)
    {
        var data = GetSaveData();
        var previous = (IDialog.State)data.savedState;
        data.savedState = (int)newState;
        if (newState == IDialog.State.Idle) _isQueued = false;
        // While it waits it goes on listening: he may find out by himself.
        if (newState >= IDialog.State.InProgress) StopListening();
        OnGlobalDialogStateChangeEvent.Invoke(this, newState);
        OnDialogStateChangeEvent?.Invoke(previous, newState);
        switch (newState)
        {
            case IDialog.State.InProgress when SetCompleteAfterDisplay: SetState(IDialog.State.Completed); break;
            case IDialog.State.InProgress: InProgressAction(); break;
            case IDialog.State.Completed: CompleteAction(); break;
        }
    }

    public void LetGoBy()
    {
        _isForAnotherDay = true;
        SetState(IDialog.State.InQueue);
    }

    public void OnControllerStart(DialogController controller)
    {
        _controller = controller;
        foreach (var tip in DialogDependencies) tip.OnDialogStateChangeEvent += ArmAfterDependency;
        Arm();
    }

    public void OnControllerDestroy()
    {
        foreach (var tip in DialogDependencies) tip.OnDialogStateChangeEvent -= ArmAfterDependency;
        StopListening();
        Uninitialize();
        (_controller, _isArmed, _isQueued) = (null, false, false);
    }

    /// <summary>The moment may have come, perhaps before the city was there: the tip looks, and queues itself or drops out.</summary>
    protected virtual void TryShowDialog() { }
    protected virtual void SubscribeEvents() { }
    protected virtual void UnsubscribeEvents() { }

    /// <summary>Read, and now the player is to do it. Comes again with each visit until he has.</summary>
    protected virtual void InProgressAction() { }
    protected virtual void CompleteAction() { }
    protected virtual void Uninitialize() { }

    protected void QueueShowDialog()
    {
        if (_isQueued) return;
        _isQueued = true;
        _controller?.QueueShow(this);
    }

    protected void StopListening()
    {
        if (_isListening) UnsubscribeEvents();
        _isListening = false;
    }

    protected bool Has(string flag) => GetSaveData().Data_Bools.GetValue(flag, false);
    protected void Remember(string flag) => GetSaveData().Data_Bools.SetValue(flag, true);

    protected DialogSaveData GetSaveData() => SaveDataManager.SaveData.DialogsDataContainer.Of(GetSaveKey);

    private void Listen()
    {
        _isListening = true;
        SubscribeEvents();
    }

    private void ArmAfterDependency(IDialog.State prevState, IDialog.State newState) => Arm();

    private void Arm()
    {
        if (_isArmed || DialogDependencies.Any(static tip => tip.GetState() != IDialog.State.Completed)) return;
        _isArmed = true;
        switch (GetState())
        {
            case IDialog.State.Idle:
                Listen();
                TryShowDialog();
                break;
            case IDialog.State.InQueue or IDialog.State.Showing when _isForAnotherDay: break;
            // The last visit ended before he had read it.
            case IDialog.State.InQueue or IDialog.State.Showing:
                Listen();
                QueueShowDialog();
                break;
            case IDialog.State.InProgress: InProgressAction(); break;
        }
    }
}

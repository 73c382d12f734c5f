namespace Game.Foundation;

/// <summary>
/// A chain of steps for short scripted delays. A wait counts from the moment it is added, not from when its
/// turn comes: two waits of a second added together end together. All chains are dropped when a scene loads.
/// </summary>
public sealed class SequenceBuilder
{
    private readonly Queue<SequenceEvent> _events = [];
    private SequenceEvent? _currentRunningEvent;

    public static SequenceBuilder Sequence() => new();

    public SequenceBuilder Append(Action action) => Add(new SequenceAction(action));

    public SequenceBuilder WaitForSeconds(float seconds, bool ignoreTimeScale = false) =>
        Add(new SequenceWaitForSeconds(seconds, ignoreTimeScale));

    /// <summary>The condition may be asked several times a frame, so it must change nothing.</summary>
    public SequenceBuilder WaitUntil(Func<bool> condition) => Add(new SequenceWaitUntil(condition));

    public SequenceBuilder WaitForFrames(int frames) => Add(new SequenceWaitForFrames(frames));

    public SequenceBuilder Run()
    {
        if (_events.Count > 0) SequencerTools.AddSequenceBuilder(this);
        else Log.Warn("No events were registered to the sequence, please register events or remove unnecessary code.");
        return this;
    }

    internal void Update()
    {
        while (true)
        {
            if (!TakeTurn()) return;
            _currentRunningEvent!.Update();
            var finished = _currentRunningEvent.IsEventFinished();
            if (_events.Count == 0 && finished)
            {
                SequencerTools.RemoveSequenceBuilder(this);
                return;
            }
            if (!finished) return;
        }
    }

    /// <summary>Goes on to the next step when the current one is done; false when the chain has ended.</summary>
    private bool TakeTurn()
    {
        try
        {
            if (_currentRunningEvent is { } current && !current.IsEventFinished()) return true;
            if (_events.TryDequeue(out _currentRunningEvent)) return true;
        }
        catch (Exception e)
        {
            Log.Error($"A sequence ended early: {e.Message}");
        }
        SequencerTools.RemoveSequenceBuilder(this);
        return false;
    }

    private SequenceBuilder Add(SequenceEvent step)
    {
        _events.Enqueue(step);
        return this;
    }
}

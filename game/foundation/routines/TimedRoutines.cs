/*
 * Offers delayed calls, loops, timers and frame counts as routines that run on this component,
 * which outlives scene changes. Delayed calls are also remembered by their method, so that a
 * caller can stop one without keeping its Routine. The two static iterators do nothing until
 * somebody runs them.
 */
namespace Game.Foundation;

/// <summary>Older timed routines, reached through the scene's instance; their timers run in real time.</summary>
public sealed class TimedRoutines : SceneSingleton<TimedRoutines>
{
    private readonly Dictionary<Action, Routine> _delayed = [];

    public Routine DelayedCall(Action methodToCall, Wait waitType = default)
    {
        var routine = Run(Steps());
        // A routine that finished within Run has already removed its entry; storing it now would
        // leave a dead one behind.
        if (!routine.IsDone) _delayed[methodToCall] = routine;
        return routine;
        IEnumerable<Wait> Steps()
        {
            yield return waitType;
            // Removed before the call, so that a method which schedules itself again does not lose
            // its new entry.
            _delayed.Remove(methodToCall);
            methodToCall();
        }
    }

    /// <summary>Stops the delayed call of this method that still waits.</summary>
    public void StopDeleyeCall(Action methodToCall)
    {
        // Delegates are equal when target and method are, so the same method of the same object
        // finds its entry. Does nothing when no call waits.
        if (_delayed.Remove(methodToCall, out var routine)) routine.Stop();
    }

    public Routine InfinieLoop(Action methodToCall, Wait waitType = default, Func<bool>? killSwitchPredicate = null, Action? onFinishCall = null)
    {
        return Run(Steps());
        IEnumerable<Wait> Steps()
        {
            // Asked before the first call too: if the switch is already on, only the finish call
            // is made.
            while (killSwitchPredicate?.Invoke() != true)
            {
                methodToCall();
                yield return waitType;
            }
            onFinishCall?.Invoke();
        }
    }

    /// <summary>Never reports 0: the first call already includes a frame's progress.</summary>
    public Routine Timer(float duration, Action<float> methodToCall, Wait waitType = default, Action? onFinishCall = null)
    {
        return Run(Steps());
        IEnumerable<Wait> Steps()
        {
            for (var t = 0f; ;)
            {
                // A duration of zero or less counts as complete at once, which avoids the division
                // and leaves a single call with 1. With a duration of 1 and frames of 0.4 s the
                // calls get 0.4, 0.8 and 1.
                t += duration > 0 ? Clock.RealFrameTime / duration : 1;
                if (t >= 1) break;
                methodToCall(t);
                yield return waitType;
            }
            methodToCall(1);
            onFinishCall?.Invoke();
        }
    }

    public Routine NumberOfFrames(Action methodToCall, int freamNumber) => Run(WaiteNumberOfFreams(freamNumber, methodToCall, null));

    public static IEnumerable<Wait> WaiteNumberOfFreams(int framNumber, Action? methodToCall, Action? onFinishCall)
    {
        // With a count of 0 or less nothing is waited for and both calls follow directly.
        for (var i = 0; i < framNumber; i++) yield return Wait.EndOfFrame;
        methodToCall?.Invoke();
        onFinishCall?.Invoke();
    }

    /// <summary>The finish call comes one wait after the last call.</summary>
    public static IEnumerable<Wait> WaiteNumberOfTimes(int count, Action methodToCall, Wait waitType, Action? onFinishCall)
    {
        for (var i = 0; i < count; i++)
        {
            methodToCall();
            yield return waitType;
        }
        onFinishCall?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
    }
}

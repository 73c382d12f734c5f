/*
 * Runs delayed calls, loops, progress timers and picture downloads as routines on one shared
 * component. Each static method wraps its steps in a local iterator and starts it through
 * Instance, which finds or makes the component when it is needed. The Routine that comes back is
 * the caller's handle on the work.
 */
using Engine.Platform;

namespace Game.Foundation;

public enum CallOrder { Before = 0, After = 1 }

public enum TimerIteration { DeltaTime = 0, UnscaledDeltaTime = 1, FixedDeltaTime = 2, FixedUnscaledDeltaTime = 3 }

public sealed record InfiniteLoopOptions
{
    public CallOrder callOrder { get; init; } = CallOrder.Before;
    public Wait waitType { get; init; }
    public Func<bool>? killSwitchPredicate { get; init; }
    public Action? onFinishCall { get; init; }
}

public sealed record TimerOptions
{
    public TimerIteration timerIteration { get; init; }
    public Action? onFinishCall { get; init; }
}

/// <summary>Timed routines for callers that have no component of their own to run them on.</summary>
public sealed class IEnumeratorTools : Component
{
    private static IEnumeratorTools? _instance;

    /// <summary>
    /// Looks for a living instance first, then for one in the scenes, and only then makes one in
    /// the persistent scene. A destroyed instance counts as none, so the next call replaces it.
    /// </summary>
    public static IEnumeratorTools Instance =>
        _instance.Alive() ?? (_instance = Scenes.FindFirst<IEnumeratorTools>()
            ?? new SceneObject("IEnumerator Tools", scene: Scenes.Persistent).Add<IEnumeratorTools>());

    public static Routine DelayedCall(Action methodToCall, Wait waitType = default)
    {
        return Instance.Run(Steps());
        IEnumerable<Wait> Steps()
        {
            yield return waitType;
            methodToCall();
        }
    }

    /// <summary>Before: checks, calls, waits. After: checks, waits, calls.</summary>
    public static Routine InfiniteLoop(Action methodToCall, InfiniteLoopOptions? options = null)
    {
        options ??= new InfiniteLoopOptions();
        return Instance.Run(Steps());
        IEnumerable<Wait> Steps()
        {
            for (var first = true; ; first = false)
            {
                // Skipped on the first pass, which has not waited yet. From then on the call comes
                // before the kill switch is asked again, so a switch thrown during a wait still
                // lets one more call through.
                if (options.callOrder == CallOrder.After && !first) methodToCall();
                if (options.killSwitchPredicate?.Invoke() == true) break;
                if (options.callOrder == CallOrder.Before) methodToCall();
                yield return options.waitType;
            }
            // Reached only through the kill switch; without a predicate the loop has no end of its
            // own.
            options.onFinishCall?.Invoke();
        }
    }

    /// <summary>Calls with the progress from 0 to exactly 1.</summary>
    public static Routine Timer(float duration, Action<float> methodToCall, TimerOptions? options = null)
    {
        options ??= new TimerOptions();
        return Instance.Run(Steps());
        IEnumerable<Wait> Steps()
        {
            for (var t = 0f; t < 1;)
            {
                methodToCall(t);
                // Step and wait are chosen as a pair: frame times go with a wait for each frame,
                // step time with a wait for each step. Mixed up, the progress would no longer
                // match the duration.
                var (step, wait) = options.timerIteration switch
                {
                    TimerIteration.DeltaTime => (Clock.FrameTime, Wait.EndOfFrame),
                    TimerIteration.UnscaledDeltaTime => (Clock.RealFrameTime, Wait.EndOfFrame),
                    _ => (Clock.StepTime, Wait.Step),
                };
                t += step / duration;
                yield return wait;
            }
            // The loop stops once t reaches or passes 1, so the end is reported here. With a
            // duration of 1 and steps of 0.4 the calls get 0, 0.4, 0.8 and 1.
            methodToCall(1);
            options.onFinishCall?.Invoke();
        }
    }

    /// <summary>Hands over the picture at the address, or none when there is no picture to be had.</summary>
    public static Routine DownloadSprite(string url, Action<byte[]?> sprite)
    {
        return Instance.Run(Steps());
        IEnumerable<Wait> Steps()
        {
            var download = Web.GetImage(url);
            yield return Wait.Until(() => download.IsCompleted);
            // The result is read only after the wait above has seen the download complete, so
            // reading it does not hold up the frame.
            sprite(download.Result);
        }
    }
}

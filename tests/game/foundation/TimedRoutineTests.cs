/*
 * Begins delayed calls, loops and timers one case at a time, steps the game in frames of equal
 * length and compares what was called in which frame with an expected list. The theory finds the
 * beginning and the expected lines in Cases by name. Call, Tell and End write to _seen under the
 * number in _frame, so the theory has to set _frame before it runs a frame. A second test fetches
 * from a local server and expects null for what is not there.
 */
using Game.Foundation;
using Tests.Game.Services;

namespace Tests.Game.Foundation;

public sealed class TimedRoutineTests : GameTest
{
    /// <summary>
    /// Two of these make the 0.1 seconds of the cases, so such a timer stands at 0.5 after one
    /// frame and at 1 after two.
    /// </summary>
    private const float FrameTime = 0.05f;

    private readonly List<string> _seen = [];
    /// <summary>
    /// _frame is still 0 while a case is begun, which marks what is called at once. The loops' kill
    /// switches read _calls.
    /// </summary>
    private int _frame, _calls;

    /// <summary>What is begun, and what comes of it in which frame; 0 is at once.</summary>
    private static readonly Dictionary<string, (Action<TimedRoutineTests> Begin, string[] Seen)> Cases = new()
    {
        ["call in the next frame"] = (static t => IEnumeratorTools.DelayedCall(t.Call), ["1 call"]),
        ["call after a tenth of a second"] = (static t => IEnumeratorTools.DelayedCall(t.Call, Wait.Seconds(0.1f)), ["2 call"]),
        ["loop: checks, calls, waits"] = (static t => t.Loop(CallOrder.Before, calls: 2), ["0 call", "1 call", "2 end"]),
        ["loop: waits, calls, checks"] = (static t => t.Loop(CallOrder.After, calls: 2), ["1 call", "2 call", "2 end"]),
        ["loop that is over before it begins"] = (static t => t.Loop(CallOrder.Before, calls: 0), ["0 end"]),
        ["timer"] = (static t => IEnumeratorTools.Timer(0.1f, t.Tell, new() { onFinishCall = t.End }), ["0 0", "1 0.5", "2 1", "2 end"]),
        ["timer without time"] = (static t => IEnumeratorTools.Timer(0, t.Tell, new() { onFinishCall = t.End }), ["0 0", "1 1", "1 end"]),
        ["timer in real time in a pause"] = (static t => t.Pause(() => IEnumeratorTools.Timer(0.1f, t.Tell, new() { timerIteration = TimerIteration.UnscaledDeltaTime })), ["0 0", "1 0.5", "2 1"]),
        ["timer in steps of the physics"] = (static t => IEnumeratorTools.Timer(Clock.StepTime * 2, t.Tell, new() { timerIteration = TimerIteration.FixedDeltaTime }), ["0 0", "1 0.5", "1 1"]),

        ["older call"] = (static t => TimedRoutines.Instance.DelayedCall(t.Call), ["1 call"]),
        ["older call that is called off"] = (static t =>
        {
            TimedRoutines.Instance.DelayedCall(t.Call);
            TimedRoutines.Instance.StopDeleyeCall(t.Call);
        }, []),
        ["older loop"] = (static t => TimedRoutines.Instance.InfinieLoop(t.Call, killSwitchPredicate: () => t._calls == 2, onFinishCall: t.End), ["0 call", "1 call", "2 end"]),
        ["older timer begins with a frame's progress"] = (static t => TimedRoutines.Instance.Timer(0.1f, t.Tell, onFinishCall: t.End), ["0 0.5", "1 1", "1 end"]),
        ["older timer without time"] = (static t => TimedRoutines.Instance.Timer(0, t.Tell, onFinishCall: t.End), ["0 1", "0 end"]),
        ["call after frames"] = (static t => TimedRoutines.Instance.NumberOfFrames(t.Call, 2), ["2 call"]),
        ["call after no frames"] = (static t => TimedRoutines.Instance.NumberOfFrames(t.Call, -1), ["0 call"]),
        ["calls by number"] = (static t => TimedRoutines.Instance.Run(TimedRoutines.WaiteNumberOfTimes(2, t.Call, default, t.End)), ["0 call", "1 call", "2 end"]),
        ["no calls by number"] = (static t => TimedRoutines.Instance.Run(TimedRoutines.WaiteNumberOfTimes(0, t.Call, default, t.End)), ["0 end"]),
    };

    /// <summary>
    /// Cases is filled through its indexer, so a second case of the same name would silently
    /// replace the first and never run.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys];

    [Theory, MemberData(nameof(Names))]
    public void Each_calls_in_its_own_time(string name)
    {
        Frames(1, FrameTime);
        Cases[name].Begin(this);
        // The latest call expected comes in frame 2; the frames after it would show one that comes
        // late or once too often.
        for (_frame = 1; _frame <= 4; _frame++) Frames(1, FrameTime);
        // Matters for the case that pauses, and stands before the assertion so that a failure
        // doesn't leave the hold behind.
        TimeControl.Pause.Release(this);
        Assert.Equal(Cases[name].Seen, _seen);
    }

    [Fact]
    public void A_picture_is_fetched_and_what_is_none_is_told_as_none()
    {
        byte[] picture = [0x89, 0x50, 0x4E, 0x47, 1];
        using var server = new LocalServer(path => path == "/picture" ? (200, picture) : (404, []));
        var fetched = new List<byte[]?>();
        IEnumeratorTools.DownloadSprite(server.Address + "picture", fetched.Add);
        // The first answer must be in before the second request starts, or the order in the list
        // would be left to chance.
        WaitFor(1);
        IEnumeratorTools.DownloadSprite(server.Address + "nothing", fetched.Add);
        WaitFor(2);
        Assert.Equal([picture, null], fetched);

        // Frames go on running during the wait. A timeout throws nothing here; it shows as a list
        // that is too short in the assertion.
        void WaitFor(int count) => SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return fetched.Count == count;
        }, TimeSpan.FromSeconds(10));
    }

    private void Call()
    {
        _calls++;
        _seen.Add($"{_frame} call");
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine, and the format
    /// drops trailing zeros: 0.5 stays "0.5", 1 becomes "1".
    /// </summary>
    private void Tell(float progress) => _seen.Add(FormattableString.Invariant($"{_frame} {progress:0.##}"));
    private void End() => _seen.Add($"{_frame} end");

    /// <summary>
    /// With two calls and the check first, the calls come in frames 0 and 1 and the check in frame
    /// 2 ends it. With the check last, the second call and the end share frame 2.
    /// </summary>
    private void Loop(CallOrder order, int calls) =>
        IEnumeratorTools.InfiniteLoop(Call, new() { callOrder = order, killSwitchPredicate = () => _calls == calls, onFinishCall = End });

    private void Pause(Action begin)
    {
        // The hold outlasts this method, so the counted frames run paused too; the theory releases
        // it.
        TimeControl.Pause.Take(this);
        Frames(1, FrameTime);
        begin();
    }
}

/*
 * Checks the three ways of running work later: sequences of waits and steps, events that run each
 * frame until they are done, and work queued from other threads. Steps write into _seen, whose
 * order is then compared. A step that throws must not stop the others, and ExpectFailures tells
 * the test base that the failure was meant.
 */
using Game.Foundation;

namespace Tests.Game.Foundation;

public class SequenceTests : GameTest
{
    private readonly List<string> _seen = [];

    /// <summary>
    /// Gives back a sequence that isn't running yet: the caller may add more and has to call Run.
    /// </summary>
    private SequenceBuilder Wait(float seconds, string then, bool real = true) =>
        SequenceBuilder.Sequence().WaitForSeconds(seconds, real).Append(() => _seen.Add(then));

    [Fact]
    public void Waits_count_from_when_they_were_added()
    {
        // Both waits begin now and end together after 0.1 seconds; the second does not start when
        // the first is over.
        Wait(0.1f, "a").WaitForSeconds(0.1f, true).Append(() => _seen.Add("b")).Run();
        Frames(5);
        Assert.Empty(_seen);
        Frames(2);
        Assert.Equal(["a", "b"], _seen);
    }

    [Fact]
    public void A_pause_holds_game_time_waits_and_a_scene_load_drops_all()
    {
        Wait(0.1f, "game", real: false).Run();
        TimeControl.Pause.Take(this);
        Frames(20);
        Assert.Empty(_seen);
        TimeControl.Pause.Release(this);
        // A single frame is enough, so the step must not need its whole wait anew after the pause.
        Frames(1);
        Assert.Equal(["game"], _seen);
        Wait(0.1f, "dropped").Run();
        // Loading drops the waiting sequence, even one that counts real time.
        Scenes.LoadNow(new SceneRecipe("more", 9, _ => []));
        Frames(20);
        Assert.Equal(["game"], _seen);
    }

    [Fact]
    public void A_failing_step_counts_as_done()
    {
        SequenceBuilder.Sequence().Append(() => throw new InvalidOperationException()).Append(() => _seen.Add("next")).Run();
        Frames(2);
        Assert.Equal(["next"], _seen);
        ExpectFailures();
    }

    [Fact]
    public void What_runs_each_frame_ends_when_it_is_done_or_fails_and_stops_no_other()
    {
        EventManagerTools.StartEvent(new Countdown(_seen, "three", 3));
        EventManagerTools.StartEvent(new Countdown(_seen, "fails", 2, fails: true));
        // Unlike a sequence, these events live on through the load. The one started last runs
        // first in each frame, hence "fails 2" before "three 3".
        Scenes.LoadNow(new SceneRecipe("more", 9, _ => []));
        Frames(5);
        Assert.Equal(["fails 2", "three 3", "fails 1", "three 2", "three 1"], _seen);
    }

    private sealed class Countdown(List<string> seen, string name, int from, bool fails = false) : EventEntryBase
    {
        private int _left;

        /// <summary>
        /// Has to run before the first OperateAndCheck, because the count starts here and not in
        /// the constructor.
        /// </summary>
        public override void Initialize() => _left = from;

        public override bool OperateAndCheck()
        {
            seen.Add($"{name} {_left}");
            if (--_left > 0) return false;
            // True ends the event. The failing one throws in its last round instead, and must not
            // be called again.
            return fails ? throw new InvalidOperationException() : true;
        }
    }

    [Fact]
    public void Work_from_other_threads_arrives_even_when_one_piece_fails()
    {
        MainThread.Init();
        var main = Environment.CurrentManagedThreadId;
        var ranOn = 0;
        var other = new Thread(() =>
        {
            MainThread.QueueOnMainThread(() => throw new InvalidOperationException());
            MainThread.QueueOnMainThread(() => ranOn = Environment.CurrentManagedThreadId);
        });
        other.Start();
        // After the join both pieces are queued, so one frame has to run them, the second in spite
        // of the first.
        other.Join();
        Frames(1);
        Assert.Equal(main, ranOn);
        ExpectFailures();
    }
}

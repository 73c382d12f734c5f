/*
 * Checks pauses, routines, fixed steps and tweens by running a counted number of frames, each 1/60
 * s unless a length is given. Clock, TimeControl and GameLoop are shared, so handlers put on
 * GameLoop.Simulate are taken off again.
 */
namespace Tests.Engine.Time;

public class TimeTests : EngineTest
{
    private sealed class Host : Component;

    [Fact]
    public void A_pause_lasts_until_its_last_owner_gives_it_back_or_is_destroyed()
    {
        var (map, shop) = (new SceneObject("map"), new SceneObject("shop"));
        TimeControl.Pause.Take(map);
        TimeControl.Pause.Take(shop);
        TimeControl.Pause.Release(map);
        // The shop still holds the pause, so giving back the map's share changes nothing.
        Assert.Equal(0, Clock.TimeScale);
        shop.Destroy();
        Frames(1);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void Routines_wait_in_game_time_or_real_time_and_stop_with_their_object()
    {
        var host = new SceneObject("host").Add<Host>();
        var seen = new List<string>();
        IEnumerable<Wait> Steps(string name, Wait wait)
        {
            yield return wait;
            seen.Add(name);
        }
        host.Run(Steps("game", Wait.Seconds(0.1f)));
        host.Run(Steps("real", Wait.RealSeconds(0.1f)));
        TimeControl.Pause.Take(this);
        // Ten frames are 0.17 s, enough for either wait, but game time stands still.
        Frames(10);
        Assert.Equal(["real"], seen);
        TimeControl.Pause.Release(this);
        // Switching off ends the waiting routine, and switching on does not bring it back.
        host.Object.Active = false;
        host.Object.Active = true;
        Frames(10);
        Assert.Equal(["real"], seen);
    }

    [Fact]
    public void Seconds_counted_one_by_one_are_as_long_as_a_minute()
    {
        var seconds = 0;
        IEnumerable<Wait> Count()
        {
            for (; ; seconds++) yield return Wait.Seconds(1);
        }
        new SceneObject("host").Add<Host>().Run(Count());
        // This makes 60.03 s. A wait that began anew at the frame ending the last would take 12
        // frames, 1.08 s, and count only 55; the remainder must be carried over.
        Frames(667, 0.09f);
        Assert.Equal(60, seconds);
    }

    [Fact]
    public void Steps_keep_up_with_slow_frames_and_slow_motion()
    {
        var steps = 0;
        void Count(float _) => steps++;
        GameLoop.Simulate += Count;
        Frames(30, 1f / 30);
        // Two steps for each frame of 1/30 s. At half speed the next 60 frames add only 30.
        Assert.Equal(60, steps);
        TimeControl.Slow(this, 0.5f);
        Frames(60);
        GameLoop.Simulate -= Count;
        Assert.Equal(90, steps);
    }

    [Fact]
    public void Each_step_of_a_slow_frame_sees_its_own_moment()
    {
        var moments = new List<double>();
        void Note(float _) => moments.Add(Clock.Now);
        GameLoop.Simulate += Note;
        Frames(3, 0.1f);
        GameLoop.Simulate -= Note;
        // A frame of 0.1 s holds six steps, each 1/60 s later than the one before, not all at the
        // frame's end.
        for (var i = 0; i < 18; i++) Assert.Equal((i + 1) / 60.0, moments[i], 4);
        Assert.Equal(0.3, Clock.Now, 4);
    }

    [Fact]
    public void Tweens_arrive_exactly_and_then_call()
    {
        var (value, done) = (0f, 0);
        // OutBack runs past 5 on its way, so the last value must be set exactly.
        Tween.To(2, 5, 0.1f, v => value = v).With(Eases.OutBack).Then(() => done++);
        Frames(20);
        Assert.Equal((5f, 1), (value, done));
    }

    [Fact]
    public void A_sequence_keeps_its_order_and_completes_at_once_when_told()
    {
        var seen = new List<string>();
        TweenSequence Make() => new TweenSequence().Call(() => seen.Add("a")).Wait(0.05f).Call(() => seen.Add("b"));
        Make().Then(() => seen.Add("end"));
        Frames(2);
        Assert.Equal(["a"], seen);
        Frames(5);
        Assert.Equal(["a", "b", "end"], seen);
        seen.Clear();
        Make().Complete();
        // Complete skips the wait and makes the remaining calls in order, without a frame.
        Assert.Equal(["a", "b"], seen);
    }
}

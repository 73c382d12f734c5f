using Game.Foundation;

namespace Tests.Game.Foundation;

public class SequenceTests : GameTest
{
    private readonly List<string> _seen = [];

    private SequenceBuilder Wait(float seconds, string then, bool real = true) =>
        SequenceBuilder.Sequence().WaitForSeconds(seconds, real).Append(() => _seen.Add(then));

    [Fact]
    public void Waits_count_from_when_they_were_added()
    {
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
        Frames(1);
        Assert.Equal(["game"], _seen);
        Wait(0.1f, "dropped").Run();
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
        other.Join();
        Frames(1);
        Assert.Equal(main, ranOn);
        ExpectFailures();
    }
}

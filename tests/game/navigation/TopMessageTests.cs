/*
 * Checks the queue of messages at the top of the screen by showing and hiding some and reading
 * Shown after a stretch of frames.
 */
using Game.Navigation;

namespace Tests.Game.Navigation;

public sealed class TopMessageTests : GameTest
{
    private readonly TopMessageDialogHandler _messages;
    private readonly DialogMessage _first = new(new("first", ""), 2), _second = new(new("second", ""), 1), _job = new(new("job", ""), DialogMessage.UntilHidden);

    public TopMessageTests() => _messages = new SceneObject("messages").Add(new TopMessageDialogHandler());

    [Fact]
    public void Each_message_has_its_full_time_and_none_is_lost()
    {
        _messages.Show(_first);
        _messages.Show(_second);
        Assert.Equal(_first, ShownAfter(1));
        // 2.3 seconds have passed and the first message, set to 2, is still up: its time on screen
        // is somewhat longer than the bare number.
        Assert.Equal(_first, ShownAfter(1.3f));
        Assert.Equal(_second, ShownAfter(1));
        Assert.Null(ShownAfter(2.5f));
    }

    [Fact]
    public void What_has_no_time_stays_until_it_is_hidden()
    {
        // Hiding what was never shown must not swallow it later.
        _messages.Hide(_job);
        _messages.Show(_job);
        _messages.Show(_first);
        // This message is still waiting behind the job. Hidden now, it must not turn up once the
        // job is gone.
        _messages.Hide(_first);
        Assert.Equal(_job, ShownAfter(60));
        _messages.Hide(_job);
        Assert.Null(ShownAfter(1));
    }

    /// <summary>
    /// The waits add up, since each call runs on from where the last one stopped.
    /// </summary>
    private DialogMessage? ShownAfter(float seconds)
    {
        Frames((int)(seconds / Clock.StepTime));
        return _messages.Shown;
    }
}

namespace Engine;

/// <summary>A method that goes on over several frames.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> _steps;
    private readonly object? _owner;
    private Wait _wait;
    private double _resumeAt;
    private bool _advancing;

    internal Routine(IEnumerator<Wait> steps, object? owner) => (_steps, _owner) = (steps, owner);

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // A routine that stops itself is still running its body, which can't be disposed under its feet.
        if (!_advancing) _steps.Dispose();
    }

    internal void Advance()
    {
        _advancing = true;
        try
        {
            if (_steps.MoveNext()) Await(_steps.Current);
            else IsDone = true;
        }
        catch (Exception e)
        {
            IsDone = true;
            Guard.Report(e, _owner is null ? "routine" : $"routine of {_owner}");
        }
        _advancing = false;
        if (IsDone) _steps.Dispose();
    }

    internal bool IsDue(Wait.Kind moment) => (_wait.For, moment) switch
    {
        (Wait.Kind.Frame, Wait.Kind.Frame) => true,
        (Wait.Kind.Seconds, Wait.Kind.Frame) => Clock.Now >= _resumeAt,
        (Wait.Kind.RealSeconds, Wait.Kind.Frame) => Clock.RealNow >= _resumeAt,
        (Wait.Kind.Until, Wait.Kind.Frame) => _wait.Condition!(),
        (Wait.Kind.EndOfFrame, Wait.Kind.EndOfFrame) or (Wait.Kind.Step, Wait.Kind.Step) => true,
        _ => false,
    };

    /// <summary>One wait after another begins when that was over, not when a slow frame noticed it: else a minute of seconds would last longer.</summary>
    private void Await(Wait wait)
    {
        var (now, frame) = wait.For == Wait.Kind.RealSeconds ? (Clock.RealNow, Clock.RealFrameTime) : (Clock.Now, Clock.FrameTime);
        var begins = wait.For == _wait.For ? Math.Max(_resumeAt, now - frame) : now;
        (_wait, _resumeAt) = (wait, begins + wait.Time);
    }
}

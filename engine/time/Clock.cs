namespace Engine;

/// <summary>Game time, which a pause stops, and real time, which nothing stops.</summary>
public static class Clock
{
    public const float StepTime = 1f / 60;
    private const double PhaseLength = 10_000;

    private static double _frameEnd;
    private static float _covered;

    /// <summary>Seconds of game time since the start. A slow frame has several steps, and each sees its own moment.</summary>
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }

    /// <summary>The same for whatever turns, sways or blinks: it begins anew every few hours, and so stays exact.</summary>
    public static float Phase => (float)(Now % PhaseLength);
    public static float RealPhase => (float)(RealNow % PhaseLength);

    /// <summary>Seconds of game time that the current frame covers, or the current step.</summary>
    public static float FrameTime { get; private set; }
    public static float RealFrameTime { get; private set; }
    public static long Frame { get; private set; }

    /// <summary>0 while anyone holds a pause, else the product of all slow motions.</summary>
    public static float TimeScale => TimeControl.Scale;

    /// <summary>How far drawing is between the last two steps, 0 to 1.</summary>
    internal static float Blend { get; set; } = 1;
    internal static long DrawnFrame { get; set; }

    /// <param name="realSeconds">For whatever moves on frame by frame: after a hitch it is less than really passed.</param>
    internal static void Advance(float realSeconds, float passed)
    {
        Frame++;
        RealFrameTime = realSeconds;
        _covered = realSeconds * TimeScale;
        RealNow += passed;
        _frameEnd += _covered;
        ShowFrame();
    }

    internal static void ShowStep(float beforeFrameEnds) => (Now, FrameTime) = (_frameEnd - beforeFrameEnds, StepTime);
    internal static void ShowFrame() => (Now, FrameTime) = (_frameEnd, _covered);

    internal static void Reset()
    {
        (Now, RealNow, FrameTime, RealFrameTime, Frame, Blend) = (0, 0, 0, 0, 0, 1);
        (_frameEnd, _covered) = (0, 0);
        TimeControl.Reset();
    }
}

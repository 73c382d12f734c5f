/*
 * The steps of a SequenceBuilder chain, which calls Update and asks IsEventFinished to decide
 * whether to go on. The base is finished at once, so an action holds nothing up.
 */
namespace Game.Foundation;

public class SequenceEvent
{
    public virtual void Update() { }
    public virtual bool IsEventFinished() => true;
}

public sealed class SequenceAction(Action action) : SequenceEvent
{
    public override void Update() => action();
}

public sealed class SequenceWaitForSeconds(float seconds, bool ignoreTimeScale) : SequenceEvent
{
    private readonly double _startTime = Clock.RealNow;

    /// <summary>
    /// Uses the time scale of the moment: at 0.5, one second takes two real ones.
    /// </summary>
    public override bool IsEventFinished() =>
        (Clock.RealNow - _startTime) * (ignoreTimeScale ? 1 : Clock.TimeScale) >= seconds;
}

public sealed class SequenceWaitUntil(Func<bool> waitUntil) : SequenceEvent
{
    public override bool IsEventFinished() => waitUntil();
}

public sealed class SequenceWaitForFrames(int frameCount) : SequenceEvent
{
    private readonly long _startFrame = Clock.Frame;

    public override bool IsEventFinished() => Clock.Frame - _startFrame >= frameCount;
}

using Engine.Audio;

namespace Tests.Engine;

/// <summary>A fresh loop for each test; an exception that game code let go fails it.</summary>
public abstract class EngineTest : IDisposable
{
    private const float LongestSound = 60;

    private readonly List<Exception> _failures = [];

    protected EngineTest()
    {
        GameLoop.Reset();
        Chance.StartFrom(1);
        Guard.Failed += _failures.Add;
    }

    protected IReadOnlyList<Exception> Failures => _failures;

    protected static void Frames(int count, float seconds = Clock.StepTime)
    {
        for (var i = 0; i < count; i++) GameLoop.Advance(seconds);
    }

    protected void ExpectFailures() => _failures.Clear();

    public virtual void Dispose()
    {
        Guard.Failed -= _failures.Add;
        GameLoop.Reset();
        // What still speaks or fades out would be heard in the next one.
        Mixer.Main.Update(LongestSound);
        Mixer.Main.Skip(LongestSound);
        for (var i = 0; i < 2; i++) Mixer.Main.Update(LongestSound);
        Assert.Empty(_failures);
        GC.SuppressFinalize(this);
    }
}

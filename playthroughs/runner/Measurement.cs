using System.Diagnostics;
using System.Globalization;
using Engine.Rendering;
using Game;

namespace Playthroughs;

/// <summary>
/// What frames take in real time. Other programs on the machine slow down the clock on the wall but not the
/// processor's time, so both are told. On eight quiet cores a frame takes about what the game's own thread takes and an
/// eighth of the rest, which draws where there is no graphics card.
/// </summary>
public sealed class Measurement
{
    private readonly List<double> _steps = [];
    private readonly List<double> _draws = [];
    private readonly List<double> _frames = [];
    private readonly List<double> _ownFrames = [];
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly double _processorAtStart = ProcessorMilliseconds();
    private readonly long _garbageAtStart = GC.GetTotalAllocatedBytes();
    private readonly CollectionPauses _pauses = new();
    private double _lastFrame = -Clock.StepTime;
    private double _worst;
    private double _lastOwn = OwnThreadMilliseconds();
    private string _longest = "";

    public double Seconds => _clock.Elapsed.TotalSeconds;

    /// <summary>One frame as players have it: it covers as much time as the one before it took.</summary>
    /// <returns>That time in seconds.</returns>
    public float Frame()
    {
        var now = Seconds;
        var seconds = (float)(now - _lastFrame);
        _lastFrame = now;
        GameWindow.Frame(seconds);
        if (GameLoop.StepsInFrame > 0) _steps.Add(GameWindow.StepMilliseconds / GameLoop.StepsInFrame);
        _draws.Add(GameWindow.DrawMilliseconds);
        _frames.Add((Seconds - now) * 1000);
        var own = OwnThreadMilliseconds();
        _ownFrames.Add(own - _lastOwn);
        _lastOwn = own;
        if (_frames[^1] > _worst) (_worst, _longest) = (_frames[^1], string.Create(CultureInfo.InvariantCulture, $"{GameWindow.StepMilliseconds:0} ms to move and {GameWindow.DrawMilliseconds:0} to draw, at {Cameras.View.Position:0}"));
        _pauses.Look();
        return seconds;
    }

    public override string ToString()
    {
        var (count, seconds) = (_frames.Count, Seconds);
        var processor = ProcessorMilliseconds() - _processorAtStart;
        var garbage = GC.GetTotalAllocatedBytes() - _garbageAtStart;
        var drawn = GameWindow.Renderer!.Statistics;
        return string.Create(CultureInfo.InvariantCulture,
            $"{count / seconds:0.0} frames a second, {processor / count:0.0} ms of processor time each, {_ownFrames.Average():0.0} ms of it in the game's thread; " +
            $"step {At(_steps, 0.5):0.00} ms median, {At(_steps, 0.99):0.00} ms at 99 %; draw {At(_draws, 0.5):0.0} ms median; " +
            $"whole frame {At(_frames, 0.5):0.0} ms median, {At(_frames, 0.99):0.0} ms at 99 %, {At(_frames, 1):0.0} ms at most ({_longest}); " +
            $"of it in the game's thread {At(_ownFrames, 0.5):0.0}, {At(_ownFrames, 0.99):0.0} and {At(_ownFrames, 1):0.0} ms; " +
            $"{drawn.DrawCalls} draw calls ({drawn.ShadowCalls} for shadows), {drawn.Triangles} triangles; " +
            $"{garbage / 1024.0 / count:0.0} KB of garbage a frame, longest pause {_pauses.LongestMilliseconds:0.0} ms; " +
            $"{Environment.WorkingSet / 1024 / 1024} MB of memory");
    }

    private static double ProcessorMilliseconds() => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;

    /// <summary>The system counts in nanoseconds; where it keeps no such file the answer is 0.</summary>
    private static double OwnThreadMilliseconds() => File.Exists("/proc/thread-self/schedstat")
        ? long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : 0;

    private static double At(List<double> values, double share) => values.Count == 0 ? 0 : values.Order().ElementAt((int)((values.Count - 1) * share));
}

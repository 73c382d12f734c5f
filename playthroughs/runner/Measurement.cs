using System.Diagnostics;
using System.Globalization;
using Engine;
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
    private double _seconds;
    private double _processorMilliseconds;
    private double _ownMilliseconds;
    private readonly CollectionPauses _pauses = new();
    private long _garbage;

    public static Measurement Take(double seconds)
    {
        var taken = new Measurement();
        var clock = Stopwatch.StartNew();
        var last = 0.0;
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        var own = OwnThreadMilliseconds();
        var garbage = GC.GetTotalAllocatedBytes();
        while (clock.Elapsed.TotalSeconds < seconds)
        {
            var now = clock.Elapsed.TotalSeconds;
            GameWindow.Frame((float)(now - last));
            last = now;
            if (GameLoop.StepsInFrame > 0) taken._steps.Add(GameWindow.StepMilliseconds / GameLoop.StepsInFrame);
            taken._draws.Add(GameWindow.DrawMilliseconds);
            taken._pauses.Look();
        }
        taken._seconds = clock.Elapsed.TotalSeconds;
        taken._garbage = GC.GetTotalAllocatedBytes() - garbage;
        taken._processorMilliseconds = (Process.GetCurrentProcess().TotalProcessorTime - processor).TotalMilliseconds;
        taken._ownMilliseconds = OwnThreadMilliseconds() - own;
        taken._steps.Sort();
        taken._draws.Sort();
        return taken;
    }

    public override string ToString()
    {
        var drawn = GameWindow.Renderer!.Statistics;
        return string.Create(CultureInfo.InvariantCulture,
            $"{_draws.Count / _seconds:0.0} frames a second, {_processorMilliseconds / _draws.Count:0.0} ms of processor time each, {_ownMilliseconds / _draws.Count:0.0} ms of it in the game's thread; " +
            $"step {At(_steps, 0.5):0.00} ms median, {At(_steps, 0.99):0.00} ms at 99 %; draw {At(_draws, 0.5):0.0} ms median; " +
            $"{drawn.DrawCalls} draw calls ({drawn.ShadowCalls} for shadows), {drawn.Triangles} triangles; " +
            $"{_garbage / 1024.0 / _draws.Count:0.0} KB of garbage a frame, longest pause {_pauses.LongestMilliseconds:0.0} ms; " +
            $"{Environment.WorkingSet / 1024 / 1024} MB of memory");
    }

    /// <summary>The system counts in nanoseconds; where it keeps no such file the answer is 0.</summary>
    private static double OwnThreadMilliseconds() => File.Exists("/proc/thread-self/schedstat")
        ? long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : 0;

    private static double At(List<double> sorted, double share) => sorted.Count == 0 ? 0 : sorted[(int)((sorted.Count - 1) * share)];
}

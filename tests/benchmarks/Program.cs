/*
 * Measures physics and crowd one after another and prints a line for each. Benchmark.Run resets
 * the loop, builds a scene, starts what moves in it, and times single steps after a warm-up. Rays
 * only casts into the scene that is there, so the order of the calls matters.
 */
using System.Diagnostics;
using Engine.Physics;

// dotnet run -c Release --project tests/benchmarks
// The budget: a step takes at most 4 ms in the middle, 8 ms at the slowest hundredth.
Benchmark.Run("200 crates kept moving among 5,000 still boxes", 600, Scenery.City, Scenery.Crates(200));
Benchmark.Run("the same among 15,000", 600, () => { Scenery.Ground(); Scenery.Boxes(15_000); }, Scenery.Crates(200));
// Builds nothing itself: the rays meet the ground and the 15,000 boxes of the run before.
Benchmark.Rays();
Benchmark.Run("40 walkers among 5,000 still boxes", 600, Scenery.City, Scenery.Walkers(40));
Benchmark.Run("20 driven cars (divide by 20: at most 0.1 ms each)", 600, Scenery.City, Scenery.Cars(20));
Crowd.Run(40);

internal static class Benchmark
{
    public static void Run(string what, int steps, Action build, Func<Action<int>> start)
    {
        GameLoop.Reset();
        var clock = Stopwatch.StartNew();
        Scenes.Build(build);
        // Only this call makes the moving bodies, so the building time includes them; what it
        // returns runs before each step.
        var everyStep = start();
        double building = clock.Elapsed.TotalMilliseconds;
        var times = new double[steps];
        // Not measured: bodies settle and code gets compiled. As 120 is a multiple of 60, the
        // rhythm of Scenery.Crates goes on unbroken when the count starts again at 0.
        for (var i = 0; i < 120; i++) One(i);
        int collections = GC.CollectionCount(0);
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < steps; i++)
        {
            clock.Restart();
            One(i);
            times[i] = clock.Elapsed.TotalMilliseconds;
        }
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        // Once sorted, an index is a rank: of 600 times, 300 is the median, 594 the 99th hundredth
        // and 599 the worst.
        Array.Sort(times);
        int awake = PhysicsWorld.Bodies.ToArray().Count(static b => !b.IsSleeping);
        Console.WriteLine($"{what}: median {times[steps / 2]:0.00} ms, 99th {times[steps * 99 / 100]:0.00} ms, worst {times[^1]:0.00} ms; "
            + $"{garbage / steps} bytes a step, {GC.CollectionCount(0) - collections} collections; {awake} awake; built in {building:0} ms");

        void One(int step)
        {
            everyStep(step);
            GameLoop.Advance(Clock.StepTime);
        }
    }

    public static void Rays()
    {
        var random = new Random(2);
        var clock = Stopwatch.StartNew();
        const int Count = 50_000;
        var hits = 0;
        for (var i = 0; i < Count; i++)
        {
            var from = new Vector3(random.NextSingle() * 600 - 300, 20, random.NextSingle() * 600 - 300);
            if (PhysicsWorld.Raycast(from, Vector3.Normalize(new(random.NextSingle() - 0.5f, -1, random.NextSingle() - 0.5f)), 100, out _)) hits++;
        }
        Console.WriteLine($"a ray: {clock.Elapsed.TotalMicroseconds / Count:0.0} µs ({hits * 100 / Count} % hit)");
    }
}

/*
 * Times the animation of many bodies by calling Advance on each directly, without running the game
 * loop.
 */
using System.Diagnostics;
using Engine.Animation;
using Game.Avatar;
using Game.Content;

/// <summary>The budget: 40 people moving near the player take well under 1 ms a frame.</summary>
internal static class Crowd
{
    public static void Run(int count)
    {
        GameLoop.Reset();
        var people = Enumerable.Range(0, count).Select(i =>
        {
            var body = Person.Embody(new SceneObject($"person {i}"), People.Townspeople[i % People.Townspeople.Length], Movements.Townsfolk);
            // Speeds of 0, 2.3 and 4.6 take turns and every second body talks, so that they don't
            // all do the same work.
            body.Parameters["Speed"] = i % 3 * 2.3f;
            body.Parameters.Set("Talking", i % 2 == 0);
            return body;
        }).ToArray();
        var times = new double[600];
        // The 200 rounds below zero run unmeasured, which keeps the cost of first calls out of the
        // numbers.
        for (var i = -200; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            foreach (var body in people)
                body.Advance(1 / 60f);
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"{count} people posed every frame: median {times[times.Length / 2]:0.000} ms, 99th {times[times.Length * 99 / 100]:0.000} ms");
    }
}

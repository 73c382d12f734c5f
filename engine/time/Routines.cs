/*
 * Keeps the routines that are still waiting and moves them on. Start takes the first step and
 * lists a routine only if it has more to do; Advance resumes those whose wait is due at the given
 * moment, and Reset stops them all.
 */
namespace Engine;

public static class Routines
{
    private static readonly List<Routine> Running = [];

    /// <summary>Starts a routine that belongs to no component and runs until it ends or is stopped.</summary>
    public static Routine Run(IEnumerable<Wait> steps)
    {
        var routine = new Routine(steps.GetEnumerator(), null);
        Start(routine);
        return routine;
    }

    /// <summary>The first step is taken at once.</summary>
    internal static void Start(Routine routine)
    {
        routine.Advance();
        if (!routine.IsDone) Running.Add(routine);
    }

    internal static void Advance(Wait.Kind moment)
    {
        // Routines started by a step land beyond this count and wait for the next call. Finished
        // ones are removed after the loop, so indices don't shift.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = Running[i];
            if (routine.IsDone) continue;
            try
            {
                if (!routine.IsDue(moment)) continue;
            }
            catch (Exception e)
            {
                routine.Stop();
                Guard.Report(e, "wait condition");
                continue;
            }
            routine.Advance();
        }
        Running.RemoveAll(static r => r.IsDone);
    }

    internal static void Reset()
    {
        // Stopping can run a routine's finally blocks, which may start others; the copy keeps this
        // loop valid.
        foreach (var routine in Running.ToArray()) routine.Stop();
        Running.Clear();
    }
}

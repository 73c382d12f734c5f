/*
 * Keeps a list to walk at each step and a dictionary of places in it, so that removal needs no
 * search.
 */
namespace Engine;

/// <summary>Remembers, before each fixed step, the poses that are blended when drawn.</summary>
internal static class Interpolation
{
    private static readonly List<Transform> Moving = [];
    private static readonly Dictionary<Transform, int> Places = [];

    public static void Add(Transform transform)
    {
        Places[transform] = Moving.Count;
        Moving.Add(transform);
    }

    public static void Remove(Transform transform)
    {
        if (!Places.Remove(transform, out var place)) return;
        // The last one fills the gap: taking A from A, B, C leaves C, B, with C now at place 0.
        var last = Moving[^1];
        Moving.RemoveAt(Moving.Count - 1);
        if (last == transform) return;
        Moving[place] = last;
        Places[last] = place;
    }

    public static void RememberStep()
    {
        foreach (var transform in Moving) transform.RememberStep();
    }
}

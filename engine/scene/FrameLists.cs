/*
 * Sorts running components by the callbacks that their class overrides, and calls them in rounds.
 * Components call Add when they start running and Remove when they stop; reflection finds the
 * overrides once per class, and Known keeps the answer. RunFirstFrames empties the queue of
 * newcomers, while RunFrames, RunLateFrames and RunSteps each walk one CallbackList, which first
 * gives a component its first frame if that is still due.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Who wants which callback. A component joins only the lists of callbacks that its class overrides, so
/// that thousands of still objects cost nothing each frame.
/// </summary>
internal static class FrameLists
{
    [Flags]
    private enum Callbacks
    {
        None = 0,
        Frame = 1,
        LateFrame = 2,
        Step = 4,
        FirstFrame = 8,
    }

    private static readonly Dictionary<Type, Callbacks> Known = [];
    private static readonly CallbackList Frames = new();
    private static readonly CallbackList LateFrames = new();
    private static readonly CallbackList Steps = new();
    private static List<Component> _newcomers = [];
    private static List<Component> _starting = [];

    public static void Add(Component component)
    {
        var wanted = WantedBy(component.GetType());
        if (wanted.HasFlag(Callbacks.Frame)) Frames.Add(component);
        if (wanted.HasFlag(Callbacks.LateFrame)) LateFrames.Add(component);
        if (wanted.HasFlag(Callbacks.Step)) Steps.Add(component);
        if (wanted.HasFlag(Callbacks.FirstFrame) && !component.HadFirstFrame) _newcomers.Add(component);
    }

    /// <summary>
    /// Newcomers stay queued: FirstFrame passes over a component that is not running, and Add
    /// queues it again when it comes back.
    /// </summary>
    public static void Remove(Component component)
    {
        Frames.Remove(component);
        LateFrames.Remove(component);
        Steps.Remove(component);
    }

    public static void RunFirstFrames()
    {
        // After the swap, a first frame that activates others fills _newcomers while _starting is
        // walked; the loop ends when a pass brings nobody new.
        while (_newcomers.Count > 0)
        {
            (_starting, _newcomers) = (_newcomers, _starting);
            foreach (var component in _starting) component.FirstFrame();
            _starting.Clear();
        }
    }

    public static void RunFrames() => Frames.Run(static c => c.Frame());
    public static void RunLateFrames() => LateFrames.Run(static c => c.LateFrame());
    public static void RunSteps() => Steps.Run(static c => c.Step());

    public static void Clear()
    {
        Frames.Clear();
        LateFrames.Clear();
        Steps.Clear();
        _newcomers.Clear();
    }

    private static Callbacks WantedBy(Type type)
    {
        if (Known.TryGetValue(type, out var known)) return known;
        var wanted = Callbacks.None;
        if (Overrides(type, "OnFrame")) wanted |= Callbacks.Frame;
        if (Overrides(type, "OnLateFrame")) wanted |= Callbacks.LateFrame;
        if (Overrides(type, "OnStep")) wanted |= Callbacks.Step;
        if (Overrides(type, "OnFirstFrame")) wanted |= Callbacks.FirstFrame;
        return Known[type] = wanted;
    }

    /// <summary>
    /// An override inherited from a class in between counts too. The name must be that of a
    /// parameterless, non-public method of Component, or GetMethod finds nothing.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);

    /// <summary>Keeps its order, and may change while it runs: newcomers wait for the next round.</summary>
    private sealed class CallbackList
    {
        private readonly List<Component?> _entries = [];
        private readonly Dictionary<Component, int> _places = [];
        private int _holes;
        private int _depth;

        public void Add(Component component)
        {
            _places[component] = _entries.Count;
            _entries.Add(component);
        }

        public void Remove(Component component)
        {
            if (!_places.Remove(component, out var place)) return;
            // An empty slot keeps all other places right, also for a Run under way.
            _entries[place] = null;
            _holes++;
        }

        public void Run(Action<Component> callback)
        {
            // Compacting shifts entries, so it waits until no Run is under way. Of 100 entries 33
            // must be holes, of 200 entries 51.
            if (_depth == 0 && _holes > 32 && _holes > _entries.Count / 4) Compact();
            _depth++;
            var count = _entries.Count;
            for (var i = 0; i < count && i < _entries.Count; i++)
            {
                // The first frame may switch the component off and leave a hole, so the slot is
                // read again for the callback.
                _entries[i]?.FirstFrame();
                if (_entries[i] is { } component) Guard.Call(component, callback);
            }
            _depth--;
        }

        public void Clear()
        {
            _entries.Clear();
            _places.Clear();
            _holes = 0;
        }

        private void Compact()
        {
            _entries.RemoveAll(static c => c is null);
            for (var i = 0; i < _entries.Count; i++) _places[_entries[i]!] = i;
            _holes = 0;
        }
    }
}

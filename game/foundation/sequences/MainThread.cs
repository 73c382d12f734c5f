namespace Game.Foundation;

/// <summary>Brings work from other threads back to the thread that owns the scenes.</summary>
public sealed class MainThread : Component
{
    private static readonly Lock Lock = new();
    private static readonly List<Action> Queued = [];
    private static MainThread? _instance;

    private readonly List<Action> _running = [];

    /// <summary>Call once on the main thread before other threads queue anything.</summary>
    public static void Init()
    {
        if (_instance.Alive() is null) _instance = new SceneObject("Main Thread", scene: Scenes.Persistent).Add<MainThread>();
    }

    public static void QueueOnMainThread(Action action)
    {
        lock (Lock) Queued.Add(action);
    }

    protected override void OnFrame()
    {
        lock (Lock)
        {
            if (Queued.Count == 0) return;
            _running.AddRange(Queued);
            Queued.Clear();
        }
        // Outside the lock, and each on its own: one that fails takes no other with it.
        foreach (var action in _running) Guard.Call(action, static a => a());
        _running.Clear();
    }
}

/*
 * Runs started entries once a frame until each says it is done. StartEvent initializes an entry
 * and adds it to a component made on first use in the persistent scene; OnFrame asks each entry
 * and drops those that finish or throw.
 */
namespace Game.Foundation;

/// <summary>Something that runs each frame until it says that it is done.</summary>
public abstract class EventEntryBase
{
    public virtual void Initialize() { }
    public abstract bool OperateAndCheck();
}

public sealed class EventManagerTools : Component
{
    private static EventManagerTools? _instance;

    private readonly List<EventEntryBase> _deltaUpdateEntries = [];

    public static EventManagerTools Instance =>
        _instance.Alive() ?? (_instance = new SceneObject("EventManagerTools", scene: Scenes.Persistent).Add<EventManagerTools>());

    public static void StartEvent(EventEntryBase entry)
    {
        // If this throws, the caller gets the exception and the entry is not added.
        entry.Initialize();
        Instance._deltaUpdateEntries.Add(entry);
    }

    protected override void OnFrame()
    {
        // Backwards, so that a removal shifts only entries already asked.
        for (var i = _deltaUpdateEntries.Count - 1; i >= 0; i--)
            if (IsDone(_deltaUpdateEntries[i])) _deltaUpdateEntries.RemoveAt(i);
    }

    private static bool IsDone(EventEntryBase entry)
    {
        try
        {
            return entry.OperateAndCheck();
        }
        catch (Exception e)
        {
            Log.Error($"{entry.GetType().Name} ended early: {e.Message}");
            return true;
        }
    }
}

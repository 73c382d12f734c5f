namespace Game.Services;

/// <summary>A step of the start-up: it begins with Init and says when it is done.</summary>
public interface IQeueable
{
    event Action<IQeueable>? OnQeueableFinish;
    void Init();
}

/// <summary>Starts the services strictly one after another, in the order of its object's components.</summary>
public sealed class SDKsInitializer : SceneSingleton<SDKsInitializer>
{
    /// <summary>A service that says nothing for so long must not keep the player out.</summary>
    private const float Patience = 8;

    private readonly Queue<IQeueable> _sdksQueue = [];
    private IQeueable? _curruntQeueable;
    private Routine? _timeOut;

    public static Signal OnAllSDksInitiFinished { get; set; } = new();

    /// <summary>The steps so far with what they took, for a developer who wonders.</summary>
    public List<string> History { get; } = [];

    public void InitSdks()
    {
        if (!_sdksQueue.TryDequeue(out var next))
        {
            OnAllSDksInitiFinished.Invoke();
            return;
        }
        _curruntQeueable = next;
        next.OnQeueableFinish += GoOn;
        _timeOut = Run(GiveUpOn(next));
        try
        {
            next.Init();
        }
        catch (Exception e)
        {
            Log.Error($"{next.GetType().Name} failed to start: {e.Message}");
            GoOn(next);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        foreach (var element in Object.GetAll<IQeueable>()) _sdksQueue.Enqueue(element);
    }

    private IEnumerable<Wait> GiveUpOn(IQeueable element)
    {
        yield return Wait.RealSeconds(Patience);
        Log.Warn($"{element.GetType().Name} does not answer; the game starts without it.");
        GoOn(element);
    }

    private void GoOn(IQeueable sender)
    {
        // Only the first signal of the running step counts.
        if (sender != _curruntQeueable) return;
        _curruntQeueable = null;
        sender.OnQeueableFinish -= GoOn;
        _timeOut?.Stop();
        History.Add($"{sender.GetType().Name} {Clock.RealNow:0.0} s");
        InitSdks();
    }
}

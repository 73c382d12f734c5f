namespace Game.Services;

/// <summary>Tuning values: the game's own defaults, overruled by those from outside once they are fetched.</summary>
public static class RemoteConfigs
{
    /// <summary>After so many seconds the values known before hold for this session. Shorter than the start-up's own patience, so that the features are ready before the city.</summary>
    private const float Patience = 5;

    private static Dictionary<Configs, string> _defaults = [];
    private static Dictionary<Configs, string> _fetched = [];
    private static bool _initialized;

    public static Signal OnInit { get; set; } = new();
    public static Signal OnFaildToInit { get; set; } = new();
    /// <summary>Raised in any case when fetching is over.</summary>
    public static Signal OnFetchData { get; set; } = new();
    public static Signal OnFailedToFetchData { get; set; } = new();

    /// <summary>Runs once in a process.</summary>
    public static void Initialize()
    {
        if (_initialized) return;
        _initialized = true;
        LoadDefaults();
        if (_defaults.Count == 0)
        {
            LogError("Setting remote configs default values failed.");
            OnFaildToInit.Invoke();
            return;
        }
        OnInit.Invoke();
        FetchData();
        Log("Remote configs default values initialized successfully");
    }

    public static void FetchData()
    {
        Routines.Run(Steps());
        static IEnumerable<Wait> Steps()
        {
            // A server may take the question and never answer: what it said before holds until it does.
            _fetched = RemoteValuesFile.ReadCache();
            var fetch = RemoteValuesFile.Fetch(RemoteConfigSettings.Instance.DeveloperMode);
            // A local file is there at once, and the game need not wait a frame for it.
            var patience = Clock.RealNow + Patience;
            if (!fetch.IsCompleted) yield return Wait.Until(() => fetch.IsCompleted || Clock.RealNow > patience);
            if (fetch is { IsCompletedSuccessfully: true, Result: { } values })
            {
                _fetched = values;
                Log("Remote configs activated");
            }
            else
            {
                LogError(fetch.Exception?.InnerException?.Message ?? "Remote configs fetch failed");
                OnFailedToFetchData.Invoke();
            }
            OnFetchData.Invoke();
        }
    }

    public static ConfigValue GetConfigValue(Configs config)
    {
        if (_defaults.Count == 0) LoadDefaults();
        return new ConfigValue(_fetched.GetValueOrDefault(config) ?? _defaults.GetValueOrDefault(config) ?? "");
    }

    /// <summary>The game's own value, whatever came from outside.</summary>
    public static string GetDefault(Configs config)
    {
        if (_defaults.Count == 0) LoadDefaults();
        return _defaults.GetValueOrDefault(config) ?? "";
    }

    /// <summary>The number from outside if it is one and <paramref name="isSound"/>, else the game's own.</summary>
    public static double GetNumber(Configs config, Func<double, bool>? isSound = null)
    {
        try
        {
            var number = GetConfigValue(config).DoubleValue;
            if (isSound is null || isSound(number)) return number;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            LogError($"{config}: {e.Message}");
        }
        return new ConfigValue(GetDefault(config)).DoubleValue;
    }

    public static bool GetSwitch(Configs config)
    {
        try
        {
            return GetConfigValue(config).BooleanValue;
        }
        catch (FormatException e)
        {
            LogError($"{config}: {e.Message}");
            return new ConfigValue(GetDefault(config)).BooleanValue;
        }
    }

    public static void Log(string text)
    {
        if (RemoteConfigSettings.Instance.EnableLogging) Engine.Log.Info(text);
    }

    public static void LogError(string text)
    {
        if (RemoteConfigSettings.Instance.EnableLogging) Engine.Log.Error(text);
    }

    /// <summary>As in a new process.</summary>
    public static void Reset() => (_initialized, _defaults, _fetched) = (false, [], []);

    private static void LoadDefaults()
    {
        _defaults = [];
        foreach (var entry in RemoteConfigSettings.Instance.RemoteConfigDefaultValues) _defaults[entry.key] = entry.stringValue;
    }
}

using Engine;
using Engine.Platform;
using Game.Foundation;

namespace Game.Services;

/// <summary>Where the probe looks. Without a page the game counts as connected: everything local works offline.</summary>
public sealed class NetworkSettings : SingletonAsset<NetworkSettings>
{
    public string ProbePage { get; set; } = "";
    /// <summary>Stands near the beginning of that page; a hotel's log-in page lacks it.</summary>
    public string Marker { get; set; } = "";
}

/// <summary>Knows whether the outside world can be reached. Begins to look when somebody first asks.</summary>
public sealed class NetworkManager : Component
{
    private const int SearchedLength = 80;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

    private static NetworkManager? _instance;

    private readonly CancellationTokenSource _end = new();
    private volatile object? _latest;
    private bool _published = true;

    public static event Action<bool>? OnNetworkStateChange;

    public static bool IsInternetConnected => Instance._published;

    private static NetworkManager Instance => _instance.Alive() ??
        (_instance = new SceneObject("Network Manager", scene: Scenes.Persistent).Add<NetworkManager>());

    protected override void OnFirstFrame()
    {
        if (NetworkSettings.Instance is { ProbePage.Length: > 0 } settings) _ = Task.Run(() => Probe(settings));
    }

    protected override void OnFrame()
    {
        if (_latest is not bool connected || connected == _published) return;
        _published = connected;
        OnNetworkStateChange?.Invoke(connected);
    }

    protected override void OnDestroyed() => _end.Cancel();

    private async Task Probe(NetworkSettings settings)
    {
        while (!_end.IsCancellationRequested)
        {
            var page = await Web.GetText(settings.ProbePage, quiet: true).ConfigureAwait(false) ?? "";
            _latest = page.AsSpan(0, Math.Min(page.Length, SearchedLength)).Contains(settings.Marker, StringComparison.Ordinal) && page.Length > 0;
            await Task.Delay(Pause, _end.Token).ContinueWith(static _ => { }, TaskScheduler.Default).ConfigureAwait(false);
        }
    }
}

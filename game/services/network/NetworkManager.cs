using System.Net.NetworkInformation;
using System.Text.Json;
using Engine.Platform;

namespace Game.Services;

/// <summary>Where the probe looks. Without a page the game counts as connected: everything local works offline.</summary>
public sealed class NetworkSettings : SingletonAsset<NetworkSettings>
{
    public string ProbePage { get; set; } = "";
    /// <summary>Stands near the beginning of that page; a hotel's log-in page lacks it.</summary>
    public string Marker { get; set; } = "";
    /// <summary>Answers pings; empty measures none.</summary>
    public string PingHost { get; set; } = "";
    /// <summary>Its page /utc/now tells the time; empty trusts the clock of this machine.</summary>
    public string ClockService { get; set; } = "";
}

/// <summary>A moment, in ticks of 100 nanoseconds since the year 1601.</summary>
public sealed record TimeData(long utcFileTime);

/// <summary>Knows whether the outside world can be reached. Begins to look when it is first asked.</summary>
public sealed class NetworkManager : Component
{
    private const int SearchedLength = 80;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource _end = new();
    private volatile object? _latest;
    private volatile int _latestPing;
    private bool _published = true;
    private int _ping;

    public static Signal<bool> OnNetworkStateChange { get; set; } = new();
    public static Signal<int> OnPingChange { get; set; } = new();

    public static bool IsInternetConnected => Instance._published;

    /// <summary>Milliseconds there and back; 0 until it was measured.</summary>
    public static int Ping => Instance._ping;

    /// <summary>For what must not hang on a clock that the player can set. Answers once, with that clock if no server tells the time.</summary>
    public static void GetServerTime(Action<TimeData> callback, int retries) => Instance.Run(AskForTime(callback, retries));

    private static NetworkManager Instance =>
        field.Alive() ?? (field = new SceneObject("Network Manager", scene: Scenes.Persistent).Add<NetworkManager>());

    protected override void OnFirstFrame()
    {
        var settings = NetworkSettings.Instance;
        if (settings.ProbePage.Length > 0) _ = Background.Run(() => Probe(settings));
        if (settings.PingHost.Length > 0) _ = Background.Run(() => MeasurePing(settings.PingHost));
    }

    protected override void OnFrame()
    {
        if (_ping != _latestPing) OnPingChange.Invoke(_ping = _latestPing);
        if (_latest is not bool connected || connected == _published) return;
        _published = connected;
        OnNetworkStateChange.Invoke(connected);
    }

    protected override void OnDestroyed() => _end.Cancel();

    private async Task Probe(NetworkSettings settings)
    {
        while (!_end.IsCancellationRequested)
        {
            var page = await Web.GetText(settings.ProbePage, quiet: true).ConfigureAwait(false) ?? "";
            _latest = page.AsSpan(0, Math.Min(page.Length, SearchedLength)).Contains(settings.Marker, StringComparison.Ordinal) && page.Length > 0;
            await Rest().ConfigureAwait(false);
        }
    }

    private async Task MeasurePing(string host)
    {
        using var ping = new Ping();
        while (!_end.IsCancellationRequested)
        {
            try
            {
                if (await ping.SendPingAsync(host).ConfigureAwait(false) is { Status: IPStatus.Success } reply) _latestPing = (int)reply.RoundtripTime;
            }
            catch (PingException)
            {
                // Whether the world can be reached is the probe's question.
            }
            await Rest().ConfigureAwait(false);
        }
    }

    private Task Rest() => Task.Delay(Pause, _end.Token).ContinueWith(static _ => { }, TaskScheduler.Default);

    private static IEnumerable<Wait> AskForTime(Action<TimeData> callback, int retries)
    {
        if (NetworkSettings.Instance.ClockService is { Length: > 0 } service)
            for (; retries >= 0; retries--)
            {
                var answer = Web.GetText($"{service}/utc/now", quiet: true);
                yield return Wait.Until(() => answer.IsCompleted);
                if (Read(answer.Result) is { } time)
                {
                    callback(time);
                    yield break;
                }
                Log.Error("Could not get server time.");
            }
        callback(new TimeData(WallClock.UtcNow.ToFileTimeUtc()));
    }

    private static TimeData? Read(string? answer)
    {
        try
        {
            return answer is null ? null : JsonSerializer.Deserialize<TimeData>(answer) is { utcFileTime: > 0 } time ? time : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

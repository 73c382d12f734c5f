using Engine.Storage;
using Engine.UI;
using Game.Saves;
using Game.Services;

namespace Game.Ads;

/// <summary>
/// The only door to advertisements. A component that asks for a card is answered exactly once, whatever the network does; while
/// a card is shown the game stands still.
/// </summary>
public sealed class AdsManager : Component
{
    private const string AdsPlayedKey = "AdsPlayed";
    /// <summary>A network that was told to show a card and stays silent for so long has failed.</summary>
    private const float DisplayPatience = 10;
    private const float FirstRetry = 2, LongestRetry = 120;

    private readonly Supply[] _supplies = [new(AdFormat.Interstitial), new(AdFormat.Rewarded)];
    private IAdNetwork _network = null!;
    private Widget? _banner;
    private Request? _request;
    private double _lastInterstitialTime;
    private int _interstitialCalls;
    private bool _isInitialized;

    public static Signal OnInintFinish { get; set; } = new();

    /// <summary>Follows the card on the screen: displayed, clicked, hidden...</summary>
    public static Signal<AdFormat, AdMoment> OnAdMoment { get; set; } = new();

    /// <summary>How often a card was asked for in this player's history.</summary>
    public static int adsPlayed
    {
        get => Preferences.GetInt(AdsPlayedKey);
        private set => Preferences.SetInt(AdsPlayedKey, value);
    }

    private static event Action<AdUnitsHolder>? WhenInitialized;

    private static AdsManager? Instance { get => field.Alive(); set; }
    private static AdUnitsHolder Units => AdUnitsHolder.Instance;

    /// <summary>Starts the given network, or the town's own sponsors.</summary>
    public static void Initialize(IAdNetwork? network = null)
    {
        if (Instance is not null) return;
        Instance = new SceneObject(nameof(AdsManager), scene: Scenes.Persistent).Add(new AdsManager());
        Instance.Start(network ?? new SponsorNetwork());
    }

    /// <summary>At once, or as soon as cards can come.</summary>
    public static void RegisterOnInitialized(Action<AdUnitsHolder> callback)
    {
        if (IsInitialized()) callback(Units);
        else WhenInitialized += callback;
    }

    public static void UnregisterOnInitialized(Action<AdUnitsHolder> callback) => WhenInitialized -= callback;

    public static bool IsInitialized() => Instance is { _isInitialized: true };
    public static bool IsInterstitialLoaded() => IsInitialized() && Instance!._network.IsReady(AdFormat.Interstitial);
    public static bool IsRewardedLoaded() => IsInitialized() && Instance!._network.IsReady(AdFormat.Rewarded);
    public static bool CanShowRewarded() => IsRewardedLoaded() && Units.LIMIT_REWARDED_PER_SESSION != 0;

    public static bool CanShowInterstitial() => Instance is { } manager && adsPlayed >= Units.INTERSTITIAL_SKIPS &&
        (manager._interstitialCalls >= Units.CALLS_DECLINED_TO_SHOW_INTERSTITIAL ||
         Clock.RealNow >= manager._lastInterstitialTime + Units.AD_FREQUENCY_SECONDS);

    /// <summary>Whether a card would come if it were asked for now.</summary>
    public static bool WouldShowInterstitial(bool forceShow) =>
        IsInterstitialLoaded() && (CanShowInterstitial() || forceShow && RemoteConfigs.GetSwitch(Configs.force_show));

    /// <summary>Answers true when a card was there and is gone, false when none came.</summary>
    /// <param name="forceShow">Lets the remote value "force_show" overrule the pauses between cards.</param>
    /// <param name="FromEnergy">Comes also to those who bought themselves free of cards.</param>
    public static void ShowInterstitial(Action<bool>? callback = null, string placementName = "", bool forceShow = false, bool FromEnergy = false)
    {
        var save = SaveDataManager.SaveData;
        if (Instance is not { _request: null } manager || (!save.showAds || save.inIAPProcess) && !FromEnergy)
        {
            callback?.Invoke(false);
            return;
        }
        var can = CanShowInterstitial();
        var shows = WouldShowInterstitial(forceShow);
        adsPlayed++;
        if (shows)
        {
            manager._lastInterstitialTime = Clock.RealNow;
            manager._interstitialCalls = 0;
            manager.Show(AdFormat.Interstitial, callback, placementName);
            return;
        }
        if (!can) manager._interstitialCalls++;
        callback?.Invoke(false);
    }

    /// <summary>Whoever asked for the card on the screen waits for the player to watch it to the end. Else he has his gift already.</summary>
    public static bool PromisesGift => Instance is { _request: { Format: AdFormat.Rewarded, IsAwaited: true } };

    /// <summary>Answers true when the player watched to the end and has earned what he was promised.</summary>
    public static void ShowRewarded(Action<bool>? callback = null, string placementName = "")
    {
        if (CanShowRewarded() && Instance is { _request: null } manager) manager.Show(AdFormat.Rewarded, callback, placementName);
        else callback?.Invoke(false);
    }

    public static void InitializeBannerAds()
    {
        if (Instance is not { _banner: null } manager || manager._network.MakeBanner() is not { } banner) return;
        manager._banner = banner;
        banner.PassesInput = true;
        banner.Visible = false;
        GameWindow.Canvas.Overlay.Add(banner.At(Anchor.Bottom));
    }

    public static void ShowBanner(Anchor position)
    {
        if (Units.bannerID.Length == 0 || Instance?._banner is not { } banner) return;
        banner.At(position).Relayout();
        banner.Visible = true;
    }

    public static void HideBanner()
    {
        if (Instance?._banner is { } banner) banner.Visible = false;
    }

    protected override void OnFrame()
    {
        if (!_isInitialized) return;
        if (_request is { IsDisplayed: false } silent && Clock.RealNow > silent.Since + DisplayPatience)
        {
            Log.Warn("The sponsor's card did not appear.");
            End(silent);
        }
        foreach (var supply in _supplies)
        {
            if (supply.IsLoading || Clock.RealNow < supply.NextLoad || _network.IsReady(supply.Format)) continue;
            supply.IsLoading = true;
            _network.Load(supply.Format);
        }
    }

    protected override void OnDestroyed()
    {
        _network.Happened -= Follow;
        _banner?.Destroy();
        TimeControl.Pause.Release(this);
    }

    private void Start(IAdNetwork network)
    {
        _network = network;
        network.Happened += Follow;
        network.Initialize(() =>
        {
            _isInitialized = true;
            OnInintFinish.Invoke();
            WhenInitialized?.Invoke(Units);
        });
    }

    private void Show(AdFormat format, Action<bool>? callback, string placement)
    {
        _request = new Request(format, callback, Clock.RealNow);
        Log.Info($"Showing Ad At {placement}");
        _network.Show(format, placement);
    }

    private void Follow(AdFormat format, AdMoment moment, AdInformation? card)
    {
        var supply = _supplies[(int)format];
        supply.IsLoading = false;
        // What is loaded for later says nothing about the card on the screen.
        if (moment == AdMoment.Loaded) supply.RetryAfter = FirstRetry;
        if (moment == AdMoment.LoadFailed)
        {
            supply.NextLoad = Clock.RealNow + supply.RetryAfter;
            supply.RetryAfter = MathF.Min(LongestRetry, supply.RetryAfter * 2);
        }
        if (moment is AdMoment.Loaded or AdMoment.LoadFailed || _request is not { } request || request.Format != format) return;
        switch (moment)
        {
            case AdMoment.Displayed:
                request.IsDisplayed = true;
                TimeControl.Pause.Take(this);
                Report(card, "adimpression", "ad_impression");
                break;
            case AdMoment.Clicked: Report(card, "adclicked"); break;
            case AdMoment.RewardReceived: request.Answer(true); break;
            case AdMoment.Hidden:
                if (format == AdFormat.Interstitial) Events.Design.ADS.ADS_PlayerClosed();
                End(request);
                break;
            case AdMoment.DisplayFailed: End(request); break;
        }
        OnAdMoment.Invoke(format, moment);
    }

    private void End(Request request)
    {
        _request = null;
        TimeControl.Pause.Release(this);
        request.Answer(request is { Format: AdFormat.Interstitial, IsDisplayed: true });
    }

    private static void Report(AdInformation? card, params ReadOnlySpan<string> names)
    {
        if (card is null) return;
        foreach (var name in names)
        {
            EventLog.Named(name,
                ("ad_platform", "Sunwashed Sponsors"), ("ad_source", card.Source), ("ad_unit_name", card.Unit),
                ("ad_format", card.Format.ToString()), ("value", card.Revenue), ("currency", "USD"),
                ("ad_networkplacement", ""), ("ad_placement", card.Placement), ("ad_creativeidentifier", card.Creative),
                ("ad_revenueprecision", "exact"), ("ad_latencymillis", 0L), ("ad_dspname", ""));
        }
    }

    /// <summary>Keeps one card of a format at hand.</summary>
    private sealed class Supply(AdFormat format)
    {
        public AdFormat Format { get; } = format;
        public bool IsLoading { get; set; }
        public double NextLoad { get; set; }
        public float RetryAfter { get; set; } = FirstRetry;
    }

    /// <summary>One caller who waits for his answer.</summary>
    private sealed class Request(AdFormat format, Action<bool>? callback, double since)
    {
        private Action<bool>? _callback = callback;

        public AdFormat Format { get; } = format;
        public double Since { get; } = since;
        public bool IsDisplayed { get; set; }
        public bool IsAwaited => _callback is not null;

        public void Answer(bool result)
        {
            var callback = _callback;
            _callback = null;
            // A caller that fails must not leave the game standing still.
            if (callback is not null) Guard.Call(callback, answer => answer(result));
        }
    }
}

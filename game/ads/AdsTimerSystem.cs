using Game.City;
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Navigation;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.Ads;

/// <summary>
/// Decides when a sponsor's card may come by itself: at each second start, after a stretch of free play, or at the end of
/// something. It waits for its turn like all else, and stays away when the player has a new level to enjoy.
/// </summary>
public sealed class AdsTimerSystem : Component
{
    private const float TimeToArrive = 20;

    private static double _lastShowAdTime;

    private IMission? _currentMission;
    private bool _isPlaying;
    private bool _isChased;
    private string? _wanted;
    private double _lastTriggerShowAdTime = double.NegativeInfinity;

    /// <summary>Seconds of play between the last card and one that comes by itself.</summary>
    public static float CycleAdsInterval { get; private set; } = 60;
    /// <summary>Seconds between the last card and one that follows an event.</summary>
    public static float TriggerAdsInterval { get; private set; } = 40;

    public static float GetTimeSinceLastAd() => (float)(Clock.Now - _lastShowAdTime);
    public static float GetTimeUntilNextAd() => CycleAdsInterval - GetTimeSinceLastAd();

    private static SaveData Save => SaveDataManager.SaveData;
    /// <summary>The player isn't interrupted in his first steps.</summary>
    private static bool MayShow => Save is { showAds: true, inIAPProcess: false, FTUEFinished: true };

    public void TryShowCycleAds(string placementName)
    {
        if (GetTimeUntilNextAd() < 0) Announce(placementName);
    }

    public void TryShowTriggerAds(string placementName)
    {
        if (_isChased || Clock.Now <= Math.Max(_lastShowAdTime, _lastTriggerShowAdTime) + TriggerAdsInterval || !Announce(placementName)) return;
        _lastTriggerShowAdTime = Clock.Now;
    }

    /// <summary>Without regard to the last one; the manager still keeps the shortest pause between two cards.</summary>
    public void ShowForceAd(string placementName)
    {
        if (AdsManager.IsInterstitialLoaded()) Announce(placementName);
    }

    protected override void OnActivated()
    {
        PausePanelHandler.OnFirstUnpause += BeginPlay;
        EconomySystem.OnPurchase += FollowPurchase;
        CopSystemSharedEvents.OnCopChaseStateChanged += FollowChase;
        CopSystemSharedEvents.OnPlayerArrested += FollowArrest;
        CopSystemSharedEvents.OnPlayerEvaded += FollowEscape;
        MissionsSharedEvents.OnMissionStarted += FollowMission;
        MissionsSharedEvents.OnMissionEnded += FollowMissionEnd;
        PlayerExp.OnLevelReached += Celebrate;
        VehicleFuel_UIController.OnRefillFuelByAdComplete += FollowRefill;
        RewardedAdsSystem.OnRewardedAdSuccessfulyShown += StartAnew;
        AdsManager.OnAdMoment += FollowCard;
        FTUEHandler.OnFinishFTUE += StartAnew;
    }

    protected override void OnDeactivated()
    {
        if (AdLoadPanel.IsInitialized) AdLoadPanel.Instance.Cancel(this);
    }

    /// <summary>Before anybody's first frame: back from a minigame, play begins in it.</summary>
    protected override void OnCreated() => Save.GameStartedCount++;

    protected override void OnFirstFrame()
    {
        CycleAdsInterval = (float)RemoteConfigs.GetNumber(Configs.cycle_ads, static seconds => seconds > 0);
        TriggerAdsInterval = (float)RemoteConfigs.GetNumber(Configs.trigger_ads, static seconds => seconds > 0);
        // Back from a golden minigame, which began with a card.
        if (!GameStateManager.IsGoldenMission) return;
        GameStateManager.IsGoldenMission = false;
        StartAnew();
    }

    protected override void OnFrame()
    {
        if (_isPlaying && Clock.TimeScale > 0 && !_isChased && _currentMission is null) TryShowCycleAds("Mid Game Ad");
    }

    private bool Announce(string placementName)
    {
        if (!MayShow || _wanted is not null || AdLoadPanel.Instance.IsBusy) return false;
        _lastShowAdTime = Clock.Now;
        _wanted = placementName;
        Moments.I?.Add(Moment.Sponsor, this, Show());
        return true;
    }

    private IEnumerable<Wait> Show()
    {
        var placementName = _wanted;
        _wanted = null;
        // One that the player has asked for is announced already, and he waits for what it brings.
        if (placementName is null || !MayShow || AdLoadPanel.Instance.IsBusy) yield break;
        if (!AdsManager.WouldShowInterstitial(forceShow: true))
        {
            // No sponsor is to be announced who does not come; but the manager counts whom it sent away.
            AdsManager.ShowInterstitial(null, placementName, forceShow: true);
            yield break;
        }
        AdLoadPanel.Instance.Announce(this, () => AdsManager.ShowInterstitial(null, placementName, forceShow: true));
        while (AdLoadPanel.Instance.IsBusy)
        {
            // He may have begun something since. Behind a panel the announcement would stand still, and lie over what there is to read.
            if (!Moments.MayGoOn) AdLoadPanel.Instance.Cancel(this);
            yield return Wait.Frame;
        }
    }

    private void FollowCard(AdFormat format, AdMoment moment)
    {
        if (moment == AdMoment.Displayed) Spare();
    }

    private void Celebrate(int level) => Spare();

    /// <summary>Whoever has seen one just now, or has a new level to enjoy, need not see the one that waited.</summary>
    private void Spare()
    {
        _wanted = null;
        StartAnew();
    }

    private void StartAnew() => _lastShowAdTime = _lastTriggerShowAdTime = Clock.Now;

    /// <summary>The time at the start panel, over the living town, is not play.</summary>
    private void BeginPlay()
    {
        _isPlaying = true;
        StartAnew();
        if (MayShow && Save.GameStartedCount % 2 == 0) Run(ShowAtStart());
    }

    private IEnumerable<Wait> ShowAtStart()
    {
        // Perhaps he is welcomed with a gift.
        yield return Wait.Seconds(TimeToArrive);
        yield return Wait.Until(static () => AdsManager.WouldShowInterstitial(forceShow: true));
        Announce("First Mid Game Ad");
    }

    private void FollowPurchase(EntityId id, PurchasedItem kind)
    {
        // His first house, and the first car that he has paid for, are a joy of their own.
        if (kind == PurchasedItem.RealEstate ? Save.realEstatesContainer.GetNumberOfOwnedEntities() == 1 : Garage.Owned == 2) StartAnew();
        else TryShowTriggerAds($"Purchased {kind}");
    }

    private void FollowChase(CopSystemState last, CopSystemState now) => _isChased = now == CopSystemState.InChase;
    private void FollowArrest() => After(1, () => ShowForceAd("Arrested"));

    /// <summary>He has just watched one to have his tank filled, and gets to enjoy it first.</summary>
    private void FollowRefill() => After(AdUnitsHolder.Instance.AD_FREQUENCY_SECONDS, () => ShowForceAd("Fuel Refill"));

    private void FollowEscape(int coins, int experience)
    {
        // The news of the escape comes before that of the end of the chase.
        _isChased = false;
        TryShowTriggerAds("Escaped Police");
    }

    private void FollowMission(IMission mission) => _currentMission = mission;

    private void FollowMissionEnd(MissionEndState state, string placementName)
    {
        var isGolden = _currentMission is IGoldenMission;
        _currentMission = null;
        if (!isGolden) TryShowTriggerAds(placementName);
    }
}

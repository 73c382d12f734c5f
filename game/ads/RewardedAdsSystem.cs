namespace Game.Ads;

/// <summary>Shows the player a card that he asked for, because there is something in it for him.</summary>
public sealed class RewardedAdsSystem : SceneSingleton<RewardedAdsSystem>
{
    private bool _isAsked;

    /// <summary>A card was watched to its end; raised after the caller has had his answer.</summary>
    public static Signal OnRewardedAdSuccessfulyShown { get; set; } = new();

    /// <summary>Answers once: true when the card was watched to its end.</summary>
    public void ShowRewardedAd(string placementName, Action<bool>? adShowCallback = null)
    {
        if (_isAsked)
        {
            adShowCallback?.Invoke(false);
            return;
        }
        _isAsked = true;
        AdLoadPanel.Instance.Announce(this, () => Ask(placementName, adShowCallback), inRealTime: true);
    }

    // The component that began it may be gone before it ends: a golden job leaves the city at once.
    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
    }

    private void Ask(string placementName, Action<bool>? callback)
    {
        _isAsked = false;
        if (!AdsManager.CanShowRewarded()) AdLoadPanel.Instance.SayThatNobodyCame();
        AdsManager.ShowRewarded(watched =>
        {
            callback?.Invoke(watched);
            if (watched) OnRewardedAdSuccessfulyShown.Invoke();
        }, placementName);
    }
}

using Game.Services;

namespace Game.Ads;

/// <summary>The step of the start-up that gets the sponsors ready.</summary>
public sealed class AdMediationQueue : QueueElement
{
    public override void Init()
    {
        AdsManager.OnInintFinish += Finish;
        AdsManager.Initialize();
        // It may have been started by a stage.
        if (AdsManager.IsInitialized()) Finish();
    }

    private void Finish()
    {
        AdsManager.OnInintFinish -= Finish;
        QeueableExite();
    }
}

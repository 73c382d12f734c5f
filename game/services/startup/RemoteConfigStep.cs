/*
 * Two steps of the start-up, each begun by Init and ended by OnQeueableFinish. The first ends when
 * RemoteConfigs reports that fetching is over or that the defaults are missing, the second as soon
 * as FeaturesManager has returned.
 */
using Engine;

namespace Game.Services;

/// <summary>Fetches the tuning values.</summary>
public sealed class AppServicesRemoteConfigQueue : Component, IQeueable
{
    public event Action<IQeueable>? OnQeueableFinish;

    public void Init() => RemoteConfigs.Initialize();

    protected override void OnActivated()
    {
        // Both must be in place before Init, because missing defaults raise OnFaildToInit while
        // Initialize is still running.
        RemoteConfigs.OnFaildToInit += QeueableExite;
        RemoteConfigs.OnFetchData += QeueableExite;
    }

    protected override void OnDeactivated()
    {
        // The signals are static and would otherwise keep calling this component after its time.
        RemoteConfigs.OnFaildToInit -= QeueableExite;
        RemoteConfigs.OnFetchData -= QeueableExite;
    }

    private void QeueableExite() => OnQeueableFinish?.Invoke(this);
}

/// <summary>Sets the optional parts of the game up.</summary>
public sealed class FeaturesQueueElement : Component, IQeueable
{
    public event Action<IQeueable>? OnQeueableFinish;

    public void Init()
    {
        FeaturesManager.Instance.Init();
        OnQeueableFinish?.Invoke(this);
    }
}

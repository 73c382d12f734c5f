namespace Game.Services;

// The steps of the start-up in their order. Each reads what those before it have found out.

/// <summary>Finds out who this player is for the services.</summary>
public sealed class AppServicesInitializerQueue : QueueElement
{
    public override void Init()
    {
        AppServicesManager.Instance.Init();
        // The first answer takes a while, and the store wants to know it at once.
        _ = NetworkManager.IsInternetConnected;
        QeueableExite();
    }
}

/// <summary>Fetches the tuning values.</summary>
public sealed class AppServicesRemoteConfigQueue : QueueElement
{
    public override void Init() => RemoteConfigs.Initialize();

    protected override void OnActivated()
    {
        RemoteConfigs.OnFaildToInit += QeueableExite;
        RemoteConfigs.OnFetchData += QeueableExite;
    }
}

/// <summary>Sets the optional parts of the game up.</summary>
public sealed class FeaturesQueueElement : QueueElement
{
    public override void Init()
    {
        FeaturesManager.Instance.Init();
        QeueableExite();
    }
}

/// <summary>Tells the event log by what it may sort the players.</summary>
public sealed class DesignAnalyticsInitializerQueue : QueueElement
{
    public override void Init()
    {
        GameCustomDimensions.Instance.Declare();
        QeueableExite();
    }
}

/// <summary>Notes how the player came to the game: here always by his own way.</summary>
public sealed class AttributionQueue : QueueElement
{
    public override void Init()
    {
        EventLog.Named("attribution", ("network", "Organic"), ("app_instance_id", AppServicesManager.Instance.Analytics_InstanceID));
        QeueableExite();
    }
}

/// <summary>Asks outside for the player's segments, and does not wait for the answers.</summary>
public sealed class DataCordaQueue : QueueElement
{
    public override void Init()
    {
        DataCordaManager.Instance.InitDataCorda();
        QeueableExite();
    }
}

using Engine.Storage;

namespace Game.Services;

/// <summary>Knows this installation by an id that says nothing about the player.</summary>
public sealed class AppServicesManager : SceneSingleton<AppServicesManager>
{
    private const string IdKey = "InstallationId";

    /// <summary>Empty until the services have started.</summary>
    public string Installations_InstanceID { get; private set; } = "";
    /// <summary>The same player for the event log and for the segmentation service.</summary>
    public string Analytics_InstanceID { get; private set; } = "";

    public void Init()
    {
        var id = Preferences.GetString(IdKey);
        if (!Guid.TryParseExact(id, "N", out _))
        {
            id = Guid.NewGuid().ToString("N");
            Preferences.SetString(IdKey, id);
        }
        Installations_InstanceID = Analytics_InstanceID = id;
        EventLog.UserProperty(nameof(Installations_InstanceID), id);
        EventLog.UserProperty(nameof(Analytics_InstanceID), id);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
    }
}

namespace Game.Services;

public sealed record RemoteConfigEntry(Configs key, string stringValue);

/// <summary>The values that hold until others come from outside.</summary>
public sealed class RemoteConfigSettings : SingletonAsset<RemoteConfigSettings>
{
    /// <summary>Every start asks anew instead of trusting values of the last half day.</summary>
    public bool DeveloperMode { get; init; }
    public bool EnableLogging { get; init; } = true;
    public List<RemoteConfigEntry> RemoteConfigDefaultValues { get; init; } = [];
}

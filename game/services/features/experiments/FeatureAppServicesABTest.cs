using System.Text.Json;

namespace Game.Services;

/// <summary>Decides something about a feature once the remote values are known.</summary>
public interface IABTest
{
    void SetUp(FeatureElementBase element, Action onReady);
}

/// <summary>
/// Turns one remote value into the state of the feature on the same object, and reports the group that the player
/// is in. Whatever it reads, it reports back, so that one bad value holds nothing up.
/// </summary>
public abstract class FeatureAppServicesABTest(Configs configKey) : Component, IABTest
{
    private Action? _onReady;

    protected Configs ConfigKey { get; } = configKey;
    protected FeatureElementBase Element { get; private set; } = null!;

    /// <summary>Tuning data changes also for features whose state is fixed.</summary>
    protected virtual bool RespectsOverride => true;

    public void SetUp(FeatureElementBase element, Action onReady) => (Element, _onReady) = (element, onReady);

    protected override void OnActivated()
    {
        RemoteConfigs.OnFetchData += ManageABResult;
        // Without a fetch the game's own values still decide.
        RemoteConfigs.OnFaildToInit += ManageABResult;
    }

    /// <summary>Applies the value; may throw when it makes no sense.</summary>
    protected abstract void Apply(string value);

    private void ManageABResult()
    {
        if (!RespectsOverride || !Element.feature.overrideValues) ApplyFirstUsable();
        _onReady?.Invoke();
    }

    private void ApplyFirstUsable()
    {
        foreach (var value in (string[])[RemoteConfigs.GetConfigValue(ConfigKey).StringValue, RemoteConfigs.GetDefault(ConfigKey)])
        {
            try
            {
                Apply(value);
                return;
            }
            catch (Exception e) when (e is FormatException or OverflowException or JsonException or ArgumentException)
            {
                RemoteConfigs.LogError($"{ConfigKey} can't be used: {e.Message}");
            }
        }
    }
}

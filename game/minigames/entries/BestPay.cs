using Engine.Storage;
using Game.Missions;

namespace Game.Minigames;

/// <summary>Remembers the most that one visit to a minigame has paid.</summary>
public sealed class BestPay : Component
{
    /// <summary>Some saved games have it under these names.</summary>
    private static readonly Dictionary<string, string> OldKeys = new() { ["Boxing"] = "BestPay4", ["TankWars"] = "BestPay5", ["Drift"] = "BestPay6", ["Paintball"] = "BestPay7" };

    public static int In(string scene) => Preferences.GetInt(KeyOf(scene), OldKeys.TryGetValue(scene, out var old) ? Preferences.GetInt(old) : 0);

    protected override void OnActivated() => MissionsSharedEvents.OnMissionReward += Compare;

    private static string KeyOf(string scene) => $"BestPay{scene}";

    private void Compare(int coins, int experience, int gems)
    {
        if (coins > In(Scene.Name)) Preferences.SetInt(KeyOf(Scene.Name), coins);
    }
}

using Engine.Storage;
using Game.Missions;

namespace Game.Minigames;

/// <summary>Remembers the most that one visit to a minigame has paid.</summary>
public sealed class BestPay : Component
{
    public static int In(int scene) => Preferences.GetInt(KeyOf(scene));

    protected override void OnActivated() => MissionsSharedEvents.OnMissionReward += Compare;

    private static string KeyOf(int scene) => $"BestPay{scene}";

    private void Compare(int coins, int experience, int gems)
    {
        if (coins > In(Scene.BuildIndex)) Preferences.SetInt(KeyOf(Scene.BuildIndex), coins);
    }
}

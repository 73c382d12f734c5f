/*
 * Makes the objects for the city's display, rewards and pause menu. Furnish is one entry in the
 * list of CityFeatures and calls AddRewards, which is public and needs neither plan nor scene, so
 * other scenes can use it alone.
 */
using Game.Hud;
using Game.Menus;
using Game.Missions;
using Game.Progression;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game;

/// <summary>Puts menus and displays into the city.</summary>
public static class CityScreens
{
    public static void Furnish(CityPlan plan, Scene scene)
    {
        var display = new SceneObject("Display");
        display.Add(new GameHud { Shop = GameStore.IsAvailable ? StorePanel.OpenPanel : null });
        display.Add<HandleTopRightUI>();
        display.Add<ScreenDirtEffect>();
        AddRewards();
        new SceneObject("Cars for levels").Add(new LevelingRewardedCarsManager(plan));
        // Begins paused unless the save says that the last session was inside a minigame.
        new SceneObject("Pause").Add(new PausePanelHandler { BeginsPaused = !SaveDataManager.SaveData.SessionLastMinigame.wasInsideMinigame });
    }
    /// <summary>What lets rewards fly and levels be celebrated, in any scene with a display.</summary>
    public static void AddRewards()
    {
        var rewards = new SceneObject("Rewards");
        rewards.Add<CoinDropPool>();
        rewards.Add<GemDropPool>();
        rewards.Add<ExperienceDropPool>();
        rewards.Add<Moments>();
        new SceneObject("Level-up party").Add<LevelUpParty>();
    }
}

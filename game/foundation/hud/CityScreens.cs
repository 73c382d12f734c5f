/*
 * Creates the display and the pause panel, which begins paused unless the save has
 * wasInsideMinigame set for the last session.
 */
using Engine;
using Game.World;

namespace Game.Foundation;

/// <summary>Puts menus and displays into the city.</summary>
public static class CityScreens
{
    public static void Furnish(CityPlan plan, Scene scene)
    {
        new SceneObject("Display").Add<GameHud>();
        new SceneObject("Pause").Add(new PausePanelHandler { BeginsPaused = !SaveDataManager.SaveData.SessionLastMinigame.wasInsideMinigame });
    }
}

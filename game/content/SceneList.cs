/*
 * Ties each scene recipe to a kind of scene and a game state, in one table built once on first
 * use.
 */
using Game.Minigames;
using Game.World;

namespace Game.Content;

public static class SceneList
{
    /// <summary>
    /// Boot and benchmark share SPLASH_SCREEN, so that state alone doesn't tell which of the two is
    /// meant.
    /// </summary>
    public static ScenesDataAssets ScenesDataAssets { get; } = new()
    {
        scene =
        [
            new(BootScene.Recipe, SceneType.Boot, GameState.SPLASH_SCREEN),
            new(BenchmarkScene.Recipe, SceneType.GamePlay, GameState.SPLASH_SCREEN),
            new(CityScene.Recipe, SceneType.GamePlay, GameState.MAIN_GAMEPLAY_SCENE),
            new(MinigameScenes.Boxing, SceneType.GamePlay, GameState.BOXING_MINIGAME_SCENE),
            new(MinigameScenes.TankWars, SceneType.GamePlay, GameState.TANK_WARS_SCENE),
            new(MinigameScenes.Drift, SceneType.GamePlay, GameState.DRIFT_MINIGAME_SCENE),
            new(MinigameScenes.Paintball, SceneType.GamePlay, GameState.TPS_MINIGAME_SCENE),
        ],
    };
}

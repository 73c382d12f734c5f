namespace Game.Foundation;

/// <summary>Which kind of scene is being played. Saved as its number.</summary>
public enum GameState
{
    SPLASH_SCREEN = 0,
    MAIN_GAMEPLAY_SCENE = 1,
    DRIFT_MINIGAME_SCENE = 2,
    TANK_WARS_SCENE = 3,
    BOXING_MINIGAME_SCENE = 4,
    TPS_MINIGAME_SCENE = 5,
}

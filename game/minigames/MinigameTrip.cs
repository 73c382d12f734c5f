using Game.Avatar;
using Game.Saves;
using Events = Game.Services.Events.Design.Missions;

namespace Game.Minigames;

/// <summary>To a minigame and back to the very spot where the player left the city.</summary>
public static class MinigameTrip
{
    /// <param name="index">Its place among the gameplay scenes, such as <see cref="ScenesDataAssets.Boxing"/>.</param>
    public static void Enter(int index)
    {
        RememberPlace(ScenesDataAssets.Instance.gamePlayScenes[index].state);
        ScenesLoaderManager.Instance.SwitchTo(index);
    }

    /// <summary>Whoever lets him out comes through here, and here alone it is written down.</summary>
    public static void Leave()
    {
        TellLeft(GameStateManager.Instance.CurrentScene, GameStateManager.IsGoldenMission);
        ScenesLoaderManager.Instance.SwitchTo(ScenesDataAssets.City);
    }

    private static void TellLeft(GameState minigame, bool isGolden)
    {
        Action tell = (minigame, isGolden) switch
        {
            (GameState.BOXING_MINIGAME_SCENE, false) => Events.ExitBoxingMission,
            (GameState.BOXING_MINIGAME_SCENE, true) => Events.ExitGoldenBoxingMission,
            (GameState.TANK_WARS_SCENE, false) => Events.ExitTankWarsMission,
            (GameState.TANK_WARS_SCENE, true) => Events.ExitGoldenTankWarsMission,
            (GameState.DRIFT_MINIGAME_SCENE, false) => Events.ExitDriftMission,
            (GameState.DRIFT_MINIGAME_SCENE, true) => Events.ExitGoldenDriftMission,
            (GameState.TPS_MINIGAME_SCENE, _) => Events.ExitTPSMission,
            _ => static () => { },
        };
        tell();
    }

    /// <summary>Whoever closes the game in a minigame begins at the title again, not in the middle of the street.</summary>
    public static void ForgetVisit() => SaveDataManager.SaveData.SessionLastMinigame.wasInsideMinigame = false;

    public static void RememberPlace(GameState minigame)
    {
        if (PlayerController.Instance is not { } hero)
        {
            SaveDataManager.SaveData.SessionLastMinigame = new MiniGamesData { wasInsideMinigame = true, lastMiniGameState = minigame };
            return;
        }
        PlayerSpawnerTemplate.SavePlayerPosition(hero.Transform, minigame);
        SaveDataManager.Instance.Save();
    }
}

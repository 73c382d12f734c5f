using Game.Avatar;
using Game.City;
using Game.Hud;
using Game.Saves;

namespace Game.Minigames;

/// <summary>To a minigame and back to the very spot where the player left the city.</summary>
public static class MinigameTrip
{
    private static MinigameEntry? _entry;

    /// <summary>Somebody else's car, if he came in one: he plays with it, and finds it beside him when he is back.</summary>
    public static StolenCar? StolenCar { get; set; }

    public static void Enter(MinigameEntry entry)
    {
        var scenes = ScenesDataAssets.Instance;
        var place = scenes.PlaceOf(entry.Scene);
        (_entry, StolenCar) = (entry, StolenCar.Driven);
        // Until he is gone with the town, no key opens anything that would come along.
        if (PlayerController.Instance is { } hero) GameHud.Hidden.Take(hero);
        RememberPlace(scenes.gamePlayScenes[place].state);
        ScenesLoaderManager.Instance.SwitchTo(place);
    }

    /// <summary>All ways out of a minigame come through here, and here alone it is written down.</summary>
    public static void Leave()
    {
        _entry?.Left();
        _entry = null;
        ScenesLoaderManager.Instance.SwitchTo(ScenesDataAssets.City);
    }

    /// <summary>A player who closes the game in a minigame begins at the title again, not in the middle of the street.</summary>
    public static void ForgetVisit() => SaveDataManager.SaveData.SessionLastMinigame.wasInsideMinigame = false;

    public static void RememberPlace(GameState minigame)
    {
        if (PlayerController.Instance is not { } hero)
        {
            SaveDataManager.SaveData.SessionLastMinigame = new MiniGamesData { wasInsideMinigame = true, lastMiniGameState = minigame };
            return;
        }
        // He and his car are noted each second: of a moving car that would be metres away.
        hero.Get<PlayerSaveDataHandler>()?.SaveData();
        PlayerSpawnerTemplate.SavePlayerPosition(hero.Transform, minigame);
        SaveDataManager.Instance.Save();
    }
}

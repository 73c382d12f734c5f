using Engine.UI;
using Engine;
using Game.Avatar;
using Game.Content;
using Game.Foundation;
using Game.Menus;
using Game.Saves;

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

    public static void Leave() => ScenesLoaderManager.Instance.SwitchTo(ScenesDataAssets.City);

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

/// <summary>Lets the player out of a minigame, if he means it. The game waits for his answer.</summary>
public sealed class MinigameExit : Component
{
    private bool _isAsking;

    public static MinigameExit? Instance { get => field.Alive(); private set; }

    public void Ask()
    {
        if (_isAsking) return;
        _isAsking = true;
        TimeControl.Pause.Take(this);
        Question.Ask(MinigameTexts.LeaveQuestion, MinigameTexts.LeaveComfort, "leave_car", MinigameTexts.Leave, MinigameTexts.Stay, () =>
        {
            GoOn();
            MinigameTrip.Leave();
        }, GoOn);
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnFrame()
    {
        if (PlayerActions.Pause.Pressed && GameWindow.Canvas.TopScreen is null) Ask();
    }

    private void GoOn()
    {
        _isAsking = false;
        TimeControl.Pause.Release(this);
    }
}

/*
 * Prepares what the game needs before any scene exists, then loads the first one. Begin applies
 * the settings, registers facts and fills Cheats.Scenes with jumps to gameplay scenes and stages.
 * A jump to a gameplay scene runs SkipTo, which takes boot out of the way and replaces the current
 * gameplay scene.
 */
using Engine.Platform;
using Game.Minigames;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Stages;
using Game.Testing;

namespace Game;

/// <summary>From nothing to the first scene.</summary>
public static class GameStart
{
    public static void Begin()
    {
        ScreenLanguage.Follow(GameWindow.Canvas);
        Log.Info($"{GameWindow.Title} {BuildDataAsset.Instance.GameVersion} on {Environment.OSVersion}");
        PlayerSettings.Apply();
        GameStore.ForgetOpenPayments();
        TellFacts();
        App.Quitting += MinigameTrip.ForgetVisit;
        foreach (var data in ScenesDataAssets.Instance.gamePlayScenes)
            Cheats.Scenes[data.SceneName] = () => SkipTo(data);
        StageList.AddTo(Cheats.Scenes);
        // Without consent the consent panel's scene is loaded instead of boot, so the services
        // made in BootScene do not exist yet.
        Scenes.LoadNow(DGPRPanel.DidConsent() ? BootScene.Recipe : DGPRPanel.SceneRecipe);
    }

    private static SaveData Save => SaveDataManager.SaveData;

    private static void SkipTo(SceneData data)
    {
        // Comes first because it disables the boot manager, whose OnDeactivated drops the handler
        // that would load the usual first scene once the services are ready.
        BootManager.Skip();
        if (data.state > GameState.MAIN_GAMEPLAY_SCENE) MinigameTrip.RememberPlace(data.state);
        ScenesLoaderManager.Instance.UnloadGameplayScene();
        Scenes.Active = Scenes.LoadNow(data.Recipe);
    }

    /// <summary>
    /// Hands over functions instead of values, so a fact can be worked out afresh whenever it is
    /// asked for.
    /// </summary>
    private static void TellFacts()
    {
        Facts.Tell("scene", static () => Scenes.Active.Name);
        Facts.Tell("minutes", static () => Math.Round(Clock.Now / 60, 1));
        Facts.Tell("coins", static () => Save.Coins);
        Facts.Tell("gems", static () => Save.Gems);
        Facts.Tell("xp", static () => Save.playerXP.XpTotal);
        Facts.Tell("level", static () => Save.playerXP.level);
        Facts.Tell("energy", static () => Math.Round(EnergyBarSystem.CurrentEnergy / EnergyBarSystem.MaximumEnergy * 100, 1));
        Facts.Tell("timeScale", static () => Clock.TimeScale);
        Facts.Tell("panel", static () => GameWindow.Canvas.TopScreen?.Name);
        Facts.Tell("stepMs", static () => Math.Round(GameWindow.StepMilliseconds, 2));
        Facts.Tell("drawMs", static () => Math.Round(GameWindow.DrawMilliseconds, 2));
        // Derived from work time alone: 4 ms of step and 6 ms of drawing give 100. The floor of
        // 0.1 ms avoids dividing by zero before the first frame.
        Facts.Tell("fps", static () => Math.Round(1000 / Math.Max(0.1, GameWindow.StepMilliseconds + GameWindow.DrawMilliseconds), 1));
        Facts.Tell("fingerprint", Fingerprint.Take);
        // Passing true lets a garbage collection happen first, so asking for this fact costs time.
        // The division drops fractions of a megabyte.
        Facts.Tell("heapMb", static () => GC.GetTotalMemory(true) / 1024 / 1024);
        Facts.Tell("memoryMb", static () => Environment.WorkingSet / 1024 / 1024);
    }
}

using Engine.Platform;

namespace Game.Foundation;

/// <summary>Knows what kind of scene is being played.</summary>
public sealed class GameStateManager : SceneSingleton<GameStateManager>
{
    public static Signal OnSceneChanged { get; set; } = new();

    /// <summary>The minigame that runs, or is about to, was entered through a golden mission.</summary>
    public static bool IsGoldenMission { get; set; }

    public GameState CurrentScene { get; private set; } = GameState.SPLASH_SCREEN;

    public void ChangeCurrentScene(GameState state)
    {
        CurrentScene = state;
        OnSceneChanged.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Facts.Tell("gameState", () => CurrentScene.ToString());
        ScenesLoaderManager.SceneLoaded += FollowScene;
    }

    private void FollowScene(SceneType type, Scene scene)
    {
        if (type == SceneType.GamePlay && ScenesDataAssets.Instance.Find(scene.BuildIndex) is { } data) ChangeCurrentScene(data.state);
    }
}

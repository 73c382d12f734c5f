using System.Runtime;
using Engine;

namespace Game.Foundation;

/// <summary>Loads one gameplay scene at a time beside the lasting ones, behind the loading screen.</summary>
public sealed class ScenesLoaderManager : SceneSingleton<ScenesLoaderManager>
{
    public static event Action<SceneOperation>? OnGamePlayStartLoading;
    /// <summary>The first-run benchmark takes this load over.</summary>
    public static event Action<SceneOperation>? OnPerfStartLoading;
    public static event Action? OnGamePlaySceneSetActive;
    public static event Action<SceneType, Scene>? SceneLoaded;

    private static SceneData[] Gameplay => ScenesDataAssets.Instance.gamePlayScenes;

    public bool IsLoaded(int buildIndex) => Scenes.Find(buildIndex) is not null;
    public bool IsGameplaySceneLoaded() => Array.Exists(Gameplay, data => IsLoaded(data.buildIndex));

    /// <summary>By the place in the list of gameplay scenes. Unload the present one first.</summary>
    public void LoadGamePlayScene(int index)
    {
        var data = Gameplay[index];
        if (IsLoaded(data.buildIndex) && !Scenes.IsBusy)
        {
            Log.Warn($"{data.SceneName} is loaded already.");
            return;
        }
        var operation = Scenes.Load(data.Recipe);
        operation.Completed += done => MakeActive(done.Scene!);
        if (index == ScenesDataAssets.Benchmark) OnPerfStartLoading?.Invoke(operation);
        OnGamePlayStartLoading?.Invoke(operation);
    }

    public void UnloadGameplayScene()
    {
        foreach (var data in Gameplay)
            if (Scenes.Find(data.buildIndex) is { } loaded) Scenes.Unload(loaded);
    }

    /// <summary>Fades to black, swaps the scenes, and fades back when the new one stands.</summary>
    public void SwitchTo(int index)
    {
        if (_isSwitching) return;
        _isSwitching = true;
        FadeManager.I!.FadeIn(() =>
        {
            UnloadGameplayScene();
            LoadGamePlayScene(index);
            _isSwitching = false;
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.SurviveSceneLoads();
        Scenes.SceneLoaded += Announce;
        Scenes.SceneUnloaded += ClearUp;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.SceneLoaded -= Announce;
        Scenes.SceneUnloaded -= ClearUp;
    }

    private bool _isSwitching;

    private static void MakeActive(Scene scene)
    {
        Scenes.Active = scene;
        // Building leaves twice its own weight behind. It goes now, behind the loading screen.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        OnGamePlaySceneSetActive?.Invoke();
    }

    /// <summary>A scene leaves some hundred megabytes: they go now, while nobody sees a frame, and not in the next one's first minute.</summary>
    private static void ClearUp(Scene scene)
    {
        if (scene.BuildIndex <= 0) return;
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    private static void Announce(Scene scene)
    {
        if (scene.BuildIndex >= 0)
            SceneLoaded?.Invoke(ScenesDataAssets.Instance.Find(scene.BuildIndex)?.sceneType ?? SceneType.Unknown, scene);
    }
}

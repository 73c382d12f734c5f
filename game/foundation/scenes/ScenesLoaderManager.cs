using System.Runtime;
using Engine.Platform;

namespace Game.Foundation;

/// <summary>Loads one gameplay scene at a time beside the lasting ones, behind the loading screen.</summary>
public sealed class ScenesLoaderManager : SceneSingleton<ScenesLoaderManager>
{
    private bool _isSwitching;
    private SceneOperation? _coming;

    public static Signal<SceneOperation> OnGamePlayStartLoading { get; set; } = new();
    /// <summary>The first-run benchmark takes this load over.</summary>
    public static Signal<SceneOperation> OnPerfStartLoading { get; set; } = new();
    /// <summary>The player leaves the scene he is in. It is dark, and everything in it still stands.</summary>
    public static Signal OnGamePlayLeaving { get; set; } = new();
    public static Signal OnGamePlaySceneSetActive { get; set; } = new();
    public static Signal<SceneType, Scene> SceneLoaded { get; set; } = new();

    private static SceneData[] Gameplay => ScenesDataAssets.Instance.gamePlayScenes;

    public bool IsLoaded(int buildIndex) => Scenes.Find(buildIndex) is not null;
    public bool IsGameplaySceneLoaded() => Array.Exists(Gameplay, data => IsLoaded(data.buildIndex));

    /// <summary>By the place in the list of gameplay scenes. Unload the present one first.</summary>
    public void LoadGamePlayScene(int index)
    {
        var data = Gameplay[index];
        if (IsLoaded(data.buildIndex) && !Scenes.IsBusy || _coming is { IsDone: false } && _coming.SceneName == data.SceneName)
        {
            Log.Warn($"{data.SceneName} is loaded already, or on its way.");
            return;
        }
        var operation = _coming = Scenes.Load(data.Recipe);
        operation.Completed += done => MakeActive(done.Scene!);
        if (index == ScenesDataAssets.Benchmark) OnPerfStartLoading.Invoke(operation);
        OnGamePlayStartLoading.Invoke(operation);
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
            OnGamePlayLeaving.Invoke();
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
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scenes.SceneLoaded -= Announce;
    }

    private static void MakeActive(Scene scene)
    {
        Scenes.Active = scene;
        OnGamePlaySceneSetActive.Invoke();
    }

    private static void Announce(Scene scene)
    {
        if (scene.BuildIndex < 0) return;
        // The scene before and the building of this one leave some hundred megabytes behind. They go now, while no frame is shown.
        if (scene.BuildIndex > 0)
        {
            GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            GC.WaitForPendingFinalizers(); // they let go of what meshes and physics hold outside the heap
            NativeMemory.Trim();
        }
        SceneLoaded.Invoke(ScenesDataAssets.Instance.Find(scene.BuildIndex)?.sceneType ?? SceneType.Unknown, scene);
    }
}

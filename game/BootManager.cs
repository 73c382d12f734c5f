using Game.Services;

namespace Game;

/// <summary>The way from the maker's sign to the first gameplay scene.</summary>
public sealed class BootManager : SceneSingleton<BootManager>
{
    /// <summary>Starts the services at once and leads nowhere, for a developer who goes to a scene of his own choice.</summary>
    public static void Skip()
    {
        if (!IsInitialized) return;
        Scenes.FindFirst<SplashScreen>()?.End();
        Instance.Enabled = false;
        if (SDKsInitializer.Instance.History.Count == 0) SDKsInitializer.Instance.InitSdks();
    }

    protected override void OnActivated()
    {
        SplashScreen.OnSplashShown += StartServices;
        SDKsInitializer.OnAllSDksInitiFinished += LoadFirstScene;
    }

    protected override void OnDeactivated()
    {
        SplashScreen.OnSplashShown -= StartServices;
        SDKsInitializer.OnAllSDksInitiFinished -= LoadFirstScene;
    }

    private static void StartServices() => SDKsInitializer.Instance.InitSdks();

    /// <summary>The benchmark until it has run once, the city from then on.</summary>
    private static void LoadFirstScene() => ScenesLoaderManager.Instance.LoadGamePlayScene(
        PerformanceManager.IsPerformanceOptimizationDone ? ScenesDataAssets.City : ScenesDataAssets.Benchmark);
}

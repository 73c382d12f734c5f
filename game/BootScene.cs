/*
 * Describes the boot scene as a recipe whose Build makes the managers, the service queue and the
 * splash. BootManager ties them together: it starts SDKsInitializer when the splash is shown and
 * loads a gameplay scene once that has finished.
 */
using Game.Ads;
using Game.Progression;
using Game.Services;
using Game.Testing;

namespace Game;

/// <summary>The first scene: everything that lasts as long as the game runs is made here.</summary>
public static class BootScene
{
    public static SceneRecipe Recipe { get; } = new("Boot", 0, Build);

    private static IEnumerable<float> Build(Scene scene)
    {
        new SceneObject("Scenes loader").Add<ScenesLoaderManager>();
        new SceneObject("Game state").Add<GameStateManager>();
        new SceneObject("Performance").Add<PerformanceManager>();
        new SceneObject("Loading screen").Add<LoadingScreen>();
        new SceneObject("Fades").Add<FadeManager>();
        new SceneObject("Sounds").Add<SoundsManager>();
        new SceneObject("Cards for gifts").Add<RewardedAdsSystem>();
        new SceneObject("Boosters").Add<BoostersHandler>();
        FeaturesScene.Build();
        var services = new SceneObject("Services");
        services.Add<AppServicesInitializerQueue>();
        services.Add<AppServicesRemoteConfigQueue>();
        services.Add<FeaturesQueueElement>();
        services.Add<DesignAnalyticsInitializerQueue>();
        services.Add<AdMediationQueue>();
        services.Add<AttributionQueue>();
        services.Add<DataCordaQueue>();
        services.Add<SDKsInitializer>();
        if (DebugOverlay.IsAvailable) new SceneObject("Debug pages").Add<DebugOverlay>();
        // Made after SDKsInitializer, whose instance it calls, and before SplashScreen, whose
        // event it listens to.
        new SceneObject("Boot").Add<BootManager>();
        new SceneObject("Splash").Add<SplashScreen>();
        // Makes Build an iterator without any pause: nothing is made until it is enumerated, then
        // everything in a single step.
        yield break;
    }
}

using Engine.Navigation;
using Engine.Platform;
using Engine.Rendering;
using Engine;
using Game.Foundation;

namespace Game.World;

/// <summary>The city as a scene: its plan first, then what stands on it, then whoever lives there.</summary>
public static class CityScene
{
    public const int BuildIndex = 3;

    private static readonly Lazy<Task<(CityPlan Plan, CityBuilder Builder)>> Planning = new(() => Background.Run(() =>
    {
        var plan = new CityPlan(Town.Layout);
        _walks = Background.Run(() => WalkSurface.Of(plan));
        return (plan, new CityBuilder(plan));
    }));

    private static Task<WalkGrid>? _walks;
    private static Task<CityModel>? _model;

    /// <summary>Where everything is. Waits if the plan is still being drawn.</summary>
    public static CityPlan Plan => Planning.Value.Result.Plan;

    public static SceneRecipe Recipe { get; } = new("City", BuildIndex, Build);

    /// <summary>Begins to build in the background, while the player still sees something else.</summary>
    public static void Prepare() => _model ??= Background.Run(static () => Planning.Value.Result.Builder.Build());

    /// <summary>Ground, houses and everything that stands still.</summary>
    /// <param name="leavesOut">Things that somebody else puts up.</param>
    public static IEnumerable<float> BuildScenery(Func<Part, bool>? leavesOut = null)
    {
        Prepare();
        for (var progress = 0f; !_model!.IsCompleted; progress += (0.7f - progress) * 0.05f) yield return progress;
        var (plan, builder) = Planning.Value.Result;
        // Each visit uses a model up: it is large, and quickly read again.
        var model = _model.Result;
        _model = null;
        yield return 0.7f;
        var scenery = new SceneObject("City").Add(new CityScenery(builder, model)
        {
            Viewer = static () => Cameras.View.Position,
            LeavesOut = leavesOut,
            DetailDistance = static () => GameWindow.Renderer?.Settings.DetailDistance ?? 1,
        });
        var arrival = CityFeatures.ArrivalPlace(plan);
        while (!scenery.Prepare(arrival)) yield return 0.8f;
        yield return 0.9f;
    }

    private static IEnumerable<float> Build(Scene scene)
    {
        foreach (var progress in BuildScenery(CityFeatures.PutsUp)) yield return progress;
        while (SplashScreen.Curtain.Any) yield return 0.9f;
        new SceneObject("Citizens").Add(new Citizens());
        foreach (var progress in CityFeatures.Furnish(Plan, scene)) yield return 0.9f + 0.1f * progress;
    }

    /// <summary>Moves everybody who walks by himself.</summary>
    private sealed class Citizens : Component
    {
        protected override void OnCreated() => Crowd.Current = new Crowd(new PathFinder(_walks!.Result));
        protected override void OnStep() => Crowd.Current?.Step(Clock.StepTime);
        protected override void OnDestroyed() => Crowd.Current = null;
    }
}

using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;

namespace Game.World;

/// <summary>The city as a scene: its plan first, then what stands on it, then the people who live there.</summary>
public static class CityScene
{
    public const int BuildIndex = 3;
    private const float PostcardDetail = 1.15f;

    private static readonly Lazy<Task<(CityPlan Plan, CityBuilder Builder)>> Planning = new(() => Background.Run(() =>
    {
        var plan = new CityPlan(Town.Layout);
        var builder = new CityBuilder(plan);
        _walks = Background.Run(() => WalkSurface.Of(plan, builder.Solids()));
        return (plan, builder);
    }));

    private static Task<WalkGrid>? _walks;
    private static Task<CityModel>? _model;
    private static Task<CityScenery>? _scenery;

    /// <summary>Where everything is. Waits if the plan is still being drawn.</summary>
    public static CityPlan Plan => Planning.Value.Result.Plan;

    /// <summary>All that one can bump into there.</summary>
    public static IEnumerable<Solid> Solids(Func<Part, bool> leavesOut) => Planning.Value.Result.Builder.Solids(leavesOut);

    /// <summary>Held while the title shows postcards of it.</summary>
    public static Holds IsOnPostcards { get; } = new();

    public static SceneRecipe Recipe { get; } = new("City", BuildIndex, Build);

    /// <summary>Begins to build in the background, while the player still sees something else.</summary>
    public static void Prepare() => _model ??= Background.Run(static () =>
    {
        var planning = Planning.Value;
        // What is known from an earlier start is made ready while the plan is still being drawn.
        var land = CityCache.Read(Town.Layout.Name);
        _ = land?.Ready;
        return planning.Result.Builder.Build(read: land);
    });

    /// <summary>Goes on with what the player will see first, once it is known where he is.</summary>
    public static void PrepareArrival()
    {
        Prepare();
        var arrival = CityFeatures.ArrivalPlace(Plan);
        _scenery ??= _model!.ContinueWith(made =>
        {
            var scenery = new CityScenery(Planning.Value.Result.Builder, made.Result)
            {
                Viewer = static () => Cameras.View.Position,
                // On the title's postcards there are houses, however little is drawn while playing.
                DetailDistance = static () => IsOnPostcards.Any ? PostcardDetail : GameWindow.Renderer?.Settings.DetailDistance ?? 1,
            };
            scenery.Prepare(arrival);
            return scenery;
        }, TaskContinuationOptions.ExecuteSynchronously);
    }

    /// <summary>Ground, houses and everything that stands still.</summary>
    /// <param name="leavesOut">Things that features put up themselves.</param>
    public static IEnumerable<float> BuildScenery(Func<Part, bool>? leavesOut = null)
    {
        Prepare();
        for (var progress = 0f; !_model!.IsCompleted; progress += (0.7f - progress) * 0.05f) yield return progress;
        PrepareArrival();
        var scenery = _scenery!.Result;
        // Each visit uses a model up: it is large, and quickly read again.
        (_model, _scenery) = (null, null);
        scenery.LeavesOut = leavesOut;
        new SceneObject("City").Add(scenery);
        yield return 0.7f;
        while (!scenery.ShowPrepared()) yield return 0.8f;
        yield return 0.9f;
    }

    private static IEnumerable<float> Build(Scene scene)
    {
        foreach (var progress in BuildScenery(CityFeatures.PutsUp)) yield return progress;
        new SceneObject("Citizens").Add(new Citizens());
        foreach (var progress in CityFeatures.Furnish(Plan, scene)) yield return 0.9f + 0.1f * progress;
        while (SplashScreen.Curtain.Any) yield return 0.99f;
    }

    /// <summary>Moves all people who walk by themselves.</summary>
    private sealed class Citizens : Component
    {
        protected override void OnCreated() => Crowd.Current = new Crowd(new PathFinder(_walks!.Result) { Stairways = Plan.Stairways });

        /// <summary>By now all features have put up their buildings. What is a single box there may be a door, and open.</summary>
        protected override void OnFirstFrame()
        {
            foreach (var walls in Scenes.FindAll<BoxesCollider>())
                if (walls.Object.Layer == GameLayers.World && walls.Object.GetInParents<CityScenery>() is null)
                    foreach (var box in walls.Boxes)
                        WalkSurface.Close(_walks!.Result, new(new(walls.Transform.ToWorld(box.Center), box.Size * walls.Transform.LocalScale, box.Yaw + walls.Transform.Yaw), GameLayers.World));
        }

        protected override void OnStep() => Crowd.Current?.Step(Clock.StepTime);
        protected override void OnDestroyed() => Crowd.Current = null;
    }
}

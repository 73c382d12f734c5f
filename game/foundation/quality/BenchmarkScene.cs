using Engine.Rendering;
using Game.World;

namespace Game.Foundation;

/// <summary>A look around the busiest street, to learn what this machine can draw.</summary>
public static class BenchmarkScene
{
    public const int BuildIndex = 8;

    public static SceneRecipe Recipe { get; } = new("Benchmark", BuildIndex, Build);

    private static IEnumerable<float> Build(Scene scene)
    {
        foreach (var progress in CityScene.BuildScenery()) yield return progress;
        new SceneObject("Measuring camera").Add(new TurningCamera(CityScene.Plan.First(PlaceKind.HeroStart).Position));
    }
}

/// <summary>Turns once around itself while each level is measured, so that all of them draw the same.</summary>
public sealed class TurningCamera(Vector3 place) : Component
{
    private double _since;

    public static TurningCamera? Instance { get => field.Alive(); private set; }

    public void BeginAnew() => _since = Clock.Now;

    protected override void OnCreated()
    {
        Instance = this;
        Object.Add(new VirtualCamera { BlendTime = 0 });
    }

    protected override void OnFrame() =>
        Transform.Place(place + Vector3.UnitY * 4, Rotations.Yaw((float)(Clock.Now - _since) * MathF.Tau / PerformanceManager.MeasuringTime));
}

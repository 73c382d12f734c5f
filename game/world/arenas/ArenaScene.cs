/*
 * Builds an arena's ground while a loading display can keep moving. Reading the recipe starts
 * nothing; the work runs step by step as the caller draws the next progress value from the
 * iterator. Plan and model are made in the background, then the scenery is prepared and shown, and
 * last the same plan goes to the callback that furnishes the place. That order matters, since each
 * stage uses what the one before it made.
 */
using Engine.Platform;
using Engine.Rendering;

namespace Game.World;

/// <summary>Makes a scene from a small plan of its own. What happens there is put in by <paramref name="furnish"/>.</summary>
public sealed class ArenaScene(string name, Layout layout, Action<CityPlan> furnish)
{
    public SceneRecipe Recipe => new(name, Build);

    private IEnumerable<float> Build(Scene scene)
    {
        var making = Background.Run(() =>
        {
            var plan = new CityPlan(layout);
            var builder = new CityBuilder(plan);
            return (Plan: plan, Builder: builder, Model: builder.Build());
        });
        // Not measured: each step goes a twentieth of the way that is left to 0.7, so 0, 0.035,
        // 0.068 and so on. However long the work takes, the value stays below the 0.8 that
        // follows.
        for (var progress = 0f; !making.IsCompleted; progress += (0.7f - progress) * 0.05f) yield return progress;
        // The loop ends only when the work is completed, so reading the result does not hold up
        // the caller.
        var (plan, builder, model) = making.Result;
        var scenery = new SceneObject("Ground").Add(new CityScenery(builder, model)
        {
            Viewer = static () => Cameras.View.Position,
            DetailDistance = static () => GameWindow.Renderer?.Settings.DetailDistance ?? 1,
        });
        // Has to come before the loop, which asks again at each step until the prepared scenery is
        // shown.
        scenery.Prepare(default);
        while (!scenery.ShowPrepared()) yield return 0.8f;
        yield return 0.9f;
        // Runs only when the caller asks for a step after 0.9; whoever stops drawing values there
        // gets an arena without its furnishing.
        furnish(plan);
    }
}

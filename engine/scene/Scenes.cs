/*
 * Loads and unloads scenes by request and decides when new components are told of their creation.
 * Load and Unload only queue; Advance runs the unloads, then takes one recipe and lets Continue
 * run a single step of it per call. While _building is above 0, Introduce collects components in
 * Unborn, and Deliver later creates and starts them together; otherwise they begin at once.
 * Destroyed objects wait in Doomed for DestroyDoomed. All of this is static state, which Reset
 * winds down.
 */
namespace Engine;

/// <summary>The loaded scenes. Several can be loaded at once; new objects join the active one.</summary>
public static class Scenes
{
    private sealed record Construction(SceneOperation Operation, Scene Scene, IEnumerator<float> Steps, List<Component> Parts);

    private static readonly List<Scene> All = [];
    private static readonly Queue<(SceneOperation Operation, Scene Scene)> Unloads = [];
    private static readonly Queue<(SceneOperation Operation, SceneRecipe Recipe)> Loads = [];
    private static readonly List<SceneObject> Doomed = [];
    /// <summary>
    /// Shared by Build, which delivers its content, and Continue, which moves it to the Parts of
    /// the construction after each step.
    /// </summary>
    private static readonly List<Component> Unborn = [];
    private static Construction? _construction;
    private static Scene? _active;
    private static int _building;

    /// <summary>Holds what outlives every other scene.</summary>
    public static Scene Persistent { get; } = new("Persistent") { IsLoaded = true };

    public static IReadOnlyList<Scene> Loaded => All;

    public static Scene Active
    {
        get => _active ?? Persistent;
        set => _active = value;
    }

    public static bool IsBusy => _construction is not null || Loads.Count > 0 || Unloads.Count > 0;

    /// <summary>
    /// The setter is needed because += on a property assigns the operator's result, here the same
    /// signal.
    /// </summary>
    public static Signal<Scene> SceneLoaded { get; set; } = new();
    public static Signal<Scene> SceneUnloaded { get; set; } = new();

    public static SceneOperation Load(SceneRecipe recipe)
    {
        var operation = new SceneOperation(recipe.Name);
        Loads.Enqueue((operation, recipe));
        return operation;
    }

    public static SceneOperation Unload(Scene scene)
    {
        var operation = new SceneOperation(scene.Name);
        Unloads.Enqueue((operation, scene));
        return operation;
    }

    /// <summary>Loads at once: for tests, stages and the first scene.</summary>
    public static Scene LoadNow(SceneRecipe recipe)
    {
        // Earlier requests come first, so this may also finish a construction under way and run
        // waiting unloads and loads.
        var operation = Load(recipe);
        while (!operation.IsDone) Advance();
        return operation.Scene!;
    }

    public static Scene? Find(int buildIndex) => All.Find(scene => scene.BuildIndex == buildIndex);

    public static IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        All.ToArray().Append(Persistent).SelectMany(scene => scene.FindAll<T>(includeInactive));

    public static T? FindFirst<T>(bool includeInactive = false) where T : class => FindAll<T>(includeInactive).FirstOrDefault();

    /// <summary>Puts several objects together before any of their components is told of its creation.</summary>
    public static T Build<T>(Func<T> assemble)
    {
        _building++;
        try
        {
            return assemble();
        }
        finally
        {
            // Only the outermost Build delivers, even if assemble threw. Inside a recipe the count
            // falls back to 1, not 0, so the parts wait until the scene is complete.
            if (--_building == 0) Deliver(Unborn);
        }
    }

    public static void Build(Action assemble) => Build(() => { assemble(); return true; });

    internal static void Introduce(Component component)
    {
        if (_building > 0)
        {
            Unborn.Add(component);
            return;
        }
        component.Create();
        component.RefreshRunning();
    }

    internal static void DestroyLater(SceneObject thing) => Doomed.Add(thing);

    internal static void DestroyDoomed()
    {
        // Callbacks may doom more objects, which this loop then reaches too; one that is doomed
        // twice ends only once.
        for (var i = 0; i < Doomed.Count; i++) Doomed[i].EndLife();
        Doomed.Clear();
    }

    /// <summary>Once a frame. A scene that was asked to go is gone before the next one's components are created.</summary>
    internal static void Advance()
    {
        if (_construction is null)
        {
            while (Unloads.TryDequeue(out var unload)) Finish(unload.Operation, unload.Scene);
            if (!Loads.TryDequeue(out var next)) return;
            var scene = new Scene(next.Recipe.Name, next.Recipe.BuildIndex);
            next.Operation.Scene = scene;
            _construction = new Construction(next.Operation, scene, Assemble(next.Recipe, scene).GetEnumerator(), []);
        }
        Continue(_construction);
    }

    internal static void Reset()
    {
        foreach (var scene in All.ToArray()) Finish(new SceneOperation(scene.Name), scene);
        foreach (var root in Persistent.Roots.ToArray()) root.EndLife();
        Signals.Forget();
        _construction = null;
        _active = null;
        Loads.Clear();
        Unloads.Clear();
        Doomed.Clear();
        FrameLists.Clear();
    }

    /// <summary>Puts off even the first line of a recipe that is a plain method until its parts are collected.</summary>
    private static IEnumerable<float> Assemble(SceneRecipe recipe, Scene scene)
    {
        foreach (var progress in recipe.Build(scene)) yield return progress;
    }

    private static void Continue(Construction construction)
    {
        var hasMore = false;
        var previous = _active;
        // Objects made without a scene during this step join the new one; the previous active
        // scene returns before the game goes on.
        _active = construction.Scene;
        _building++;
        try
        {
            // If this throws, hasMore stays false and the scene is finished with what was built so
            // far.
            hasMore = construction.Steps.MoveNext();
            // A yielded 1 shows as 0.99, as only Complete sets 1.
            if (hasMore) construction.Operation.Progress = Math.Clamp(construction.Steps.Current, 0, 0.99f);
        }
        catch (Exception e)
        {
            Guard.Report(e, $"building scene {construction.Scene}");
        }
        _building--;
        _active = previous;
        construction.Parts.AddRange(Unborn);
        Unborn.Clear();
        if (hasMore) return;

        // Cleared before any callback runs, so that a LoadNow from one of them goes on to the
        // queues and not to this finished construction.
        _construction = null;
        construction.Steps.Dispose();
        All.Add(construction.Scene);
        construction.Scene.IsLoaded = true;
        if (_active is null) Active = construction.Scene;
        Chance.StartAnew();
        // What a component makes when it is created belongs to its own scene.
        previous = _active;
        _active = construction.Scene;
        Deliver(construction.Parts);
        // If a callback chose another active scene, that choice stays.
        if (_active == construction.Scene) _active = previous;
        SceneLoaded.Invoke(construction.Scene);
        construction.Operation.Complete();
    }

    private static void Deliver(List<Component> unborn)
    {
        if (unborn.Count == 0) return;
        // Copied and emptied first, as callbacks may build more and deliver through the same list.
        // All are created before the first is activated, so OnActivated meets only neighbours that
        // had their OnCreated.
        var born = unborn.ToArray();
        unborn.Clear();
        foreach (var component in born) component.Create();
        foreach (var component in born) component.RefreshRunning();
    }

    private static void Finish(SceneOperation operation, Scene scene)
    {
        // For a scene that is not in All, such as one unloaded twice, nothing happens except that
        // the operation completes.
        if (All.Remove(scene))
        {
            scene.IsUnloading = true;
            // A component's last words may still make something.
            for (var patience = scene.Roots.Count + 1000; scene.Roots.Count > 0 && patience > 0; patience--) scene.Roots[^1].EndLife();
            Signals.Forget();
            scene.IsLoaded = false;
            // The scene has left All already, so the choice falls on the last loaded of those that
            // remain.
            if (_active == scene) Active = All.LastOrDefault() ?? Persistent;
            SceneUnloaded.Invoke(scene);
        }
        operation.Complete();
    }
}

namespace Engine;

/// <summary>
/// How a scene is made. <paramref name="Build"/> puts its objects together and may yield its progress from
/// 0 to 1 now and then, so that a loading screen stays alive; no component is told of its creation before the end.
/// </summary>
public sealed record SceneRecipe(string Name, int BuildIndex, Func<Scene, IEnumerable<float>> Build)
{
    private static int _last = 1000;

    /// <summary>For scenes that nothing asks for by their number: they get one that no other has.</summary>
    public SceneRecipe(string name, Func<Scene, IEnumerable<float>> build) : this(name, Interlocked.Increment(ref _last), build) { }
}

/// <summary>A scene on its way in or out.</summary>
public sealed class SceneOperation(string sceneName)
{
    public string SceneName { get; } = sceneName;
    public float Progress { get; internal set; }
    public bool IsDone { get; private set; }
    public Scene? Scene { get; internal set; }

    public event Action<SceneOperation>? Completed;

    internal void Complete()
    {
        Progress = 1;
        IsDone = true;
        foreach (var handler in Completed?.GetInvocationList() ?? [])
            Guard.Call((Action<SceneOperation>)handler, h => h(this));
    }
}

namespace Engine;

/// <summary>Objects that come and go together.</summary>
public sealed class Scene(string name, int buildIndex = -1)
{
    private readonly List<SceneObject> _roots = [];

    public string Name { get; } = name;
    public int BuildIndex { get; } = buildIndex;
    public bool IsLoaded { get; internal set; }
    /// <summary>Zones raise no exit for things that vanish because their whole scene goes.</summary>
    public bool IsUnloading { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => _roots;

    public IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        _roots.ToArray().SelectMany(root => root.GetAllInChildren<T>(includeInactive));

    public override string ToString() => Name;

    internal void AddRoot(SceneObject thing) => _roots.Add(thing);
    internal void RemoveRoot(SceneObject thing) => _roots.Remove(thing);
}

namespace Engine;

/// <summary>A named thing in a scene: a place in space, children, and the components that make it do something.</summary>
public sealed class SceneObject : IDestroyable
{
    private readonly List<Component> _components = [];
    private bool _active = true;

    /// <summary>Without a scene the object joins the active one. Build several together inside <see cref="Scenes.Build"/>.</summary>
    public SceneObject(string name, SceneObject? parent = null, Scene? scene = null)
    {
        Name = name;
        Transform = new Transform(this);
        Scene = parent?.Scene ?? scene ?? Scenes.Active;
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        if (parent is null) Scene.AddRoot(this);
        else Transform.AttachNew(parent.Transform);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Scene Scene { get; private set; }
    public Transform Transform { get; }
    public bool IsDestroyed { get; private set; }
    public bool ActiveInHierarchy { get; private set; }
    public IReadOnlyList<Component> Components => _components;
    public SceneObject? Parent => Transform.Parent?.Object;

    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsDestroyed) return;
            _active = value;
            RefreshActive();
        }
    }

    /// <summary>Adds a component whose fields are already set: <c>car.Add(new Fuel { Tank = 40 })</c>.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        _components.Add(component);
        Scenes.Introduce(component);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>The first component that is a T: a class or an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public IEnumerable<T> GetAll<T>() where T : class => _components.OfType<T>();

    /// <summary>On this object or the nearest above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>On this object or the first below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.Object.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public IEnumerable<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) yield break;
        foreach (var own in _components)
            if (own is T found) yield return found;
        foreach (var child in Transform.Children)
            foreach (var found in child.Object.GetAllInChildren<T>(includeInactive)) yield return found;
    }

    public SceneObject At(Vector3 position, float yaw = 0)
    {
        Transform.Place(position, Rotations.Yaw(yaw));
        return this;
    }

    /// <summary>Takes effect at the end of the frame; until then the object is still whole.</summary>
    public void Destroy() => Scenes.DestroyLater(this);

    public void Destroy(Component component)
    {
        component.EndLife();
        _components.Remove(component);
    }

    /// <summary>Keeps the object when its scene is unloaded.</summary>
    public void SurviveSceneLoads()
    {
        Transform.SetParent(null);
        MoveTo(Scenes.Persistent);
    }

    public void MoveTo(Scene scene)
    {
        if (Scene == scene) return;
        if (Parent is not null) Transform.SetParent(null);
        Scene.RemoveRoot(this);
        scene.AddRoot(this);
        SetScene(scene);
    }

    public override string ToString() => Name;

    internal void SetScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in Transform.Children) child.Object.SetScene(scene);
    }

    internal void RefreshActive()
    {
        var active = _active && (Parent?.ActiveInHierarchy ?? true) && !IsDestroyed;
        if (active == ActiveInHierarchy) return;
        ActiveInHierarchy = active;
        // A callback may switch the object back, which then has done the rest.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == active; i++) _components[i].RefreshRunning();
        var children = Transform.Children;
        for (var i = 0; i < children.Count && ActiveInHierarchy == active; i++) children[i].Object.RefreshActive();
    }

    internal void EndLife()
    {
        if (IsDestroyed) return;
        // Children first, as they may look up to a parent that is still whole.
        for (var i = Transform.Children.Count - 1; i >= 0; i--) Transform.Children[i].Object.EndLife();
        for (var i = _components.Count - 1; i >= 0; i--) _components[i].EndLife();
        IsDestroyed = true;
        ActiveInHierarchy = false;
        if (Parent is null) Scene.RemoveRoot(this);
        Transform.Detach();
    }
}

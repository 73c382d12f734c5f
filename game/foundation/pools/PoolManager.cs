namespace Game.Foundation;

/// <summary>How a pooled thing is made: called only when all earlier copies are in use.</summary>
public delegate SceneObject Template();

/// <summary>Reuses inactive copies of a template. Letting go of a copy means deactivating it.</summary>
public static class PoolManager
{
    private static readonly Dictionary<Template, List<SceneObject>> Copies = [];

    static PoolManager() => Scenes.SceneUnloaded += static _ =>
    {
        foreach (var copies in Copies.Values) copies.RemoveAll(static copy => copy.IsDestroyed);
    };

    public static T? Create<T>(Template template, Vector3 position, Quaternion rotation, Transform? parent = null) where T : class
    {
        var copies = Copies.TryGetValue(template, out var known) ? known : Copies[template] = [];
        var copy = copies.Find(static c => !c.Active && !c.IsDestroyed);
        if (copy is null) copies.Add(copy = Scenes.Build(() => template()));
        copy.Transform.SetParent(parent);
        copy.Transform.Place(position, rotation);
        copy.Active = true;
        return copy.Get<T>();
    }

    public static void RemoveFromPool(SceneObject copy) => copy.Active = false;
    public static void RemoveFromPool(Component component) => component.Object.Active = false;
}

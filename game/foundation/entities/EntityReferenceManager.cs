namespace Game.Foundation;

/// <summary>Remembers which components belong to an entity, so that they are searched for once.</summary>
public static class EntityReferenceManager
{
    private sealed record Entry(EntityBase Entity, List<Component> References);

    private static readonly Dictionary<EntityId, Entry> Entries = [];

    public static bool RegisterEntity(EntityBase entity)
    {
        if (Entries.TryGetValue(entity.id, out var known) && !known.Entity.IsDestroyed) return false;
        Entries[entity.id] = new Entry(entity, []);
        return true;
    }

    public static bool AddReferenceToEntity(EntityId id, Component component)
    {
        if (!Entries.TryGetValue(id, out var entry)) return false;
        entry.References.Add(component);
        return true;
    }

    /// <summary>The component of exactly this kind on the entity's object or below it, or none.</summary>
    public static T? GetReference<T>(EntityId id) where T : Component
    {
        if (EntitySingleton.Get(id) is not { } entity) return null;
        RegisterEntity(entity);
        var references = Entries[id].References;
        if (references.Find(static c => c.GetType() == typeof(T)).Alive() is T known) return known;
        if (entity.Object.GetInChildren<T>(includeInactive: true) is not { } found) return null;
        references.Add(found);
        return found;
    }
}

/// <summary>Names components of an entity before a component has to search for them.</summary>
public sealed class EntityReferenceRegister : Component
{
    public required EntityId id { get; init; }
    public List<Component> components { get; init; } = [];

    public void AddComponentToReference(Component component)
    {
        if (!components.Contains(component)) components.Add(component);
    }

    protected override void OnCreated()
    {
        if (EntitySingleton.Get(id) is not { } entity) return;
        EntityReferenceManager.RegisterEntity(entity);
        foreach (var component in components) EntityReferenceManager.AddReferenceToEntity(id, component);
    }
}

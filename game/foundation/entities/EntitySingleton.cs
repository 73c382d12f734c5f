namespace Game.Foundation;

/// <summary>The live entities of the loaded scenes by their ids.</summary>
public static class EntitySingleton
{
    private static readonly SortedDictionary<EntityId, EntityBase> Registered = [];

    public static IReadOnlyDictionary<EntityId, EntityBase> Instances => Registered;

    /// <summary>False when another entity has the id already; that one keeps it.</summary>
    public static bool Register(EntityBase entity) => Registered.TryAdd(entity.id, entity);

    /// <summary>Takes only one's own registration back, not that of a namesake.</summary>
    public static void Unregister(EntityBase entity)
    {
        if (Get(entity.id) == entity) Registered.Remove(entity.id);
    }

    public static EntityBase? Get(EntityId? id) => id?._id is not null && Registered.TryGetValue(id, out var found) ? found : null;
    public static T? Get<T>(EntityId? id) where T : EntityBase => Get(id) as T;
}

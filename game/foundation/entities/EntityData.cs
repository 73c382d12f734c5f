/*
 * Keeps saved records in a list and finds them by entity id. Reading with GetEntityData leaves the
 * list as it is, while GenerateEntityData adds a missing record. Subclasses decide which records
 * count as owned.
 */
namespace Game.Foundation;

/// <summary>What the saved game holds about one entity.</summary>
public abstract class EntityData : IEquatable<EntityData>
{
    public EntityId id = new("");

    /// <summary>
    /// Compares ids alone, so two records with different contents are equal if they share one.
    /// </summary>
    public bool Equals(EntityData? other) => other is not null && id == other.id;
    public override bool Equals(object? obj) => Equals(obj as EntityData);
    public override int GetHashCode() => id.GetHashCode();
}

/// <summary>One record for each entity, made when first asked for and never removed.</summary>
public abstract class EntityDataContainer<T> where T : EntityData, new()
{
    public List<T> entityDataList = [];

    public abstract List<T> GetOwnedEntities();
    public int GetNumberOfOwnedEntities() => GetOwnedEntities().Count;
    public List<T> GetAllEntities() => entityDataList;

    public T? GetEntityData(EntityId id)
    {
        foreach (var data in entityDataList)
            if (data.id == id) return data;
        return null;
    }

    public T GenerateEntityData(EntityId id)
    {
        // Returning the known record first keeps ids unique in the list.
        if (GetEntityData(id) is { } known) return known;
        var data = new T { id = id };
        entityDataList.Add(data);
        return data;
    }
}

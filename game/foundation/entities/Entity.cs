namespace Game.Foundation;

/// <summary>A thing in the world that the saved game remembers.</summary>
public abstract class EntityBase : Component, IComparable<EntityBase>
{
    public EntityId id { get; init; } = new();

    public T? entity<T>() where T : EntityBase => this as T;

    /// <summary>Sorts by descending id.</summary>
    public int CompareTo(EntityBase? other) => other is null ? -1 : other.id.CompareTo(id);

    protected override void OnCreated() => EntitySingleton.Register(this);
    protected override void OnDestroyed() => EntitySingleton.Unregister(this);
}

/// <summary>An entity whose state lives elsewhere.</summary>
public sealed class SimpleEntity : EntityBase;

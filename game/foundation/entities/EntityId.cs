/*
 * Wraps a string so that ids compare by their text and not by reference. An id made without text
 * gets a random GUID. Equality, hash and order all rest on the same field, so ids work as keys in
 * hashed and sorted dictionaries.
 */
using System.Text.Json.Serialization;

namespace Game.Foundation;

/// <summary>The lasting name of a thing in the world. Saves refer to it, so it never changes.</summary>
public sealed class EntityId : IEquatable<EntityId>, IComparable<EntityId>
{
    public string _id;

    public EntityId() => _id = GenerateRandomId();
    public EntityId(string id) => _id = id;

    [JsonIgnore]
    public string value => _id;

    public static string GenerateRandomId() => Guid.NewGuid().ToString();
    /// <summary>
    /// Changes hash and order, so an id already used as a key must not be given a new text.
    /// </summary>
    public void Generate() => _id = GenerateRandomId();

    public static implicit operator EntityId(string id) => new(id);
    public static bool operator ==(EntityId? a, EntityId? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(EntityId? a, EntityId? b) => !(a == b);

    public bool Equals(EntityId? other) => other is not null && _id == other._id;
    public override bool Equals(object? obj) => Equals(obj as EntityId);
    public override int GetHashCode() => _id?.GetHashCode() ?? 0;
    public int CompareTo(EntityId? other) => string.CompareOrdinal(_id, other?._id);
    public override string ToString() => _id;
}

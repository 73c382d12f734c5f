namespace Game.Foundation;

/// <summary>A dictionary of dictionaries whose inner ones appear when asked for.</summary>
public sealed class MultiKeyDictionary<TKey1, TKey2, TValue> : Dictionary<TKey1, Dictionary<TKey2, TValue>>
    where TKey1 : notnull
    where TKey2 : notnull
{
    public new Dictionary<TKey2, TValue> this[TKey1 key1]
    {
        get
        {
            if (TryGetValue(key1, out var inner)) return inner;
            return base[key1] = [];
        }
    }

    public bool ContainsKey(TKey1 key1, TKey2 key2) => TryGetValue(key1, out var inner) && inner.ContainsKey(key2);
}

namespace Engine.Platform;

/// <summary>
/// What can be said about the running game in one word and a value. Whoever knows something says so;
/// debug screens and scripted plays read it.
/// </summary>
public static class Facts
{
    private static readonly SortedDictionary<string, Func<object?>> Known = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => Known.Keys;

    /// <summary>A later teller of the same fact takes the earlier one's place.</summary>
    public static void Tell(string name, Func<object?> value) => Known[name] = value;

    public static object? Get(string name) => Known.TryGetValue(name, out var value) ? value() : null;
}

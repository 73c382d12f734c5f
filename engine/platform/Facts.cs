namespace Engine.Platform;

/// <summary>
/// What can be said about the running game in one word and a value. Each part that knows something says so;
/// debug screens and scripted plays read it.
/// </summary>
public static class Facts
{
    private static readonly CallsByName<Func<object?>> Known = new();

    public static IEnumerable<string> Names => Known.Names;

    /// <summary>A later teller of the same fact takes the earlier one's place. Of those who are gone nothing is known.</summary>
    public static void Tell(string name, Func<object?> value) => Known[name] = value;

    public static object? Get(string name) => Known[name]?.Invoke();
}

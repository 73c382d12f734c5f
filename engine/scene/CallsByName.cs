using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// What can be asked or done by name: <c>Pages["Jobs"] = Describe;</c>
/// Whoever took a name last answers to it, until he is destroyed. A name stays known when nobody answers any more.
/// </summary>
public sealed class CallsByName<TCall> : ISignal where TCall : Delegate
{
    private readonly SortedDictionary<string, (TCall? Call, IDestroyable? Owner)> _known = new(StringComparer.OrdinalIgnoreCase);

    public CallsByName() => Signals.Known.Add(this);

    public IReadOnlyCollection<string> Names => _known.Keys;
    public int ListenerCount => _known.Values.Count(static known => known.Call is not null);

    public TCall? this[string name]
    {
        get => _known.TryGetValue(name, out var known) && known.Owner is not { IsDestroyed: true } ? known.Call : null;
        set => _known[name] = (value, value is null ? null : Signals.OwnerOf(value));
    }

    public bool TryGet(string name, [NotNullWhen(true)] out TCall? call) => (call = this[name]) is not null;

    public void Forget()
    {
        foreach (var (name, known) in _known.ToArray())
            if (known.Owner is { IsDestroyed: true }) _known[name] = default;
    }
}

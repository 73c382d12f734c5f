using System.Reflection;

namespace Engine;

/// <summary>
/// News for everybody, such as "the hero was arrested". Use it like an event: <code>Police.Arrested += GiveUp;</code>
/// Listeners need not say goodbye. What a component begins to hear in its OnActivated, it hears until it is
/// deactivated; everything else until it is destroyed. What belongs to no component, such as a static method, hears
/// everything from then on, once.
/// </summary>
public abstract class SignalOf<THandler> : ISignal where THandler : Delegate
{
    private (THandler Handler, IDestroyable? Owner)[] _listeners = [];

    protected SignalOf() => Signals.Known.Add(this);

    public int ListenerCount => _listeners.Count(static listener => listener.Owner is not { IsDestroyed: true });

    public void Forget() => _listeners = Array.FindAll(_listeners, static listener => listener.Owner is not { IsDestroyed: true });

    protected void Add(THandler? handler)
    {
        if (handler is null) return;
        var owner = Signals.OwnerOf(handler);
        if (owner is null && Array.Exists(_listeners, listener => listener.Handler.Equals(handler))) return;
        // Things that come and go with the player's view would pile up here.
        Forget();
        _listeners = [.. _listeners, (handler, owner)];
        if (owner is Component { IsActivating: true } component) component.WhenDeactivated(() => Remove(handler));
    }

    protected void Remove(THandler? handler)
    {
        var at = Array.FindLastIndex(_listeners, listener => listener.Handler.Equals(handler));
        if (at >= 0) _listeners = [.. _listeners[..at], .. _listeners[(at + 1)..]];
    }

    /// <summary>A listener that comes or goes meanwhile changes only the next round.</summary>
    protected void Tell<TNews>(TNews news, Action<THandler, TNews> call)
    {
        foreach (var (handler, owner) in _listeners)
        {
            if (owner is { IsDestroyed: true }) continue;
            try
            {
                call(handler, news);
            }
            catch (Exception e)
            {
                Guard.Report(e, owner ?? handler.Target);
            }
        }
    }
}

public interface ISignal
{
    int ListenerCount { get; }
    /// <summary>Lets go of listeners that are destroyed.</summary>
    void Forget();
}

/// <summary>All news that there is; each is a static property, and there as long as the program.</summary>
public static class Signals
{
    internal static List<ISignal> Known { get; } = [];

    internal static void Forget()
    {
        foreach (var signal in Known) signal.Forget();
    }

    internal static IDestroyable? OwnerOf(Delegate handler) => handler.Target as IDestroyable ?? (handler.Target is { } target ? OwnerOfLambda(target) : null);

    /// <summary>
    /// A lambda that uses locals keeps them and its component in an object of the compiler's; inside a loop, in one within
    /// another. If it uses the locals only, it belongs to the component that begins just now.
    /// </summary>
    private static IDestroyable? OwnerOfLambda(object closure)
    {
        if (!closure.GetType().Name.StartsWith("<>c__DisplayClass", StringComparison.Ordinal)) return null;
        var kept = closure.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);
        if (Array.Find(kept, static field => field.Name == "<>4__this") is { } component) return component.GetValue(closure) as IDestroyable;
        return Array.Find(kept, static field => field.Name.StartsWith("CS$<>8__locals", StringComparison.Ordinal))?.GetValue(closure) is { } outer
            ? OwnerOfLambda(outer)
            : Component.Beginning;
    }
}

public sealed class Signal : SignalOf<Action>
{
    public void Invoke() => Tell(0, static (handler, _) => handler());
    public static Signal operator +(Signal signal, Action? handler) { signal.Add(handler); return signal; }
    public static Signal operator -(Signal signal, Action? handler) { signal.Remove(handler); return signal; }
}

public sealed class Signal<T> : SignalOf<Action<T>>
{
    public void Invoke(T news) => Tell(news, static (handler, told) => handler(told));
    public static Signal<T> operator +(Signal<T> signal, Action<T>? handler) { signal.Add(handler); return signal; }
    public static Signal<T> operator -(Signal<T> signal, Action<T>? handler) { signal.Remove(handler); return signal; }
}

public sealed class Signal<T1, T2> : SignalOf<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second) => Tell((first, second), static (handler, told) => handler(told.Item1, told.Item2));
    public static Signal<T1, T2> operator +(Signal<T1, T2> signal, Action<T1, T2>? handler) { signal.Add(handler); return signal; }
    public static Signal<T1, T2> operator -(Signal<T1, T2> signal, Action<T1, T2>? handler) { signal.Remove(handler); return signal; }
}

public sealed class Signal<T1, T2, T3> : SignalOf<Action<T1, T2, T3>>
{
    public void Invoke(T1 first, T2 second, T3 third) => Tell((first, second, third), static (handler, told) => handler(told.Item1, told.Item2, told.Item3));
    public static Signal<T1, T2, T3> operator +(Signal<T1, T2, T3> signal, Action<T1, T2, T3>? handler) { signal.Add(handler); return signal; }
    public static Signal<T1, T2, T3> operator -(Signal<T1, T2, T3> signal, Action<T1, T2, T3>? handler) { signal.Remove(handler); return signal; }
}

namespace Engine;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

public static class AliveExtensions
{
    /// <summary>The thing itself, or null once it is destroyed: <c>target.Alive()?.Stop()</c>.</summary>
    public static T? Alive<T>(this T? thing) where T : class, IDestroyable =>
        thing is { IsDestroyed: false } ? thing : null;
}

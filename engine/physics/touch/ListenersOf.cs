namespace Engine.Physics;

/// <summary>Calls every component that listens: on the collider's object, and on its body's object above.</summary>
internal static class ListenersOf<T> where T : class
{
    private static readonly List<T> Found = [];

    public static void Tell<TNews>(Collider own, in TNews news, Action<T, TNews> tell)
    {
        Found.Clear();
        Gather(own.Object);
        if (own.Rigidbody is { } body && body.Object != own.Object) Gather(body.Object);
        // One that is told may destroy the next, which then hears nothing more.
        for (var i = 0; i < Found.Count; i++)
        {
            if (Found[i] is IDestroyable { IsDestroyed: true }) continue;
            try
            {
                tell(Found[i], news);
            }
            catch (Exception e)
            {
                Guard.Report(e, Found[i]);
            }
        }
    }

    private static void Gather(SceneObject thing)
    {
        if (thing.IsDestroyed) return;
        var components = thing.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T listener) Found.Add(listener);
    }
}

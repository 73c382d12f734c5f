namespace Game.Foundation;

public static class TransformExtensions
{
    private const float SamePlace = 0.00001f;

    /// <summary>The vector with each given component replaced.</summary>
    public static Vector3 Set(this Vector3 source, float? x = null, float? y = null, float? z = null) =>
        new(x ?? source.X, y ?? source.Y, z ?? source.Z);

    /// <summary>The zero vector when both are at the same place.</summary>
    public static Vector3 DirectionTo(this Transform source, Transform target)
    {
        var way = target.Position - source.Position;
        return way.Length() <= SamePlace ? Vector3.Zero : Vector3.Normalize(way);
    }

    public static void SetLayer(this SceneObject thing, int layer, bool includeChildren = true)
    {
        thing.Layer = layer;
        if (!includeChildren) return;
        foreach (var child in thing.Transform.Children) child.Object.SetLayer(layer);
    }

    /// <summary>Above first, then below.</summary>
    public static T? GetComponentInParentOrChild<T>(this SceneObject thing) where T : class =>
        thing.GetInParents<T>() ?? thing.GetInChildren<T>();

    /// <summary>Whether the object or any above it bears the tag.</summary>
    public static bool HasTagInParents(this SceneObject thing, string tag)
    {
        for (var at = thing; at is not null; at = at.Parent)
            if (at.Tag == tag) return true;
        return false;
    }
}

namespace Game.World;

/// <summary>The ground that a car, a person or a thing covers, seen from above.</summary>
public readonly record struct Footprint(Vector2 Middle, Vector2 Forward, float HalfLength, float HalfWidth)
{
    public static Footprint Of(Vector3 position, Vector3 forward, float halfLength, float halfWidth) =>
        new(new(position.X, position.Z), Vector2.Normalize(new(forward.X, forward.Z)), halfLength, halfWidth);

    /// <summary>Metres between the two along the line that parts them best; below 0 they overlap.</summary>
    public float GapTo(in Footprint other)
    {
        var widest = float.NegativeInfinity;
        foreach (var axis in (ReadOnlySpan<Vector2>)[Forward, Curve.RightOf(Forward), other.Forward, Curve.RightOf(other.Forward)])
            widest = MathF.Max(widest, MathF.Abs(Vector2.Dot(other.Middle - Middle, axis)) - Reach(axis) - other.Reach(axis));
        return widest;
    }

    private float Reach(Vector2 axis) => MathF.Abs(Vector2.Dot(Forward, axis)) * HalfLength + MathF.Abs(Vector2.Dot(Curve.RightOf(Forward), axis)) * HalfWidth;
}

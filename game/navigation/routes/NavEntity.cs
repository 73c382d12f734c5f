using Engine.Navigation;

namespace Game.Navigation;

/// <summary>A way on foot, corner by corner, from where the player is to a target.</summary>
public sealed class NavEntity(PathFinder paths)
{
    /// <summary>So near a corner he has reached it.</summary>
    private const float Reached = 0.9f;

    private readonly List<Vector3> _path = [];

    /// <summary>The corners of the last way found; the first is where it began.</summary>
    public IReadOnlyList<Vector3> Path => _path;

    /// <summary>The corner to walk to now.</summary>
    public int Index { get; private set; }

    public bool IsLastPoint => Index >= _path.Count - 1;

    public void CalculatePath(Vector3 from, Vector3 target)
    {
        paths.Find(from, target, _path);
        Index = Math.Min(1, _path.Count);
        Track(from);
    }

    /// <summary>Goes on to the next corner when this one is reached.</summary>
    public void Track(Vector3 position)
    {
        while (!IsLastPoint && new Vector2(_path[Index].X - position.X, _path[Index].Z - position.Z).LengthSquared() < Reached * Reached) Index++;
    }
}

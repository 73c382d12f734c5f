namespace Game.Avatar;

/// <summary>
/// What presently holds the hero back. Each reason is kept by its owner and ends with him, so that two of them
/// never undo each other.
/// </summary>
public static class GameModifiers
{
    private static readonly Dictionary<object, float> Speeds = [];

    /// <summary>The hero can't jump while this is held.</summary>
    public static Holds JumpForbidden { get; } = new();

    public static bool isAllowedToJump => !JumpForbidden.Any;

    public static float playerSpeedModifier
    {
        get
        {
            var speed = 1f;
            foreach (var (owner, factor) in Speeds)
                if (owner is not IDestroyable { IsDestroyed: true }) speed *= factor;
            return speed;
        }
    }

    public static void Slow(object owner, float factor) => Speeds[owner] = factor;
    public static void EndSlow(object owner) => Speeds.Remove(owner);
}

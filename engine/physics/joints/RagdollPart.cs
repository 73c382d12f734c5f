namespace Engine.Physics;

/// <summary>A stiff piece of a figure that can go limp, and how it hangs on the piece before it.</summary>
/// <param name="End">The bone that this piece reaches to; null goes on by <paramref name="Length"/> straight up.</param>
/// <param name="Share">Of the figure's mass.</param>
/// <param name="Swing">Radians that it may leave its direction at rest.</param>
/// <param name="Twist">Radians that it may turn about its own length, either way.</param>
/// <param name="Folds">For knees and elbows: the way they fold, at rest. They then do nothing else.</param>
public sealed record RagdollPart(
    string Bone, string? Parent, string? End, float Radius, float Share,
    float Swing = 0.6f, float Twist = 0.4f, Vector3? Folds = null, float Length = 0.16f)
{
    private static readonly Vector3 Ahead = -Vector3.UnitZ, Behind = Vector3.UnitZ;

    /// <summary>For figures with the bones of our people.</summary>
    public static readonly RagdollPart[] Person =
    [
        new("hips", null, "spine", 0.13f, 0.18f),
        new("spine", "hips", "chest", 0.13f, 0.12f, 0.35f, 0.3f),
        new("chest", "spine", "neck", 0.14f, 0.2f, 0.35f, 0.3f),
        new("head", "chest", null, 0.11f, 0.08f, 0.6f, 0.8f),
        new("arm_l", "chest", "forearm_l", 0.05f, 0.03f, 1.5f, 0.9f),
        new("forearm_l", "arm_l", "hand_l", 0.045f, 0.025f, 2.3f, Folds: Ahead),
        new("arm_r", "chest", "forearm_r", 0.05f, 0.03f, 1.5f, 0.9f),
        new("forearm_r", "arm_r", "hand_r", 0.045f, 0.025f, 2.3f, Folds: Ahead),
        new("thigh_l", "hips", "shin_l", 0.075f, 0.1f, 1.1f, 0.4f),
        new("shin_l", "thigh_l", "foot_l", 0.055f, 0.055f, 2.3f, Folds: Behind),
        new("thigh_r", "hips", "shin_r", 0.075f, 0.1f, 1.1f, 0.4f),
        new("shin_r", "thigh_r", "foot_r", 0.055f, 0.055f, 2.3f, Folds: Behind),
    ];
}

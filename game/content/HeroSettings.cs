using Game.Avatar;

namespace Game.Content;

public static class HeroSettings
{
    public static PlayerSharedSettings PlayerSharedSettings { get; } = new()
    {
        MaxStableMoveSpeed = 8,
        StableMovementSharpness = 9,
        DashCooldown = 1.6f,
        DashDuration = 0.55f,
        DashCurve = new((0, 17), (0.6f, 15), (1, 9)),
        JumpCooldown = 0.35f,
        JumpDuration = 0.4f,
        // A good man's height: enough for walls and car roofs, not for house roofs.
        JumpForce = 10.5f,
        LeapDuration = 0.75f,
        LeapHeightCruve = new((0, 0), (0.45f, 1.1f), (1, 0)),
        GettingUpDuration = 1.3f,
        EjectForce = 42,
        EjectCurve = new((0, 1), (0.5f, 0.85f), (1, 0.5f)),
    };
}

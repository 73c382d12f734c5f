using Game.Avatar;

namespace Game.Content;

public static class HeroSettings
{
    public static PlayerSharedSettings PlayerSharedSettings { get; } = new()
    {
        MaxStableMoveSpeed = 8,
        StableMovementSharpness = 9,
        SlowWalkZoneMoveSpeed = 3.2f,
        // A jump carries him as fast as he ran, with a little help; he doesn't hop through the town faster than he dashes.
        MaxAirMoveSpeed = 8.5f,
        DashCooldown = 1.6f,
        DashDuration = 0.55f,
        DashCurve = new((0, 17), (0.6f, 15), (1, 9)),
        JumpCooldown = 0.35f,
        JumpDuration = 0.4f,
        // A good man's height: enough for walls and car roofs, not for house roofs.
        JumpForce = 10.5f,
        // The last fifth he slides on his belly.
        LeapDuration = 1,
        LeapHeightCruve = new((0, 0), (0.35f, 1.1f), (0.78f, 0)),
        GettingUpDuration = 1.3f,
        // Only the push out of the barrel; the rest is a thrown stone's way, over four storeys and one street further.
        EjectDuration = 0.1f,
        EjectForce = 44,
        EjectCurve = new((0, 1), (1, 1)),
    };
}

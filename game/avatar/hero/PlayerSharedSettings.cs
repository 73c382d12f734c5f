/*
 * Holds the tuning values for movement as one shared asset, which PlayerController takes by
 * default and PlayerAnimatorController reads through it; they are init-only, so they are set while
 * the object is built and stay fixed afterwards.
 */
namespace Game.Avatar;

/// <summary>How heroes move, on foot in the city and in the minigames. Metres and seconds.</summary>
public sealed class PlayerSharedSettings : SingletonAsset<PlayerSharedSettings>
{
    /// <summary>
    /// Also the divisor for RemappedSpeedNormalized, so it must not be zero: 5 m/s at 10 gives 0.5.
    /// </summary>
    public float MaxStableMoveSpeed { get; init; } = 10;
    public float StableMovementSharpness { get; init; } = 15;
    public float SlowWalkZoneMoveSpeed { get; init; } = 2;
    public float TPSLookSensitivity { get; init; } = 0.2f;
    public float TPSMaxStableMoveSpeed { get; init; } = 5;
    public float TPSOrbitSmoothness { get; init; } = 50;
    public float TPSAirAccelerationSpeed { get; init; } = 50;
    public float TPSJumpForce { get; init; } = 3;
    public float MaxAirMoveSpeed { get; init; } = 15;
    public float AirAccelerationSpeed { get; init; } = 15;
    public float Drag { get; init; } = 0.1f;

    /// <summary>
    /// Counted from the start of the dash: one at 10 s allows the next from 14 s on.
    /// </summary>
    public float DashCooldown { get; init; } = 4;
    public float DashDuration { get; init; } = 0.8f;
    /// <summary>Speed over the dash's time.</summary>
    public AnimationCurve DashCurve { get; init; } = new((0, 1), (1, 0.1f));
    /// <summary>How much of the next movement already shows.</summary>
    public AnimationCurve DashCurveInterpolationToNextState { get; init; } = new((0, 0), (0.8f, 0), (1, 1));

    /// <summary>
    /// Counted from the jump's start; SlingshotShoot waits for it too, but does not restart it.
    /// </summary>
    public float JumpCooldown { get; init; } = 4;
    public float JumpDuration { get; init; } = 4;
    public float JumpForce { get; init; } = 4;
    public Vector3 Gravity { get; init; } = new(0, -30, 0);

    public float LeapDuration { get; init; } = 1;
    public AnimationCurve LeapHeightCruve { get; init; } = new((0, 0), (0.8f, 0), (1, 1));
    public float GettingUpDuration { get; init; } = 2;

    public float EjectDuration { get; init; } = 2;
    public float EjectForce { get; init; } = 1;
    public AnimationCurve EjectCurve { get; init; } = new((0, 1), (1, 0.1f));
}

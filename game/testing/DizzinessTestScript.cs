using Game.Avatar;
using Game.Shooter;

namespace Game.Testing;

/// <summary>Lets the camera of the hero on foot follow a point that wanders about him, for as long as this is there.</summary>
public sealed class DizzinessTestScript : Component
{
    private const float Wide = 0.5f;

    public required ThirdPersonCameraFollow thirdPersonCameraFollow { get; init; }
    /// <summary>What it follows otherwise.</summary>
    public required Transform Steady { get; init; }
    public DizzinessTargetLogic DizzinessTargert { get; private set; } = null!;

    public void StartDizziness() => thirdPersonCameraFollow.SetFollowTransform(DizzinessTargert.Transform);

    protected override void OnCreated() => DizzinessTargert = new SceneObject("Dizzy point", Steady.Object).Add(new DizzinessTargetLogic { R = Wide });

    protected override void OnDestroyed() => DizzinessTargert.Object.Destroy();
}

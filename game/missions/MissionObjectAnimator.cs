using System.Numerics;
using Engine;

namespace Game.Missions;

/// <summary>Turns a sign over the thing that it hangs on, and lets it bob.</summary>
public sealed class MissionObjectAnimator : Component
{
    private const float Swing = 0.6f;

    /// <summary>Five seconds for once down and up.</summary>
    public float PingPongSpeed { get; init; } = 0.04f;
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; init; } = 80;
    /// <summary>The highest point, in metres above the parent.</summary>
    public float yOffset { get; init; }

    protected override void OnFrame()
    {
        var down = MathF.Abs((float)(Clock.Now * PingPongSpeed % 0.2) / 0.1f - 1);
        Transform.LocalPosition = new Vector3(0, yOffset - Swing * down, 0);
        Transform.LocalRotation = Rotations.Yaw(Rotations.Radians(RotationSpeed) * (float)(Clock.Now % 3600));
    }
}

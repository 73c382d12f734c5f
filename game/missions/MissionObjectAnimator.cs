using Engine.Rendering;

namespace Game.Missions;

/// <summary>Turns a sign over the thing that it hangs on, and lets it bob.</summary>
public sealed class MissionObjectAnimator : Component
{
    private const float Swing = 0.6f;
    /// <summary>Nearer to the camera it would only hide the street.</summary>
    private const float GoneWithin = 3, FullBeyond = 5.5f;

    private Vector3 _size;

    /// <summary>Five seconds for once down and up.</summary>
    public float PingPongSpeed { get; init; } = 0.04f;
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; init; } = 80;
    /// <summary>The highest point, in metres above the parent.</summary>
    public float yOffset { get; init; }

    protected override void OnCreated() => _size = Transform.LocalScale;

    protected override void OnFrame()
    {
        var away = Vector3.Distance(Cameras.View.Position, Transform.Position);
        Transform.LocalScale = _size * Math.Clamp((away - GoneWithin) / (FullBeyond - GoneWithin), 0.001f, 1);
        var down = MathF.Abs((float)(Clock.Now * PingPongSpeed % 0.2) / 0.1f - 1);
        Transform.LocalPosition = new Vector3(0, yOffset - Swing * down, 0);
        Transform.LocalRotation = Rotations.Yaw(Rotations.Radians(RotationSpeed) * (float)(Clock.Now % 3600));
    }
}

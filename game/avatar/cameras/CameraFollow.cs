/*
 * Keeps the starting offset in world directions, so the camera doesn't swing round when the car
 * turns, and each step closes part of the gap in rotation and position.
 */
namespace Game.Avatar;

/// <summary>Lags behind a car, as far from it as it was in the beginning.</summary>
public sealed class CameraFollow : Component
{
    private Vector3 _offset;

    public required Transform carTransform { get; init; }
    public float followSpeed { get; init; } = 2;
    public float lookSpeed { get; init; } = 5;

    protected override void OnCreated() => _offset = Transform.Position - carTransform.Position;

    protected override void OnStep()
    {
        if (carTransform.Object.IsDestroyed) return;
        var way = carTransform.Position - Transform.Position;
        // A way of almost no length has no direction to look in, so the rotation is kept.
        if (way.LengthSquared() > 1e-6f) Transform.Rotation = Quaternion.Lerp(Transform.Rotation, Rotations.Looking(way), Math.Clamp(lookSpeed * Clock.StepTime, 0, 1));
        Transform.Position = Vector3.Lerp(Transform.Position, carTransform.Position + _offset, Math.Clamp(followSpeed * Clock.StepTime, 0, 1));
    }
}

using Engine.Rendering;
using Engine.UI;
using Game.Avatar;

namespace Game.City;

/// <summary>
/// The view over his shoulder while he aims, with a ring in the middle that fills as he draws. What was in the middle of
/// the picture before stays there; a chosen target moves into it.
/// </summary>
public sealed class SlingshotSight : Component
{
    private const float WideView = 0.9f, CloseView = 0.66f, TurnsToTarget = 9, OwnWill = 0.02f;
    private static readonly Vector3 Shoulder = new(0.75f, 0.4f, 2.4f);

    private readonly ProgressRing _ring = new(52) { Value = 0, IsOpen = true };
    private readonly ClearView _clear = new() { Near = 1.4f, Rise = 0.45f };
    private VirtualCamera _camera = null!;
    /// <summary>Radians to the left and up from where the hero's own camera looks.</summary>
    private Vector2 _turned;

    public required SlingshotController Slingshot { get; init; }

    protected override void OnCreated()
    {
        _camera = Object.Add(new VirtualCamera { Priority = 40, BlendTime = 0.25f });
        _ring.At(Anchor.Centre);
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_ring);
        _clear.Reset();
        _turned = default;
        if (CameraControllerBase.Instance is not { } orbit) return;
        var middle = Slingshot.PointAhead(orbit.Transform);
        // Each look moves the eye a little, and the eye the look.
        for (var i = 0; i < 3; i++)
        {
            Follow();
            TurnTo(middle, 1);
        }
        Follow();
    }

    protected override void OnDeactivated() => _ring.Remove();

    protected override void OnLateFrame()
    {
        if (Slingshot.Player.GetLookInputVector().Length() > OwnWill) Slingshot.ForgetTarget();
        if (Slingshot.TargetPoint is { } target) TurnTo(target, 1 - MathF.Exp(-TurnsToTarget * Clock.FrameTime));
        Follow();
    }

    private void TurnTo(Vector3 point, float share)
    {
        var (yaw, pitch) = LookOf(point - Transform.Position);
        var (ownYaw, ownPitch) = LookOf(Transform.Forward);
        _turned += new Vector2(Rotations.Wrap(yaw - ownYaw), pitch - ownPitch) * share;
    }

    private static (float Yaw, float Pitch) LookOf(Vector3 way) => (Rotations.YawOf(way), MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()));

    private void Follow()
    {
        if (CameraControllerBase.Instance is not { } orbit) return;
        var (yaw, pitch) = LookOf(orbit.Transform.Forward);
        var rotation = Rotations.Yaw(yaw + _turned.X) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch + _turned.Y);
        var head = Slingshot.Player.CameraFollowPoint.DrawnPosition;
        Transform.Place(_clear.EyeOverShoulder(head, rotation, Shoulder, Clock.FrameTime), rotation);
        _camera.Subject = head;
        _camera.FieldOfView = WideView + (CloseView - WideView) * Slingshot.Charge;
        _ring.Value = Slingshot.Charge;
    }
}

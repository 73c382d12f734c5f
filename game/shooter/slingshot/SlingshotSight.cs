/*
 * Places a camera over the shoulder and a ring in mid-screen while the slingshot is aimed. Follow
 * does the work: it takes its rotation from the orbiting camera and its position from the player's
 * head, then sets field of view and ring from Slingshot.Charge.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Foundation;

namespace Game.Shooter;

/// <summary>The view over his shoulder while he aims, with a ring in the middle that fills as he draws.</summary>
public sealed class SlingshotSight : Component
{
    private const float WideView = 0.9f, CloseView = 0.66f;
    private static readonly Vector3 Shoulder = new(0.75f, 0.4f, 2.4f);

    private readonly ProgressRing _ring = new(46) { Value = 0 };
    private readonly ClearView _clear = new() { Near = 1.4f, Rise = 0.45f };
    private VirtualCamera _camera = null!;

    public required SlingshotController Slingshot { get; init; }

    protected override void OnCreated()
    {
        _camera = Object.Add(new VirtualCamera { Priority = 40, BlendTime = 0.25f });
        _ring.At(Anchor.Centre);
    }

    protected override void OnActivated()
    {
        GameWindow.Canvas.Hud.Add(_ring);
        // Run once right away, so that the camera does not spend its first moments at an old
        // place.
        Follow();
    }

    protected override void OnDeactivated() => _ring.Remove();
    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        // With no orbiting camera to copy, the view and the ring stay as they last were.
        if (CameraControllerBase.Instance is not { } orbit) return;
        var rotation = orbit.Transform.Rotation;
        var head = Slingshot.Player.CameraFollowPoint.DrawnPosition;
        Transform.Place(_clear.EyeOverShoulder(head, rotation, Shoulder, Clock.FrameTime), rotation);
        _camera.Subject = head;
        // The view narrows as he draws: a Charge of 0.5 gives 0.9 - 0.24 * 0.5 = 0.78.
        _camera.FieldOfView = WideView + (CloseView - WideView) * Slingshot.Charge;
        _ring.Value = Slingshot.Charge;
    }
}

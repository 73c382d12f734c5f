using Engine.Physics;

namespace Game.Avatar;

/// <summary>Hands what the player wants to the hero. Cut scenes, shops and cars take his hands off by a hold.</summary>
public sealed class PlayerInputController : OrderableComponent
{
    private const float DiveLength = 4.2f;

    public required PlayerController Player { get; init; }

    /// <summary>The hero does not listen while anyone holds this.</summary>
    public Holds HandsOff { get; } = new();

    /// <summary>Keys that move through an open panel must not move the hero too.</summary>
    public bool CanControl => !HandsOff.Any && GameWindow.Canvas.TopScreen is null;
    public CameraControllerBase? PlayerCamera { get; private set; }

    public void SetCamera(CameraControllerBase newCam)
    {
        PlayerCamera = newCam;
        newCam.SetFollowTransform(Player.CameraFollowPoint);
    }

    public void FEED_MoveVector(Vector3 direction) => Player.PerformMoveVector(CanControl ? direction : Vector3.Zero);
    public void FEED_LookVector(Vector3 direction) => Player.PerformLookVector(CanControl ? direction : Vector3.Zero);

    public void FEED_Dash() => Player.DashDown |= CanControl;
    public void FEED_Jump() => Player.JumpDown |= CanControl;
    public void FEED_FallFlat() => Player.FallflatDown |= CanControl;
    public void FEED_Leap() => Player.LeapDown |= CanControl;

    public override void OrderedAwake() => HandsOff.Changed += held =>
    {
        if (held) Player.MoveInputVector = Vector3.Zero;
    };

    public override void OrderedFixedUpdate()
    {
        var stick = PlayerActions.Move.Value;
        FEED_MoveVector(new Vector3(stick.X, 0, stick.Y));
    }

    public override void OrderedUpdate()
    {
        FEED_LookVector(new Vector3(PlayerActions.LookAround(Clock.RealFrameTime), 0));
        if (PlayerActions.Jump.Pressed) FEED_Jump();
        if (PlayerActions.Dash.Pressed) FEED_Dash();
        var isRunning = Player.CurrentState == Player.States.Moving;
        // Not while he lies already: he would do it again.
        if (!PlayerActions.FallFlat.Pressed || !Player.CanJump() || !isRunning && Player.CurrentState != Player.States.Idle) return;
        if (isRunning && FindLanding() is { } landing)
        {
            Player.LeapTargetPosition = landing;
            FEED_Leap();
        }
        else FEED_FallFlat();
    }

    /// <summary>Level ground ahead of him, with nothing in between.</summary>
    private Vector3? FindLanding()
    {
        var (chest, ahead) = (Player.Transform.Position + Vector3.UnitY, Player.Transform.Forward * DiveLength);
        if (PhysicsWorld.Blocked(chest, chest + ahead * 1.2f, GameLayers.Solid)) return null;
        return PhysicsWorld.Raycast(chest + ahead, -Vector3.UnitY, 1.5f, out var ground, GameLayers.Solid) ? ground.Point : null;
    }
}

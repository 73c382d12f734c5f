using Game.Avatar;

namespace Game.Shooter;

/// <summary>Hands the player's keys, mouse, sticks and fingers to the character with the paint gun.</summary>
public sealed class TPSPlayerInputController : OrderableComponent
{
    /// <summary>Look sensitivity is meant for a window so wide, whatever its size is.</summary>
    internal const float ScreenWidth = 1280;

    public required TPSCharacter Player { get; init; }
    public required TPSShootingController Gun { get; init; }

    /// <summary>The player, while he has such a gun.</summary>
    public static TPSPlayerInputController? Current { get => field.Alive(); private set; }

    public Holds HandsOff { get; } = new();
    public bool CanControl => !HandsOff.Any && GameWindow.Canvas.TopScreen is null;

    public override void OrderedFixedUpdate()
    {
        var stick = CanControl ? PlayerActions.Move.Value : Vector2.Zero;
        Player.PerformMoveVector(new Vector3(stick.X, 0, stick.Y));
    }

    public override void OrderedUpdate()
    {
        var mayAct = CanControl;
        if (mayAct)
        {
            Player.PerformLookVector(PlayerActions.LookAround(Clock.RealFrameTime) * ScreenWidth);
            if (PlayerActions.Jump.Pressed) Player.PerformJump();
            if (PlayerActions.Reload.Pressed) Gun.OnReloadButton();
        }
        Shoot(mayAct && PlayerActions.PaintGun.Held);
    }

    public override void OrderedOnEnable() => Current = this;

    public override void OrderedOnDisable()
    {
        Current = null;
        Shoot(false);
    }

    private void Shoot(bool shoots)
    {
        if (shoots != Gun.ShootButtonDown) Player.SetShootingAction(shoots);
    }
}

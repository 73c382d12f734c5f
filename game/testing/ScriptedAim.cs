using Engine.Physics;
using Engine.Platform;
using Game.Shooter;

namespace Game.Testing;

/// <summary>Tells scripted plays how many pixels the mouse must move until the crosshair lies on the nearest target.</summary>
public sealed class ScriptedAim : Component
{
    private const float SeesTo = 45;

    private readonly List<Collider> _near = [];

    public required TPSCharacter Player { get; init; }

    protected override void OnCreated() => Facts.Tell("aim", MouseWay);

    private float[]? MouseWay()
    {
        _near.Clear();
        PhysicsWorld.OverlapSphere(Player.Transform.Position, SeesTo, _near, LayerMask.Of(GameLayers.Character, GameLayers.Player));
        var target = _near.Where(thing => thing.Rigidbody != Player.Motor.Body && thing.Object.GetInParents<IPaintTarget>() is not null)
            .MinBy(thing => Vector3.Distance(thing.Bounds.Centre, Player.Transform.Position) + (IsHidden(thing) ? SeesTo : 0));
        if (target is null) return null;
        var (yaw, pitch) = (Player.ViewYaw, Player.ViewPitch);
        // His eye swings round his head as he turns, so that he gets there in several tries.
        for (var i = 0; i < 12; i++)
        {
            var way = target.Bounds.Centre - Player.CameraFollowPoint.Position - TPSPlayerCamera.BackFrom(TPSCharacter.View(yaw, pitch));
            yaw += Rotations.Wrap(Rotations.YawOf(way) - yaw) * 0.6f;
            pitch += (MathF.Asin(way.Y / way.Length()) - pitch) * 0.6f;
        }
        var (right, down) = (-Rotations.Wrap(yaw - Player.ViewYaw), Player.ViewPitch - pitch);
        var pixels = GameWindow.Width / (TPSPlayerInputController.ScreenWidth * Player.SharedSettings.TPSLookSensitivity);
        return [Rotations.Degrees(right) * pixels, Rotations.Degrees(down) * pixels];
    }

    private bool IsHidden(Collider thing) => PhysicsWorld.Blocked(Player.CameraFollowPoint.Position, thing.Bounds.Centre, GameLayers.Standing);
}

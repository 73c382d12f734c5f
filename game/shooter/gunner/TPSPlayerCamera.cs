using Game.Avatar;
using Game.City;

namespace Game.Shooter;

/// <summary>Looks over the shoulder of the player with the gun, and tells him what lies under the crosshair.</summary>
public sealed class TPSPlayerCamera : CameraControllerBase
{
    private const float NearestAim = 0.5f, FurthestAim = 120;
    private const float WideView = 1.02f, CloseView = 0.86f, Breath = 6;
    private const float KickFades = 11, Rising = 2, GoingRound = 5;

    private static readonly Vector3 Shoulder = new(0.95f, 0.3f, 3.1f);

    private readonly ClearView _clear = new() { Near = 1.4f, Rise = 0.45f };
    private TPSCharacter _player = null!;
    private float _kick;
    private float _above;
    /// <summary>From where he lies to the eye.</summary>
    private Vector3 _free;

    /// <summary>The picture widens and narrows slowly by itself, as for a man who is not quite well.</summary>
    public bool Breathes { get; init; }

    public override void SetFollowTransform(Transform target)
    {
        base.SetFollowTransform(target);
        _player = target.Object.GetInParents<TPSCharacter>()!;
        Camera.BlendTime = 0;
        Follow(0);
    }

    /// <summary>Where the eye is, seen from his head, while he looks in some direction.</summary>
    internal static Vector3 BackFrom(Quaternion view) => Vector3.Transform(Shoulder, view);

    /// <summary>Each shot throws the view up a little.</summary>
    public void Kick(float radians) => _kick = MathF.Min(_kick + radians, 0.06f);

    protected override void OnLateFrame()
    {
        if (_player.Alive() is not null) Follow(Clock.FrameTime);
    }

    private void Follow(float time)
    {
        _kick *= MathF.Exp(-KickFades * time);
        var rotation = TPSCharacter.View(_player.ViewYaw, _player.ViewPitch + _kick);
        var head = FollowTransform!.DrawnPosition;
        Camera.Subject = head;
        if (_player.CurrentState.IsSeenFromAbove)
        {
            // Who falls or slides against a wall is seen from another side.
            var body = head - Vector3.UnitY;
            Camera.Subject = body;
            var free = ClearView.FreeSide(body, BackFrom(rotation) + Vector3.UnitY * (1 + _above), around: 0.4f, fromOpenGround: true);
            _free = _above == 0 ? free : Vector3.Lerp(_free, free, 1 - MathF.Exp(-GoingRound * time));
            _above += Rising * time;
            Transform.Position = body + _free;
            Transform.LookAt(body);
        }
        else
        {
            _above = 0;
            Transform.Place(_clear.EyeOverShoulder(head, rotation, Shoulder, time), rotation);
        }
        var wave = Breathes ? 0.5f - 0.5f * MathF.Cos((float)(Clock.Now % Breath) / Breath * MathF.Tau) : 0;
        Camera.FieldOfView = float.Lerp(WideView, CloseView, wave) + _kick * 0.6f;
        Aim(head);
    }

    private void Aim(Vector3 head)
    {
        var (eye, ahead) = (Transform.Position, Transform.Forward);
        // What stands between him and the camera is behind his gun.
        var from = eye + ahead * (Vector3.Dot(head - eye, ahead) + NearestAim);
        _player.AimPoint = LineOfFire.Raycast(from, ahead, FurthestAim, out var hit, GameLayers.AllButPlayer) ? hit.Point : from + ahead * FurthestAim;
    }
}

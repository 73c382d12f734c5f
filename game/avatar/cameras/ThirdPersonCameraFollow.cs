using Engine.Physics;

namespace Game.Avatar;

/// <summary>
/// Follows the hero on foot: turns with the player's look, trails behind his steps, and keeps clear of what hangs
/// on walls.
/// </summary>
public sealed class ThirdPersonCameraFollow : CameraControllerBase
{
    private const float LowestPitch = -40, HighestPitch = 60;
    /// <summary>Metres that the picture's middle is before the eye at least.</summary>
    private const float LooksAhead = 1.6f;
    /// <summary>How far below the picture's middle his head may be, as a share of its whole height.</summary>
    private const float LowestHead = 0.42f;
    /// <summary>As far as awnings and balconies stand out.</summary>
    private const float WallClearance = 1.5f;

    /// <summary>Field of view when the hero stands, in radians.</summary>
    private const float CalmView = 0.96f;
    /// <summary>The same for one who is dizzy, and his distance.</summary>
    private const float DizzyView = MathF.PI / 6, DizzyDistance = 5;

    private static readonly float[] Views = [0, 25, -25, 50, -50, 75, -75, 100, -100, 140, -140];

    private readonly ClearView _clear = new() { Rise = 1.8f };
    private IPlayerController? _player;
    private Vector3 _target;
    private Vector3 _wished; // where the eye would be if nothing stood there: walls push the eye, not the player's look
    private float _lift;
    private float _distance;
    private float _aside;
    private float _sinceLook;
    private float _swingsTo = 1;
    private float _xOrbit;
    private float _yOrbit;

    public float Height { get; init; } = 1.5f;
    public float Distance { get; init; } = 6;
    public float DistanceSmoothing { get; init; } = 1;
    public Vector3 RotationOffset { get; init; }
    /// <summary>Degrees for a look across the whole screen.</summary>
    public float orbitSmoothness { get; init; } = 220;
    public float FocusOnTargetSpeed { get; init; } = 5;
    public float FocusOnTargetOffset { get; init; } = -10;
    /// <summary>How quickly the camera takes up the hero's steps.</summary>
    public float FollowSharpness { get; init; } = 14;
    public LayerMask CollisionLayers { get; init; } = GameLayers.Solid;

    /// <summary>What the distance should be now; the police make it longer.</summary>
    public Func<float>? WantedDistance { get; set; }

    /// <summary>From 0 to 1: how much a dizzy hero's world closes in on him.</summary>
    public float Dizziness { get; set; }

    /// <summary>Frames the hero against this.</summary>
    public Transform? ExternalControlTarget { get; private set; }

    public void StartFocusOnTarget(Transform target) => ExternalControlTarget = target;
    public void StopFocusOnTarget() => ExternalControlTarget = null;

    public void SetOrbit(float x, float y) => (_xOrbit, _yOrbit) = (x, Math.Clamp(y, LowestPitch, HighestPitch));

    public override void SetFollowTransform(Transform target)
    {
        base.SetFollowTransform(target);
        _player = target.Object.GetInParents<IPlayerController>();
        _target = target.Position;
        _distance = Distance;
        (_yOrbit, _aside) = (0, 0);
        _clear.Reset();
        _wished = _target + FreeView(target.Forward);
        Transform.Place(_wished, Quaternion.Identity);
        Transform.LookAt(_target);
    }

    /// <summary>From behind, or from where there is more room if he has a wall at his back.</summary>
    private Vector3 FreeView(Vector3 forward)
    {
        var (best, mostRoom) = (Vector3.Zero, 0f);
        foreach (var degrees in Views)
        {
            var back = Vector3.UnitY * Height - Vector3.Transform(forward, Rotations.Yaw(Rotations.Radians(degrees))) * Distance;
            var room = ClearView.Room(_target, Vector3.Normalize(back), back.Length());
            if (room <= mostRoom + 0.5f) continue;
            (best, mostRoom) = (back, room);
            if (room > Distance * 0.95f) break;
        }
        return best;
    }

    protected override void OnLateFrame()
    {
        if (FollowTransform is not { Object.IsDestroyed: false } follow) return;
        var time = Clock.RealFrameTime;
        var before = _target;
        var mover = follow.Object.GetInParents<CapsuleMover>();
        // Near by, his steps count for more: else he runs out of the picture when there is a wall behind the lens.
        var sharpness = FollowSharpness * Math.Clamp(_distance / MathF.Max(0.1f, ((Transform.Position - _target) with { Y = 0 }).Length()), 1, 6);
        _target = Vector3.Lerp(_target, follow.DrawnPosition, 1 - MathF.Exp(-sharpness * time)) with { Y = Rise(follow.DrawnPosition.Y, mover, time) };
        // After a jump across the map there is nothing to glide along.
        if (Vector3.Distance(before, follow.DrawnPosition) > 20) _target = follow.DrawnPosition;
        Widen(mover?.Velocity.Length() ?? 0, time);
        Approach(ref _distance, float.Lerp(WantedDistance?.Invoke() ?? Distance, DizzyDistance, Dizziness), DistanceSmoothing * time);
        if (ExternalControlTarget is { Object.IsDestroyed: false } focus) Focus(focus, time);
        else Orbit(mover?.Velocity ?? default);
    }

    /// <summary>It stays behind when he jumps, so that one sees him leave the ground.</summary>
    private float Rise(float height, CapsuleMover? mover, float time)
    {
        const float inTheAir = 3.5f, catchingUp = 30, farthest = 1;
        _lift = mover is { Enabled: true, IsOnStableGround: false } ? inTheAir : MathF.Min(FollowSharpness, _lift + catchingUp * time);
        return Math.Clamp(float.Lerp(_target.Y, height, 1 - MathF.Exp(-_lift * time)), height - farthest, height + farthest);
    }

    /// <summary>The faster he is, the more of the world rushes by.</summary>
    private void Widen(float speed, float time)
    {
        var wanted = CalmView + MathF.Min(speed * 0.01f, 0.18f) - Dizziness * (CalmView - NarrowView());
        Camera.FieldOfView += (wanted - Camera.FieldOfView) * (1 - MathF.Exp(-5 * time));
    }

    /// <summary>Where a wall lets the camera no farther back it sees wider, so that a dizzy hero still fits into the picture.</summary>
    private float NarrowView()
    {
        var widest = DizzyDistance * MathF.Tan(DizzyView / 2);
        return Math.Clamp(2 * MathF.Atan2(widest, Vector3.Distance(Transform.Position, _target)), DizzyView, CalmView);
    }

    private void Orbit(Vector3 speed)
    {
        if (_player is not null)
        {
            var look = _player.GetLookInputVector();
            _sinceLook = look == default ? _sinceLook + Clock.RealFrameTime : 0;
            _xOrbit -= look.X * orbitSmoothness;
            _yOrbit = Math.Clamp(_yOrbit + look.Y * orbitSmoothness * 0.5f, LowestPitch, HighestPitch);
        }
        var ahead = _target - _wished;
        ahead = new Vector3(ahead.X, 0, ahead.Z);
        ahead = ahead.Length() < 1e-4f ? Transform.Forward : Vector3.Normalize(ahead);
        ahead = Vector3.Transform(ahead, Rotations.Yaw(Rotations.Radians(_xOrbit + Swing(ahead, speed))));
        _xOrbit = 0;

        var back = Vector3.UnitY * Height - ahead * _distance;
        var right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY));
        back = Vector3.Transform(back, Quaternion.CreateFromAxisAngle(right, -Rotations.Radians(_yOrbit)));
        Place(back, Clock.RealFrameTime);
    }

    /// <summary>
    /// Degrees by which it goes round him now, because he stands or runs with a wall right behind the lens. Not while
    /// the player turns the view himself, nor soon after.
    /// </summary>
    private float Swing(Vector3 ahead, Vector3 speed)
    {
        const float near = 1.2f, more = 1.2f, foresight = 0.35f, blind = 0.6f, patience = 0.9f, degreesASecond = 110, fullRun = 8;
        var wish = (_player as PlayerController)?.MoveInputVector ?? default;
        var isMoving = wish != default;
        // Who runs backwards is at the wall before the picture has gone round him, unless it begins in time.
        var closing = MathF.Max(0, -Vector3.Dot(speed, ahead));
        var tight = near + closing * foresight;
        var room = RoomBehind(0);
        // Who stands and sees hardly more than the ground at his feet doesn't look at it for long.
        if (room < blind && !isMoving && _sinceLook > 0.2f) _sinceLook = MathF.Max(_sinceLook, patience);
        if (_sinceLook < (isMoving ? 0.4f : patience) || room > MathF.Min(tight, _distance * 0.8f)) return 0;
        var roomy = MathF.Min(tight + more, _distance * 0.9f);
        foreach (var degrees in Views)
        {
            // The way round that it has begun to go comes first.
            var turn = degrees * _swingsTo;
            if (RoomBehind(turn) <= roomy) continue;
            _swingsTo = turn < 0 ? -1 : 1;
            return _swingsTo * MathF.Min(MathF.Abs(turn), degreesASecond * (1 + MathF.Max(closing / fullRun, isMoving && wish.Z >= 0 ? 0 : 1 - room / near)) * Clock.RealFrameTime);
        }
        return 0;

        float RoomBehind(float degrees)
        {
            var back = Vector3.UnitY * Height - Vector3.Transform(ahead, Rotations.Yaw(Rotations.Radians(degrees))) * _distance;
            return ClearView.Room(_target, Vector3.Normalize(back), back.Length());
        }
    }

    private void Focus(Transform focus, float time)
    {
        var way = (focus.DrawnPosition - _wished) with { Y = 0 };
        way = way.Length() < 1e-4f ? Transform.Forward : Vector3.Normalize(way);
        way = Vector3.Transform(way, Rotations.Yaw(-Rotations.Radians(FocusOnTargetOffset)));
        var wanted = _target + Vector3.UnitY * Height - way * _distance;
        Place(Vector3.Lerp(_wished, wanted, Math.Clamp(FocusOnTargetSpeed * time, 0, 1)) - _target, time);
    }

    private void Place(Vector3 back, float time)
    {
        _wished = _target + back;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, back));
        _aside += (Sidestep(_wished, right) - _aside) * (1 - MathF.Exp(-5 * time));
        var eye = _clear.Eye(_target, back + right * _aside, time);
        Camera.Subject = FollowTransform!.DrawnPosition;
        // Right above him it looks ahead, not at the ground.
        var ahead = -Vector3.Normalize(back with { Y = 0 });
        var over = MathF.Max(0, LooksAhead + Vector3.Dot(eye - _target, ahead));
        Transform.Place(eye, Rotations.Looking(WithHisHead(_target + Vector3.UnitY * 0.15f + ahead * over - eye, FollowTransform.DrawnPosition - eye, ahead)));
        if (RotationOffset != Vector3.Zero)
            Transform.Rotation *= Quaternion.CreateFromYawPitchRoll(
                Rotations.Radians(RotationOffset.Y), Rotations.Radians(RotationOffset.X), Rotations.Radians(RotationOffset.Z));
    }

    /// <summary>A way to look, lowered until the hero is in the picture.</summary>
    private Vector3 WithHisHead(Vector3 look, Vector3 toHead, Vector3 ahead)
    {
        const float steepest = 1.45f, fromAbove = 1.1f;
        var level = new Vector2(look.X, look.Z);
        var seen = MathF.Atan2(-toHead.Y, Vector3.Dot(toHead, ahead));
        // From above, his head hides all the rest of him: at the picture's edge hardly a lock of hair would show.
        var lowest = LowestHead * Math.Clamp((MathF.PI / 2 - seen) / fromAbove, 0.2f, 1);
        var down = MathF.Min(seen - Camera.FieldOfView * lowest, steepest);
        return MathF.Atan2(-look.Y, level.Length()) >= down ? look : look with { Y = -level.Length() * MathF.Tan(down) };
    }

    /// <summary>How far to the right the walls on both sides push the camera.</summary>
    private float Sidestep(Vector3 from, Vector3 right)
    {
        var (toRight, toLeft) = (Gap(from, right), Gap(from, -right));
        return toRight < WallClearance && toLeft < WallClearance ? (toRight - toLeft) / 2 : toRight - toLeft;
    }

    private float Gap(Vector3 from, Vector3 direction) =>
        PhysicsWorld.Raycast(from, direction, WallClearance, out var hit, CollisionLayers) ? hit.Distance : WallClearance;

    private static void Approach(ref float value, float wanted, float step) =>
        value = MathF.Abs(wanted - value) <= step ? wanted : value + MathF.Sign(wanted - value) * step;
}

using Engine.Physics;

namespace Game.Avatar;

/// <summary>
/// Keeps the eye of a camera where its subject can be seen. With a wall behind him it comes nearer and rises; over a
/// car that stays between the two it looks from above. Slim things are not its business: they give way by themselves.
/// </summary>
public sealed class ClearView
{
    private const float EyeRadius = 0.25f, Returning = 6;
    /// <summary>Radians by which it looks over things, and how quickly it gets there and back. What hides him still gives way.</summary>
    private const float HighestLift = 0.5f, LiftStep = 0.1f, Lifting = 5, Sinking = 1.5f, Crossing = 7;
    /// <summary>Seconds for which a car may pass between the two.</summary>
    private const float Patience = 0.3f;
    private const int Directions = 16;
    /// <summary>How often it looks along the way of a camera that goes round: nothing wide slips through between.</summary>
    private const int Looks = 5;

    private static readonly LayerMask Cars = LayerMask.Of(GameLayers.Vehicle);

    private float _room = float.MaxValue;
    private float _lift;
    private float _hidden;
    private float _side = 1;

    /// <summary>Metres from which he is seen well. Where there is less room, the eye rises instead.</summary>
    public float Near { get; init; } = 2;
    /// <summary>How far it may rise.</summary>
    public float Rise { get; init; } = 0.8f;

    /// <summary>After a jump across the map there is nothing to glide along.</summary>
    public void Reset() => (_room, _lift, _hidden) = (float.MaxValue, 0, 0);

    /// <summary>The place for the eye.</summary>
    /// <param name="subject">What has to be seen: a head, the roof of a car.</param>
    /// <param name="back">From there to where the eye would like to be.</param>
    /// <param name="own">The car that is followed.</param>
    public Vector3 Eye(Vector3 subject, Vector3 back, float time, Rigidbody? own = null)
    {
        var length = back.Length();
        if (length < 1e-3f) return subject;
        return subject + Nearer(subject, Over(subject, back / length, length, time, own) * length, time);
    }

    /// <summary>The place for the eye of a player who aims: over his right shoulder, or the left one where a wall is on the right, or behind it.</summary>
    /// <param name="shoulder">From his head, as he looks: to the right, up, back.</param>
    public Vector3 EyeOverShoulder(Vector3 head, Quaternion view, Vector3 shoulder, float time)
    {
        var right = Vector3.Transform(Vector3.UnitX, view);
        var (onRight, onLeft) = (Room(head, right, shoulder.X), Room(head, -right, shoulder.X));
        var back = Vector3.Transform(shoulder with { X = 0 }, view);
        var prefersLeft = onRight < shoulder.X / 2 ? onLeft > onRight : !HasRoomBehind(onRight) && HasRoomBehind(-onLeft);
        _side += ((prefersLeft ? -1 : 1) - _side) * (1 - MathF.Exp(-Crossing * time));
        var aside = right * Math.Clamp(shoulder.X * _side, -onLeft, onRight);
        return head + aside + Nearer(head + aside, back, time);

        bool HasRoomBehind(float beside) => Room(head + right * beside, Vector3.Normalize(back), Near) >= Near;
    }

    /// <summary>Metres from a point in a direction until a wall.</summary>
    public static float Room(Vector3 from, Vector3 way, float length)
    {
        var free = PhysicsWorld.SphereCast(from, EyeRadius, way, length, out var hit, GameLayers.Solid) ? hit.Distance : length;
        // With the back to a wall the eye already touches it, and what it touches is passed over: a thin ray still finds it.
        return PhysicsWorld.Raycast(from, way, free + EyeRadius, out var wall, GameLayers.Solid) ? Math.Clamp(wall.Distance - EyeRadius, 0, free) : free;
    }

    /// <summary>For a view that stands still: the wished side of a target, or the next one from which nothing hides it.</summary>
    /// <param name="back">From the target to where the camera would like to stand.</param>
    /// <param name="around">So much round the target is its own.</param>
    /// <param name="sweep">Radians over which the camera will go on round it.</param>
    /// <param name="fromOpenGround">Not from over a roof, which would fill the picture.</param>
    public static Vector3 FreeSide(Vector3 target, Vector3 back, float around = 2.5f, float sweep = 0, bool fromOpenGround = false)
    {
        for (var i = 0; i < Directions; i++)
        {
            var side = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1);
            var turn = MathF.Tau * side / Directions;
            if (IsFreeFrom(turn)) return Turned(turn);
        }
        return Vector3.UnitY * back.Length() + back * 0.2f;

        Vector3 Turned(float turn) => Vector3.Transform(back, Rotations.Yaw(turn));

        bool IsFreeFrom(float turn)
        {
            for (var look = 0; look <= (sweep == 0 ? 0 : Looks); look++)
                if (!IsFree(turn + sweep * look / Looks)) return false;
            return true;
        }

        bool IsFree(float turn)
        {
            var eye = target + Turned(turn);
            if (PhysicsWorld.Blocked(target + Vector3.Normalize(Turned(turn)) * around, eye, GameLayers.AllButPlayer)) return false;
            return !fromOpenGround || !PhysicsWorld.Blocked(eye, eye with { Y = target.Y + around }, GameLayers.AllButPlayer);
        }
    }

    private Vector3 Nearer(Vector3 from, Vector3 back, float time)
    {
        var length = back.Length();
        // In at once, out again slowly.
        _room = MathF.Min(Room(from, back / length, length), _room + Returning * time);
        back *= _room / length;
        var missing = MathF.Max(0, 1 - _room / MathF.Min(Near, length));
        return back + Vector3.UnitY * RoomAbove(from + back, missing * Rise);
    }

    /// <summary>The way back, raised over cars that stay in between.</summary>
    private Vector3 Over(Vector3 subject, Vector3 way, float length, float time, Rigidbody? own)
    {
        var looking = new Looking(Cars, Ignore: own);
        _hidden = IsHidden(way) ? MathF.Min(_hidden + time, 2 * Patience) : MathF.Max(0, _hidden - time);
        var wanted = 0f;
        if (_hidden > Patience)
            while (wanted < HighestLift && IsHidden(Raised(way, wanted))) wanted += LiftStep;
        _lift += (wanted - _lift) * (1 - MathF.Exp(-(wanted > _lift ? Lifting : Sinking) * time));
        return Raised(way, _lift);

        bool IsHidden(Vector3 direction) => PhysicsWorld.Raycast(subject, direction, length, out _, looking);
    }

    private static Vector3 Raised(Vector3 way, float angle)
    {
        if (angle < 1e-3f) return way;
        const float steepest = 1.4f;
        var level = new Vector2(way.X, way.Z);
        var now = MathF.Atan2(way.Y, level.Length());
        var then = MathF.Max(now, MathF.Min(steepest, now + angle));
        level = level.LengthSquared() < 1e-6f ? default : Vector2.Normalize(level) * MathF.Cos(then);
        return new Vector3(level.X, MathF.Sin(then), level.Y);
    }

    private static float RoomAbove(Vector3 from, float height) =>
        height > 0 && PhysicsWorld.Raycast(from, Vector3.UnitY, height + EyeRadius, out var ceiling, GameLayers.Solid) ? MathF.Max(0, ceiling.Distance - EyeRadius) : height;
}

namespace Engine.Rendering;

/// <summary>Where a picture is taken from. The field of view is the vertical angle in radians.</summary>
public readonly record struct CameraView(Vector3 Position, Quaternion Rotation, float FieldOfView = 1.0f, float Near = 0.15f, float Far = 1800)
{
    public Vector3 Forward => Vector3.Transform(-Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public static CameraView Looking(Vector3 from, Vector3 at, float fieldOfView = 1.0f) =>
        new(from, Rotations.Looking(at - from), fieldOfView);

    /// <summary>World to clip space, where depth runs from -1 to 1.</summary>
    public Matrix4x4 ViewProjection(float aspect)
    {
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Rotation));
        var focus = 1 / MathF.Tan(FieldOfView / 2);
        var projection = new Matrix4x4(
            focus / aspect, 0, 0, 0,
            0, focus, 0, 0,
            0, 0, (Far + Near) / (Near - Far), -1,
            0, 0, 2 * Far * Near / (Near - Far), 0);
        return Matrix4x4.CreateTranslation(-Position) * turn * projection;
    }

    /// <summary>The pixel at which a point appears, and how far before the camera it lies (negative: behind).</summary>
    public Vector3 WorldToScreen(Vector3 point, Vector2 screen)
    {
        var away = point - Position;
        var depth = Vector3.Dot(away, Forward);
        var scale = screen.Y * 0.5f / (MathF.Tan(FieldOfView / 2) * (MathF.Abs(depth) < 1e-4f ? 1e-4f : depth));
        return new Vector3(screen.X * 0.5f + Vector3.Dot(away, Right) * scale, screen.Y * 0.5f - Vector3.Dot(away, Up) * scale, depth);
    }

    /// <summary>The direction in which a pixel looks.</summary>
    public Vector3 ScreenRay(Vector2 pixel, Vector2 screen)
    {
        var tangent = MathF.Tan(FieldOfView / 2);
        var x = (pixel.X / screen.X * 2 - 1) * tangent * screen.X / screen.Y;
        var y = (1 - pixel.Y / screen.Y * 2) * tangent;
        return Vector3.Normalize(Forward + Right * x + Up * y);
    }

    /// <summary>A view between two others. Between two with a level horizon it stays level.</summary>
    public static CameraView Blend(in CameraView a, in CameraView b, float t) => new(
        Vector3.Lerp(a.Position, b.Position, t), Turn(a.Rotation, b.Rotation, t),
        float.Lerp(a.FieldOfView, b.FieldOfView, t), float.Lerp(a.Near, b.Near, t), float.Lerp(a.Far, b.Far, t));

    /// <summary>
    /// A view between two that look at the same thing from opposite sides: it goes round that thing and keeps it in
    /// sight. None when they do not.
    /// </summary>
    public static CameraView? Around(in CameraView a, in CameraView b, float t)
    {
        const float farthest = 25, nearest = 0.5f, sameThing = 3, doubt = 0.05f;
        var (apart, ahead, back) = (b.Position - a.Position, a.Forward, b.Forward);
        if (apart.Length() > farthest || Vector3.Dot(ahead with { Y = 0 }, back with { Y = 0 }) > -0.3f) return null;
        // Where their lines of sight meet; in the middle if they look straight at each other.
        var (along, half) = (Vector3.Dot(ahead, back), apart.Length() / 2);
        var (first, second) = (Vector3.Dot(apart, ahead) + doubt * half, -Vector3.Dot(apart, back) + doubt * half);
        var scale = 1 / ((1 + doubt) * (1 + doubt) - along * along);
        var (reachA, reachB) = (((1 + doubt) * first + along * second) * scale, ((1 + doubt) * second + along * first) * scale);
        var (seenA, seenB) = (a.Position + ahead * reachA, b.Position + back * reachB);
        if (reachA < nearest || reachB < nearest || Vector3.Distance(seenA, seenB) > sameThing) return null;

        var middle = Vector3.Lerp(seenA, seenB, t);
        var (fromA, fromB) = (a.Position - seenA, b.Position - seenB);
        var angle = MathF.Atan2(fromA.X, fromA.Z);
        angle += Rotations.Wrap(MathF.Atan2(fromB.X, fromB.Z) - angle) * t;
        var radius = float.Lerp(new Vector2(fromA.X, fromA.Z).Length(), new Vector2(fromB.X, fromB.Z).Length(), t);
        var place = middle + new Vector3(MathF.Sin(angle) * radius, float.Lerp(fromA.Y, fromB.Y, t), MathF.Cos(angle) * radius);
        return Blend(a, b, t) with { Position = place, Rotation = Rotations.Looking(middle - place) };
    }

    private static Quaternion Turn(Quaternion a, Quaternion b, float t)
    {
        var turn = Quaternion.Slerp(a, b, t);
        var excess = Rotations.Wrap(Lean(turn) - float.Lerp(Lean(a), Lean(b), t));
        return turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -excess * MathF.Min(1, Levelness(turn) * 3));
    }

    /// <summary>How far the head lies on its shoulder. Looking straight down there is no such thing.</summary>
    private static float Lean(Quaternion turn) => Levelness(turn) < 0.05f ? 0
        : MathF.Atan2(Vector3.Transform(Vector3.UnitX, turn).Y, Vector3.Transform(Vector3.UnitY, turn).Y);

    /// <summary>1 looking at the horizon, 0 looking straight up or down.</summary>
    private static float Levelness(Quaternion turn)
    {
        var way = Vector3.Transform(Vector3.UnitZ, turn);
        return new Vector2(way.X, way.Z).Length();
    }
}

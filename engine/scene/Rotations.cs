namespace Engine;

public static class Rotations
{
    public static Quaternion Yaw(float radians) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, radians);

    /// <summary>In radians, of something that faces along the way. On a plan, Y is the way's Z.</summary>
    public static float YawOf(Vector3 way) => MathF.Atan2(-way.X, -way.Z);
    public static float YawOf(Vector2 way) => MathF.Atan2(-way.X, -way.Y);
    public static float YawOf(Quaternion rotation) => YawOf(Vector3.Transform(-Vector3.UnitZ, rotation));

    /// <summary>Forward (-Z) points along the direction, the head stays up.</summary>
    public static Quaternion Looking(Vector3 direction) => Looking(direction, Vector3.UnitY);

    /// <summary>Without a direction there is no turn: a thing on the spot must not lose its pose.</summary>
    public static Quaternion Looking(Vector3 direction, Vector3 up)
    {
        if (!(direction.LengthSquared() > 1e-12f)) return Quaternion.Identity;
        var back = -Vector3.Normalize(direction);
        var right = Vector3.Cross(up, back);
        if (right.LengthSquared() < 1e-8f) right = Vector3.Cross(MathF.Abs(back.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX, back);
        right = Vector3.Normalize(right);
        var top = Vector3.Cross(back, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, top.X, top.Y, top.Z, 0, back.X, back.Y, back.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Level, and as long as the way is without its slope.</summary>
    public static Vector3 RightOf(Vector3 way) => new(-way.Z, 0, way.X);

    /// <summary>One metre to the right of a way; anywhere level if it leads straight up or nowhere.</summary>
    public static Vector3 AsideOf(Vector3 way) => Vector3.Normalize(RightOf(way) + Vector3.UnitX * 1e-4f);

    public static float Degrees(float radians) => radians * (180 / MathF.PI);
    public static float Radians(float degrees) => degrees * (MathF.PI / 180);

    /// <summary>The same angle between -pi and pi.</summary>
    public static float Wrap(float radians) => MathF.IEEERemainder(radians, MathF.Tau);
}

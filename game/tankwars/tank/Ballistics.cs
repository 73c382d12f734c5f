namespace Game.TankWars;

/// <summary>How shells fly, for the gunner, for the line that shows their way, and for the shells themselves.</summary>
public static class Ballistics
{
    public const float Gravity = 14;

    /// <summary>Moves a flying thing on.</summary>
    public static Vector3 Step(ref Vector3 velocity, float time)
    {
        var way = velocity * time - Vector3.UnitY * (Gravity * time * time / 2);
        velocity.Y -= Gravity * time;
        return way;
    }

    /// <summary>Radians above level at which a shot hits; as far as it will fly when that is too far.</summary>
    public static float Elevation(float away, float up, float speed)
    {
        if (away < 0.01f) return 0;
        var square = speed * speed;
        var root = square * square - Gravity * (Gravity * away * away + 2 * up * square);
        return root < 0 ? MathF.PI / 4 : MathF.Atan((square - MathF.Sqrt(root)) / (Gravity * away));
    }
}

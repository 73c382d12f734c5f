namespace Game.TankWars;

/// <summary>The places of the arena that matter to a match. Its ground and walls are drawn in the plan of the tank ground.</summary>
public static class TankArena
{
    /// <summary>All arenas lie level.</summary>
    public const float Ground = 3;

    public static readonly Vector2 Half = new(45, 39);

    /// <summary>The player's first.</summary>
    public static readonly Vector3[] Starts = [At(-37, 31), At(37, -31), At(37, 31), At(-37, -31)];

    /// <summary>Towards the middle, and past the cover that stands before it: a player who only steps on the gas gets there.</summary>
    public static Vector3 WayFrom(Vector3 start) => At(0, start.Z * 0.38f) - start;

    /// <summary>In turn repairs and power, so that each place is known for one of them.</summary>
    public static readonly Vector3[] BoosterPlaces = [At(-38, 0), At(0, 0), At(38, 0), At(0, -33), At(-20, 33), At(20, 33), At(20, -33), At(-20, -14)];

    public static readonly Vector3[] HidingPlaces = [At(-39, -33), At(39, 33), At(-39, 33), At(39, -33), At(0, 34), At(0, -34), At(-39, 4), At(39, -4)];

    public static readonly Vector3 Middle = At(0, 0);

    private static Vector3 At(float x, float z) => new(x, Ground, z);
}

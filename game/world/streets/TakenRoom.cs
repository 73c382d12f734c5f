namespace Game.World;

/// <summary>What somebody or something takes up: some ground, and the air above it from one height to another.</summary>
public readonly record struct TakenRoom(Footprint Ground, float Floor, float Ceiling)
{
    public Vector3 Middle => new(Ground.Middle.X, (Floor + Ceiling) / 2, Ground.Middle.Y);

    public static TakenRoom Of(Vector3 middle, Vector3 size, Quaternion rotation) =>
        new(Footprint.Of(middle, Vector3.Transform(-Vector3.UnitZ, rotation), size.Z / 2, size.X / 2), middle.Y - size.Y / 2, middle.Y + size.Y / 2);

    public static TakenRoom Of(in Solid solid) => Of(solid.Box.Center, solid.Box.Size, Rotations.Yaw(solid.Box.Yaw));

    /// <param name="touch">Metres by which they may lean on each other.</param>
    public bool Meets(in TakenRoom other, float touch = 0) =>
        MathF.Min(Ceiling, other.Ceiling) - MathF.Max(Floor, other.Floor) > touch && Ground.GapTo(other.Ground) < -touch;
}

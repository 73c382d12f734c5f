namespace Engine.Physics;

/// <summary>What a mover stands on.</summary>
/// <param name="IsStable">Flat enough to stand and jump on; a steep slope is ground too, but one slides off.</param>
public readonly record struct MoverGround(bool IsAny, bool IsStable, Vector3 Normal, Vector3 Point, Collider? Collider)
{
    public static readonly MoverGround None = new(false, false, Vector3.UnitY, default, null);
}

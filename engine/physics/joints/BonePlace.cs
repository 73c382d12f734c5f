namespace Engine.Physics;

/// <summary>Where a bone is and how it is turned.</summary>
public readonly record struct BonePlace(Vector3 Position, Quaternion Rotation)
{
    /// <summary>This place, given within another, in the space of that other.</summary>
    public BonePlace Within(in BonePlace outer) =>
        new(outer.Position + Vector3.Transform(Position, outer.Rotation), Quaternion.Normalize(outer.Rotation * Rotation));

    /// <summary>How another place looks from here.</summary>
    public BonePlace Seeing(in BonePlace other)
    {
        var back = Quaternion.Conjugate(Rotation);
        return new(Vector3.Transform(other.Position - Position, back), Quaternion.Normalize(back * other.Rotation));
    }

    public BonePlace Reversed => Seeing(new(Vector3.Zero, Quaternion.Identity));
}

using System.Numerics;

namespace Engine.Animation;

/// <summary>Keeps its object on a bone of a figure: a slice of pizza in the hand, stars round a head.</summary>
public sealed class Attachment : Component
{
    private int _bone;

    public required Animator Figure { get; init; }
    public required string Bone { get; init; }
    public Matrix4x4 Offset { get; set; } = Matrix4x4.Identity;

    protected override void OnCreated() => _bone = Figure.Set.Skeleton.Find(Bone);

    protected override void OnLateFrame()
    {
        if (Figure.IsDestroyed)
            return;
        var pose = Offset * Figure.Bone(_bone);
        if (Matrix4x4.Decompose(pose, out _, out var rotation, out var position))
            Transform.Place(position, rotation);
    }
}

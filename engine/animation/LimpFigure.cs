using Engine.Physics;

namespace Engine.Animation;

/// <summary>
/// Lets an animated person fall like a rag, and get up again by his animation. His object goes along with
/// the hips, so that cameras and names over heads stay with him.
/// </summary>
public sealed class LimpFigure : Component
{
    private Animator _animator = null!;
    private float _hipsHeight;

    public Ragdoll Ragdoll { get; private set; } = null!;
    public float Mass { get; init; } = 75;
    public int LimbLayer { get; init; }
    /// <summary>The first is the one that all others hang on.</summary>
    public RagdollPart[] Parts { get; init; } = RagdollPart.Person;
    public bool IsLimp => Ragdoll.IsLimp;

    /// <summary>Nothing moves any more: time to get up.</summary>
    public bool IsAtRest => Ragdoll.IsAtRest;

    public bool LiesOnBack => Vector3.Transform(-Vector3.UnitZ, TurnOf("chest")).Y > 0;

    public void Fall(Vector3 velocity)
    {
        LetWalk(false);
        Ragdoll.Fall(Rest, Now, velocity);
        _animator.AlwaysPosed = true;
    }

    /// <summary>
    /// Stands the object where the hips lie, its feet on the ground there, facing as one does who gets up from
    /// this side. Start the clip at the same time.
    /// </summary>
    public void GetUp(float seconds = 0.5f)
    {
        if (!IsLimp) return;
        var middle = Ragdoll.Middle;
        var towardsHead = Ragdoll.Place("head")!.Value.Position - middle;
        if (LiesOnBack) towardsHead = -towardsHead;
        var ground = PhysicsWorld.Raycast(middle + new Vector3(0, 0.5f, 0), -Vector3.UnitY, 3, out var hit, new Looking(~LayerMask.Of(LimbLayer)))
            ? hit.Point.Y
            : middle.Y - 0.1f;
        Transform.Place(middle with { Y = ground }, Rotations.Yaw(Rotations.YawOf(towardsHead)));
        Ragdoll.GetUp(seconds);
        LetWalk(true);
    }

    protected override void OnCreated()
    {
        _animator = Get<Animator>() ?? throw new InvalidOperationException($"{this} needs an animator beside it.");
        Ragdoll = Object.Add(new Ragdoll { Mass = Mass, Layer = LimbLayer, Parts = Parts });
        _hipsHeight = Rest(Parts[0].Bone).Position.Y;
        _animator.Posing += Follow;
    }

    protected override void OnDestroyed() => _animator.Posing -= Follow;

    protected override void OnFrame()
    {
        if (IsLimp) Transform.Position = Ragdoll.Middle - new Vector3(0, MathF.Min(_hipsHeight, 0.2f), 0);
        else if (Ragdoll.Weight <= 0) _animator.AlwaysPosed = false;
    }

    /// <summary>Who lies on the ground must not stand in his own way.</summary>
    private void LetWalk(bool walk)
    {
        if (Get<CapsuleMover>() is { } mover) mover.Enabled = mover.Capsule.Enabled = walk;
    }

    private void Follow(Pose pose, float seconds)
    {
        var weight = Ragdoll.Weight;
        if (weight <= 0) return;
        var figure = new BonePlace(Transform.DrawnPosition, Transform.DrawnRotation);
        foreach (var part in Ragdoll.Parts)
        {
            var bone = pose.Skeleton.Find(part.Bone);
            var place = figure.Seeing(Ragdoll.Place(part.Bone)!.Value);
            if (part.Parent is null)
            {
                // Only the hips are put somewhere; the rest hangs on them, so that no blow can stretch an arm.
                var above = pose.Skeleton.Parents[bone];
                var outer = above < 0 ? new BonePlace(default, Quaternion.Identity) : new BonePlace(pose.Places[above], pose.Turns[above]);
                pose.Positions[bone] = Vector3.Lerp(pose.Positions[bone], outer.Seeing(place with { Position = place.Position / Size }).Position, weight);
                pose.Resolve(bone);
            }
            pose.Turn(bone, Quaternion.Slerp(pose.Turns[bone], place.Rotation, weight));
        }
    }

    private Quaternion TurnOf(string bone)
    {
        var rest = Rest(bone).Rotation;
        return Ragdoll.Place(bone)!.Value.Rotation * Quaternion.Conjugate(rest);
    }

    /// <summary>Small figures may be drawn larger than they were modelled.</summary>
    private float Size => Transform.LocalScale.Y;

    private BonePlace Rest(string bone)
    {
        var skeleton = _animator.Set.Skeleton;
        var index = skeleton.Find(bone);
        return new(skeleton.Rest.Places[index] * Size, skeleton.Rest.Turns[index]);
    }

    private BonePlace Now(string bone)
    {
        var matrix = _animator.Bone(bone);
        return new(matrix.Translation, Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(matrix)));
    }
}

using Engine.Physics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine.Animation;

/// <summary>
/// Lets a figure go limp. <see cref="Fall"/> takes over the pose it is in, <see cref="Place"/> says where
/// each bone has got to, and <see cref="GetUp"/> gives the figure back to its animation, blending for a while.
/// </summary>
public sealed class Ragdoll : Component
{
    private sealed record Limb(RagdollPart Part, Rigidbody Body, BonePlace BoneInBody);

    private readonly List<Limb> _limbs = [];
    private readonly Dictionary<string, Limb> _byBone = [];
    private readonly List<Constraint> _joints = [];
    private float _blendTime, _blendLeft;

    public RagdollPart[] Parts { get; init; } = RagdollPart.Person;
    public float Mass { get; init; } = 75;

    /// <summary>Limbs are on this layer, so that they need not touch what the standing figure does.</summary>
    public int Layer { get; init; }

    public bool IsLimp { get; private set; }

    /// <summary>How much the figure follows its limbs rather than its animation.</summary>
    public float Weight => IsLimp ? 1 : _blendTime > 0 ? Math.Clamp(_blendLeft / _blendTime, 0, 1) : 0;

    public bool IsAtRest => _limbs.TrueForAll(static limb => limb.Body.IsSleeping || limb.Body.Velocity.LengthSquared() < 0.01f);

    /// <summary>Where the hips lie: the figure's object belongs there before it gets up.</summary>
    public Vector3 Middle => _limbs.Count > 0 ? _limbs[0].Body.Transform.Position : Transform.Position;

    /// <summary>The body of a limb, for a push where the blow landed.</summary>
    public Rigidbody? BodyOf(string bone) => _byBone.GetValueOrDefault(bone)?.Body;

    /// <param name="rest">A bone in the figure's pose at rest, in the figure's space (which faces -Z).</param>
    /// <param name="now">The same bone as it is in the world.</param>
    public void Fall(Func<string, BonePlace> rest, Func<string, BonePlace> now, Vector3 velocity)
    {
        if (IsLimp) return;
        if (_limbs.Count == 0) Scenes.Build(() => BuildLimbs(rest));
        IsLimp = true;
        foreach (var limb in _limbs)
        {
            var place = limb.BoneInBody.Reversed.Within(now(limb.Part.Bone));
            limb.Body.Object.Active = true;
            limb.Body.Place(place.Position, place.Rotation);
            limb.Body.Velocity = velocity;
            limb.Body.AngularVelocity = default;
        }
        foreach (var limb in _limbs)
            if (limb.Part.Parent is { } parent) Join(_byBone[parent], limb, rest, now);
    }

    /// <summary>Where a bone is drawn now; null for bones that hang on others as their animation says.</summary>
    public BonePlace? Place(string bone)
    {
        if (!_byBone.TryGetValue(bone, out var limb)) return null;
        var body = limb.Body.Transform;
        return limb.BoneInBody.Within(new BonePlace(body.DrawnPosition, body.DrawnRotation));
    }

    /// <summary>The limbs stay where they lie while <see cref="Weight"/> fades, then they are gone.</summary>
    public void GetUp(float seconds = 0.5f)
    {
        if (!IsLimp) return;
        IsLimp = false;
        _blendTime = _blendLeft = seconds;
        LetGo();
        if (seconds <= 0) Hide();
    }

    protected override void OnFrame()
    {
        if (_blendLeft <= 0) return;
        _blendLeft -= Clock.FrameTime;
        if (_blendLeft <= 0) Hide();
    }

    protected override void OnDeactivated()
    {
        LetGo();
        if (!Scene.IsUnloading) Hide();
        IsLimp = false;
        _blendLeft = 0;
    }

    protected override void OnDestroyed()
    {
        foreach (var limb in _limbs) limb.Body.Alive()?.Object.Destroy();
    }

    private void BuildLimbs(Func<string, BonePlace> rest)
    {
        var group = Rigidbody.NewGroup();
        foreach (var part in Parts)
        {
            var bone = rest(part.Bone);
            var end = part.End is null ? bone.Position + new Vector3(0, part.Length, 0) : rest(part.End).Position;
            var along = end - bone.Position;
            var body = new BonePlace((bone.Position + end) / 2, Upright(along));

            var thing = new SceneObject($"{Object.Name} {part.Bone}", null, Scene) { Layer = Layer, Tag = Object.Tag };
            thing.Add(new CapsuleCollider
            {
                Radius = part.Radius, Height = MathF.Max(along.Length(), part.Radius * 2), Surface = Surface.Flesh,
            });
            var rigid = thing.Add(new Rigidbody { Mass = Mass * part.Share, AngularDrag = 2.5f, Drag = 0.1f, MaxAngularVelocity = 12, Continuous = true, Group = group });
            var limb = new Limb(part, rigid, body.Seeing(bone));
            _limbs.Add(limb);
            _byBone[part.Bone] = limb;
        }
    }

    private void Join(Limb parent, Limb limb, Func<string, BonePlace> rest, Func<string, BonePlace> now)
    {
        var (first, second) = (parent.Body.Jitter!, limb.Body.Jitter!);
        var part = limb.Part;
        var (parentRest, parentNow) = (rest(part.Parent!), now(part.Parent!));
        var (boneRest, boneNow) = (rest(part.Bone), now(part.Bone));

        var socket = PhysicsWorld.Jitter.CreateConstraint<BallSocket>(first, second);
        socket.Initialize(boneNow.Position.ToJitter());
        socket.Bias = 0.5f;
        _joints.Add(socket);

        // Directions of the figure at rest, carried along by the parent as it is now.
        var carried = Quaternion.Normalize(parentNow.Rotation * Quaternion.Conjugate(parentRest.Rotation));
        var moved = Quaternion.Normalize(boneNow.Rotation * Quaternion.Conjugate(boneRest.Rotation));
        var along = part.End is null ? Vector3.UnitY : Vector3.Normalize(rest(part.End).Position - boneRest.Position);
        var (free, held) = (Vector3.Transform(along, carried), Vector3.Transform(along, moved));

        if (part.Folds is { } way)
        {
            var axis = Vector3.Transform(Vector3.Normalize(Vector3.Cross(along, way)), carried);
            var folded = MathF.Atan2(Vector3.Dot(Vector3.Cross(free, held), axis), Vector3.Dot(free, held));
            var hinge = PhysicsWorld.Jitter.CreateConstraint<HingeAngle>(first, second);
            hinge.Initialize(axis.ToJitter(), Within(-0.05f - folded, part.Swing - folded));
            _joints.Add(hinge);
            return;
        }
        var cone = PhysicsWorld.Jitter.CreateConstraint<ConeLimit>(first, second);
        cone.Initialize(free.ToJitter(), held.ToJitter(), Within(0, part.Swing));
        var twist = PhysicsWorld.Jitter.CreateConstraint<TwistAngle>(first, second);
        twist.Initialize(free.ToJitter(), held.ToJitter(), Within(-part.Twist, part.Twist));
        _joints.Add(cone);
        _joints.Add(twist);
    }

    private void LetGo()
    {
        foreach (var joint in _joints)
            if (joint.IsValid) PhysicsWorld.Jitter.Remove(joint);
        _joints.Clear();
        foreach (var limb in _limbs)
            if (limb.Body.Alive() is { } body) body.IsKinematic = true;
    }

    private void Hide()
    {
        foreach (var limb in _limbs)
        {
            if (limb.Body.Alive() is not { } body) continue;
            body.Object.Active = false;
            body.IsKinematic = false;
        }
    }

    private static AngularLimit Within(float from, float to) => new(JAngle.FromRadian(from), JAngle.FromRadian(to));

    /// <summary>The turn that lays an upright capsule along a direction.</summary>
    private static Quaternion Upright(Vector3 along)
    {
        var to = Vector3.Normalize(along);
        if (to.Y < -0.9999f) return Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(Vector3.UnitY, to), 1 + to.Y));
    }
}

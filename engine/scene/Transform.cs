/*
 * Keeps an object's pose relative to its parent and derives the world pose on demand. Setters
 * store local values and call Invalidate, which marks the transform and its descendants dirty; the
 * next read of a world value goes through Refresh, which brings the parents up to date first. A
 * second, drawn pose blends the remembered local pose into the current one by Clock.Blend, and its
 * matrix is cached per drawn frame. SetParent relinks the tree and keeps the scene's roots in
 * step.
 */
namespace Engine;

/// <summary>
/// Where an object is. Things that move in fixed steps set <see cref="Interpolated"/>; drawing and cameras
/// then read the smooth pose in between through the Drawn members.
/// </summary>
public sealed class Transform(SceneObject owner)
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    /// <summary>
    /// World rotation, kept apart from _world because that matrix carries scale as well.
    /// </summary>
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _previousPosition;
    private Quaternion _previousRotation = Quaternion.Identity;
    private Matrix4x4 _drawn;
    private long _drawnFrame = -1;
    private int _drawnVersion = -1;
    private bool _dirty = true;
    private bool _interpolated;

    public SceneObject Object { get; } = owner;
    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => _children;

    /// <summary>Grows with every change of the world pose; lets others notice movement cheaply.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition { get => _localPosition; set { _localPosition = value; Invalidate(); } }
    public Quaternion LocalRotation { get => _localRotation; set { _localRotation = value; Invalidate(); } }
    public Vector3 LocalScale { get => _localScale; set { _localScale = value; Invalidate(); } }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Refresh(); return _rotation; }
        // Solves parent * local = value for local; the conjugate of a unit quaternion is its
        // inverse.
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    public Matrix4x4 WorldMatrix { get { Refresh(); return _world; } }
    public Vector3 Forward => Vector3.Transform(-Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>Heading in radians, 0 towards -Z, growing to the left.</summary>
    public float Yaw
    {
        get => Rotations.YawOf(Forward);
        // Replaces the whole world rotation, so an earlier tilt is not kept.
        set => Rotation = Rotations.Yaw(value);
    }

    /// <summary>The pose is blended between the last two fixed steps when drawn.</summary>
    public bool Interpolated
    {
        get => _interpolated;
        set
        {
            if (_interpolated == value) return;
            _interpolated = value;
            // Makes both ends of the blend equal, so that switching it on does not start with a
            // glide from an outdated pose.
            SkipInterpolation();
            if (value) Interpolation.Add(this);
            else Interpolation.Remove(this);
        }
    }

    public Matrix4x4 DrawnMatrix
    {
        get
        {
            // Blend differs from frame to frame, and a setter called after the last read raises
            // Version; either one makes the matrix be computed again.
            if (_drawnFrame == Clock.DrawnFrame && _drawnVersion == Version) return _drawn;
            (_drawnFrame, _drawnVersion) = (Clock.DrawnFrame, Version);
            return _drawn = ComputeDrawn();
        }
    }

    public Vector3 DrawnPosition => DrawnMatrix.Translation;

    public Quaternion DrawnRotation
    {
        get
        {
            var own = _interpolated ? Quaternion.Slerp(_previousRotation, _localRotation, Clock.Blend) : _localRotation;
            return Parent is null ? own : Quaternion.Normalize(Parent.DrawnRotation * own);
        }
    }

    /// <summary>Sets the pose at once, without a visible glide from the old one.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
        SkipInterpolation();
    }

    public void SkipInterpolation()
    {
        (_previousPosition, _previousRotation) = (_localPosition, _localRotation);
        // Version does not change here, so the cached matrix is dropped through a frame number
        // that Clock.DrawnFrame, counting up from 0, does not reach.
        _drawnFrame = -1;
    }

    public void LookAt(Vector3 target)
    {
        var direction = target - Position;
        // Within 0.0001 units of the target there is no usable direction, and the rotation stays
        // as it is.
        if (direction.LengthSquared() > 1e-8f) Rotation = Rotations.Looking(direction);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>
    /// A matrix without an inverse, as with a scale of 0 on one axis, leaves just the offset from
    /// Position.
    /// </summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : world - Position;

    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent) return;
        // Walks up from the new parent before anything is changed, so a refused loop leaves the
        // tree as it was.
        for (var at = parent; at is not null; at = at.Parent)
            if (at == this) throw new InvalidOperationException($"{Object} cannot hang below itself.");
        // Has to be read before Detach, while the old parent still counts towards the world pose.
        var (position, rotation) = (Position, Rotation);
        if (Parent is null) Object.Scene.RemoveRoot(Object);
        Detach();
        if (parent is null) Object.Scene.AddRoot(Object);
        else
        {
            AttachNew(parent);
            if (Object.Scene != parent.Object.Scene) Object.SetScene(parent.Object.Scene);
        }
        Invalidate();
        // The local scale is not converted, so below a parent of another scale the object changes
        // its size in the world.
        if (keepWorldPose) (Position, Rotation) = (position, rotation);
        // The remembered pose was relative to the old parent; blending from it would sweep the
        // object across the scene.
        SkipInterpolation();
        Object.RefreshActive();
    }

    internal void AttachNew(Transform parent)
    {
        Parent = parent;
        parent._children.Add(this);
    }

    internal void Detach()
    {
        Parent?._children.Remove(this);
        Parent = null;
        if (Object.IsDestroyed) Interpolated = false;
    }

    /// <summary>
    /// Has to run before a step moves the object: afterwards both ends of the blend would be equal,
    /// and the motion would show in whole steps.
    /// </summary>
    internal void RememberStep() => (_previousPosition, _previousRotation) = (_localPosition, _localRotation);

    private void Invalidate()
    {
        Version++;
        // Refreshing a child refreshes its parent first, so below a dirty parent the children are
        // dirty already and the walk can stop.
        if (_dirty) return;
        _dirty = true;
        foreach (var child in _children) child.Invalidate();
    }

    private void Refresh()
    {
        if (!_dirty) return;
        var local = Compose(_localPosition, _localRotation, _localScale);
        // Vectors are rows here, so the left matrix applies first: local, then parent. Reading
        // Parent.WorldMatrix refreshes the chain up to the root.
        _world = Parent is null ? local : local * Parent.WorldMatrix;
        _rotation = Parent is null ? _localRotation : Quaternion.Normalize(Parent.Rotation * _localRotation);
        _dirty = false;
    }

    private Matrix4x4 ComputeDrawn()
    {
        // A child that is not interpolated itself still goes on, because its parent's drawn pose
        // may differ from the world pose.
        if (!_interpolated && Parent is null) return WorldMatrix;
        var (position, rotation) = _interpolated
            ? (Vector3.Lerp(_previousPosition, _localPosition, Clock.Blend), Quaternion.Slerp(_previousRotation, _localRotation, Clock.Blend))
            : (_localPosition, _localRotation);
        var local = Compose(position, rotation, _localScale);
        return Parent is null ? local : local * Parent.DrawnMatrix;
    }

    private static Matrix4x4 Compose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        matrix.Translation = position;
        return matrix;
    }
}

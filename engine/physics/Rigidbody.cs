using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

public enum ForceMode
{
    /// <summary>Newtons, over the step.</summary>
    Force,
    /// <summary>Metres per second squared, whatever the mass.</summary>
    Acceleration,
    /// <summary>Newton seconds, at once.</summary>
    Impulse,
    /// <summary>Metres per second, at once, whatever the mass.</summary>
    VelocityChange,
}

/// <summary>
/// Makes an object move by the laws of physics, with all colliders on it and below it. A kinematic body
/// is moved by its transform instead and pushes what is in its way.
/// </summary>
public sealed class Rigidbody : Component
{
    /// <summary>A kinematic body that jumps further than this in one step was placed, not moved.</summary>
    private const float LongestGlide = 3f;

    private static int _lastGroup;
    private readonly List<Collider> _colliders = [];
    private RigidBody? _body;
    private Vector3 _offset;
    private Vector3? _centerOfMass;
    private float _mass = 1;
    private float _drag;
    private float _angularDrag = 0.05f;
    private bool _isKinematic, _useGravity = true, _continuous, _gathering, _gliding;
    private int _seenVersion;

    public float Mass
    {
        get => _mass;
        set
        {
            _mass = MathF.Max(value, 0.001f);
            ApplyMass();
        }
    }

    /// <summary>Moved by its transform, heavier than anything, deaf to forces. Switching drops all velocity.</summary>
    public bool IsKinematic
    {
        get => _isKinematic;
        set
        {
            if (_isKinematic == value) return;
            _isKinematic = value;
            if (_body is null) return;
            _body.Velocity = _body.AngularVelocity = JVector.Zero;
            _body.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            _body.SetActivationState(true);
            _gliding = false;
        }
    }

    public bool UseGravity { get => _useGravity; set { _useGravity = value; if (_body is not null) _body.AffectedByGravity = value; } }

    /// <summary>Share of the velocity lost per second, roughly.</summary>
    public float Drag { get => _drag; set { _drag = value; ApplyDrag(); } }
    public float AngularDrag { get => _angularDrag; set { _angularDrag = value; ApplyDrag(); } }

    /// <summary>Sweeps the body along its way, so that even a bullet hits a thin wall.</summary>
    public bool Continuous { get => _continuous; set { _continuous = value; if (_body is not null) _body.EnableCcd = value; } }

    /// <summary>Radians per second.</summary>
    public float MaxAngularVelocity { get; set; } = 30;

    /// <summary>Bodies with the same number pass through each other; 0 stands alone. See <see cref="NewGroup"/>.</summary>
    public int Group { get; init; }

    /// <summary>In the object's own space; null takes the middle of the colliders' mass.</summary>
    public Vector3? CenterOfMass
    {
        get => _centerOfMass;
        set
        {
            if (_centerOfMass == value) return;
            _centerOfMass = value;
            RebuildShapes();
        }
    }

    public Vector3 WorldCenterOfMass => _body?.Position.ToNumerics() ?? Transform.Position;

    public Vector3 Velocity
    {
        get => _body?.Velocity.ToNumerics() ?? default;
        set { if (_body is not null) _body.Velocity = value.ToJitter(); }
    }

    public Vector3 AngularVelocity
    {
        get => _body?.AngularVelocity.ToNumerics() ?? default;
        set { if (_body is not null) _body.AngularVelocity = value.ToJitter(); }
    }

    public bool IsSleeping => _body is { IsActive: false };

    /// <summary>The colliders that this body carries, triggers among them.</summary>
    public ReadOnlySpan<Collider> Colliders => CollectionsMarshal.AsSpan(_colliders);

    /// <summary>Where the simulation has the object; the same as its transform except in the middle of a step.</summary>
    public Vector3 Position => _body is null ? Transform.Position : _body.Position.ToNumerics() - Vector3.Transform(_offset, Rotation);
    public Quaternion Rotation => _body?.Orientation.ToNumerics() ?? Transform.Rotation;

    internal RigidBody? Jitter => _body;

    /// <summary>Velocities as they were before the solver saw the step's contacts.</summary>
    internal Vector3 VelocityBefore { get; private set; }
    internal Vector3 AngularVelocityBefore { get; private set; }

    /// <summary>A mover keeps clear of heavy bodies by itself; see <see cref="CapsuleMover"/>.</summary>
    internal bool IsCharacter { get; set; }

    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - WorldCenterOfMass);

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (!CanBePushed) return;
        Velocity += force * mode switch
        {
            ForceMode.Force => Clock.StepTime / _mass,
            ForceMode.Acceleration => Clock.StepTime,
            ForceMode.Impulse => 1 / _mass,
            _ => 1,
        };
    }

    /// <summary>Pushes at a point of the world, which also turns the body.</summary>
    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force, bool wake = true)
    {
        if (!CanBePushed) return;
        var factor = mode switch
        {
            ForceMode.Force => Clock.StepTime,
            ForceMode.Acceleration => Clock.StepTime * _mass,
            ForceMode.Impulse => 1,
            _ => _mass,
        };
        _body!.ApplyImpulse((force * factor).ToJitter(), point.ToJitter(), wake);
    }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (!CanBePushed) return;
        AngularVelocity += mode switch
        {
            ForceMode.Force => ByInertia(torque * Clock.StepTime),
            ForceMode.Acceleration => torque * Clock.StepTime,
            ForceMode.Impulse => ByInertia(torque),
            _ => torque,
        };
    }

    /// <summary>Puts the body somewhere at once, without drawing the way there. Its velocity stays.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        Transform.Place(position, rotation);
        TakePoseFromTransform();
    }

    public static int NewGroup() => ++_lastGroup;

    public void Stop() => Velocity = AngularVelocity = Vector3.Zero;
    public void Wake() => _body?.SetActivationState(true);

    protected override void OnActivated()
    {
        _body = PhysicsWorld.CreateBody();
        // Left over from the time before it was hidden.
        _offset = default;
        _body.Tag = this;
        _body.Orientation = Transform.Rotation.ToJitter();
        _body.Position = Transform.Position.ToJitter();
        _body.AffectedByGravity = _useGravity;
        _body.EnableCcd = _continuous;
        if (_isKinematic) _body.MotionType = MotionType.Kinematic;
        ApplyDrag();
        _seenVersion = Transform.Version;
        Transform.Interpolated = true;

        _gathering = true;
        foreach (var collider in Object.GetAllInChildren<Collider>())
        {
            if (!collider.IsRunning || collider.Rigidbody == this) continue;
            collider.Detach();
            collider.Attach();
        }
        _gathering = false;
        RebuildShapes();
        // The solver applies in a step what the one before gathered; without this, a new body starts a step late.
        if (_useGravity && !_isKinematic) _body.Data.DeltaVelocity = (PhysicsWorld.Gravity * Clock.StepTime).ToJitter();
        PhysicsWorld.Add(this);
    }

    protected override void OnDeactivated()
    {
        PhysicsWorld.Remove(this);
        foreach (var collider in _colliders.ToArray())
        {
            collider.Detach();
            if (collider.IsRunning && Object.ActiveInHierarchy && !Scene.IsUnloading) collider.Attach();
        }
        _colliders.Clear();
        if (_body is not null) PhysicsWorld.Jitter.Remove(_body);
        _body = null;
        _gliding = false;
        if (!Object.IsDestroyed) Transform.Interpolated = false;
    }

    /// <summary>The speed from which on the body counts as moving and stays awake.</summary>
    internal void SetRestThreshold(float speed)
    {
        if (_body is not null) _body.DeactivationThreshold = (speed, speed);
    }

    internal void Include(Collider collider)
    {
        _colliders.Add(collider);
        if (!collider.IsTrigger) RebuildShapes();
    }

    internal void Exclude(Collider collider)
    {
        if (_colliders.Remove(collider) && collider.Shapes.Count > 0) RebuildShapes();
    }

    internal Collider? ColliderOf(ulong shapeId)
    {
        if (_colliders.Count == 1) return _colliders[0];
        foreach (var collider in _colliders)
            foreach (var shape in collider.Shapes)
                if (shape.ShapeId == shapeId) return collider;
        return null;
    }

    internal void ApplySurface()
    {
        foreach (var collider in _colliders)
        {
            if (collider.IsTrigger) continue;
            collider.ApplySurface(_body!);
            return;
        }
    }

    /// <summary>Follows a transform that was changed by hand since the last step.</summary>
    internal void BeforeStep()
    {
        var moved = _seenVersion != Transform.Version;
        if (!_isKinematic)
        {
            if (moved) TakePoseFromTransform();
            var spin = AngularVelocity;
            if (spin.LengthSquared() > MaxAngularVelocity * MaxAngularVelocity)
                AngularVelocity = Vector3.Normalize(spin) * MaxAngularVelocity;
        }
        else if (moved || _gliding) GlideToTransform();
    }

    internal void RememberVelocity()
    {
        if (_body is null) return;
        VelocityBefore = Velocity;
        AngularVelocityBefore = AngularVelocity;
    }

    internal void AfterStep()
    {
        if (_body is null) return;
        if (!_body.IsActive)
        {
            // It fell asleep with the push of its wheels against gravity still in it.
            _body.Data.Velocity = _body.Data.AngularVelocity = JVector.Zero;
            return;
        }
        if (_gliding) return;
        if (_isKinematic && _body.Velocity == JVector.Zero && _body.AngularVelocity == JVector.Zero) return;
        Transform.Position = Position;
        Transform.Rotation = Rotation;
        _seenVersion = Transform.Version;
    }

    /// <summary>Notices that a body was placed elsewhere after the last step.</summary>
    internal void FollowPlacement()
    {
        if (_seenVersion != Transform.Version && (!_isKinematic || IsFarFromTransform)) TakePoseFromTransform();
    }

    private bool IsFarFromTransform => Vector3.DistanceSquared(Position, Transform.Position) > LongestGlide * LongestGlide;
    private bool CanBePushed => _body is not null && !_isKinematic;

    private void TakePoseFromTransform()
    {
        _seenVersion = Transform.Version;
        _gliding = false;
        if (_body is null) return;
        _body.Orientation = Transform.Rotation.ToJitter();
        _body.Position = (Transform.Position + Vector3.Transform(_offset, Transform.Rotation)).ToJitter();
        if (_isKinematic) _body.Velocity = _body.AngularVelocity = JVector.Zero;
        _body.SetActivationState(true);
    }

    /// <summary>Moves a kinematic body to its transform in the coming step, so that it pushes on the way.</summary>
    internal void GlideToTransform()
    {
        _seenVersion = Transform.Version;
        if (IsFarFromTransform)
        {
            TakePoseFromTransform();
            return;
        }
        var way = Transform.Position + Vector3.Transform(_offset, Transform.Rotation) - WorldCenterOfMass;
        var turn = Transform.Rotation * Quaternion.Conjugate(Rotation);
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        var spin = sine < 1e-5f ? default : axis / sine * (2 * MathF.Atan2(sine, turn.W));
        _gliding = way.LengthSquared() > 1e-10f || spin != default;
        Velocity = _gliding ? way / Clock.StepTime : default;
        AngularVelocity = _gliding ? spin / Clock.StepTime : default;
    }

    private void RebuildShapes()
    {
        if (_body is null || _gathering) return;
        _body.ClearShapes(MassInertiaUpdateMode.Preserve);
        var position = Position;
        BuildShapes(Vector3.Zero);
        var center = _centerOfMass ?? MiddleOfMass();
        if (center != Vector3.Zero) BuildShapes(-center);
        _offset = center;
        _body.Position = (position + Vector3.Transform(center, Rotation)).ToJitter();
        foreach (var collider in _colliders) _body.AddShapes(collider.Shapes, MassInertiaUpdateMode.Preserve);
        ApplyMass();
        ApplySurface();
    }

    private void BuildShapes(Vector3 shift)
    {
        foreach (var collider in _colliders)
        {
            collider.Shapes.Clear();
            if (!collider.IsTrigger) collider.BuildShapes(collider.FrameIn(this).Shifted(shift), collider.Shapes);
        }
    }

    private Vector3 MiddleOfMass()
    {
        var sum = Vector3.Zero;
        float total = 0;
        foreach (var collider in _colliders)
        {
            foreach (var shape in collider.Shapes)
            {
                if (shape is TriangleShape) continue;
                shape.CalculateMassInertia(out _, out var center, out var mass);
                sum += center.ToNumerics() * mass;
                total += mass;
            }
        }
        return total > 0 ? sum / total : Vector3.Zero;
    }

    private void ApplyMass()
    {
        if (_body is null) return;
        var hollow = false;
        foreach (var shape in _body.Shapes) hollow |= shape is TriangleShape;
        if (!hollow)
        {
            _body.SetMassInertia(_mass);
            return;
        }
        // Triangles have no volume: such a body turns as if it weighed like a ball of its own.
        var inertia = 0.4f * _mass;
        _body.SetMassInertia(JSymmetricMatrix.CreateScale(inertia, inertia, inertia), _mass);
    }

    private void ApplyDrag()
    {
        if (_body is null) return;
        _body.Damping = (PerStep(_drag), PerStep(_angularDrag));
        static float PerStep(float drag) => 1 - 1 / (1 + MathF.Max(0, drag) * Clock.StepTime);
    }

    private Vector3 ByInertia(Vector3 impulse) =>
        JVector.Transform(impulse.ToJitter(), _body!.Data.InverseInertiaWorld).ToNumerics();
}

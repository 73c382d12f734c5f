using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>
/// A shape that others touch. Below a <see cref="Rigidbody"/> it is part of that body, alone it stands still.
/// A moving thing needs a (kinematic) body; a lone collider that is moved all the same follows after a moment.
/// </summary>
public abstract class Collider : Component
{
    private static int _lastId;
    private readonly List<RigidBodyShape> _shapes = [];
    private readonly List<TriggerVolume> _volumes = [];
    private bool _isTrigger;
    private Vector3 _center;
    private Surface _surface = Surface.Concrete;
    private RigidBody? _still;
    private int _seenVersion;

    /// <summary>Never solid: it only tells <see cref="ITriggerListener"/>s who is inside.</summary>
    public bool IsTrigger { get => _isTrigger; set { _isTrigger = value; Rebuild(); } }

    /// <summary>Middle of the shape in the object's own space.</summary>
    public Vector3 Center { get => _center; set { _center = value; Rebuild(); } }

    public Surface Surface
    {
        get => _surface;
        set
        {
            _surface = value;
            if (_still is not null) ApplySurface(_still);
            else Rigidbody?.ApplySurface();
        }
    }

    /// <summary>The body this is part of, or null for something that stands still.</summary>
    public Rigidbody? Rigidbody { get; private set; }

    public Bounds Bounds
    {
        get
        {
            PhysicsWorld.Settle();
            Bounds? bounds = null;
            for (var i = 0; i < PieceCount; i++)
            {
                var world = Piece(i).WorldBoundingBox;
                var box = new Bounds(world.Min.ToNumerics(), world.Max.ToNumerics());
                bounds = bounds?.And(box) ?? box;
            }
            return bounds ?? new Bounds(Transform.Position, Transform.Position);
        }
    }

    internal int Id { get; } = Interlocked.Increment(ref _lastId);
    internal List<RigidBodyShape> Shapes => _shapes;
    internal List<TriggerVolume> Volumes => _volumes;

    /// <summary>The point of this collider that is nearest to the given one; the given one itself when it is inside.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        PhysicsWorld.Settle();
        var best = point;
        var bestDistance = float.MaxValue;
        for (var i = 0; i < PieceCount; i++)
        {
            if (!Piece(i).Distance(SupportPrimitives.CreatePoint(), JQuaternion.Identity, point.ToJitter(),
                    out _, out var nearest, out _, out var distance)) return point;
            if (distance >= bestDistance) continue;
            (best, bestDistance) = (nearest.ToNumerics(), distance);
        }
        return best;
    }

    protected override void OnActivated() => Attach();
    protected override void OnDeactivated() => Detach();

    /// <summary>Call after a change of size or form.</summary>
    protected void Rebuild()
    {
        if (!IsRunning) return;
        Detach();
        Attach();
    }

    /// <summary>Adds the shapes, placed by <paramref name="frame"/> within the body that carries them.</summary>
    internal abstract void BuildShapes(in ShapeFrame frame, List<RigidBodyShape> shapes);

    internal void Attach()
    {
        Rigidbody = FindBody();
        if (_isTrigger)
        {
            BuildShapes(FrameIn(Rigidbody), _shapes);
            foreach (var shape in _shapes) _volumes.Add(new TriggerVolume(this, shape));
            _shapes.Clear();
            PlaceVolumes();
            PhysicsWorld.Triggers.Add(this);
        }
        else if (Rigidbody is null)
        {
            if (!TakeStanding()) Stand(PhysicsWorld.CreateBody(), PhysicsWorld.Jitter, Transform.Position, Transform.Rotation, FrameIn(null));
        }
        Rigidbody?.Include(this);
        _seenVersion = Transform.Version;
        if (Rigidbody is null) PhysicsWorld.Still.Add(this);
    }

    private protected void Stand(RigidBody body, World world, Vector3 position, Quaternion rotation, in ShapeFrame frame)
    {
        _still = body;
        body.MotionType = MotionType.Static;
        body.Tag = this;
        (body.Position, body.Orientation) = (position.ToJitter(), rotation.ToJitter());
        BuildShapes(frame, _shapes);
        body.AddShapes(_shapes, MassInertiaUpdateMode.Preserve);
        // Nothing here moves, so the tree need not watch it until it has fallen asleep by itself.
        foreach (var shape in _shapes) world.DynamicTree.DeactivateProxy(shape);
        ApplySurface(body);
    }

    /// <summary>Whether it stands in the game's world already, because that was prepared.</summary>
    private bool TakeStanding()
    {
        if (_still is null) return false;
        if (_still.World == PhysicsWorld.Jitter && FrameIn(null).IsOrigin && Transform.Position == Vector3.Zero && Transform.Rotation.IsIdentity) return true;
        if (_still.World == PhysicsWorld.Jitter) PhysicsWorld.Jitter.Remove(_still);
        _still = null;
        _shapes.Clear();
        return false;
    }

    internal void Detach()
    {
        if (Rigidbody is null) PhysicsWorld.Still.Remove(this);
        if (_isTrigger || _volumes.Count > 0) PhysicsWorld.Triggers.Remove(this);
        Rigidbody?.Exclude(this);
        if (_still is not null) PhysicsWorld.Jitter.Remove(_still);
        _still = null;
        _volumes.Clear();
        _shapes.Clear();
    }

    /// <summary>Notices that a collider without a body was moved.</summary>
    internal void FollowTransform()
    {
        if (_seenVersion == Transform.Version) return;
        // A new scale or a new parent changes the shapes themselves, so they are made afresh.
        Rebuild();
    }

    internal void PlaceVolumes()
    {
        var (position, rotation) = Rigidbody is { } body ? (body.Position, body.Rotation) : (Transform.Position, Transform.Rotation);
        foreach (var volume in _volumes) volume.Place(position.ToJitter(), rotation.ToJitter());
    }

    internal ShapeFrame FrameIn(Rigidbody? body)
    {
        var scale = Transform.WorldScale();
        if (body is null || body.Object == Object) return new(_center * scale, Quaternion.Identity, scale);
        var back = Quaternion.Conjugate(body.Transform.Rotation);
        var offset = Vector3.Transform(Transform.Position - body.Transform.Position, back);
        var rotation = Quaternion.Normalize(back * Transform.Rotation);
        return new(offset + Vector3.Transform(_center * scale, rotation), rotation, scale);
    }

    internal void ApplySurface(RigidBody body)
    {
        body.Friction = _surface.Friction;
        body.Restitution = _surface.Bounce;
    }

    private int PieceCount => _isTrigger ? _volumes.Count : _shapes.Count;
    private Shape Piece(int index) => _isTrigger ? _volumes[index] : _shapes[index];

    private Rigidbody? FindBody()
    {
        for (var at = Object; at is not null; at = at.Parent)
            if (at.Get<Rigidbody>() is { IsRunning: true } body) return body;
        return null;
    }
}

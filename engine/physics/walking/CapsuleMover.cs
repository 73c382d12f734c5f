namespace Engine.Physics;

/// <summary>
/// Walks an upright capsule through the world: along walls, up slopes and steps, down stairs without
/// hopping, on moving platforms. The object's position is at the feet. Switch the mover off to leave the
/// thing where it is, switch its <see cref="Capsule"/> off to let everything pass through it.
/// </summary>
public sealed class CapsuleMover : Component, IStepPart
{
    private const float SlowestVelocity = 0.01f;
    private const int StillStepsBetweenLooks = 6;

    private readonly CapsuleSweeper _sweeper;
    private Rigidbody _body = null!;
    private float _ungroundedFor;
    private Vector3? _moveTarget;
    private Vector3 _platformVelocity;
    private int _stillSteps;
    private Vector3 _lastPosition;

    public CapsuleMover() => _sweeper = new CapsuleSweeper(this);

    public float Radius { get; init; } = 0.3f;
    public float Height { get; init; } = 1.8f;

    /// <summary>The highest kerb or stair that is walked up without a jump.</summary>
    public float StepHeight { get; set; } = 0.35f;

    /// <summary>The steepest slope that can be stood on, in radians.</summary>
    public float SteepestSlope { get; set; } = Rotations.Radians(50);

    /// <summary>Weighs in when things are pushed.</summary>
    public float Mass { get; set; } = 75;

    /// <summary>The strongest push, in newtons: enough for crates and barrels, not for cars.</summary>
    public float PushForce { get; set; } = 600;

    public IMoverController? Controller { get; set; }

    public CapsuleCollider Capsule { get; private set; } = null!;
    public Rigidbody Body => _body;
    public MoverGround Ground { get; private set; } = MoverGround.None;
    public bool IsOnStableGround => Ground.IsStable;
    public bool IsOnAnyGround => Ground.IsAny;
    public Vector3 GroundNormal => Ground.Normal;
    public Vector3 Up => Vector3.UnitY;

    /// <summary>Relative to the platform, where there is one.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Lets go of the ground for a time, so that a jump is not pulled back down.</summary>
    public void ForceUnground(float seconds = 0.1f)
    {
        _ungroundedFor = MathF.Max(_ungroundedFor, seconds);
        Ground = MoverGround.None;
    }

    /// <summary>Goes to a point in the next step, as far as nothing is in the way. Velocity stays as it is.</summary>
    public void MoveCharacter(Vector3 target) => _moveTarget = target;

    /// <summary>Puts the capsule somewhere at once, without drawing the way there.</summary>
    public void SetPose(Vector3 position, Quaternion rotation)
    {
        _body.Place(position, rotation);
        Ground = MoverGround.None;
        _moveTarget = null;
        _platformVelocity = default;
    }

    /// <summary>The direction along a surface that goes the same way as the given one.</summary>
    public Vector3 TangentTo(Vector3 surfaceNormal, Vector3 direction)
    {
        var right = Vector3.Cross(direction, Up);
        var tangent = Vector3.Cross(surfaceNormal, right);
        return tangent.LengthSquared() < 1e-10f ? default : Vector3.Normalize(tangent);
    }

    public bool IsStable(Vector3 normal) => normal.Y >= MathF.Cos(SteepestSlope);

    protected override void OnCreated()
    {
        Capsule = Object.Get<CapsuleCollider>()
            ?? Object.Add(new CapsuleCollider { Radius = Radius, Height = Height, Center = new(0, Height / 2, 0), Surface = Surface.Flesh });
        _body = Object.Get<Rigidbody>() ?? Object.Add(new Rigidbody { IsKinematic = true, Mass = Mass });
        _body.IsCharacter = true;
    }

    protected override void OnActivated()
    {
        Ground = MoverGround.None;
        PhysicsWorld.AddWalking(this);
    }

    protected override void OnDeactivated()
    {
        PhysicsWorld.RemoveWalking(this);
        Velocity = default;
    }

    void IStepPart.Step(float time)
    {
        if (!_body.IsKinematic) return;
        Controller?.BeforeUpdate(time);
        var position = Transform.Position;
        var wasPlaced = position != _lastPosition;

        _sweeper.Begin();
        _sweeper.PushOut(ref position, time);
        FindGround(ref position, time, wasPlaced);
        Controller?.PostGrounding(time);

        var rotation = Transform.Rotation;
        Controller?.UpdateRotation(ref rotation, time);
        var velocity = Velocity;
        Controller?.UpdateVelocity(ref velocity, time);
        if (_ungroundedFor > 0) Ground = MoverGround.None;

        if (_moveTarget is { } target)
        {
            var way = target - position;
            _sweeper.Move(ref position, ref way, way, MoverGround.None, time);
            Ground = MoverGround.None;
            _moveTarget = null;
        }
        else
        {
            if (Ground.IsStable) velocity = AlongGround(velocity);
            _sweeper.Move(ref position, ref velocity, velocity * time, Ground, time);
            if (velocity.LengthSquared() < SlowestVelocity * SlowestVelocity) velocity = default;
        }
        Velocity = velocity;
        RideAlong(ref position, ref rotation, time);

        _stillSteps = position == Transform.Position ? _stillSteps + 1 : 0;
        if (_stillSteps == 0) Transform.Position = position;
        if (rotation != Transform.Rotation) Transform.Rotation = rotation;
        _lastPosition = Transform.Position;
        _body.GlideToTransform();
        Controller?.AfterUpdate(time);
    }

    private void FindGround(ref Vector3 position, float time, bool wasPlaced)
    {
        if (_ungroundedFor > 0)
        {
            _ungroundedFor -= time;
            Ground = MoverGround.None;
            return;
        }
        // A walker who stands still on still ground need not feel for it in every step.
        if (!wasPlaced && _stillSteps % StillStepsBetweenLooks > 0 && Ground is { IsStable: true, Collider: { IsRunning: true, Rigidbody: null } }) return;

        // From solid ground one keeps contact down a stair; in a fall only real contact counts.
        var reach = Ground.IsStable && !wasPlaced ? StepHeight + 0.05f : 0.02f;
        Ground = _sweeper.Probe(ref position, reach);
    }

    /// <summary>Turns a velocity into the ground's plane, so that gravity never makes one creep downhill.</summary>
    private Vector3 AlongGround(Vector3 velocity)
    {
        var normal = Ground.Normal;
        if (Vector3.Dot(velocity, normal) > 0.5f && velocity.Y > 0.5f) return velocity;
        var level = new Vector3(velocity.X, 0, velocity.Z);
        level.Y = -(level.X * normal.X + level.Z * normal.Z) / normal.Y;
        return level;
    }

    private void RideAlong(ref Vector3 position, ref Quaternion rotation, float time)
    {
        if (Ground.Collider?.Rigidbody is not { IsRunning: true } platform || !Ground.IsStable)
        {
            // Stepping off something that moves, one keeps its speed.
            Velocity += _platformVelocity;
            _platformVelocity = default;
            return;
        }
        _platformVelocity = platform.VelocityAt(position);
        var turn = platform.AngularVelocity.Y * time;
        if (MathF.Abs(turn) > 1e-6f) rotation = Quaternion.Normalize(Rotations.Yaw(turn) * rotation);
        if (_platformVelocity.LengthSquared() > 1e-8f) _sweeper.Carry(ref position, _platformVelocity * time, platform);
    }
}

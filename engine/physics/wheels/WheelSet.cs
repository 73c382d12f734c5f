using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Physics;

/// <summary>
/// All wheels of one body. They share the look at the ground below the car, the car's weight, and the
/// order of work: springs first, so that tyres know their load and hold against every force of the step.
/// </summary>
internal sealed class WheelSet : IStepPart
{
    private const int SubSteps = 4;

    /// <summary>Nobody's car hops over a can.</summary>
    private const float LightestGround = 40;

    private static readonly ConditionalWeakTable<Rigidbody, WheelSet> Sets = [];

    private readonly Rigidbody _body;
    private readonly List<Wheel> _wheels = [];
    private readonly GroundBelow _ground = new();
    private readonly List<TyreContact> _contacts = [];
    private BodyMotion _motion;
    private float _tunedMass;
    private Vector3 _tunedCenter;

    private WheelSet(Rigidbody body) => _body = body;

    public static WheelSet Of(Rigidbody body) => Sets.GetValue(body, static b => new WheelSet(b));

    public void Add(Wheel wheel)
    {
        if (_wheels.Count == 0) PhysicsWorld.AddPushing(this);
        _wheels.Add(wheel);
        _tunedMass = 0;
    }

    public void Remove(Wheel wheel)
    {
        if (!_wheels.Remove(wheel)) return;
        _tunedMass = 0;
        if (_wheels.Count == 0) PhysicsWorld.RemovePushing(this);
    }

    public void Step(float time)
    {
        if (!_body.IsRunning) return;
        if (_body.IsKinematic)
        {
            RollAlong(time);
            return;
        }
        if (_body.IsSleeping)
        {
            if (!_wheels.Exists(static w => w.MotorTorque != 0 || HasLostGround(w.Ground.Collider))) return;
            _body.Wake();
        }
        var center = _body.WorldCenterOfMass - _body.Position;
        if (_tunedMass != _body.Mass || Vector3.DistanceSquared(_tunedCenter, Unturned(center)) > 1e-6f) Tune(center);

        _ground.Look(_body, _wheels);
        _motion.Take(_body);
        foreach (var wheel in _wheels) Touch(wheel);
        foreach (var wheel in _wheels) Load(wheel, time);
        foreach (var wheel in _wheels) Spring(wheel, time);

        // Gravity acts after the tyres in this step: counted in now, a parked car holds against it exactly.
        _motion.Velocity += PhysicsWorld.Gravity * time;
        CollectionsMarshal.SetCount(_contacts, _wheels.Count);
        var contacts = CollectionsMarshal.AsSpan(_contacts);
        for (var i = 0; i < contacts.Length; i++) contacts[i] = TyreContact.Of(_wheels[i], _motion);
        // The wheels take turns, so that two braked ones hold the whole car, and not just their share of it;
        // there and back, so that no side is always first and pulls the car over.
        for (var round = 0; round < SubSteps; round += 2)
        {
            for (var i = 0; i < contacts.Length; i++) contacts[i].Work(ref _motion, time / SubSteps);
            for (var i = contacts.Length - 1; i >= 0; i--) contacts[i].Work(ref _motion, time / SubSteps);
        }
        _motion.Velocity -= PhysicsWorld.Gravity * time;
        _motion.Give(_body);
        foreach (var wheel in _wheels) wheel.TurnModel(time);
    }

    private static bool HasLostGround(Collider? ground) => ground is { IsRunning: false } or { Rigidbody.IsSleeping: false };

    /// <summary>A car that is led along a path still turns its wheels.</summary>
    private void RollAlong(float time)
    {
        var speed = Vector3.Dot(_body.Velocity, _body.Transform.Forward);
        foreach (var wheel in _wheels)
        {
            wheel.Spin = speed / wheel.Radius;
            wheel.Lift = 0;
            if (speed != 0) wheel.TurnModel(time);
        }
    }

    private Vector3 Unturned(Vector3 v) => Vector3.Transform(v, Quaternion.Conjugate(_body.Rotation));

    /// <summary>
    /// Shares the weight out so that the car neither pitches nor rolls at rest, and pairs the wheels of an axle.
    /// </summary>
    private void Tune(Vector3 center)
    {
        (_tunedMass, _tunedCenter) = (_body.Mass, Unturned(center));
        _body.SetRestThreshold(0.04f);
        float sx = 0, sz = 0, sxx = 0, sxz = 0, szz = 0;
        foreach (var wheel in _wheels)
        {
            var p = Place(wheel);
            (sx, sz, sxx, sxz, szz) = (sx + p.X, sz + p.Z, sxx + p.X * p.X, sxz + p.X * p.Z, szz + p.Z * p.Z);
        }
        var weight = _body.Mass * -PhysicsWorld.Gravity.Y;
        // Loads of the form a + b x + c z that add up to the weight, with no torque about the centre of mass.
        var sums = new Matrix4x4(_wheels.Count, sx, sz, 0, sx, sxx, sxz, 0, sz, sxz, szz, 0, 0, 0, 0, 1);
        var solved = Matrix4x4.Invert(sums, out var inverse);
        foreach (var wheel in _wheels)
        {
            var p = Place(wheel);
            var share = solved ? inverse.M11 + inverse.M12 * p.X + inverse.M13 * p.Z : 1f / _wheels.Count;
            wheel.RestLoad = weight * Math.Clamp(share, 0.05f, 1);
            wheel.Across = _wheels.Find(other => other != wheel && MathF.Abs(Place(other).Z - p.Z) < 0.3f && Place(other).X * p.X < 0);
        }

        Vector3 Place(Wheel wheel) => Unturned(wheel.Transform.Position - _body.Transform.Position) - _tunedCenter;
    }

    private void Touch(Wheel wheel)
    {
        wheel.IsGrounded = _ground.Find(wheel, LightestGround, out var hit, out var lift);
        wheel.Lift = wheel.IsGrounded ? lift : MathF.Max(wheel.Lift - 0.03f, -wheel.TravelDown);
        if (wheel.IsGrounded) wheel.Ground = hit;
        else wheel.Load = 0;
    }

    /// <summary>All springs answer to the same motion: one after the other, they would roll a landing car.</summary>
    private void Load(Wheel wheel, float time)
    {
        if (!wheel.IsGrounded) return;
        var ground = wheel.Ground;
        var mass = wheel.RestLoad / -PhysicsWorld.Gravity.Y;
        var swing = MathF.Tau * wheel.Frequency;
        var stiffness = mass * swing * swing;
        var lift = wheel.Lift;

        var load = wheel.RestLoad + stiffness * lift;
        if (wheel.Across is { } across) load += stiffness * wheel.AntiRoll * (lift - (across.IsGrounded ? across.Lift : -across.TravelDown));
        // The last third of the way up is ever harder, so that a landing does not strike the floor.
        var deep = lift - wheel.TravelUp * 0.66f;
        if (deep > 0) load += stiffness * 6 * deep;

        var below = ground.Rigidbody;
        var closing = -Vector3.Dot(_motion.At(ground.Point) - (below?.VelocityAt(ground.Point) ?? default), ground.Normal);
        load += 2 * wheel.Damping * mass * swing * closing;
        if (lift >= wheel.TravelUp && closing > 0) load += 0.5f * mass * closing / time;

        wheel.Load = Math.Clamp(load, 0, wheel.RestLoad * 12);
    }

    private void Spring(Wheel wheel, float time)
    {
        if (!wheel.IsGrounded) return;
        var ground = wheel.Ground;
        _motion.Push(ground.Normal * (wheel.Load * time), ground.Point);
        if (ground.Rigidbody is { IsKinematic: false } below) below.AddForceAt(ground.Normal * -MathF.Min(wheel.Load, below.Mass * 20), ground.Point);
    }
}

using Engine.Physics;
using Engine.Rendering;
using Game.Content;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// A car of the traffic. Far from the hero it is only a model on its lane; near him it is solid, and when
/// somebody runs into it, it becomes a car on springs that is shoved about, until its driver has recovered.
/// </summary>
public sealed class AIVehicle : Component, IContactListener
{
    /// <summary>Metres a second: a nudge is no accident.</summary>
    private const float HardHit = 1.5f;
    private const float HandBrake = 1400, CalmSpeed = 0.4f, SecondsToBeHit = 0.5f;
    /// <summary>As many as are painted on each model.</summary>
    private const int NumberPlates = 4;

    private static readonly List<Collider> Found = [];

    private readonly List<Component> _solid = [];
    private readonly Wheel[] _wheels = new Wheel[4];
    private Rigidbody _body = null!;
    private double _loosenedAt, _resumesAt, _exposedUntil = double.NegativeInfinity;

    public required TrafficController Traffic { get; init; }
    public required TrafficCar Kind { get; init; }
    public required ModelInstance Look { get; init; }
    public LaneDriver Driver { get; private set; } = null!;
    public VehicleShape Shape => Kind.Design.Shape;

    /// <summary>It was rammed and has not driven on yet.</summary>
    public bool m_IsHit { get; private set; }
    public bool IsSolid => _body.Enabled;
    /// <summary>Somebody far away aims or shoots at it.</summary>
    public bool IsExposed => Clock.Now < _exposedUntil;

    /// <summary>Off its lane, moved by blows alone.</summary>
    public bool IsLoose => IsSolid && !_body.IsKinematic;

    /// <summary>Moves no more until told so: its driver was pulled out, or it broke down.</summary>
    public bool m_IsDisabled { get; private set; }

    /// <summary>On its way through a barrier that is closed to the player.</summary>
    public bool IsInBarrier => PhysicsWorld.OverlapBox(Transform.Position + Vector3.Transform(Shape.Middle, Transform.Rotation), Shape.Size, Transform.Rotation, Found, LayerMask.Of(GameLayers.Edge)) > 0;

    /// <summary>Was pushed to where a wall stands between it and its lane: there it waits until nobody looks.</summary>
    public bool IsStranded { get; private set; }

    /// <summary>Waits behind others or at a light.</summary>
    public bool IsQueuing => !IsLoose && !m_IsDisabled && Driver.m_ForwardBlockedTime == 0;
    public Vector3 Velocity => IsLoose ? _body.Velocity : Transform.Forward * (m_IsDisabled ? 0 : Driver.Speed);
    public ReadOnlySpan<Wheel> Wheels => _wheels;

    public static AIVehicle Build(TrafficController traffic, TrafficCar kind, string paint)
    {
        var shape = kind.Design.Shape;
        var car = new SceneObject($"Traffic {shape.Name}", traffic.Object) { Tag = "Car", Layer = GameLayers.Vehicle, Active = false };
        var look = shape.ShowOn(car);
        look.Paint = Colours.Linear(paint);
        // The hero's own plates have the first number.
        look.Mark = Chance.Looks.Next(1, NumberPlates);
        var vehicle = car.Add(new AIVehicle { Traffic = traffic, Kind = kind, Look = look });
        vehicle.AddBody();
        car.Add(new AIVehicleLook { Vehicle = vehicle });
        var health = car.Add(new DestructableVehicleHealthController());
        car.Add(new AIVehicleHealth { Vehicle = vehicle, Health = health, Destruction = car.Add(new VehicleDestruction()) });
        if (shape.Kind == VehicleKind.Police) CopVehicleHitHandler.Fit(vehicle);
        else car.Add(new FakeAITraffic { Vehicle = vehicle });
        return vehicle;
    }

    public void Place(Waypoint waypoint, float along)
    {
        Driver.PutOn(waypoint, along);
        var (position, rotation) = Driver.Step(0);
        Transform.Place(position, rotation);
        (m_IsHit, m_IsDisabled, IsStranded) = (false, false, false);
        Object.Active = true;
        Transform.Interpolated = true;
    }

    public void ForceDisableMovement() => m_IsDisabled = true;
    public void ForceAbleMovement() => m_IsDisabled = false;
    public bool IsHit() => m_IsHit;

    /// <summary>Whether it became solid by this.</summary>
    public bool Expose()
    {
        _exposedUntil = Clock.Now + LineOfFire.SecondsExposed;
        if (IsSolid) return false;
        SetRigidBodyActive(true);
        return true;
    }

    /// <summary>Solid cars can be touched, and cost more.</summary>
    public void SetRigidBodyActive(bool on)
    {
        if (on == IsSolid) return;
        // Left behind, it goes on from where it was pushed to.
        if (IsLoose && Object.Active) DriveOn(0);
        if (!on) _body.IsKinematic = true;
        foreach (var part in _solid) part.Enabled = on;
        Transform.Interpolated = true;
    }

    public void OnContactEnter(in Contact contact)
    {
        if (contact.Other.Object.Layer != GameLayers.Vehicle || contact.ImpactSpeed < HardHit) return;
        if (!IsLoose)
        {
            // Its weight was not felt in this blow: it takes its share now.
            if (!Loosen()) return;
            _body.AddForceAt(contact.RelativeVelocity * (_body.Mass * 0.5f), contact.Point, ForceMode.Impulse);
        }
        if (!m_IsHit && contact.Other.Object.HasTagInParents("ActiveCar")) Events.Design.Game.HitsCars();
        m_IsHit = true;
        _resumesAt = Clock.Now + 1 + Chance.Rules.Next(1, 4);
    }

    protected override void OnCreated() => Driver = new LaneDriver(Shape, Kind.Haste) { Traffic = Traffic, Car = this };

    protected override void OnStep()
    {
        if (IsLoose)
        {
            Recover();
            return;
        }
        if (!m_IsDisabled && !IsStranded)
        {
            Driver.IsHeld = IsSolid && Traffic.WouldShoveHero(this);
            var (position, rotation) = Driver.Step(Clock.StepTime);
            (Transform.Position, Transform.Rotation) = (position, rotation);
        }
        if (!IsSolid) return;
        _wheels[0].SteerAngle = _wheels[1].SteerAngle = Driver.Steering;
        if (Traffic.IsAboutToBeHit(this)) Loosen();
    }

    protected override void OnDeactivated()
    {
        Driver.LeaveJunction();
        SetRigidBodyActive(false);
    }

    private void AddBody()
    {
        var shape = Shape;
        _body = Object.Add(new Rigidbody
        {
            Mass = shape.MassKg, CenterOfMass = new(0, shape.WheelRadius * 1.15f, 0), AngularDrag = CarFactory.AngularDrag, IsKinematic = true, Enabled = false,
        });
        _solid.Add(_body);
        foreach (var part in CarFactory.BodyOf(shape))
        {
            part.Enabled = false;
            _solid.Add(Object.Add(part));
        }
        for (var i = 0; i < _wheels.Length; i++)
        {
            var holder = new SceneObject(CarFactory.WheelOrder[i], Object);
            holder.Transform.LocalPosition = shape.Wheels[holder.Name];
            _wheels[i] = holder.Add(new Wheel { Radius = shape.WheelRadius, Tyre = CarFactory.Tyre, TipResistance = 0.5f, Enabled = false });
            _solid.Add(_wheels[i]);
        }
    }

    /// <summary>From now on it weighs what a car weighs, and rolls on with the speed that it had. Not in a barrier, which would press it into the road.</summary>
    private bool Loosen()
    {
        if (IsInBarrier) return false;
        var velocity = Velocity;
        _body.IsKinematic = false;
        _body.Velocity = velocity;
        _loosenedAt = Clock.Now;
        m_IsHit = IsStranded = false;
        Driver.LeaveJunction();
        foreach (var wheel in _wheels) wheel.BrakeTorque = 0;
        return true;
    }

    private void Recover()
    {
        if (!m_IsHit)
        {
            if (Traffic.IsAboutToBeHit(this)) _loosenedAt = Clock.Now;
            else if (Clock.Now - _loosenedAt > SecondsToBeHit) DriveOn(_body.Velocity.Length());
            return;
        }
        foreach (var wheel in _wheels) wheel.BrakeTorque = HandBrake;
        if (_body.Velocity.Length() > CalmSpeed)
        {
            _resumesAt = Math.Max(_resumesAt, Clock.Now + 1);
            return;
        }
        if (Clock.Now < _resumesAt) return;
        if (Transform.Up.Y > 0.8f)
        {
            m_IsHit = false;
            DriveOn(0);
            return;
        }
        // Friendly hands put it back on its wheels.
        var axis = Vector3.Cross(Transform.Up, Vector3.UnitY);
        if (axis.LengthSquared() < 0.01f) axis = Transform.Forward;
        _body.AddForce(Vector3.UnitY * 5, ForceMode.VelocityChange);
        _body.AddTorque(Vector3.Normalize(axis) * (1.1f * MathF.Acos(Math.Clamp(Transform.Up.Y, -1, 1))), ForceMode.VelocityChange);
        _resumesAt = Clock.Now + 2;
    }

    /// <summary>From wherever it was pushed.</summary>
    private void DriveOn(float speed)
    {
        const float belt = 1.3f, girth = 0.8f;
        _body.IsKinematic = true;
        Driver.Rejoin(Transform.Position, Transform.Forward);
        var way = Driver.BackOnLane - Transform.Position;
        IsStranded = way.Length() > Shape.Size.Z && PhysicsWorld.SphereCast(Transform.Position + Vector3.UnitY * belt, girth, Vector3.Normalize(way), way.Length(), out _, GameLayers.Solid);
        Driver.Speed = IsStranded ? 0 : speed;
    }
}

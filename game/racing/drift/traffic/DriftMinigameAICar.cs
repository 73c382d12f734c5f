/*
 * Drives an AI car round a closed lane and lets physics take over when the player hits it. While
 * m_IsActive is set, the body is kinematic: OnStep advances m_Timer and Move places the car on the
 * lane. A contact with the player's car switches that off and starts Recover, which waits, fades
 * the car out and calls Appear to put it back on the lane. A car far from the player goes back to
 * the pool.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Seen from above, as the lap goes.</summary>
public enum DriftMinigameTrafficDirection { Clockwize = 1, CounterClockwise = -1 }

/// <summary>
/// A driver who has taken a wrong turn and drives round the circuit as if it were a street. Hit, he is shoved off, needs a
/// moment, and goes on where he was.
/// </summary>
public sealed class DriftMinigameAICar : Component, IContactListener
{
    private const float Shock = 5, FirstCheck = 5, CheckEvery = 1, TooFar = 200;
    private const float FadeSeconds = 0.4f, Earshot = 40, HandBrake = 1400;
    /// <summary>A car that stands so near before him is waited for.</summary>
    private const float Gap = 13, NarrowGap = 2.4f;

    private readonly Wheel[] _wheels = new Wheel[4];
    private int[] _wheelNodes = [];
    private Rigidbody m_RigidBody = null!;
    private CarLoop SoundSource = null!;
    /// <summary>
    /// The pace is the share of full speed, from 0 to 1; it scales movement, engine sound and wheel
    /// spin alike.
    /// </summary>
    private float _pace = 1, _spin;
    private Tween? _fade;

    public required CarDesign Design { get; init; }
    public required ModelInstance Look { get; init; }

    /// <summary>Share of the lap in a second.</summary>
    public float speed { get; set; } = 0.05f;
    public DriftMinigameTrafficDirection m_Direction { get; set; } = DriftMinigameTrafficDirection.Clockwize;
    /// <summary>
    /// Set it before the car is activated: OnLateFrame reads its length as soon as the car drives.
    /// </summary>
    public Spline? m_Lane { get; set; }
    /// <summary>Where on the lane, from 0 to 1.</summary>
    public double m_Timer { get; set; }
    public bool m_IsActive { get; private set; }

    /// <summary>
    /// The car is built inactive, which is how the pool recognises a free one. The component is
    /// added last, after its body and wheels are filled in.
    /// </summary>
    public static DriftMinigameAICar Build(CarDesign design, string paint, SceneObject parent) => Scenes.Build(() =>
    {
        var shape = design.Shape;
        var car = new SceneObject($"Lost {shape.Name}", parent) { Tag = "Car", Layer = GameLayers.Vehicle, Active = false };
        var look = shape.ShowOn(car);
        look.Paint = Colours.Linear(paint);
        foreach (var part in CarFactory.BodyOf(shape)) car.Add(part);
        var lost = new DriftMinigameAICar { Design = design, Look = look };
        lost.m_RigidBody = car.Add(new Rigidbody { Mass = shape.MassKg, CenterOfMass = new(0, shape.WheelRadius * 1.15f, 0), AngularDrag = CarFactory.AngularDrag, IsKinematic = true });
        for (var i = 0; i < lost._wheels.Length; i++)
        {
            var holder = new SceneObject(CarFactory.WheelOrder[i], car);
            holder.Transform.LocalPosition = shape.Wheels[holder.Name];
            lost._wheels[i] = holder.Add(new Wheel { Radius = shape.WheelRadius, Tyre = CarFactory.Tyre, TipResistance = 0.5f });
        }
        var driver = new SceneObject("Driver", car);
        driver.Transform.LocalPosition = shape.Seats[0];
        driver.Transform.LocalScale = new(Person.SeatedScale(shape.Roof.Y - shape.Seats[0].Y));
        Person.Embody(driver, People.Townspeople[Chance.Looks.Next(People.Townspeople.Length)], Movements.Townsfolk).Play("In Car", fade: 0);
        return car.Add(lost);
    });

    public void EnableMovement()
    {
        m_IsActive = true;
        m_RigidBody.IsKinematic = true;
        Transform.Interpolated = true;
    }

    public void DisableMovement()
    {
        m_IsActive = false;
        SoundSource.Stop();
    }

    public void CheckPlayerDistance()
    {
        if (PlayerDriftMinigameController.Instance is { } player && Vector3.Distance(player.Transform.Position, Transform.Position) > TooFar) AICarsPool.Instance.ReturnCar(this);
    }

    void IContactListener.OnContactEnter(in Contact contact)
    {
        // DisableMovement clears m_IsActive, so further contacts of the same crash end here and
        // only one Recover runs at a time.
        if (!m_IsActive || contact.Other.Object.GetInParents<RaceCarPhysics>() is null) return;
        DisableMovement();
        // From now on it weighs what a car weighs, and takes its share of the blow.
        m_RigidBody.IsKinematic = false;
        // Move sets the position directly, so the body is given the matching speed here. Laps a
        // second times lane length gives metres a second: 0.05 on a lane of 800 metres is 40 at
        // full pace.
        m_RigidBody.Velocity = Transform.Forward * (speed * m_Lane!.Length * _pace);
        // Half the mass times the relative velocity changes the car's own speed by half that
        // velocity, whatever it weighs.
        m_RigidBody.AddForceAt(contact.RelativeVelocity * (m_RigidBody.Mass * 0.5f), contact.Point, ForceMode.Impulse);
        foreach (var wheel in _wheels) wheel.BrakeTorque = HandBrake;
        After(0.6f, () => Mixer.Main.PlayOnceAt(Design.Horn.Next(), Transform.Position, minDistance: 8, maxDistance: 70));
        Run(Recover());
    }

    protected override void OnCreated()
    {
        SoundSource = new CarLoop(Design.Engine.Low, Earshot);
        // Same order as _wheels, since both follow WheelOrder; OnLateFrame pairs them by index.
        _wheelNodes = [.. CarFactory.WheelOrder.Select(Look.Model.File.FindNode)];
    }

    protected override void OnActivated()
    {
        Appear();
        Run(WatchPlayer());
    }

    protected override void OnDeactivated()
    {
        SoundSource.Stop();
        _fade?.Kill();
    }

    protected override void OnStep()
    {
        if (!m_IsActive || m_Lane is null) return;
        // From a standstill full pace takes about 1.4 seconds, while braking to a stop takes about
        // 0.4.
        _pace = Math.Clamp(_pace + (HasRoom() ? 0.7f : -2.4f) * Clock.StepTime, 0, 1);
        Move(Clock.StepTime * _pace);
        SoundSource.Set(0.5f, Transform.Position, 0.7f + 0.5f * _pace);
    }

    protected override void OnLateFrame()
    {
        if (!m_IsActive)
        {
            // After a hit the physical wheels decide the pose; on the lane it is worked out from
            // the distance driven.
            for (var i = 0; i < _wheelNodes.Length; i++) Look.SetNodePose(_wheelNodes[i], _wheels[i].PoseInBody);
            return;
        }
        // Distance over radius is the angle of a wheel that rolls without slipping: 0.6 metres on
        // a 0.3 metre wheel turn it by 2 radians. Wrapping keeps the number small.
        _spin = Rotations.Wrap(_spin - speed * m_Lane!.Length * _pace * Clock.FrameTime / Design.Shape.WheelRadius);
        foreach (var node in _wheelNodes) Look.SetNodePose(node, Matrix4x4.CreateRotationX(_spin) * Look.Model.RestPose(node));
    }

    private void Move(float seconds)
    {
        if (m_Lane is not { } lane) return;
        m_Timer += seconds * speed * (int)m_Direction;
        // Keeps the place within one lap in either direction: 1.02 becomes 0.02, and -0.01 becomes
        // 0.99.
        m_Timer -= Math.Floor(m_Timer);
        var at = lane.At((float)m_Timer);
        // From a metre behind to a metre ahead on the lane, which gives the direction there; it is
        // reversed below for those who drive against the lane.
        var ahead = lane.At((float)(m_Timer + 1 / lane.Length)) - lane.At((float)(m_Timer - 1 / lane.Length));
        ahead *= (int)m_Direction;
        (Transform.Position, Transform.Rotation) = (at, Rotations.Yaw(Rotations.YawOf(ahead)));
    }

    /// <summary>No slower car is right before him.</summary>
    private bool HasRoom()
    {
        // Only a player slower than 25 is waited for; one who is faster pulls away by himself.
        if (PlayerDriftMinigameController.Instance is { } player && player.Car.speed < 25 && IsAhead(player.Transform.Position)) return false;
        foreach (var other in AICarsPool.Instance.Cars)
            if (other != this && other.Object.Active && IsAhead(other.Transform.Position)) return false;
        return true;
    }

    private bool IsAhead(Vector3 place)
    {
        var away = Transform.ToLocal(place);
        // Ahead is negative Z in the car's own space. A car 10 metres ahead and 1 aside blocks the
        // way, one 3 metres aside does not.
        return away.Z is < 0 and > -Gap && MathF.Abs(away.X) < NarrowGap;
    }

    /// <summary>Where it would be by now.</summary>
    private void Appear()
    {
        EnableMovement();
        // Zero seconds place the car without moving it on. OnStep leaves m_Timer alone after a
        // hit, so the car returns where it left the lane.
        Move(0);
        // Without a glide from where it was.
        Transform.Place(Transform.Position, Transform.Rotation);
        Transform.Interpolated = true;
        FadeTo(1, from: 0);
    }

    private IEnumerable<Wait> Recover()
    {
        yield return Wait.Seconds(Shock);
        // He does not drop in on a car that stands in his place.
        while (PlayerDriftMinigameController.Instance is { } player && Vector3.Distance(player.Transform.Position, m_Lane!.At((float)m_Timer)) < Gap)
            yield return Wait.Seconds(0.5f);
        FadeTo(0, from: 1);
        // The fade has to end before Appear moves the car, or the jump back to the lane would be
        // seen.
        yield return Wait.Seconds(FadeSeconds);
        foreach (var wheel in _wheels) wheel.BrakeTorque = 0;
        // He starts from a standstill and gathers speed in OnStep.
        _pace = 0;
        Appear();
    }

    private IEnumerable<Wait> WatchPlayer()
    {
        yield return Wait.Seconds(FirstCheck);
        while (true)
        {
            CheckPlayerDistance();
            yield return Wait.Seconds(CheckEvery);
        }
    }

    private void FadeTo(float opacity, float from)
    {
        // Two running fades would both write the opacity, so the old one is stopped first.
        _fade?.Kill();
        Look.Opacity = from;
        _fade = Tween.To(from, opacity, FadeSeconds, now => Look.Opacity = now).For(this);
    }
}

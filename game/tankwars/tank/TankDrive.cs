using Engine.Physics;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>Makes a heavy car drive like a tank: slow, strong, and turned by its tracks, on the spot if need be.</summary>
public sealed class TankDrive : Component
{
    /// <summary>Radians a second squared that the tracks can give it.</summary>
    private const float Bite = 24;
    /// <summary>Metres a second squared.</summary>
    private const float Drag = 4.5f;
    private const float Reversing = -0.8f;

    public required RaceCarPhysics Car { get; init; }
    public required TankDesign Design { get; init; }

    protected override void OnCreated()
    {
        Car.Body.Mass = Design.MassKg;
        Car.maxspeed = Car.BaseMaxSpeed = Design.TopSpeedKmh;
        Car.Engine.maxEngineTorque = Design.Torque;
        Car.Engine.CreateEngineCurve();
        // What it drinks is the fort's affair.
        Get<VehicleFuelController>()!.useFuel = false;
        Car.Steering.steerAngle = Car.Steering.highspeedsteerAngle = 0;
        Car.Steering.Sensitivity = 0;
    }

    protected override void OnStep()
    {
        if (Car.Body.IsKinematic || !Car.canControl && !Car.externalController || CountTouching() < 2) return;
        var fast = Math.Clamp(MathF.Abs(Car.Along) * 3.6f / Design.TopSpeedKmh, 0, 1);
        var most = Rotations.Radians(float.Lerp(Design.TurnDegreesASecond, Design.FastTurnDegreesASecond, fast));
        // Tracks don't roll on by themselves, nor back after each shot.
        if (Car.throttleInput < 0.05f && MathF.Abs(Car.Along) > 0.05f)
            Car.Body.AddForce(Transform.Forward * -Math.Clamp(Car.Along / Clock.StepTime, -Drag, Drag), ForceMode.Acceleration);
        // Tracks scrub over the ground when they turn; the less they do, the faster it goes.
        foreach (var wheel in Car.Wheels) wheel.SidewaysGrip = float.Lerp(1.1f, float.Lerp(0.3f, 0.9f, fast), MathF.Abs(Car.steerInput));
        // Backwards it swings like any car.
        var wanted = -Car.steerInput * most * (Car.direction == -1 && Car.Along < Reversing ? -1 : 1);
        var up = Transform.Up;
        var turning = Vector3.Dot(Car.Body.AngularVelocity, up);
        var change = Math.Clamp(wanted - turning, -Bite * Clock.StepTime, Bite * Clock.StepTime);
        if (wanted == 0 && MathF.Abs(turning) < 0.02f) return;
        Car.Body.Wake();
        Car.Body.AngularVelocity += up * change;
    }

    private int CountTouching()
    {
        var touching = 0;
        foreach (var wheel in Car.Wheels) touching += wheel.IsGrounded ? 1 : 0;
        return touching;
    }
}

/*
 * Levels the player's car in flight by torque and lets him yaw it. Each step copies the car's
 * ground state into a property that stamps the time of a change. From that time comes a factor,
 * fading in after take-off and out after landing, that scales torque and extra drag.
 */
using Engine.Physics;

namespace Game.Vehicles;

public enum CarGroundState { Grounded = 0, Airborne = 1 }

/// <summary>Keeps the player's car level while it flies, and lets him turn it a little, so that it lands on its wheels.</summary>
public sealed class CarJumpStabilizer : Component
{
    private static readonly AnimationCurve FadeIn = new((0, 0), (0.25f, 1)), FadeOut = new((0, 1), (0.3f, 0));

    private double _airborneStartTime = double.NegativeInfinity, _airborneEndTime = double.NegativeInfinity;
    private CarGroundState _state;

    public event Action<CarGroundState>? OnStateChanged;

    public required RaceCarPhysics Car { get; init; }
    public float HorizontalStabilityStrength { get; init; } = 16;
    public float AirControlStrength { get; init; } = 5;
    public float AngularDrag { get; init; } = 3.5f;

    public CarGroundState GroundedState
    {
        get => _state;
        set
        {
            // The step writes this each time; only a change may restart the fade.
            if (_state == value) return;
            _state = value;
            if (value == CarGroundState.Airborne) _airborneStartTime = Clock.Now;
            else _airborneEndTime = Clock.Now;
            OnStateChanged?.Invoke(value);
        }
    }

    private float Factor => _state == CarGroundState.Airborne
        ? FadeIn.Evaluate((float)(Clock.Now - _airborneStartTime))
        : FadeOut.Evaluate((float)(Clock.Now - _airborneEndTime));

    protected override void OnStep()
    {
        if (!Car.canControl) return;
        GroundedState = Car.IsAirborne ? CarGroundState.Airborne : CarGroundState.Grounded;
        var factor = Factor;
        // Comes before the return below, so that the usual drag is restored once the fade has
        // ended.
        Car.Body.AngularDrag = float.Lerp(CarFactory.AngularDrag, AngularDrag, factor);
        if (factor <= 0) return;
        var up = Transform.Up;
        // Its length is the sine of the tilt: 30 degrees give 0.5 * 16 = 8 radians a second
        // squared, exactly upside down gives none.
        var level = Vector3.Cross(up, Vector3.UnitY) * HorizontalStabilityStrength;
        // Negative about up is a turn to the right.
        var turn = -up * (Car.steerInput * Rotations.Radians(Car.Steering.steerAngle) * AirControlStrength);
        Car.Body.AddTorque((level + turn) * factor, ForceMode.Acceleration);
    }
}

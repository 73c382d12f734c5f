using Engine.Physics;

namespace Game.Vehicles;

/// <summary>
/// Drives a car: for the player, for traffic, races and minigames alike. A component that drives it from outside calls
/// <see cref="SetExternalControl"/> and writes the inputs.
/// </summary>
public sealed class RaceCarPhysics : Component
{
    /// <summary>Gears are written for wheels of this radius; others count as if they were geared to match.</summary>
    private const float UsualRadius = 0.36f;

    private const float FreeRoll = 0.1f;

    private float _slowZone = float.PositiveInfinity;
    private bool _isDrivenFromOutside;

    /// <summary>The car that the player drives, if any.</summary>
    public static RaceCarPhysics? PlayerCar { get => field.Alive(); private set; }

    /// <summary>The player's car ran into something.</summary>
    public static Signal<RaceCarPhysics, Contact> OnCarPlayerCollision { get; set; } = new();
    public event Action<Contact>? CollisionAction;

    public required Rigidbody Body { get; init; }
    /// <summary>Front left, front right, rear left, rear right.</summary>
    public required Wheel[] Wheels { get; init; }
    public WheelType wheelTypeChoise { get; init; } = WheelType.RWD;

    public CarEngine Engine { get; } = new();
    public Gearbox Gearbox { get; }
    public required CarSteering Steering { get; init; }
    public DriftControl Drift { get; } = new();
    public Booster Booster { get; } = new();

    /// <summary>The player's keys reach the car.</summary>
    public bool canControl { get; private set; }
    /// <summary>Another component writes the inputs, or holds the car.</summary>
    public bool externalController => _isDrivenFromOutside || Held.Any;
    /// <summary>While anyone holds this, it brakes and stands, and hears no driver.</summary>
    public Holds Held { get; } = new();
    /// <summary>Forward the player's pedal counts as pressed at least so far, unless he brakes.</summary>
    public float LeastThrottle { get; set; }
    /// <summary>False holds the car where it is, for any driver.</summary>
    public bool move { get; set; } = true;

    /// <summary>0 to 1. In reverse the throttle drives backwards.</summary>
    public float throttleInput { get; set; }
    public float brakeInput { get; set; }
    /// <summary>-1 left to 1 right.</summary>
    public float steerInput { get; set; }
    public float handbrakeInput { get; set; }
    public float boostInput { get; set; }

    /// <summary>Kilometres an hour.</summary>
    public float maxspeed { get; set; } = 160;
    /// <summary>What <see cref="maxspeed"/> returns to after a change for a while.</summary>
    public float BaseMaxSpeed { get; set; } = 160;
    /// <summary>How hard it can brake, in metres a second squared, before its tyres have the last word.</summary>
    public float BrakePower { get; set; } = 13;
    /// <summary>Below 1 the car crawls, as when its tank is empty.</summary>
    public float MaxSpeedMultiplier { get; set; } = 1;

    /// <summary>Kilometres an hour, in any direction.</summary>
    public float speed { get; private set; }
    /// <summary>Metres a second, forward.</summary>
    public float Along { get; private set; }
    /// <summary>Metres a second, to the right.</summary>
    public float Aside { get; private set; }
    /// <summary>All wheels touch the ground.</summary>
    public bool isGrounded { get; private set; }
    public bool IsAirborne { get; private set; }
    public bool driftingNow { get; private set; }
    public bool isDriftingInPlace { get; private set; }
    public int direction => Gearbox.direction;
    public float engineRPM => Engine.engineRPM;

    /// <summary>Kilometres an hour that the car may reach now.</summary>
    public float SpeedCap => MathF.Min(_slowZone, (maxspeed + (Booster.IsBoosting ? Booster.MaxSpeedIncrease : 0)) * MaxSpeedMultiplier);

    public RaceCarPhysics() => Gearbox = new Gearbox(Engine);

    public void SetCanControl(bool state)
    {
        canControl = state;
        // A new driver begins without the last driver's boost.
        Booster.ForceStopBoost();
        if (state) PlayerCar = this;
        else if (PlayerCar == this) PlayerCar = null;
    }

    /// <summary>Hands over with every pedal up.</summary>
    public void SetExternalControl(bool state)
    {
        if (_isDrivenFromOutside == state) return;
        _isDrivenFromOutside = state;
        (throttleInput, brakeInput, steerInput, boostInput, handbrakeInput) = (0, 0, 0, 0, 0);
    }

    public void SetEngine(bool running) => Engine.engineRunning = running;

    /// <summary>Caps the speed for as long as the car is in a slow zone.</summary>
    public void SetSlowZone(bool state, float maxSpeed) => _slowZone = state ? maxSpeed : float.PositiveInfinity;

    internal void TellCollision(in Contact contact)
    {
        CollisionAction?.Invoke(contact);
        if (PlayerCar == this) OnCarPlayerCollision.Invoke(this, contact);
    }

    protected override void OnStep()
    {
        var time = Clock.StepTime;
        Measure();
        if (Held.Any) (throttleInput, brakeInput, steerInput, boostInput, handbrakeInput) = (0, 1, 0, 0, 0);
        else if (!_isDrivenFromOutside) ReadPlayer();
        // Held by its brake from outside, a car stays in gear.
        Gearbox.autoReverse = !externalController;
        if (Body.IsKinematic) return;
        var throttle = Engine.engineRunning && !Engine.cutGas && !Gearbox.changingGear ? Math.Clamp(throttleInput, 0, 1) : 0;
        var handbrake = !move || handbrakeInput > 0.5f;
        Gearbox.Step(Along, throttleInput, brakeInput, handbrake, time);
        Engine.Step(throttle, Gearbox.clutchInput, DrivenRpm(), time);
        Booster.Step(boostInput, throttleInput, time);
        if (brakeInput > 0.2f) Booster.ForceStopBoost();
        Drift.Step(Along, Aside, steerInput, throttleInput, handbrake && move, isGrounded, time);
        Turn();
        KeepUpright();
        Push(throttle);
        foreach (var wheel in Wheels) Brake(wheel, handbrake);
    }

    private void ReadPlayer()
    {
        if (!canControl)
        {
            (throttleInput, brakeInput, steerInput, boostInput, handbrakeInput) = (0, 0, 0, 0, 1);
            return;
        }
        // In reverse the pedals change places.
        var (forward, back) = direction == 1 ? (PlayerActions.Throttle, PlayerActions.Brake) : (PlayerActions.Brake, PlayerActions.Throttle);
        (throttleInput, brakeInput) = (forward.Value, back.Value);
        if (direction == 1 && brakeInput == 0) throttleInput = MathF.Max(throttleInput, LeastThrottle);
        steerInput = Steering.Follow(steerInput, PlayerActions.Steering.Value, MathF.Abs(Along), Clock.StepTime);
        handbrakeInput = PlayerActions.Handbrake.Value;
        boostInput = PlayerActions.Boost.Value;
    }

    private void Measure()
    {
        var velocity = Body.Velocity;
        speed = velocity.Length() * 3.6f;
        (Along, Aside) = (Vector3.Dot(velocity, Transform.Forward), Vector3.Dot(velocity, Transform.Right));
        var touching = 0;
        foreach (var wheel in Wheels) touching += wheel.IsGrounded ? 1 : 0;
        (isGrounded, IsAirborne) = (touching == Wheels.Length, touching == 0);
        // Round a tight corner the middle of a car moves sideways though no tyre slips.
        var rolling = MathF.Atan(MathF.Tan(steerInput * Steering.LimitAt(MathF.Abs(Along))) / 2);
        var slip = MathF.Min(MathF.Abs(Drift.Angle), MathF.Abs(Drift.Angle + rolling));
        driftingNow = touching >= 2 && speed > 10 && (slip > 0.21f || Drift.Amount > 0.5f);
        isDriftingInPlace = driftingNow && speed < 30;
    }

    private float DrivenRpm()
    {
        float sum = 0;
        var powered = 0;
        for (var i = 0; i < Wheels.Length; i++)
        {
            if (!IsPowered(i)) continue;
            sum += MathF.Abs(Wheels[i].Rpm) * Wheels[i].Radius / UsualRadius;
            powered++;
        }
        return sum / powered * Gearbox.Ratio;
    }

    private bool IsPowered(int wheel) => wheelTypeChoise switch
    {
        WheelType.FWD => wheel < 2,
        WheelType.RWD => wheel >= 2,
        _ => true,
    };

    private void Turn()
    {
        // In a slide the front wheels look where the car goes.
        var steering = steerInput * Steering.LimitAt(MathF.Abs(Along)) - Drift.Angle * 0.75f * Drift.Amount;
        for (var i = 0; i < Wheels.Length; i++)
        {
            if (i < 2) Wheels[i].SteerAngle = -steering;
            Wheels[i].SidewaysGrip = Steering.Grip * (i < 2 ? 1 : Drift.RearGrip);
        }
        if (!isGrounded || MathF.Abs(Along) < 2) return;

        var wanted = float.Lerp(Steering.TurnAt(steering, Along), Drift.TurnFor(steerInput, Along), Drift.Amount);
        var turning = -Vector3.Dot(Body.AngularVelocity, Transform.Up);
        var firmness = float.Lerp(Steering.Sensitivity, 9, Drift.Amount) * Math.Clamp((MathF.Abs(Along) - 2) / 6, 0, 1);
        Body.AddTorque(Transform.Up * (turning - wanted) * firmness, ForceMode.Acceleration);
    }

    /// <summary>A car may lean, and climb what it likes; more than that against the ground below it, and it is helped back.</summary>
    private void KeepUpright()
    {
        var ground = Vector3.Zero;
        foreach (var wheel in Wheels)
            if (wheel.IsGrounded) ground += wheel.Ground.Normal;
        if (ground.Y <= 0) return;
        var up = Transform.Up;
        var roll = MathF.Asin(Math.Clamp(Vector3.Dot(Vector3.Normalize(ground), Transform.Right), -1, 1));
        var excess = MathF.Abs(roll) - FreeRoll;
        if (excess <= 0 || up.Y < 0.3f) return;
        var rolling = Vector3.Dot(Body.AngularVelocity, Transform.Forward);
        Body.AddTorque(Transform.Forward * (MathF.Sign(roll) * excess * 90 - rolling * 4), ForceMode.Acceleration);
    }

    private void Push(float throttle)
    {
        var cap = SpeedCap / 3.6f;
        var room = Math.Clamp((cap - MathF.Abs(Along)) / 2.5f, 0, 1);
        var powered = wheelTypeChoise is WheelType.FWD or WheelType.RWD ? 2 : Wheels.Length;
        var torque = throttle * room * direction * Gearbox.Grasp * Engine.Torque * Gearbox.Ratio / powered;
        for (var i = 0; i < Wheels.Length; i++)
        {
            var wheel = Wheels[i];
            // Spinning wheels get only what they can use.
            var excess = MathF.Abs(wheel.Spin * wheel.Radius) - MathF.Abs(Along) * 1.1f - 1.5f;
            var holds = 1 - Math.Clamp(excess / 3, 0, 0.85f);
            wheel.MotorTorque = IsPowered(i) ? torque * holds * wheel.Radius / UsualRadius : 0;
        }
        if (!isGrounded) return;
        var push = Booster.Thrust * room;
        // What a slide would cost in speed, the engine makes good.
        push += Drift.Amount * throttle * room * MathF.Abs(MathF.Sin(Drift.Angle)) * 8;
        if (MathF.Abs(Along) > cap + 1) push -= 7 * MathF.Sign(Along);
        if (push != 0) Body.AddForce(Transform.Forward * push, ForceMode.Acceleration);
    }

    /// <summary>Who has stopped on a hill does not roll off while he looks around.</summary>
    private bool IsWaiting => MathF.Abs(Along) < 0.7f && boostInput < 0.05f;

    private void Brake(Wheel wheel, bool handbrake)
    {
        var isRear = wheel == Wheels[2] || wheel == Wheels[3];
        var full = Body.Mass * BrakePower * wheel.Radius / Wheels.Length;
        var brake = Math.Clamp(brakeInput, 0, 1) * (isRear ? 0.8f : 1.2f);
        // A locked wheel neither brakes nor steers.
        if (wheel.ForwardSlip * MathF.Sign(Along) < -0.2f && MathF.Abs(Along) > 3) brake *= 0.3f;
        if (handbrake) brake = !move || MathF.Abs(Along) < 3 ? 1.5f : isRear ? 0.5f : 0;
        if (throttleInput < 0.05f) brake = MathF.Max(brake, IsWaiting ? 0.5f : 0.05f);
        wheel.BrakeTorque = brake * full;
    }
}

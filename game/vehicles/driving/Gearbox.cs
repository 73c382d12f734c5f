namespace Game.Vehicles;

/// <summary>An automatic gearbox with its clutch. Reverse is a gear below the first.</summary>
public sealed class Gearbox(CarEngine engine)
{
    private const float OpensIn = 0.05f;
    /// <summary>Seconds for which the driver's own choice holds.</summary>
    private const float RespectsHand = 5;

    private float _shifting, _byHand;
    private int _next;

    public Gear[] gears { get; set; } = [new(1, 100, 100)];
    public float finalRatio { get; set; } = 3.23f;
    public float gearShiftingDelay { get; set; } = 0.12f;
    public float gearShiftUpRPM { get; set; } = 5600;
    public float gearShiftDownRPM { get; set; } = 3600;

    /// <summary>0 is the first gear, and the only one for reversing.</summary>
    public int currentGear { get; private set; }
    /// <summary>1 forward, -1 in reverse.</summary>
    public int direction { get; private set; } = 1;
    public bool changingGear => _shifting > 0;
    public float clutchInput { get; private set; } = 1;

    /// <summary>What reaches the wheels: a clutch that slips a little still carries the engine's full pull.</summary>
    public float Grasp => MathF.Min(1, 2 * (1 - clutchInput));

    public float Ratio => gears[currentGear].maxRatio * finalRatio;

    /// <summary>Braking on at rest means going back. Off, the driver shifts to -1 and 0 himself.</summary>
    public bool autoReverse { get; set; } = true;

    /// <summary>A shift has begun.</summary>
    public event Action? Shifting;

    public void GearShiftUp()
    {
        if (currentGear < gears.Length - 1) GearShiftTo(direction == -1 ? 0 : currentGear + 1);
    }

    public void GearShiftDown() => GearShiftTo(currentGear - 1);

    /// <summary>One gear up or down for now; reverse stays with the brake.</summary>
    public void ShiftByHand(int way)
    {
        _byHand = RespectsHand;
        if (direction == 1) GearShiftTo(Math.Clamp(currentGear + way, 0, gears.Length - 1));
    }

    /// <param name="gear">-1 is reverse.</param>
    public void GearShiftTo(int gear)
    {
        if (changingGear || gear < -1 || gear >= gears.Length || (gear == currentGear && direction == 1) || (gear == -1 && direction == -1)) return;
        (_next, _shifting) = (gear, gearShiftingDelay);
        Shifting?.Invoke();
    }

    /// <param name="along">Metres a second, forward.</param>
    public void Step(float along, float throttle, float brake, bool handbrake, float time)
    {
        _byHand -= time;
        if (changingGear) Shift(time);
        else Choose(along, throttle, brake);
        Clutch(along, throttle, handbrake, time);
    }

    private void Shift(float time)
    {
        _shifting -= time;
        if (_shifting > 0) return;
        (currentGear, direction) = (Math.Max(_next, 0), _next == -1 ? -1 : 1);
    }

    private void Choose(float along, float throttle, float brake)
    {
        var speed = MathF.Abs(along) * 3.6f;
        if (direction == -1)
        {
            if (autoReverse && throttle < 0.1f && along > -1) GearShiftTo(0);
        }
        else if (autoReverse && brake > 0.9f && along < 1) GearShiftTo(-1);
        else if (_byHand > 0) return;
        else if (currentGear < gears.Length - 1 && speed >= gears[currentGear].targetSpeedForNextGear && engine.engineRPM >= gearShiftUpRPM) GearShiftUp();
        else if (currentGear > 0 && speed < gears[currentGear - 1].targetSpeedForNextGear * 0.85f && engine.engineRPM <= gearShiftDownRPM) GearShiftDown();
    }

    /// <summary>Slips when the car gets going, so that the engine has breath; open while shifting and sliding on the handbrake.</summary>
    private void Clutch(float along, float throttle, bool handbrake, float time)
    {
        var target = changingGear || handbrake ? 1
            : currentGear > 0 ? 0
            : Math.Clamp(1 - MathF.Abs(along) * 3.6f / (gears[0].maxSpeed * 0.6f), 0, 1) * (throttle > 0.05f ? 0.5f : 1);
        clutchInput += (target - clutchInput) * (1 - MathF.Exp(-time / OpensIn));
    }
}

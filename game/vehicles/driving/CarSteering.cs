namespace Game.Vehicles;

/// <summary>
/// How far the wheels turn. With a key held the car always takes the tightest bend that its tyres allow at
/// this speed, and no tighter: a driver needn't steer gently.
/// </summary>
public sealed class CarSteering
{
    private const float UsualPull = 13;

    /// <summary>At rest, in degrees.</summary>
    public float steerAngle { get; set; } = 36;
    /// <summary>Beyond what the bend itself needs, in degrees: the tyres' own slip.</summary>
    public float highspeedsteerAngle { get; set; } = 5;
    /// <summary>How quickly the car answers; see <see cref="CarBalanceGlobalData.HandlingSensitivity"/>.</summary>
    public float Sensitivity { get; set; } = 6;
    /// <summary>Sideways pull, in metres a second squared, that full lock asks of the tyres.</summary>
    public float Pull => 5.5f + Sensitivity;
    /// <summary>Sideways grip that this takes, for tyres that would hold <see cref="UsualPull"/> by themselves.</summary>
    public float Grip => Pull / UsualPull;
    public float Wheelbase { get; init; } = 2.6f;

    /// <summary>Radians at full lock.</summary>
    public float LimitAt(float speed)
    {
        var bend = MathF.Atan(Wheelbase * Pull / MathF.Max(speed * speed, 0.1f));
        return MathF.Min(Rotations.Radians(steerAngle), bend + Rotations.Radians(highspeedsteerAngle));
    }

    /// <summary>A key is all or nothing; the wheel takes a moment to follow, less on the way back.</summary>
    public float Follow(float input, float wanted, float speed, float time)
    {
        var quick = MathF.Abs(wanted) < MathF.Abs(input) || wanted * input < 0;
        var rate = (quick ? 7f : 4.2f) * (0.6f + Sensitivity * 0.065f) * (1 - 0.25f * Math.Clamp(speed / 50, 0, 1));
        return input + Math.Clamp(wanted - input, -rate * time, rate * time);
    }

    /// <summary>Radians a second, positive to the right, that the car should turn with this much steering.</summary>
    public float TurnAt(float steering, float along) =>
        Math.Clamp(along * MathF.Tan(steering) / Wheelbase, -Pull / MathF.Max(MathF.Abs(along), 2), Pull / MathF.Max(MathF.Abs(along), 2));
}

namespace Game.Vehicles;

/// <summary>
/// Slides that a beginner can hold. A pull on the handbrake in a bend sends the tail out to an angle that follows
/// the steering; it stays there while the driver keeps steering into the bend and on the throttle, and comes
/// back when he lets go.
/// </summary>
public sealed class DriftControl
{
    private const float SlowestSlide = 8;

    private float _held;

    /// <summary>How far the tail swings out.</summary>
    public float SwayDegrees { get; set; } = 30;
    public float HelperSensitivity { get; set; } = 6;
    /// <summary>Seconds for which a slide lasts without the handbrake.</summary>
    public float TimeMultiplier { get; set; } = 1;

    /// <summary>0 holds the road, 1 slides.</summary>
    public float Amount { get; private set; }

    /// <summary>Radians between where the car points and where it goes; positive when it points to the right of its way.</summary>
    public float Angle { get; private set; }

    /// <summary>What is left of the rear tyres' sideways grip.</summary>
    public float RearGrip => float.Lerp(1.15f, 0.6f, Amount);

    public void Step(float along, float aside, float steer, float throttle, bool handbrake, bool grounded, float time)
    {
        Angle = along > 3 ? MathF.Atan2(-aside, along) : 0;
        if (handbrake && along > SlowestSlide) _held = TimeMultiplier;
        else
        {
            var keeps = throttle > 0.3f && steer * Angle > 0.02f && along > SlowestSlide * 0.7f;
            _held = keeps ? _held - time : 0;
        }
        var target = _held > 0 && grounded ? 1 : 0;
        Amount += Math.Clamp(target - Amount, -time * 2.2f, time * 7);
    }

    /// <summary>Radians a second, positive to the right: the way's own bend, and more until the tail is where it is wanted.</summary>
    public float TurnFor(float steer, float along) =>
        steer * 6 / MathF.Max(along, 4) + (steer * Rotations.Radians(SwayDegrees) - Angle) * (1.5f + HelperSensitivity * 0.35f);
}

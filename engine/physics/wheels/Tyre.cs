namespace Engine.Physics;

/// <summary>
/// How a tyre holds. Grip grows with slip up to a peak and then sinks to what a sliding tyre still has;
/// a mild drop makes drifts that can be held, a steep one makes a car that snaps away.
/// </summary>
/// <param name="Grip">Greatest force as a share of the load, on dry asphalt.</param>
/// <param name="ForwardPeak">Slip ratio at the peak.</param>
/// <param name="SidewaysPeak">Slip angle at the peak, in radians.</param>
/// <param name="Sliding">What is left of the grip in a full slide.</param>
/// <param name="LoadSensitivity">Grip lost when the load doubles: the loaded outer wheels hold less than their share.</param>
public sealed record Tyre(
    float Grip = 1.15f, float ForwardPeak = 0.12f, float SidewaysPeak = 0.15f, float Sliding = 0.78f, float LoadSensitivity = 0.08f)
{
    public static readonly Tyre Road = new();

    /// <summary>Share of the full grip at a slip given in peaks: 0 rolls freely, 1 holds best, far more slides.</summary>
    public float Hold(float slip)
    {
        if (slip <= 1) return slip * (2 - slip);
        var slide = MathF.Min((slip - 1) / 4, 1);
        return 1 - (1 - Sliding) * slide * slide * (3 - 2 * slide);
    }
}

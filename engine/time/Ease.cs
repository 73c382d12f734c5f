/*
 * Curves that turn the even progress of a movement into one that speeds up, slows down, overshoots
 * or bounces. They keep no state, start at 0 and end at 1, and only OutElastic clamps a t outside
 * that range.
 */
namespace Engine;

/// <summary>The shape of a movement between 0 and 1.</summary>
public delegate float Ease(float t);

public static class Eases
{
    public static readonly Ease Linear = t => t;
    public static readonly Ease InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Ease OutSine = t => MathF.Sin(t * MathF.PI / 2);
    public static readonly Ease InOutSine = t => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static readonly Ease InQuad = t => t * t;
    public static readonly Ease OutQuad = t => 1 - (1 - t) * (1 - t);
    public static readonly Ease InOutQuad = t => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static readonly Ease OutCubic = t => 1 - MathF.Pow(1 - t, 3);
    public static readonly Ease InCubic = t => t * t * t;
    public static readonly Ease OutCirc = t => MathF.Sqrt(1 - (t - 1) * (t - 1));
    /// <summary>
    /// Dips below 0 before it rises: t = 0.5 gives about -0.088. OutBack mirrors it with 1.088.
    /// </summary>
    public static readonly Ease InBack = t => t * t * (2.70158f * t - 1.70158f);
    public static readonly Ease OutBack = t => 1 + (t - 1) * (t - 1) * (2.70158f * (t - 1) + 1.70158f);
    /// <summary>
    /// The formula alone would end near 1.0005, so the ends are clamped to exact values.
    /// </summary>
    public static readonly Ease OutElastic = t =>
        t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1;
    public static readonly Ease OutBounce = Bounce;

    /// <summary>
    /// Each arm shifts t to the middle of its arc before squaring it: 0.5 becomes -0.045 and gives
    /// 0.766.
    /// </summary>
    private static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + 0.9375f,
        _ => 7.5625f * (t -= 2.625f / 2.75f) * t + 0.984375f,
    };
}

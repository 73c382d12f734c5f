/*
 * Adds up frame time while the hero is on foot and keeps moving, and raises a shared signal once
 * the sum reaches its limit.
 */
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>How long the hero has been on his feet without a rest.</summary>
public sealed class WalkDurationCalculator : Component
{
    private const double RepeatAfter = 5;

    /// <summary>
    /// Minus infinity makes both differences infinite at first: nothing counts before his first
    /// step, and the first signal has no earlier one to wait for.
    /// </summary>
    private double _lastMove = double.NegativeInfinity, _lastEvent = double.NegativeInfinity;

    /// <summary>Comes again every few seconds while he goes on.</summary>
    public static Signal OnWalkDurationExceeded { get; set; } = new();

    public float buttonUpToleranceTime { get; init; } = 3;
    public float fireEventAfterDuration { get; init; } = 75;
    public float walkDuration { get; private set; }

    protected override void OnFrame()
    {
        if (EnterExitPlayer.instance is not { inVehicle: null })
        {
            walkDuration = 0;
            return;
        }
        if (PlayerActions.Move.Value != Vector2.Zero) _lastMove = Clock.Now;
        // By default a pause of up to 3 seconds is forgiven and even counted; a longer one starts
        // again from 0. If he walks from second 10 on, the signal comes at about 85, then 90, then
        // 95.
        walkDuration = Clock.Now - _lastMove <= buttonUpToleranceTime ? walkDuration + Clock.FrameTime : 0;
        if (walkDuration < fireEventAfterDuration || Clock.Now - _lastEvent < RepeatAfter) return;
        _lastEvent = Clock.Now;
        OnWalkDurationExceeded.Invoke();
    }
}

/*
 * Holds the factor that the controller's GetMultiplierValue hands to the other counters. Points
 * the controller accepts reach Grow through OnScoreCounterUpdateScore, and rest or a reset by the
 * controller brings the factor back to 1.
 */
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Makes every further stunt worth more, until the driver rests or hits something.</summary>
public sealed class ScoreMultiplierCounters : CarScoringCounterBase
{
    private const float Growth = 0.1f;

    private float curruntMultiplier = 1, _sinceGrowth, _sinceActive;

    /// <summary>Carries the new multiplier.</summary>
    public static Signal<float> OnUIMultiplierAdded { get; set; } = new();

    /// <summary>Seconds between two raises at least.</summary>
    public float timeToUpdate { get; init; } = 0.8f;

    public override float GetCounterCurruntValueFlot() => curruntMultiplier;

    public override void SetUpScoreController(ScoringSystemController controller)
    {
        base.SetUpScoreController(controller);
        controller.OnScoreCounterUpdateScore += Grow;
    }

    public override void ResetValues()
    {
        base.ResetValues();
        curruntMultiplier = 1;
    }

    protected override void UpdateCounter(RaceCarPhysics car)
    {
        _sinceGrowth += Clock.FrameTime;
        if (_sinceActive >= timeToReset) ResetValues();
        _sinceActive += Clock.FrameTime;
    }

    private void Grow(IScoringCounters by)
    {
        // Rest is counted from the last points, even when they come too soon for a raise. Eight
        // seconds of steady sliding bring roughly ten raises, from 1 to about 2.
        _sinceActive = 0;
        if (_sinceGrowth < timeToUpdate) return;
        _sinceGrowth = 0;
        curruntMultiplier += Growth;
        OnUIMultiplierAdded.Invoke(curruntMultiplier);
    }
}

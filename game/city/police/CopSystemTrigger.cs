/*
 * Adds criminal score when a collider with the "ActiveCar" tag among its parents enters the zone,
 * then ignores further entries for m_TimeToResetTrigger seconds.
 */
using Engine.Physics;
using Game.Content;
using Game.Hud;

namespace Game.City;

/// <summary>A place where no private car has any business.</summary>
public sealed class CopSystemTrigger : Component, ITriggerListener
{
    /// <summary>
    /// Negative infinity makes the very first entry count, however early it comes.
    /// </summary>
    private double _timeEnteredTrigger = double.NegativeInfinity;

    public int m_CriminalScoreToAdd { get; init; } = 50;
    public float m_TimeToResetTrigger { get; init; } = 20;

    public bool IsActive => Clock.Now > _timeEnteredTrigger + m_TimeToResetTrigger;

    public void OnTriggerEnter(Collider own, Collider other)
    {
        // An ignored entry doesn't restart the wait: after one at 100 s the next counts from just
        // past 120 s.
        if (!IsActive || !other.Object.HasTagInParents("ActiveCar")) return;
        _timeEnteredTrigger = Clock.Now;
        SnackBar.I?.Show(new(PoliceTexts.NoEntry, icon: "police_star"));
        CopSystemController.Instance.AddCriminalScore(m_CriminalScoreToAdd);
    }
}

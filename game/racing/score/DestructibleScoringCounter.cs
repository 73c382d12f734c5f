/*
 * Pays on the controller's OnDestructibleHit instead of watching frames; Award ignores a hit
 * within half a second of the last one paid.
 */
using Game.Vehicles;

namespace Game.Racing;

/// <summary>Pays for what flies out of the car's way.</summary>
public sealed class DestructibleScoringCounter : CarScoringCounterBase
{
    public override void SetUpScoreController(ScoringSystemController controller)
    {
        base.SetUpScoreController(controller);
        controller.OnDestructibleHit += Count;
    }

    protected override void UpdateCounter(RaceCarPhysics car) { }

    private void Count() => Award(ScoreType.Destructable);
}

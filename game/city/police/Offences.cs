using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Tells accidents from crimes. The player may knock a person over once, or bump into a patrol: he is warned. If he
/// does it again within a minute, he meant it. Newcomers who still learn to drive are only warned.
/// </summary>
public sealed class Offences : Component
{
    /// <summary>Seconds in which whatever else happens belongs to the same accident.</summary>
    private const float SameAccident = 3;
    private const float Memory = 60, OnPurpose = 13;
    private const int FirstCrime = 100, MoreOfIt = 25;

    private static double _warnedAt = double.NegativeInfinity;

    /// <param name="impactSpeed">Metres a second.</param>
    public static bool IsDeliberate(float impactSpeed = 0)
    {
        var isLearning = !SaveDataManager.SaveData.FTUEFinished;
        var isChased = CopSystemStateController.Instance.CurrentState == CopSystemState.InChase;
        if (isChased || !isLearning && (impactSpeed > OnPurpose || Clock.Now - _warnedAt is > SameAccident and < Memory)) return true;
        if (Clock.Now - _warnedAt < SameAccident) return false;
        _warnedAt = Clock.Now;
        SnackBar.I?.Show(new(PoliceTexts.Watch, isLearning ? default(UiText) : PoliceTexts.NextTime, "police_star"));
        return false;
    }

    protected override void OnActivated()
    {
        _warnedAt = double.NegativeInfinity;
        NPC_Controller.OnNPCStateChanged += Watch;
    }

    protected override void OnDeactivated() => NPC_Controller.OnNPCStateChanged -= Watch;

    private static void Watch(NPC_Controller victim, NPC_StateBase? before, NPC_StateBase? now)
    {
        // He answers for his own driving, not for that of those who chase him.
        if (now is null || now != victim.States.Fallen || RaceCarPhysics.PlayerCar is not { } car || victim.States.Fallen.Culprit != car.Body) return;
        if (IsDeliberate()) Commit();
    }

    /// <summary>He ran a person over on purpose, or blew up a car: the first time brings the police, the next ones make it worse.</summary>
    public static void Commit()
    {
        var police = CopSystemStateController.Instance;
        if (police.CurrentState == CopSystemState.Arrested) return;
        if (police.CurrentState == CopSystemState.Idle)
        {
            police.copSystemStart = CopSystemStart.HitCops;
            Events.Design.CopChasing.StartChasing(nameof(CopSystemStart.HitCops));
        }
        CopSystemController.Instance.AddCriminalScore(police.CurrentState == CopSystemState.Idle ? FirstCrime : MoreOfIt);
    }
}

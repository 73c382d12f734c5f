/*
 * Sets what four kinds of delivery pay, where they lead and how a pickup begins, on top of the
 * flow in PickupDeliveryMission. A job that succeeds reaches these overrides through OnSuccess,
 * which draws Reward and, except for the golden taxi, Exp. Taxi and food rewards pass through
 * Reduced with the time used; donuts leave that out.
 */
using Game.Ads;
using Game.Content;
using Game.Menus;
using Game.Services;
using Game.Vehicles;

namespace Game.Stages.OldJobs;

public class TaxiMission : PickupDeliveryMission
{
    protected virtual (float Least, float Most) Coins => (150, 740);
    protected virtual (float Least, float Most) Experience => (10, 100);

    /// <summary>
    /// At level 2 a draw of 200 gives 200 * 2 * 1.5 = 600, before Reduced is given the time used.
    /// </summary>
    protected override uint Reward() => (uint)Missions.MissionBase.Reduced((int)MathF.Ceiling(Draw(Coins.Least, Coins.Most) * Level * 1.5f), TimeUsed);
    protected override int Exp() => (int)MathF.Ceiling(Draw(Experience.Least, Experience.Most));
}

/// <summary>His passenger pays three times as much, after a word from his sponsor.</summary>
public sealed class GoldenTaxiMission : TaxiMission
{
    private const int Pieces = 20;

    protected override (float Least, float Most) Coins => (450, 2200);

    public override void PickupTriggerEntered(EnterExitVehicle car, PickupableItem item) =>
        Question.Ask(JobTexts.GoldenTaxi, JobTexts.OldGoldenTaxiOffer, "crown", JobTexts.WatchAndDrive, JobTexts.NotNow, () => ForcePickupMission(car, item), dangerous: false);

    /// <summary>He gives coins and nothing else.</summary>
    protected override void OnSuccess()
    {
        // The base is not called, so there is no experience, no MissionCompleted event and no step
        // in the story, and RaiseOnSuccess has to be called here.
        Pay(Pieces);
        RaiseOnSuccess();
    }

    /// <summary>
    /// The job may have changed while he was asked and watched, so ProcessPickupTriggered checks
    /// its state again. If he did not watch to the end, the passenger goes on waiting.
    /// </summary>
    private void ForcePickupMission(EnterExitVehicle car, PickupableItem item) => AdsManager.ShowRewarded(watched =>
    {
        if (!watched) return;
        ProcessPickupTriggered(car, item);
        Events.Design.Game.GoldenTaxiCustomerPickedup();
    }, "Entering Golden Taxi Mission");
}

public class FoodDeliveryMission : PickupDeliveryMission
{
    protected const float REWARD_MIN = 300, REWARD_MAX = 500, REWARD_BONUS_MIN = 0.05f, REWARD_BONUS_MAX = 0.2f, REWARD_EXP_MIN = 20, REWARD_EXP_MAX = 96;

    protected override void SetDestination(DestinationController destination, Vector3 from) => destination.SetDestinationRandom();
    protected override uint Reward() => (uint)Missions.MissionBase.Reduced((int)MathF.Ceiling(Draw(REWARD_MIN, REWARD_MAX) * Level * 1.5f), TimeUsed);
    /// <summary>
    /// The bonus adds 5 to 20 percent: 0.125 on a draw of 40 gives 45.
    /// </summary>
    protected override int Exp() => (int)MathF.Ceiling((1 + Draw(REWARD_BONUS_MIN, REWARD_BONUS_MAX)) * Draw(REWARD_EXP_MIN, REWARD_EXP_MAX));
}

/// <summary>Donuts taste as good when they are late.</summary>
public sealed class DonutDeliveryMission : FoodDeliveryMission
{
    protected override uint Reward() => (uint)MathF.Ceiling(Level * 1.5f * (1 + Draw(REWARD_BONUS_MIN, REWARD_BONUS_MAX)) * Draw(REWARD_MIN, REWARD_MAX));
}

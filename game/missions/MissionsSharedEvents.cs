/*
 * Carries the news of jobs from the code that runs them to whoever listens, so that neither side
 * has to know the other. A job calls a Raise method, which invokes the matching signal; the two
 * for rewards first put coins and experience through the boosters. MissionsManager follows the
 * starts and ends, and MissionCompleteUI tells the pay. The start and end of a kind belong
 * together: between them MissionsManager hides the offers that would disturb it.
 */
using Game.Progression;

namespace Game.Missions;

/// <summary>Where jobs announce their starts, ends and rewards. Subscribe while active.</summary>
public static class MissionsSharedEvents
{
    public static Signal<IMission> OnMissionStarted { get; set; } = new();
    /// <summary>How it ended, and what ended it.</summary>
    public static Signal<MissionEndState, string> OnMissionEnded { get; set; } = new();
    /// <summary>Coins, experience and gems as they are paid, boosters included.</summary>
    public static Signal<int, int, int> OnMissionReward { get; set; } = new();
    /// <summary>
    /// Apart from OnMissionReward, to which MissionCompleteUI listens: pay announced here does not
    /// open that panel.
    /// </summary>
    public static Signal<int, int> OnMissionRewardRace { get; set; } = new();
    /// <summary>
    /// For MissionsManager this is the start of a delivery. It asks the placed items for IsInUse
    /// when it hears of it, so the carried one must say yes by then, or it is hidden with the rest.
    /// </summary>
    public static Signal<DeliveryItem> OnDeliveryMissionPickedUp { get; set; } = new();
    public static Signal<MissionEndState> OnDeliveryMissionEnded { get; set; } = new();
    public static Signal OnChickenMissionStarted { get; set; } = new();
    public static Signal OnChickenMissionEnded { get; set; } = new();
    public static Signal OnRaceMissionStarted { get; set; } = new();
    public static Signal OnRaceMissionEnded { get; set; } = new();
    public static Signal OnAlienMissionStarted { get; set; } = new();
    public static Signal OnAlienMissionEnded { get; set; } = new();

    public static void RaiseOnMissionStarted(IMission mission) => OnMissionStarted.Invoke(mission);
    public static void RaiseOnMissionEnded(MissionEndState state, string placementName) => OnMissionEnded.Invoke(state, placementName);
    /// <summary>Raise it when he earns it: a moment later a booster may have begun or ended.</summary>
    public static void RaiseOnMissionReward(int coins, int experience, int gems)
    {
        // Worked out once, before anybody hears of it, so that listeners are told the same sums.
        // Gems go on as they came.
        var paid = BoostersHandler.Apply(coins, experience);
        OnMissionReward.Invoke(paid.Coins, paid.Experience, gems);
    }

    public static void RaiseOnMissionRewardRace(int coins, int experience)
    {
        var paid = BoostersHandler.Apply(coins, experience);
        OnMissionRewardRace.Invoke(paid.Coins, paid.Experience);
    }

    public static void RaiseOnDeliveryMissionPickedUp(DeliveryItem deliveryItem) => OnDeliveryMissionPickedUp.Invoke(deliveryItem);
    public static void RaiseOnDeliveryMissionEnded(MissionEndState state) => OnDeliveryMissionEnded.Invoke(state);
    public static void RaiseOnChickenMissionStarted() => OnChickenMissionStarted.Invoke();
    public static void RaiseOnChickenMissionEnded() => OnChickenMissionEnded.Invoke();
    public static void RaiseOnRaceMissionStarted() => OnRaceMissionStarted.Invoke();
    public static void RaiseOnRaceMissionEnded() => OnRaceMissionEnded.Invoke();
    public static void RaiseOnAlienMissionStarted() => OnAlienMissionStarted.Invoke();
    public static void RaiseOnAlienMissionEnded() => OnAlienMissionEnded.Invoke();
}

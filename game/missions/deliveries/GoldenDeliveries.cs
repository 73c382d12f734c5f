/*
 * Puts a sponsored offer in front of an ordinary delivery. Reached holds the car and asks; a yes
 * goes through Watch to the rewarded ad, whose callback calls Answer to let the car go and then
 * Begin, while a no goes straight to Answer. Two flags carry the state between these steps: one
 * blocks a second question while the first is open, the other keeps a watched ad valid until a
 * delivery uses it up. The taxi and pizza classes supply the texts, the placement and the events
 * to report.
 */
using Game.Ads;
using Game.Content;
using Game.Menus;
using Game.Navigation;
using Game.Services;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>A delivery that pays in gems too, for players who first watch a sponsor's card.</summary>
public abstract class GoldenDeliveryMission : DeliveryMissionBase, IGoldenMission
{
    private const float TimeToThink = 60;

    private bool _isAsking;
    /// <summary>He watched, but could not begin then. The next time he need not watch again.</summary>
    private bool _hasEarned;

    public required StringLocalized Offer { get; init; }
    protected abstract string PlacementName { get; }

    public override void Reached(DeliveryItem item, EnterExitVehicle car)
    {
        if (!active || IsUnderWay || _isAsking) return;
        if (_hasEarned)
        {
            Begin(item, car);
            return;
        }
        _isAsking = true;
        CarStop.Hold(car, TimeToThink);
        Question.Ask(Title, Offer, Icon, JobTexts.WatchAndDrive, JobTexts.NotNow, () => Watch(item, car), () => Answer(car), dangerous: false);
    }

    private void Watch(DeliveryItem item, EnterExitVehicle car) => RewardedAdsSystem.Instance.ShowRewardedAd(PlacementName, watched =>
    {
        // Stored before the test below, so if the delivery cannot begin now, Reached starts the
        // next one without asking.
        _hasEarned = watched;
        Answer(car);
        // Much can change during the ad, so the player must still drive the very car that was
        // held. If that car is gone, the right side is null and the comparison fails.
        if (watched && active && item.IsRunning && RaceCarPhysics.PlayerCar is { } driven && driven == car.Alive()?.Car) Begin(item, car);
    });

    /// <summary>
    /// Both answers have to end here: while _isAsking stays true, Reached ignores the player.
    /// </summary>
    private void Answer(EnterExitVehicle car)
    {
        _isAsking = false;
        CarStop.Release(car);
    }

    private void Begin(DeliveryItem item, EnterExitVehicle car)
    {
        _hasEarned = false;
        Pickup(item, car);
    }
}

public sealed class Mission_GoldenTaxi : GoldenDeliveryMission
{
    /// <summary>
    /// Raised from Delivered only, so a cancelled ride does not reach its listeners.
    /// </summary>
    public static Signal OnGoldenTaxiEnd { get; set; } = new();

    protected override string ReportName => "GoldenTaxi";
    protected override string SuccessText => "Golden Taxi Mission Ended";
    protected override string PlacementName => "Started Golden Taxi Mission";
    protected override EposideType? Deed => EposideType.FirstTaxiDelivery;

    protected override void Started(string car) => Events.Design.Missions.StartGoldenTaxi(car);

    protected override void Cancelled(string car)
    {
        // A cancelled ride reports an end too, so the end event alone does not tell a win from a
        // cancellation.
        Events.Design.Missions.CancelGoldenTaxi(car);
        Events.Design.Missions.EndGoldenTaxi(car);
    }

    protected override void Delivered(string car, bool wasItFast)
    {
        OnGoldenTaxiEnd.Invoke();
        Events.Design.Missions.EndGoldenTaxi(car);
        Events.Design.Missions.WinGoldenTaxi(wasItFast, car);
    }
}

public sealed class Mission_GoldenPizza : GoldenDeliveryMission
{
    public static Signal OnGoldenDeliveryEnd { get; set; } = new();

    protected override string ReportName => "GoldenPizza";
    protected override string SuccessText => "Golden Pizza Delivery Mission Ended";
    protected override string PlacementName => "Started Golden Pizza Delivery Mission";
    protected override EposideType? Deed => EposideType.FirstPizzaDelivery;

    protected override void Started(string car) => Events.Design.Missions.StartGoldenPizzaDelivery(car);
    protected override void Cancelled(string car) => Events.Design.Missions.CancelGoldenPizzaDelivery(car);

    protected override void Delivered(string car, bool wasItFast)
    {
        OnGoldenDeliveryEnd.Invoke();
        Events.Design.Missions.EndGoldenPizzaDelivery(car);
        Events.Design.Missions.WinGoldenPizzaDelivery(wasItFast, car);
    }
}
